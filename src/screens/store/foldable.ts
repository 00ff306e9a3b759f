import { html, type TemplateResult } from "lit-html";
import { ref } from "lit-html/directives/ref.js";

/** Pixels. A text that is no higher stands whole. */
const LONG = 140;

// A text has its height only once it is on the page, and grows as its pictures come.
const heights = new ResizeObserver((entries) => {
  for (const { target, contentRect } of entries) {
    if (!target.isConnected) heights.unobserve(target);
    const block = target.closest<HTMLElement>(".foldable");
    block?.classList.toggle("long", contentRect.height > LONG);
    block?.style.setProperty("--whole", `${contentRect.height}px`);
  }
});

const measure = (text?: Element) => text && heights.observe(text);

function toggle({ currentTarget }: Event): void {
  const button = currentTarget as HTMLElement;
  const isOpen = button.parentElement?.classList.toggle("open");
  button.textContent = isOpen ? "- LESS" : "+ MORE";
}

/** A long text shows its beginning, and the rest on a tap. */
export const foldable = (text: TemplateResult) => html`
  <div class="foldable">
    <div class="fold"><div ${ref(measure)}>${text}</div></div>
    <button type="button" class="button quiet" @click=${toggle}>+ MORE</button>
  </div>`;
