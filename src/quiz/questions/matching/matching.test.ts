/*
 * Checks the scoring of matching questions in a table of cases, then the drop-downs, the review
 * and the help in a played view. The score and the sign of each row are tested together, since
 * both must read the same choices alike.
 */
import { expect, test } from "vitest";
import { aPractice, play, read, tap } from "../play.fixture";
import { inBothForms, rows } from "../sample.fixture";
import { pairs } from "./matching.fixture";
import { rowStatus, scorePairs } from "./score";

const simple = { choice_boolean: "1" };

// The digits are the ids given to rows 1 to 3, with 0 for an open row. Under the cap, 3 right rows
// at a rate of 2 would make 6, but 4 are awarded. The string "0" is truthy and stays a rate of
// nothing, while the number 0 falls back to 1. At -2 the sum is -6, so the penalty of -1 applies
// instead.
test.each([
  ["a point for each row, not the maximum", {}, "123", 1, 3, "✓✓✓"],
  ["one answer given twice", {}, "122", 0, 2, "✓✓✗"],
  ["open rows", { partial_positive_score: "2.5" }, "100", 0, 2, "✓--"],
  ["the cap", { partial_positive_score: "2" }, "123", 1, 4, "✓✓✓"],
  ['a rate of "0"', { partial_positive_score: "0" }, "123", 1, 0, "✓✓✓"],
  ["a rate of 0, which is none", { partial_positive_score: 0 }, "123", 1, 3, "✓✓✓"],
  ["a negative rate", { partial_positive_score: "-2" }, "123", 0, -1, "✓✓✓"],
  ["wrong rows, which cost nothing", {}, "231", 0, 0, "✗✗✗"],
  ["simple, all", simple, "123", 1, 4, "✓✓✓"],
  ["simple, one open", simple, "120", 0, -1, "✓✓✗"],
  ["simple, untouched", simple, "000", 0, 0, "---"],
])("scores %s", (_, fields, [one, two, three], is_correct, points_awarded, marks) => {
  const question = pairs(fields);
  const user_answer = { 1: one, 2: two, 3: three };
  const score = { is_correct, points_awarded, user_answer, answer: ["1", "2", "3"] };
  for (const sent of inBothForms(question)) expect(scorePairs(sent, user_answer)).toMatchObject(score);
  // `rowStatus` gives undefined for an open row that isn't counted as wrong, which is shown here
  // as a dash.
  const signs = { correct: "✓", wrong: "✗", open: "-" };
  expect(question.match.map((row) => signs[rowStatus(question, row, user_answer) ?? "open"]).join("")).toBe(
    marks,
  );
});

test("of two rows with the same answer either is right, and each row stores its own", () => {
  // Row 1 is given id 2, whose answer is also "newton", so it is stored as 1; the same holds for
  // row 2 the other way round.
  const question = pairs({ match: rows(["Force", "newton"], ["Weight", "newton"], ["Charge", "coulomb"]) });
  const own = { 1: "1", 2: "2", 3: "3" };
  expect(scorePairs(question, { 1: "2", 2: "1", 3: "3" })).toMatchObject({ is_correct: 1, user_answer: own });
});

test("one drop-down is open at a time, and the choice goes to its row", async () => {
  const { view, again } = play(pairs());
  await tap("Choose the Answer");
  // Found by its id, because several buttons bear the same prompt. Opening the second row must
  // close the first.
  document.getElementById("match_options_select_2")?.click();
  expect(read(".match_options")).toHaveLength(1);
  await tap("newton");
  expect(read(".user_option")).toEqual(["Choose the Answer", "newton", "Choose the Answer"]);
  // The view holds a choice for row 2 alone; scoring fills the open rows with "0".
  expect(view.checkUserScore().user_answer).toEqual({ 1: "0", 2: "1", 3: "0" });

  again({ mode: "review" });
  expect(read(".comparison:nth-child(2) > *")).toEqual([
    "Q:3.2Power",
    "Correct answer : watt ✓",
    "User answer : newton ✗",
    "Feedback : A joule each second.",
  ]);
});

test.each([
  [[], "Please enter correct answer"],
  [[{ value: "Think of a bulb." }], "Hint: Think of a bulb."],
])("with the hints %j a wrong answer is told %j", (hints, told) => {
  const { view, offersAnswer } = play(pairs({ hints }), aPractice("1"));
  // Without a hint the general message has to appear, with one the help dialog; the selector below
  // matches either, and exactly one text is expected.
  view.repeat_until_correct_error();
  expect(read("#alert_title, #hint_quiz")).toEqual([told]);
  expect(offersAnswer()).toBe(true);
});
