import { PlayerManager } from "../manager";

/** What the buttons of a panel do, by their ids: each gives the second at which to go on, if not where it is. */
const ACTIONS = new Map<string, () => number | undefined>([
  ["continue-video", () => undefined],
  [
    "replay-video",
    () => (PlayerManager.prevBreakDuration < 0 ? 0 : PlayerManager.prevBreakDuration / 1000 + 1),
  ],
  ["begin-video", () => 0],
]);

const actionOf = (element?: Element | null) => ACTIONS.get(element?.id.toLowerCase() ?? "");

/** Whether the student sees a way on. One that only the panel's own style sheet has drawn is there, but invisible. */
export const hasAction = (panel: Element) =>
  Array.from(panel.querySelectorAll<HTMLElement>("[id]")).some((part) => actionOf(part) && isSeen(part));

function isSeen(part: HTMLElement): boolean {
  const { width, height } = part.getBoundingClientRect();
  const { backgroundImage, visibility } = getComputedStyle(part);
  const hasFace = part.textContent?.trim() || part.getAttribute("value") || backgroundImage !== "none";
  const isPicture = part.matches("img") || part.querySelector("img");
  return Boolean(isPicture || (width && height && visibility === "visible" && hasFace));
}

export function onClickBreakContent(event: Event, goOn: (position?: number) => void): void {
  const action = actionOf((event.target as Element).closest("[id]"));
  if (!action) return;
  // It may be a link, which would open in the device's browser.
  event.preventDefault();
  goOn(action());
}
