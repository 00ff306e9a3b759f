import type { BreakSchedule } from "../services/catalogue/records";

export const BREAK_BUTTONS = [".question-break-button", ".quiz-break-button"];

/** The time in which a break is offered, in milliseconds of the lecture. */
export interface Cue {
  breakId: string;
  start: number;
  end: number;
}

/** The breaks in the order of their starts. -1 and -1000 stand for the end of the lecture. */
export function cuesOf(schedule: BreakSchedule, length: number): Cue[] {
  return Object.entries(schedule)
    .flatMap(([start, ends]) =>
      Object.entries(ends).map(([breakId, end]) => ({
        breakId,
        start: Number(start) < 0 ? length : Number(start),
        end: end < 0 ? Number.POSITIVE_INFINITY : end,
      })),
    )
    .sort((a, b) => a.start - b.start || Number(a.breakId) - Number(b.breakId));
}

/**
 * The break to offer at a position. One that lies before the last one offered comes again only when the student has
 * gone back beyond that one; a break at the very start never does.
 */
export function dueCue(cues: readonly Cue[], position: number, last?: Cue): Cue | undefined {
  const reached = position < (last?.start ?? 0) ? 0 : (last?.start ?? -1);
  const open = cues.filter(
    ({ start, end }) => start <= position && position < end && (start > reached || start === last?.start),
  );
  const latest = open.at(-1)?.start;
  return open.find(({ start }) => start === latest);
}
