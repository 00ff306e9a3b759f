/*
 * Checks three rules of breaks against tables: which question a markup points to, which record is
 * shown at a given second, and which choices count as right.
 */
import { expect, test } from "vitest";
import type { BreakRecord } from "../../services/content/resource";
import { checkUserCorrectAnswer } from "./questions/choice";
import { breakToBeShown, getBreakidFromQuestion } from "./rules";

// In the second row the address with "//" wins over the earlier one, and its value ends at the
// next "=", so "2=3" gives "2".
test.each([
  ['<iframe src="path?nid=551&mode=view"></iframe>', "551"],
  ['<iframe src="/q?nid=1"></iframe><iframe src="https://example.com/q?nid=2=3"></iframe>', "2"],
  ['<iframe src="path"></iframe>', undefined],
  ['<img src="x?nid=5" onerror="throw 1">', undefined],
])("the question of %s is %s", (markup, nid) => {
  expect(getBreakidFromQuestion(markup)).toBe(nid);
});

test.each<[string, Partial<BreakRecord>[], boolean, string | undefined]>([
  ["the last of one start", [{}, { type: "html" }], true, "1"],
  ["no panel offline", [{}, { type: "html" }], false, "0"],
  ["nothing to skip", [{ type: "skip" }], true, undefined],
  ["none that has timed out", [{ timeout: "11" }, { timeout: "10" }], true, "0"],
  ["a modal one however late", [{ timeout: "3", modal: "1" }], true, "0"],
])("at 10.5 seconds the student sees %s", (_, breaks, isOnline, shown) => {
  // The id is the record's place in its row. Position 10.5 is rounded down to 10, so a timeout of
  // 11 still holds while one of 10 has passed.
  const records = breaks.map((own, at) => ({
    breakId: `${at}`,
    type: "quiz" as const,
    duration: "0",
    ...own,
  }));
  expect(breakToBeShown(records, 10.5, isOnline)?.breakId).toBe(shown);
});

test.each([
  ["AB", true],
  ["A", true],
  ["AC", false],
  ["", false],
])("where A and B are right, choosing '%s' is %s", (chosen, isRight) => {
  const options = [..."ABC"].map((id) => ({ id, answer: id, score_if_chosen: id !== "C" }));
  expect(checkUserCorrectAnswer(options, [...chosen])).toBe(isRight);
});
