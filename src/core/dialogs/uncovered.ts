import { pause } from "../time/pause";

const isCovered = () => document.querySelector(".custom-overlay:not(.vacant)") !== null;

/** Waits until nothing lies over the page, nor what the caller names. False when the screen has gone before. */
export async function uncovered(life: AbortSignal, isInTheWay = () => false): Promise<boolean> {
  while (!life.aborted && (isCovered() || isInTheWay())) await pause(200);
  return !life.aborted;
}
