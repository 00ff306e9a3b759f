/*
 * Checks the message for each kind of wrong entry, and that valid ones give none.
 */
import { expect, test } from "vitest";
import { rollNumberError } from "./rollnumberrule";

// "12345 7890" has ten characters, so only its space can fail it; "card.png.exe" shows that just
// the last extension counts.
test.each([
  ["1234567890", "/storage/card.PDF", undefined],
  ["AB1234567890", "card.jpeg", undefined],
  ["", "card.jpeg", "Please enter valid roll number"],
  ["12345 7890", "card.jpeg", "Please enter valid roll number"],
  ["12345678901", "card.jpeg", "Allowed 10 or 12 characters only"],
  ["1234567890", "", "Please attach admit card"],
  ["1234567890", "card.png.exe", "Invalid file format "],
])("application number %j with %j: %j", (number, file, error) => {
  expect(rollNumberError(number, file)).toBe(error);
});
