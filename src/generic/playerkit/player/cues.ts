import type { current } from "./current";

export type CueMarks = Pick<
  typeof current,
  "skipPreBreak" | "currentDuration" | "lastStoppedDuration" | "prevBreakDuration"
>;

/** Notes a position, in milliseconds. Going back frees the cues that lie ahead again. */
export function notePosition(marks: CueMarks, time: number): void {
  marks.currentDuration = time;
  if (marks.lastStoppedDuration > time) marks.lastStoppedDuration = 0;
}

/** True when the cue's breaks are to open: once, and again only after the position has gone back before it. */
export function takeCue(marks: CueMarks, time: number): boolean {
  if (marks.skipPreBreak && time <= 0) return false;
  notePosition(marks, time);
  if (marks.lastStoppedDuration === time) return false;
  if (marks.lastStoppedDuration > 0) marks.prevBreakDuration = marks.lastStoppedDuration;
  marks.lastStoppedDuration = time;
  return true;
}
