import { html } from "lit-html";

/** Follows the excerpt whose rest it shows and hides again, and is there only if some of it is out of sight. */
export const foldButton = html`
  <button type="button" class="button quiet read_more" aria-expanded="false" hidden @click=${toggle}>Read More</button>`;

/** Whether a text is long shows only when its pictures and formulas have come. */
export function watchLength(excerpt?: Element): void {
  if (!excerpt) return;
  const watch = new ResizeObserver(() => {
    if (![...excerpt.children].some(hidesPart)) return;
    watch.disconnect();
    excerpt.nextElementSibling?.removeAttribute("hidden");
  });
  queueMicrotask(() => watch.observe(excerpt.firstElementChild ?? excerpt));
}

const hidesPart = ({ scrollHeight, clientHeight }: Element) => scrollHeight > clientHeight + 1;

function toggle({ currentTarget }: Event): void {
  const button = currentTarget as HTMLElement;
  const isOpen = Boolean(button.previousElementSibling?.classList.toggle("unfolded"));
  button.setAttribute("aria-expanded", String(isOpen));
  button.textContent = isOpen ? "Back" : "Read More";
}
