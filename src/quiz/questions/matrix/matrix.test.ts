/*
 * Checks the marks of a matrix question and how its view stores and reviews ticks. The table calls
 * `scoreMatrix` directly, while the last test clicks through the drawn grid.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { play, read } from "../play.fixture";
import { inBothForms, rows } from "../sample.fixture";
import { matrix } from "./matrix.fixture";
import { scoreMatrix } from "./score";

const simple = { choice_boolean: "1", negative_score: "2" };
/**
 * Two columns share one text. The cell `1|2` isn't listed as right, yet it scores, because answers
 * are compared by their text.
 */
const twins = { match: rows(["Ammeter", "current"], ["", "current"]), matrix_answers: ["1|1"] };

// Each case names the fields it changes, the ticked cells, and the expected is_correct and points.
// Two right rows and a wrong one give 2 - 1 = 1. Two wrong rows give -2, more than one row's loss,
// so the penalty of 3 applies in the case that sets it.
test.each([
  ["nothing", {}, "", 0, 0],
  ["all rows", {}, "1|1 2|2 3|3", 1, 3],
  ["two right, one wrong", {}, "1|1 2|2 3|4", 0, 1],
  ["one right, two wrong", {}, "1|1 2|4 3|4", 0, -1],
  ["two right, one open", {}, "1|1 2|2", 0, 2],
  ["the same at the cap", { partial_positive_score: "2" }, "1|1 2|2", 0, 3],
  ["half of a row", { matrix_answers: ["1|1", "1|2"] }, "1|1", 0, -1],
  ["one wrong row under a high penalty", { negative_score: "3" }, "1|4", 0, -1],
  ["two wrong rows under it", { negative_score: "3" }, "1|4 2|4", 0, -3],
  ['a penalty of "0"', { negative_score: "0" }, "1|4", 0, 0],
  ["no penalty named", { negative_score: "" }, "1|4", 0, -1],
  ["no loss for a row", { partial_negative_score: "" }, "1|4 2|4", 0, 0],
  ["no rate for a row", { partial_positive_score: "" }, "1|1 2|4 3|4", 0, 1],
  ["the twin of the right column", twins, "1|2", 1, 1],
  ["simple, all", simple, "1|1 2|2 3|3", 1, 3],
  ["simple, one missing", simple, "1|1 2|2", 0, -2],
  ["simple, one too many", simple, "1|1 2|2 3|3 3|4", 0, -2],
])("scores %s", (_, fields, ticked, is_correct, points_awarded) => {
  for (const sent of inBothForms(matrix(fields))) {
    expect(scoreMatrix(sent, ticked.split(" "))).toMatchObject({ is_correct, points_awarded });
  }
});

test("ticks are stored in the order of the grid, and reviewed row by row", async () => {
  const { view, again } = play(matrix());
  // The second click on Q3 A1 takes its tick away again, so the third row ends up open and its
  // review line bears no sign.
  for (const box of ["Q2 A4", "Q3 A1", "Q1 A1", "Q3 A1"]) await page.getByLabelText(box).click();
  expect(view.checkUserScore().user_answer).toEqual(["1|1", "2|4"]);
  again({ mode: "review" });
  expect(read(".answer_line:last-child")).toEqual([
    "User answer : current ✓",
    "User answer : time ✗",
    "User answer :",
  ]);
});
