import { html } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import "./foldable.css";

/** Pixels. A text that is no higher stands whole; of a longer one the lines that fit into the second show. */
const LONG = 140;
const START = 100;

// A text has its height only once it is on the page, and grows as its pictures come.
const heights = new ResizeObserver((entries) => {
  for (const { target, contentRect } of entries) {
    if (!target.isConnected) heights.unobserve(target);
    const block = target.closest<HTMLElement>(".foldable");
    block?.classList.toggle("long", contentRect.height > LONG);
    block?.style.setProperty("--start", `${endOfWholeLines(target)}px`);
    block?.style.setProperty("--whole", `${contentRect.height}px`);
  }
});

const measure = (text?: Element) => text && heights.observe(text);

/** Where the text can be cut without cutting through letters. */
function endOfWholeLines(text: Element): number {
  const { top } = text.getBoundingClientRect();
  const lines: { start: number; end: number }[] = [];
  const parts = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  const range = new Range();
  while (parts.nextNode()) {
    range.selectNodeContents(parts.currentNode);
    for (const { y, height } of range.getClientRects()) {
      // The room above the letters may go: lines that are set tightly overlap there.
      lines.push({ start: y - top + height / 8, end: y - top + height });
    }
  }
  // From below: a cut that moves up may meet a line that stands beside.
  lines.sort((a, b) => b.end - a.end);
  const cut = lines.reduce((cut, { start, end }) => (start < cut && cut < end ? start : cut), START);
  // Cells whose lines stand at different heights, or a huge heading, leave no such place.
  return lines.some(({ end }) => end <= cut) ? cut : START;
}

/** A long text shows its beginning, and the rest on a tap. */
export const foldable = (text: unknown, more = "+ MORE", less = "- LESS") => html`
  <div class="foldable">
    <div class="fold"><div ${ref(measure)}>${text}</div></div>
    <button type="button" class="button quiet" aria-expanded="false"
      @click=${({ currentTarget }: Event) => toggle(currentTarget as HTMLElement, more, less)}>${more}</button>
  </div>`;

function toggle(button: HTMLElement, more: string, less: string): void {
  const isOpen = button.parentElement?.classList.toggle("open");
  button.textContent = isOpen ? less : more;
  button.setAttribute("aria-expanded", String(isOpen));
}
