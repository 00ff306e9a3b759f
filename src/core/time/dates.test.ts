/*
 * Compares the texts that the date helpers make with fixed expected ones. Where a table's rows
 * hold calls, the text is computed while the file loads and the test only compares. The sample
 * times are built from local date parts and read back as local time, so the expected texts don't
 * depend on the time zone.
 */
import { expect, test } from "vitest";
import * as dates from "./dates";
import { getFormattedDateWithTime, getFormattedDateWithTimeForEvents } from "./spare";

/**
 * Months count from 0: 0 is January, and 10 below is November.
 */
const afternoon = new Date(2027, 0, 5, 13, 4, 9).getTime();
const midnight = new Date(2027, 10, 22, 0, 30).getTime();
const noon = new Date(2027, 10, 22, 12, 5).getTime();
const seconds = (milliseconds: number) => milliseconds / 1000;

// The twelve-hour form takes the hour modulo 12 but keeps the hour itself when that gives 0: 13
// becomes "01", 12 stays "12" and 0 stays "00".
test.each([
  [dates.getDateFormated(afternoon), "05-01-2027"],
  [dates.getTime(new Date(2027, 0, 5, 5, 9).getTime()), "5:9"],
  [dates.getFormattedDate(String(seconds(afternoon))), "Tue Jan 05 2027"],
  [getFormattedDateWithTime(seconds(afternoon)), "Tue Jan 05 2027 01:04:09 PM"],
  [getFormattedDateWithTime(seconds(midnight)), "Mon Nov 22 2027 00:30:00 AM"],
  [getFormattedDateWithTimeForEvents(seconds(noon)), "22 Nov 12:05 PM"],
  [dates.getDateFormat(seconds(afternoon)), "5th Jan 2027"],
  [dates.getLogTime(afternoon), "Tue Jan 05 2027 13:04:09"],
  [dates.getResultsTime(seconds(afternoon)), "Tue Jan 05 2027 13:04:09 PM"],
  [dates.getTestTime(String(seconds(afternoon))), "05/01/2027 13:04"],
])("%s", (text, expected) => expect(text).toBe(expected));

// None of these parses to a number, so the date is built from NaN.
test.each(["", "soon", undefined])("the time %j is invalid", (time) => {
  expect(dates.getFormattedDate(time)).toContain("Invalid");
});

// Fractions are cut off first: "754.9" counts as 754, which is 12 * 60 + 34. Null counts as 0.
test.each([
  [dates.getVideoDurationFromSeconds("754.9"), "12:34"],
  [dates.getVideoDurationFromSeconds(null), "00:00"],
  [dates.getVideoDurationFromSeconds(3725), "1:02:05"],
  [dates.convertToMinutes(65), "0:01:05"],
  [dates.convertSecondsToHHMMSS("3725"), "01:02:05"],
  [dates.getTestDuration("5400"), "1 hour(s) 30 minutes"],
  [dates.getTestDuration(59), "0 minutes"],
])("%s", (text, expected) => expect(text).toBe(expected));

test("ordinals", () => {
  const days = [1, 2, 3, 4, 11, 12, 13, 20, 21, 22, 23, 30, 31, 100];
  expect(days.map((day) => day + dates.nth(day)).join(" ")).toBe(
    "1st 2nd 3rd 4th 11th 12th 13th 20th 21st 22nd 23rd 30th 31st 100th",
  );
});

// An age takes the first row whose limit lies above it: 7199 is still below 7200, while 7200
// itself moves on to the counted hours.
test.each([
  [0, "Just now", "Just now"],
  [59, "59 seconds ago", "59 seconds from now"],
  [60, "1 minute ago", "1 minute from now"],
  [7199, "1 hour ago", "1 hour from now"],
  [7200, "2 hours ago", "2 hours from now"],
  [100_000, "Yesterday", "Tomorrow"],
  [604_800, "1 week ago", "Next week"],
  [29_030_400, "1 year ago", "Next year"],
  [58_060_800, "2 years ago", "2 years from now"],
])("%i seconds away", (distance, past, future) => {
  expect(dates.time_ago(afternoon - distance * 1000, afternoon)).toBe(past);
  expect(dates.time_ago(new Date(afternoon + distance * 1000), afternoon)).toBe(future);
});

// NaN is below no limit, so no row matches and the input comes back as text.
test("an unreadable date stays as it is", () => {
  expect(dates.time_ago("last summer")).toBe("last summer");
});
