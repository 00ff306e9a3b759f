import { MONTHS } from "../../config/constants";

/** Unix seconds, as the portal sends them. */
type Seconds = number | string;

const MINUTE = 60;
const HOUR = 60 * MINUTE;

/** Two digits: 5 gives "05". */
export function padLeft(number: number): string {
  return String(number).padStart(2, "0");
}

/** The ending of an English ordinal: "st" for 1 and 21, "th" for 11. */
export function nth(number: number): string {
  if (number > 3 && number < 21) return "th";
  return ["th", "st", "nd", "rd"][number % 10] ?? "th";
}

/** "05-01-2027". */
export function getDateFormated(milliseconds: number, separator = "-"): string {
  const date = new Date(milliseconds);
  return [padLeft(date.getDate()), padLeft(date.getMonth() + 1), date.getFullYear()].join(separator);
}

/** "9:5" at five past nine. */
export function getTime(milliseconds: number): string {
  const date = new Date(milliseconds);
  return `${date.getHours()}:${date.getMinutes()}`;
}

/** "Tue Jan 05 2027"; a time that is no number gives a text with "Invalid". */
export function getFormattedDate(seconds: Seconds | undefined): string {
  return dateOf(seconds).toDateString();
}

/** "5th Jan 2027". */
export function getDateFormat(seconds: Seconds): string {
  const date = dateOf(seconds);
  return `${date.getDate()}${nth(date.getDate())} ${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
}

/** "Tue Jan 05 2027 13:04:09", the form of a test's log. */
export function getLogTime(milliseconds: number): string {
  const date = new Date(milliseconds);
  return `${date.toDateString()} ${timeOf(date)}`;
}

/** "Tue Jan 05 2027 13:04:09 PM", when results are announced. */
export function getResultsTime(seconds: Seconds): string {
  const date = dateOf(seconds);
  return `${getLogTime(date.getTime())} ${halfOfDay(date)}`;
}

/** "05/01/2027 13:04", when a test opens and closes. */
export function getTestTime(seconds: Seconds): string {
  const date = dateOf(seconds);
  return `${getDateFormated(date.getTime(), "/")} ${timeOf(date).slice(0, 5)}`;
}

/** "1 hour(s) 30 minutes", or "45 minutes". */
export function getTestDuration(seconds: Seconds): string {
  const { hours, minutes } = split(seconds);
  return `${hours > 0 ? `${hours} hour(s) ` : ""}${minutes} minutes`;
}

/** "01:02:05". */
export function convertSecondsToHHMMSS(seconds: Seconds): string {
  const { hours, minutes, rest } = split(seconds);
  return [hours, minutes, rest].map(padLeft).join(":");
}

/** "1:02:05". */
export function convertToMinutes(seconds: Seconds): string {
  const { hours, minutes, rest } = split(seconds);
  return [hours, padLeft(minutes), padLeft(rest)].join(":");
}

/** "12:34", or "1:02:05" from an hour on; without a duration "00:00". */
export function getVideoDurationFromSeconds(seconds: Seconds | null | undefined): string {
  const { hours, minutes, rest } = split(seconds);
  return hours > 0 ? convertToMinutes(seconds ?? 0) : `${padLeft(minutes)}:${padLeft(rest)}`;
}

/** How an age below so many seconds reads: a text for the past and the future, or a unit to count and its seconds. */
const AGES: [below: number, past: string, future: string | number][] = [
  [60, "seconds", 1],
  [120, "1 minute ago", "1 minute from now"],
  [3600, "minutes", 60],
  [7200, "1 hour ago", "1 hour from now"],
  [86400, "hours", 3600],
  [172800, "Yesterday", "Tomorrow"],
  [604800, "days", 86400],
  [1209600, "1 week ago", "Next week"],
  [2419200, "weeks", 604800],
  [4838400, "1 month ago", "Next month"],
  [29030400, "months", 2419200],
  [58060800, "1 year ago", "Next year"],
  [2903040000, "years", 29030400],
  [5806080000, "1 century ago", "Next century"],
  [58060800000, "centuries", 2903040000],
];

/** How long ago a time was, or how far ahead; an unreadable date stays as it is. */
export function time_ago(time: number | string | Date, now = Date.now()): string {
  const distance = (now - new Date(time).getTime()) / 1000;
  const seconds = Math.floor(Math.abs(distance));
  if (seconds === 0) return "Just now";
  const age = AGES.find(([below]) => seconds < below);
  if (!age) return String(time);
  const [, past, future] = age;
  if (typeof future === "string") return distance > 0 ? past : future;
  return `${Math.floor(seconds / future)} ${past} ${distance > 0 ? "ago" : "from now"}`;
}

function dateOf(seconds: Seconds | undefined): Date {
  return new Date(Number.parseInt(String(seconds), 10) * 1000);
}

function split(seconds: Seconds | null | undefined) {
  const whole = Number.parseInt(String(seconds), 10) || 0;
  return {
    hours: Math.floor(whole / HOUR),
    minutes: Math.floor((whole % HOUR) / MINUTE),
    rest: whole % MINUTE,
  };
}

/** "13:04:09". */
function timeOf(date: Date): string {
  return date.toTimeString().slice(0, 8);
}

function halfOfDay(date: Date): "AM" | "PM" {
  return date.getHours() < 12 ? "AM" : "PM";
}
