import type { KitAdapter } from "./adapter";
import type { PlayerKind } from "./kind";
import type { TimeWindow } from "./windows";

export type KitEvent =
  | "load"
  | "start"
  | "stop"
  | "pause"
  | "resume"
  | "finish"
  | "error"
  | "breakpoint"
  | "breakcomplete"
  | "fullscreen"
  | "fullscreenexit"
  | "seekcomplete"
  | "vastadstart"
  | "vastadfinish";

export const freshMarks = () => ({
  adClip: false,
  isFullscreen: false,
  volumeMuted: false,
  breakEnabled: false,
  /** The second at which timed callbacks last ran. */
  lastShownOnVideoDuration: -1,
  /** Milliseconds: the last cue seen, the last one handled, and the one before that. */
  currentDuration: 0,
  lastStoppedDuration: -1,
  prevBreakDuration: -1,
});

/** What the manager and its adapters know of the video on the page. */
export const current = {
  ...freshMarks(),
  currPlayer: undefined as KitAdapter | undefined,
  activePlayer: undefined as PlayerKind | undefined,
  /** A preview of a later break leaves out the one at the start. */
  skipPreBreak: false,
  listeners: new Map<KitEvent, (() => void)[]>(),
  windows: new Map<number, TimeWindow>(),
};

export function raise(event: KitEvent): void {
  for (const run of current.listeners.get(event) ?? []) run();
}

export function setAdvert(isRunning: boolean): void {
  current.adClip = isRunning;
  raise(isRunning ? "vastadstart" : "vastadfinish");
}
