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
    const isLong = contentRect.height > LONG;
    block?.classList.toggle("long", isLong);
    if (!isLong) continue;
    block?.style.setProperty("--start", `${endOfWholeLines(target)}px`);
    block?.style.setProperty("--whole", `${contentRect.height}px`);
  }
});

const measure = (text?: Element) => text && heights.observe(text);

/** Where the last line ends that fits, and no cell or formula beside it is cut through. */
function endOfWholeLines(text: Element): number {
  const { top } = text.getBoundingClientRect();
  const lines: { start: number; end: number }[] = [];
  const parts = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  const range = new Range();
  while (parts.nextNode()) {
    range.selectNodeContents(parts.currentNode);
    const formula = parts.currentNode.parentElement?.closest("mjx-math");
    for (const { y, height } of (formula ?? range).getClientRects()) {
      // Lines that are set tightly overlap above their letters.
      lines.push({ start: y - top + height / 6, end: y - top + height });
    }
  }
  const isWhole = (cut: number) => !lines.some(({ start, end }) => start < cut && cut < end);
  const ends = lines.map(({ end }) => end).filter((end) => end <= START && isWhole(end));
  // Nothing fits of a huge heading, or of a picture at the start.
  return ends.length ? Math.max(...ends) : START;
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
