/*
 * Checks how answers become counts, marks, a percentage and the statistics of a report. Reports
 * come from the fixture, where a question is worth 4 marks unless a case says otherwise and ids
 * count from 1. The fixture stores the answers in reverse, so the cases also rely on matching them
 * by id and not by place.
 */
import { expect, test } from "vitest";
import { type Line, reportOf, right, skipped, unseen, wrong } from "../reports.fixture";
import { handleEvalSkipQuestions, rendercalculatePercentage } from "./marks";
import { statisticsOf } from "./statistics";

/**
 * One section over the given question ids. The count may be text, because "0" limits a section to
 * no answers while the number 0 sets no limit.
 */
const limit = (count: number | string, questions = [1, 2, 3], more = {}) => ({
  sections: [{ questions, section_evaluation_count: count, ...more }],
});
const excluded = { skip_for_evaluation: "1" };

// In the section limited to 2, questions 2 and 3 keep their places and question 1 is left out.
// Question 4 lies outside the section and counts with -1, so the marks are 4 + 4 - 1 = 7 of 12.
// Points lose their fraction one by one: 2.75, -0.5 and 2 give 2 + 0 + 2 = 4. A tie goes to the
// lower id by number, so 4 stays and 30 goes.
test.each<[string, Line[], object, outcomes: number[], marks: string, notEvaluated: string]>([
  ["no questions", [], {}, [0, 0, 0], "0/0", ""],
  ["each outcome", [right(), wrong(), skipped(), unseen()], {}, [1, 1, 2], "3/16", ""],
  ["whole marks", [right(2.75, { max_score: 2.75 }), wrong(-0.5), wrong(2)], {}, [1, 2, 0], "4/10.75", ""],
  ["fractions", [unseen({ max_score: 0.1 }), unseen({ max_score: 0.2 })], {}, [0, 0, 2], "0/0.3", ""],
  ["untouched pairs", [skipped({ 1: "0", 2: "0" })], {}, [0, 0, 1], "0/4", ""],
  ["excluded questions", [right(4, excluded), unseen(excluded), right()], {}, [2, 0, 1], "4/4", "1"],
  ["the best answers of a section", [wrong(), right(), right(), wrong()], limit(2), [2, 2, 0], "7/12", "1"],
  ["a tie", [right(4, { nid: 30 }), right(4, { nid: 4 })], limit(1, [30, 4]), [2, 0, 0], "4/4", "30"],
  ["the number 0 is no limit", [right(), wrong()], limit(0), [1, 1, 0], "3/8", ""],
  ["the text 0 is one", [right(), wrong(), right()], limit("0", [1, 2]), [2, 1, 0], "4/4", "1,2"],
  ["a limit that isn't reached", [skipped(), wrong(), unseen()], limit(2), [0, 1, 2], "-1/8", ""],
  [
    "an excluded answer takes no place",
    [right(4, excluded), wrong(), unseen()],
    limit(1),
    [1, 1, 1],
    "-1/4",
    "1",
  ],
  [
    "the dearest make the total",
    [right(2, { max_score: 2 }), right(), right()],
    limit(2),
    [3, 0, 0],
    "8/8",
    "1",
  ],
  [
    "a restricted section",
    [right(), unseen()],
    limit(1, [1, 2], { restrict_attempt: 1 }),
    [1, 0, 1],
    "4/4",
    "",
  ],
])("counts: %s", (_, lines, quiz, outcomes, marks, notEvaluated) => {
  const report = reportOf(lines, quiz);
  // Taken before counting, to prove at the end that marking works on copies and leaves the report
  // as it was.
  const before = JSON.stringify(report);
  const counts = rendercalculatePercentage(report);
  const marked = handleEvalSkipQuestions(report);
  expect([counts.correct, counts.wrong, counts.skip]).toEqual(outcomes);
  expect(`${counts.user_correct}/${counts.total_score}`).toBe(marks);
  // 4 is the state that marking gives an answer that doesn't count. A question without a result
  // can't carry it and is missing from this list.
  const left = marked.questions.filter(({ question_result }) => question_result?.is_skipped === 4);
  expect(left.map(({ nid }) => nid).join()).toBe(notEvaluated);
  // Marking twice must change nothing, as a marked report may be counted again.
  expect(rendercalculatePercentage(marked)).toEqual(counts);
  expect(JSON.stringify(report)).toBe(before);
});

// The score is worked out anew only if some questions don't count. Two right answers in a section
// limited to 2 make 8 of 8, so 100 replaces the stored 66.67; with an excluded question it is 4 of
// 8, or 50.00.
test.each([
  ["a limited section", [right(), right(), unseen()], limit(2), "100"],
  ["a restricted one", [right(), right(), unseen()], limit(2, [1, 2, 3], { restrict_attempt: "1" }), "100"],
  ["an excluded question", [right(), wrong(0), unseen(excluded)], {}, "50.00"],
  ["no limit", [right(), wrong()], {}, "66.67"],
])(
  "the stored score is of all questions; with %s the report's is of those that count",
  (_, lines, quiz, perc) => {
    expect(rendercalculatePercentage(reportOf(lines, quiz, { score: 66.67 })).perc).toBe(perc);
  },
);

// Only exactly 0 and 100 go without decimals. The bar is rounded and held between 20 and 100, so
// -12.5 still gets 20, and 99.5 fills the bar while its text stays 99.50.
test.each([
  ["", undefined, 20],
  [0, "0", 20],
  ["100.00", "100", 100],
  [-12.5, "-12.50", 20],
  [19.99, "19.99", 20],
  ["45.5", "45.50", 46],
  [99.5, "99.50", 100],
])("a score of %j reads %j, on a bar of %i", (score, perc, perc_width) => {
  expect(rendercalculatePercentage(reportOf([], {}, { score }))).toMatchObject({ perc, perc_width });
});

test("the statistics tell the report card's date only while the test is open, and hours beyond a day", () => {
  // 25 hours in seconds, to show that the hours run on past 24 and don't start again.
  const long: Line = [{}, { time_taken: 25 * 3600 }];
  const report = reportOf([long, right(), skipped(), unseen()], { quiz_close: 1000 });
  expect(statisticsOf({ report, show_results: 2000 }, 1000)).toEqual({
    attempted: 2,
    unattempted: 2,
    time_taken: "25:00:00",
    quiz_close_date: expect.stringContaining("1970"),
    show_results: expect.stringContaining("1970"),
  });
  // One past the closing time of 1000; at exactly 1000 the test still counts as open.
  expect(statisticsOf({ report }, 1001)).toMatchObject({
    quiz_close_date: undefined,
    show_results: undefined,
  });
});
