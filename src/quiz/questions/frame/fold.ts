import { html } from "lit-html";

/** Follows the text whose rest it shows and hides again, and is there only if some of it is out of sight. */
export const foldButton = (less: string, className = "") => html`
  <button type="button" class="button quiet ${className}" aria-expanded="false" hidden
    @click=${(event: Event) => toggleFold(event.currentTarget as HTMLElement, less)}>Read More</button>`;

/** Whether a text is long shows only when its pictures and formulas have come. */
export function watchLength(text?: Element): void {
  if (!text) return;
  const watch = new ResizeObserver(() => {
    if (![text, ...text.children].some(hidesPart)) return;
    watch.disconnect();
    text.classList.add("folded");
    text.nextElementSibling?.removeAttribute("hidden");
  });
  queueMicrotask(() => watch.observe(text.firstElementChild ?? text));
}

const hidesPart = ({ scrollHeight, clientHeight }: Element) => scrollHeight > clientHeight + 1;

function toggleFold(button: HTMLElement, less: string): void {
  const isOpen = Boolean(button.previousElementSibling?.classList.toggle("unfolded"));
  button.setAttribute("aria-expanded", String(isOpen));
  button.textContent = isOpen ? less : "Read More";
}
