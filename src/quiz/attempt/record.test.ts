/*
 * Checks an attempt's record from its creation to its hand-in: scoring, the change of ids,
 * resuming, merging with a copy from another device, booking idle seconds and the log line. The
 * cases build their records with the fixture's helpers and run them through the pure functions,
 * with fixed numbers for the clock. Much of it rests on two rules: results are found by position
 * but belong to a question's `nid`, and the key in the store outlives a change of id.
 */
import { expect, test } from "vitest";
import { resultsOf, withResult } from "../../services/quiz/attempt";
import { addIdleTimeToQuizResult, advanceIdleTime, openIdleTime } from "../../services/quiz/idletime";
import { attemptWith, questionsOf, questionWith, quizWith, resultWith, skipped } from "./attempt.fixture";
import { logLine } from "./logline";
import {
  evaluate,
  generate_results,
  getTotalScore,
  replaceResultId,
  savedResults,
  storageKey,
  updateResultId,
} from "./record";
import { catchUp, isResumable, resume, resumePlace, timeLeftOf } from "./resume";

/**
 * The id that `generate_results` builds from quiz 7 and start 1000, and also the fixture's
 * default. The three must agree, or the cases about ids compare different attempts.
 */
const TEMPORARY = "temp_quiz_7_1000";
/**
 * Shared by several tests, which spread it into copies to vary it. Its `time_left` is still an
 * empty string.
 */
const fresh = generate_results(quizWith(), "5", 1000);

// Each figure is cut to a whole before adding: marks 4 + 4 + 4 = 12, points 4 + 3 + 0 = 7. In the
// second row -1 of 8 would be -12.5 per cent and is raised to 0; in the third, marks of 0 must not
// become a division by zero.
test.each([
  ["whole marks of all questions", [4, 4, 4.9], [4, 3.9, undefined], (7 * 100) / 12],
  ["never below 0", [4, 4], [-1, undefined], 0],
  ["a quiz without marks", [0], [0], 0],
])("the score: %s", (_, marks, points, score) => {
  const questions = marks.map((max_score) => questionWith({ max_score }));
  const results = points.map((points_awarded) =>
    points_awarded === undefined ? undefined : resultWith({ points_awarded }),
  );
  expect(getTotalScore(questions, results)).toBe(score);
});

// One question of four earns its 4 points, so 4 of 16 marks give 25. The flag is set anew from the
// answer: the first has one and becomes 0, while an empty list and a matching answer with nothing
// but "0" become 2. The question without a result stays a gap, so three flags are left.
test("a submitted attempt holds every result, also unsaved ones, and no review marks", () => {
  const results = [
    resultWith({ is_skipped: 1, points_awarded: 4 }),
    skipped({ is_skipped: 3 }),
    undefined,
    resultWith({ is_skipped: 1, user_answer: { 1: "0" } }),
  ];
  const final = evaluate({ ...fresh, time_left: 50 }, questionsOf("1", "2", "3", "4"), results, 9000);
  expect(final).toMatchObject({ score: 25, total_score: 25, is_evaluated: 1, time_left: 0, time_end: 9000 });
  expect(resultsOf(final).map(({ is_skipped }) => is_skipped)).toEqual([0, 2, 2]);
  expect(final[2]).toBeUndefined();
});

// A temporary id from the caller changes nothing. With 42, an attempt that may go offline takes it
// as `result_id` only on submission, an online one at once. The stored key stays the temporary id
// in each case, because `temp_result_id` carries it on after the swap.
test.each([
  ["unregistered", TEMPORARY, true, TEMPORARY, TEMPORARY],
  ["registered, may go offline", "42", true, TEMPORARY, "42"],
  ["registered, only online", "42", false, "42", "42"],
])("%s: the ids change, the place in the store doesn't", (_, given, mayGoOffline, running, submitted) => {
  const attempt = updateResultId(fresh, given, mayGoOffline);
  const final = replaceResultId(attempt);
  expect([attempt.result_id, final.result_id]).toEqual([running, submitted]);
  expect([storageKey(attempt), storageKey(final)]).toEqual([TEMPORARY, TEMPORARY]);
  expect(final.temp_result_id).toBe(submitted === "42" ? TEMPORARY : undefined);
});

// Under a temporary id an attempt resumes without being named; under 42 only the row where the
// portal names 42 does. An evaluation of 1 or -2 rules it out, the latter even when the id is
// named.
test.each([
  [{}, "", true],
  [{ is_evaluated: "0", result_id: "42" }, "42", true],
  [{ result_id: "42" }, "", false],
  [{ is_evaluated: 1 }, "", false],
  [{ is_evaluated: -2, result_id: "42" }, "42", false],
])("%o with the portal naming %o is resumable: %s", (fields, named, expected) => {
  expect(isResumable(attemptWith(fields), named)).toBe(expected);
});

