import { getResultsTime, padLeft } from "./dates";

// For a build's own screens. Nothing of ours calls them.

/** "Tue Jan 05 2027 01:04:09 PM"; midnight is "00" and noon "12". */
export function getFormattedDateWithTime(seconds: number | string): string {
  return getResultsTime(seconds).replace(/\d\d(?=:\d\d:)/, (hour) =>
    padLeft(Number(hour) % 12 || Number(hour)),
  );
}

/** "05 Jan 01:04 PM". */
export function getFormattedDateWithTimeForEvents(seconds: number | string): string {
  const [, month, day, , time, half] = getFormattedDateWithTime(seconds).split(" ");
  return `${day} ${month} ${time?.slice(0, 5)} ${half}`;
}
