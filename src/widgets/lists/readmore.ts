import { html } from "lit-html";

/** Shows the rest of the excerpt in the same card, and hides it again. It is there only if some of it is out of sight. */
export const readMore = (less = "Read Less") => html`
  <button type="button" class="button quiet read_more" aria-expanded="false" hidden
    @click=${(tap: Event) => toggle(tap, less)}>Read More</button>`;

/** For the tag of an excerpt: whether it hides anything shows only when its pictures and formulas have come. */
export function watchLength(excerpt?: Element): void {
  if (!excerpt) return;
  const watch = new ResizeObserver(() => {
    if (![...excerpt.children].some(hidesPart)) return;
    watch.disconnect();
    excerpt.closest(".card")?.querySelector(".read_more")?.removeAttribute("hidden");
  });
  // What grows within the text may push its end below the cut, where the text as a whole keeps its height.
  const watchParts = () => {
    for (const part of excerpt.querySelectorAll(":not(math *)")) watch.observe(part);
  };
  // The tag is drawn before its content.
  queueMicrotask(watchParts);
}

const hidesPart = ({ scrollHeight, clientHeight }: Element) => scrollHeight > clientHeight + 1;

function toggle(tap: Event, less: string): void {
  // A tap elsewhere on the card may open something.
  tap.stopPropagation();
  const button = tap.currentTarget as HTMLElement;
  const isWhole = button.closest(".card")?.querySelector(".excerpt")?.classList.toggle("unfolded") === true;
  button.textContent = isWhole ? less : "Read More";
  button.setAttribute("aria-expanded", String(isWhole));
}
