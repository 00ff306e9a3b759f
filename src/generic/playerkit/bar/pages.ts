import { convertSecondsToHHMMSS } from "../../../core/time/dates";

/** The pages of a video by their starts; all in seconds. */
export type PageTable = Record<string, { end: number | string }>;

export interface Page {
  start: number;
  end: number;
}

export const pagesOf = (table: PageTable): Page[] =>
  Object.entries(table).map(([start, { end }]) => ({ start: Number(start), end: Number(end) }));

/** "59:59", and from an hour on "01:00:00". */
export const barTime = (seconds: number) =>
  convertSecondsToHHMMSS(Math.max(0, Math.round(seconds))).replace(/^00:/, "");
