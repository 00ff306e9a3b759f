/*
 * Compares each look at the position with the one before it and runs the callbacks of the windows
 * reached in between, on one interval for the whole module.
 */
import { PlayerManager } from "../../../player/manager";
import { current } from "./current";
import { dueWindows } from "./windows";

let timer = 0;

/** Runs the timed callbacks, ten times a second, for as long as the page has a player. */
export function startDurationTimer(): void {
  let last = { position: PlayerManager.getTime() ?? 0, time: performance.now() };
  clearInterval(timer);
  timer = window.setInterval(() => {
    if (!document.querySelector(".player")) return clearInterval(timer);
    const before = last;
    const position = PlayerManager.getTime() ?? -1;
    last = { position, time: performance.now() };
    // `last` is already renewed here, so after a pause the step is measured from the latest look.
    if (!PlayerManager.isPlaying() || position === current.lastShownOnVideoDuration) return;
    const due = dueWindows(
      current.windows.values(),
      before.position,
      position,
      (last.time - before.time) / 1000,
    );
    if (due.length) current.lastShownOnVideoDuration = position;
    for (const { callback } of due) callback();
  }, 100);
}
