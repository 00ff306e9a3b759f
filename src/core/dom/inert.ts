// Old phones: it is only a mark there, and this module does its work.
const ATTRIBUTE = "inert";
const FOCUSABLE = "a[href], button, input, select, textarea, summary, [tabindex]";

export const isInert = (element: Element) => element.closest(`[${ATTRIBUTE}]`) !== null;

/** Takes what is covered out of the reach of keyboard and screen reader, or gives it back. */
export function setInert(element: Element, isCovered: boolean): void {
  element.toggleAttribute(ATTRIBUTE, isCovered);
  if (Object.hasOwn(HTMLElement.prototype, ATTRIBUTE)) return;
  if (isCovered) element.setAttribute("aria-hidden", "true");
  else element.removeAttribute("aria-hidden");
  document.addEventListener("focusin", turnFocusAway);
}

/** Sends the focus round to the other end of what is in reach. */
function turnFocusAway({ target, relatedTarget }: FocusEvent): void {
  if (!(target instanceof HTMLElement) || !isInert(target)) return;
  const inReach = [...document.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) =>
      !isInert(element) && element.tabIndex >= 0 && !element.matches(":disabled") && element.offsetHeight > 0,
  );
  const next = relatedTarget === inReach[0] ? inReach.at(-1) : inReach[0];
  if (next) next.focus();
  else target.blur();
}
