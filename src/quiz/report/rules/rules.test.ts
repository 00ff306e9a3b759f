/*
 * Checks the report's rules on small made-up reports: which questions a review walks, when a score
 * passes, how the portal's text is filled in, when the score widget is hidden and what the score
 * card's tiles read. The cases stand in tables, one row per rule or edge. Nothing is drawn:
 * `reportOf` builds the report, and its counts or dates go straight into the function under test.
 */
import { expect, test } from "vitest";
import type { ReviewFilter, ReviewMode } from "../params";
import { reportOf, right, skipped, unseen, wrong } from "../reports.fixture";
import { rendercalculatePercentage } from "./marks";
import { getScoreCertifiedData, hidesScoreWidget, replaceParamsinTemplate } from "./passtext";
import { tilesOf, withDates } from "./scorecard";
import { getSelectedModeQuestions } from "./selection";

/**
 * The place in this list is the nid that the walks below spell out. The last four differ in
 * `is_skipped` and show how states overlap: the fifth counts as correct and the sixth as wrong,
 * both with evaluation skipped, while the two for "revise" fall one under wrong and one under
 * unanswered.
 */
const { questions } = reportOf([
  right(4, { subject: ["P"] }),
  wrong(-1, { subject: ["P", "C"] }),
  skipped(),
  unseen({ subject: ["C"] }),
  [{}, { is_skipped: 4, is_correct: 1 }],
  [{}, { is_skipped: 4 }],
  [{}, { is_skipped: 1 }],
  [{}, { is_skipped: 3, user_answer: "" }],
]);

test.each<[ReviewMode, string, ReviewFilter?]>([
  ["all", "12345678"],
  ["correct", "15"],
  ["wrong", "267"],
  ["attempted", "12567"],
  ["unanswered", "348"],
  ["eval_skip_correct", "5"],
  ["eval_skip_wrong", "6"],
  ["revise", "78"],
  ["answered", "12"],
  ["all", "24", { type: "subject", id: "C" }],
  ["wrong", "2", { type: "subject", id: "P" }],
  ["correct", "5", { type: "chapter", questions: ["2", "5"] }],
])("the review of %s walks %s", (mode, walked, filter) => {
  expect(
    getSelectedModeQuestions(mode, questions, filter)
      .map(({ nid }) => nid)
      .join(""),
  ).toBe(walked);
});

// The score is compared unrounded, so 59.99 misses a mark of 60. An undefined mark turns into NaN,
// which no score reaches.
test.each([
  [60, 60, "pass"],
  [60, 59.99, "fail"],
  [60, "", "fail"],
  ["0", 0, "pass"],
  [0, 100, "fail"],
  ["", 100, "fail"],
  [undefined, 100, "fail"],
])("with a pass mark of %j a score of %j is a %s", (pass_rate, score, text) => {
  const report = reportOf(
    [],
    { pass_rate, pass_result_template: "pass", fail_result_template: "fail" },
    { score },
  );
  expect(getScoreCertifiedData(rendercalculatePercentage(report), report)).toBe(text);
});

// The attempt's number is capped at the allowed ones, so three earlier attempts of three still
// read "3 of 3", but five without a limit read "6". In the link, `$&` must come out as plain text,
// with only its markup signs escaped.
test.each([
  ["@score of @max_score in @total_questions, @score", {}, "3 of 8 in 2, 3"],
  ["@percentage_score% of @pass_rate%!certificate", {}, "37.50% of 40%"],
  ["@user_attempt of @max_attempt", { attempts: 1, takes: 3 }, "2 of 3"],
  ["@user_attempt of @max_attempt", { attempts: 3, takes: 3 }, "3 of 3"],
  ["@user_attempt", { attempts: 5 }, "6"],
  ['<a href="/@quiz_nid/@result_id">', { resultId: '"><b $&' }, '<a href="/7/&#34;&#62;&#60;b $&#38;">'],
  ["a!percentage_score_widget", {}, "a"],
])("the pass text %s with %j", (text, standing, filled) => {
  // One right and one wrong answer give 4 - 1 = 3 points of 8, which is the 37.5 set as the score.
  const report = reportOf([right(), wrong()], { pass_rate: 40 }, { score: 37.5 });
  const own = { attempts: 0, takes: 0, resultId: "", ...standing };
  expect(replaceParamsinTemplate(text, rendercalculatePercentage(report), report, own)).toBe(filled);
});

test.each([
  ["", 0, false],
  ["", 1, true],
  ["Well done", 0, true],
  ["!percentage_score_widget", 1, false],
])("with the text %j and repeating %i the score is hidden: %s", (text, repeat_until_correct, isHidden) => {
  expect(hidesScoreWidget(text, reportOf([], { repeat_until_correct }))).toBe(isHidden);
});

// The first start is in seconds and the second in milliseconds; both have to be read. They are
// built from local date parts, where month 2 is March.
test.each([
  [new Date(2019, 2, 7, 0, 5).getTime() / 1000, "07/03/2019 12:05 AM"],
  [new Date(2019, 2, 7, 13, 7).getTime(), "07/03/2019 01:07 PM"],
])("the score card of an attempt begun at %i", (time_start, taken) => {
  // `quiz_always` outweighs the opening time, hence "N/A". The rank 0 also reads "N/A", while 0
  // students stay "0"; figures the card lacks give no tile.
  const report = reportOf([], { quiz_always: 1, quiz_open: 5 }, { time_start });
  const tiles = tilesOf(withDates({ user_rank: 0, total_users: 0, user_score: 7.5, max_score: 12 }, report));
  expect(tiles.map(({ value }) => value)).toEqual(["N/A", "0", "7.5/12", "N/A", taken]);
});