// The result of question 1 moves from position 0 to 2, that of question 3 from 2 to 0, and the one
// of the removed question is dropped. The student goes on at 3, behind the last saved result,
// though position 1 has none either. The start stays 1000, not the 5000 of the new record.
test("resuming follows the questions of a quiz that has changed, and keeps the ids", () => {
  const answers = ["1", "gone", "3"].map((nid) => ({ question_result: resultWith({ nid }) }));
  const unfinished = attemptWith({ ...answers, gen_result_id: "42", time_left: 90 });
  const questions = questionsOf("3", "new", "1", "last");
  const resumed = resume(generate_results(quizWith(), "5", 5000), unfinished, questions);
  const saved = savedResults(resumed, questions);
  expect(saved.map((result) => result?.nid)).toEqual(["3", undefined, "1", undefined]);
  expect(resumePlace(saved, questions)).toEqual({ index: 3 });
  expect(resumed).toMatchObject({
    result_id: TEMPORARY,
    gen_result_id: "42",
    time_start: 1000,
    time_left: 90,
  });
});

// In the first row the later timestamp wins, even for a blank: 6 beats 5 on question 1, and 7
// beats 6 on question 3. In the second the finished copy wins throughout. In the third an answer
// beats a blank, whatever the times.
test.each([
  ["the portal heard of each answer", "42", "", ["later blank", "later", "last blank"]],
  ["the student has finished there", "42", 1, ["later blank", "later", "later"]],
  ["neither device knew of the other's", TEMPORARY, "", ["here", "later", "later"]],
] as const)("what was answered on another device counts by its questions, where %s", (...row) => {
  const [, result_id, is_evaluated, expected] = row;
  const given = (nid: string, answer_timestamp: number, user_answer: string) =>
    resultWith({ nid, answer_timestamp, user_answer, is_skipped: user_answer.includes("blank") ? 2 : 0 });
  const begun = withResult(attemptWith({ result_id }), 0, given("1", 5, "here"));
  const own = withResult(begun, 2, given("3", 7, "last blank"));
  // Listed in reverse, so that a merge by position instead of by `nid` would fail.
  const there = [given("3", 6, "later"), given("2", 6, "later"), given("1", 6, "later blank")];
  const copy = attemptWith({ ...there.map((question_result) => ({ question_result })), is_evaluated });
  // Question 2 is open at position 1 but has no saved result on this device.
  const onScreen = openIdleTime(own, 1, questionWith({ nid: "2" }), 0);
  const whole = catchUp(own, copy, onScreen);
  expect(whole[1]?.question_result.nid).toBe("2");
  expect(resultsOf(whole).map(({ user_answer }) => user_answer)).toEqual(expected);
});

// Without a stored value, 600 seconds less the 35 taken leave 565; a stored 90 is used as it is.
test("a record without its time left is judged by what the answers took", () => {
  const attempt = withResult(fresh, 0, resultWith({ time_taken: 35 }));
  expect(timeLeftOf(attempt, 600)).toBe(565);
  expect(timeLeftOf({ ...attempt, time_left: 90 }, 600)).toBe(90);
});

test("the seconds after the last save go to their question and off the time left", () => {
  const attempt = withResult({ ...fresh, time_left: 100 }, 0, resultWith({ time_taken: 5 }));
  const after40 = (position: number, nid: string) =>
    advanceIdleTime(openIdleTime(attempt, position, questionWith({ nid }), 0), 40, 40_000);

  // The 40 idle seconds count twice over: 100 - 40 = 60 left, and 5 + 40 = 45 taken.
  const onSaved = addIdleTimeToQuizResult(attempt, after40(0, "1"));
  expect(onSaved.time_left).toBe(60);
  expect(resultsOf(onSaved)).toMatchObject([resultWith({ time_taken: 45, answer_timestamp: 40_000 })]);

  // Nothing is saved at position 4, so the idle record itself becomes the result, stripped of its
  // own two fields.
  const onNew = addIdleTimeToQuizResult(attempt, after40(4, "5"))[4]?.question_result;
  expect(onNew).toMatchObject({ nid: "5", questiontype: "mcq", is_skipped: 2, time_taken: 40 });
  expect(Object.keys(onNew ?? {})).not.toContain("idle_time");

  // With another `nid` at that position the seconds are not booked, and the very same object comes
  // back.
  expect(addIdleTimeToQuizResult(attempt, { ...after40(0, "1"), nid: "other" })).toBe(attempt);
});

test("a line of the log has its twelve fields", () => {
  // Months count from 0, so 11 is December.
  const now = new Date(2026, 11, 20, 19, 43, 53).getTime();
  expect(logLine(fresh, "android", now, "Quiz Started")).toBe(
    "ip-address,source-android,uid-5,resultid-no-resultid,quiznid-7,quizvid-70,questionnid-,questionvid-,options-,remainingtime-,dateandtime-Sun Dec 20 2026 19:43:53,message-Quiz Started",
  );
  const extras = { question: questionWith({ vid: "10" }), answer: ["11", "12"] };
  expect(logLine({ ...fresh, gen_result_id: "42", time_left: 90 }, "android", now, "", extras)).toContain(
    "resultid-42,quiznid-7,quizvid-70,questionnid-1,questionvid-10,options-11 12,remainingtime-90,",
  );
});
