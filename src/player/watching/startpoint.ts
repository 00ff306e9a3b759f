import { settings } from "../../config/settings";
import type { ViewHistoryEntry } from "../../native";

type Position = string | number | null | undefined;

/** A lecture goes on so many seconds before the point where it was left. */
const REPEATED = 10;

/** Seconds, also of "10:05", "1:10:05" and the "10:05m" of a note; 0 for what can't be read. */
function secondsOf(position: Position): number {
  const parts = String(position ?? "")
    .replace(/m$/, "")
    .split(":");
  return parts.reduce((total, part) => 60 * total + Number(part), 0) || 0;
}

/**
 * The second at which a lecture starts: the one that a note, a bookmark or a solution asks for, else shortly before
 * the point where the student left it. Then `isResumed` is true.
 */
export function startPoint(
  duration: Position,
  wanted?: Position,
  last?: Pick<ViewHistoryEntry, "lastseentime" | "lastseenduration" | "endtime">,
): { time: number; isResumed: boolean } {
  const length = secondsOf(duration);
  const asked = secondsOf(wanted);
  const isAsked = /\d/.test(String(wanted));
  // The bookmark of a whole lecture names its length, in whole seconds.
  if (isAsked && asked < (Math.floor(length) || Number.POSITIVE_INFINITY))
    return { time: asked, isResumed: false };

  const positions =
    settings.EXEC_MODE === "online"
      ? [last?.lastseenduration]
      : [last?.lastseentime, last?.lastseenduration, last?.endtime];
  const left = positions.map((position) => Math.round(secondsOf(position))).find(Boolean) ?? 0;
  const isResumed = left > REPEATED && length - left > REPEATED;
  return { time: isResumed ? left - REPEATED : 0, isResumed };
}
