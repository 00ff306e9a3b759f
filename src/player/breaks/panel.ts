import { PlayerManager } from "../manager";

/** By their ids, what the buttons of a panel do: each gives the second at which to go on, if not where it is. */
const ACTIONS = new Map<string, () => number | undefined>([
  ["continue-video", () => undefined],
  [
    "replay-video",
    () => (PlayerManager.prevBreakDuration < 0 ? 0 : PlayerManager.prevBreakDuration / 1000 + 1),
  ],
  ["begin-video", () => 0],
]);

const actionOf = (element?: Element | null) => ACTIONS.get(element?.id.toLowerCase() ?? "");

export const hasAction = (panel: Element) => Array.from(panel.querySelectorAll("[id]")).some(actionOf);

export function onClickBreakContent(event: Event, goOn: (position?: number) => void): void {
  const action = actionOf((event.target as Element).closest("[id]"));
  if (!action) return;
  // It may be a link, which would open in the device's browser.
  event.preventDefault();
  goOn(action());
}
