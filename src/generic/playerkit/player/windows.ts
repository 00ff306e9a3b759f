/** A stretch of the video, in seconds, in which something is called. */
export interface TimeWindow {
  start: number;
  end: number;
  callback: () => void;
}

const FASTEST = 2;

/**
 * The windows that the position is in, and those that it has played through in the `seconds` since the last look.
 * What a jump has passed is skipped.
 */
export function dueWindows(windows: Iterable<TimeWindow>, from: number, to: number, seconds: number) {
  const hasPlayed = to - from <= FASTEST * seconds + 0.5;
  return [...windows]
    .filter(({ start, end }) => start <= to && (to <= end || (hasPlayed && from < start)))
    .sort((a, b) => a.start - b.start);
}
