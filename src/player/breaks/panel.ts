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

/**
 * Runs once the student sees a way on, and so perhaps never: a picture may fail to load, and a button that only the
 * panel's own style sheet has drawn is there, but invisible.
 */
export function onceActionShows(panel: Element, run: () => void): void {
  for (const part of panel.querySelectorAll<HTMLElement>("[id]")) {
    if (!actionOf(part)) continue;
    const look = () => isVisible(part) && run();
    if (part.textContent?.trim() || part.getAttribute("value")) look();
    for (const picture of picturesOf(part)) picture.decode().then(look, () => {});
  }
}

function isVisible(part: HTMLElement): boolean {
  const { width, height } = part.getBoundingClientRect();
  return width > 0 && height > 0 && getComputedStyle(part).visibility === "visible";
}

function picturesOf(part: HTMLElement): HTMLImageElement[] {
  const pictures = [...part.querySelectorAll("img")];
  if (part instanceof HTMLImageElement) pictures.push(part);
  const background = /url\("(.+?)"\)/.exec(getComputedStyle(part).backgroundImage)?.[1];
  if (background) pictures.push(Object.assign(new Image(), { src: background }));
  return pictures;
}

export function onClickBreakContent(event: Event, goOn: (position?: number) => void): void {
  const action = actionOf((event.target as Element).closest("[id]"));
  if (!action) return;
  // It may be a link, which would open in the device's browser.
  event.preventDefault();
  goOn(action());
}
