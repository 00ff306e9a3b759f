/*
 * Pins down the rules of an attempt with tables of small cases: when a question may be left or a
 * quiz ended, how section limits count, where the summary's filters lead, how time runs out, who
 * may start or resume, and how a game moves on. The fixtures build quizzes, questions and results
 * from a few raw fields, the function under test gets them directly, and its return value is
 * compared with the row's last entries. Many row titles read on from the row above, so a row put
 * between two others can change what the next title says.
 */
import { describe, expect, test } from "vitest";
import { QUIZ_SKIP_ERROR, SHORT_ANSWER_TYPE_RADIO_ERROR_MESSAGE, SKIP_ERROR } from "../../config/messages";
import { hasClosed } from "../../services/catalogue/quiz";
import { AttemptsReply } from "../../services/quiz/attempt";
import type { Kind } from "../../services/quiz/question";
import { samples } from "../questions/samples.fixture";
import { type Supervision, standingOf, supervisionOf } from "./admission";
import { attemptWith, questionsOf, questionWith, quizWith, resultWith, skipped } from "./attempt.fixture";
import { tick, timeInWindow } from "./countdown";
import { afterAnswer, computeQuestionStartTime } from "./game";
import {
  checkCompleteness,
  checkGivenAnswer,
  checkPracticeEnd,
  checkPracticeNext,
  checkTestNext,
  ENTER_CORRECT_ANSWER,
  FILL_THE_OPTION,
  HELP,
  type Refusal,
} from "./refusals";
import { reachedLimit, resultsToComplete } from "./sections";
import { type Filter, neighbour } from "./states";
import { summaryCounts } from "./summary";

/**
 * Answered, but not right: the practice checks below refuse it as a mistake, and a game with no
 * life left ends on it.
 */
const given = resultWith();
/**
 * Its is_skipped is above 0 although it holds an answer, so it counts as answered and as marked,
 * and not as a skip when the quiz ends.
 */
const marked = resultWith({ is_skipped: 1 });
/**
 * Stands for no refusal where a result is expected, and for a question that was never opened where
 * it lies among the saved results.
 */
const none = undefined;

describe("leaving a question", () => {
  // The length has to be given along with the text, because checkLength compares answer_charlength
  // with the bounds and reads the text itself only for rows of digits.
  const typed = (text: string) =>
    resultWith({ user_answer: text, answer_charlength: text.length, is_skipped: text ? 0 : 2 });
  const short = { type: "short_answer", min_characters: "3", max_characters: "5" };
  // The range ends above 9, so the answer needs two digits, and a single one means that a row was
  // left out.
  const digits = { type: "short_answer", correct_answer_evaluation: "6", answer_range_end: 99 };
  const mandatory = { all_questions_mandatory: 1 };
  // Two questions for one counted answer leave a choice, since 2 > 1. The rows that use it need
  // the default question to be one of these two.
  const optional = {
    sections: [{ questions: ["1", "2"], restrict_attempt: "1", section_evaluation_count: 1 }],
  };
  const untilCorrect = { repeat_until_correct: 1 };
  // Spelled out in full, so that a change to the configured beginnings or to the way the number is
  // joined to them shows up here.
  const TOO_SHORT = "Answer should contain minimum 3 characters.";
  const TOO_LONG = "Answer can contain maximum of 5 characters.";

  // Several rows hold the order of the checks. An empty answer to an optional question passes
  // before its length or the mandatory rule is looked at, while "12" in the same section still
  // fails the minimum of 3. With all questions mandatory, Next asks just for an answer, so six
  // characters pass there though Previous refuses them. The evaluations 8 and 4 are given as
  // numbers but compared with texts, so these rows also need the fixture to convert them.
  test.each([
    ["Next skips a question", checkTestNext, skipped(), {}, {}, none],
    ["unless all are mandatory", checkTestNext, skipped({ is_skipped: 3 }), {}, mandatory, SKIP_ERROR],
    ["or it has a least length", checkTestNext, typed(""), short, {}, TOO_SHORT],
    ["or another can be answered in its place", checkTestNext, typed(""), short, optional, none],
    ["also where all are mandatory", checkTestNext, skipped(), {}, { ...optional, ...mandatory }, none],
    ["but what is written must be long enough", checkTestNext, typed("12"), short, optional, TOO_SHORT],
    ["Previous never asks for an answer", checkGivenAnswer, typed(""), short, mandatory, none],
    ["but minds its length", checkGivenAnswer, typed("123456"), short, mandatory, TOO_LONG],
    ["and takes the longest", checkGivenAnswer, typed("12345"), short, mandatory, none],
    ["which a mandatory Next doesn't", checkTestNext, typed("123456"), short, mandatory, none],
    [
      "bounds are no lengths",
      checkTestNext,
      typed("4"),
      { ...short, correct_answer_evaluation: 8 },
      {},
      none,
    ],
    ["nor has a choice any", checkTestNext, typed("4"), { ...short, correct_answer_evaluation: 4 }, {}, none],
    ["a length of 0 is no limit", checkTestNext, typed("123456"), { ...short, max_characters: 0 }, {}, none],
    ["one digit of two", checkTestNext, typed("4"), digits, {}, SHORT_ANSWER_TYPE_RADIO_ERROR_MESSAGE],
    ["practice wants an answer", checkPracticeNext, skipped(), {}, {}, FILL_THE_OPTION],
    ["any answer", checkPracticeNext, typed("1"), short, {}, none],
    ["or helps until it is right", checkPracticeNext, typed("1234"), short, untilCorrect, HELP],
    ["after its length", checkPracticeNext, typed("1"), short, untilCorrect, TOO_SHORT],
  ] as const)("%s", (_, check, result, question, quiz, refusal) => {
    // HELP is a symbol and equals nothing but itself, so a message in its place would fail.
    expect(check(result, questionWith(question), quizWith(quiz))).toBe(refusal);
  });

  // Typed by Kind, so a new kind of question doesn't compile until its outcome is decided here.
  // Kinds with options get a message; the others get help, unless a person has to mark them.
  const mistakes: Record<Kind, Refusal | undefined> = {
    multichoice: ENTER_CORRECT_ANSWER,
    truefalse: ENTER_CORRECT_ANSWER,
    pairs: HELP,
    sequence: HELP,
    matrix: HELP,
    short_answer: HELP,
    /** A teacher marks it later. */
    long_answer: none,
    unknown: ENTER_CORRECT_ANSWER,
  };

  test.each(Object.keys(mistakes) as Kind[])("practice until it is right refuses a mistake: %s", (kind) => {
    // One sample stands for its kind: the first that the fixture lists.
    const [question] = Object.values(samples[kind]);
    expect(checkPracticeNext(given, question(), quizWith(untilCorrect))).toBe(mistakes[kind]);
  });

  // With one gap in the saved results, the question on screen decides. Unanswered, it gives
  // SKIP_ERROR if its id is among the saved ones and QUIZ_SKIP_ERROR if it isn't, as with id 2
  // here; answered but marked, it still doesn't excuse the gap. Two gaps are refused whatever is
  // on screen.
  test.each([
    ["all answered", [given, marked], given, none],
    ["one skipped", [given, skipped()], given, QUIZ_SKIP_ERROR],
    ["one never opened", [given, none], given, none],
    ["and this one skipped", [skipped(), none], skipped(), SKIP_ERROR],
    ["and this one marked", [marked, none], marked, QUIZ_SKIP_ERROR],
    ["and this one needing no answer", [marked, none], skipped({ nid: "2" }), QUIZ_SKIP_ERROR],
    ["two never opened", [given, none, none], given, QUIZ_SKIP_ERROR],
  ])("ending a mandatory quiz with %s", (_, saved, onScreen, refusal) => {
    expect(checkCompleteness(saved, onScreen)).toBe(refusal);
  });

  test("a practice quiz asks for a right choice only where there are options", () => {
    // The refusal comes from the empty `answer` of the result, not from its user_answer, which is
    // filled. A long answer has no options, so the same results go on to checkCompleteness, which
    // forgives the one gap.
    expect(checkPracticeEnd([given, none], given, questionWith())).toBe(ENTER_CORRECT_ANSWER);
    expect(checkPracticeEnd([given, none], given, questionWith({ type: "long_answer" }))).toBe(none);
  });
});

describe("sections", () => {
  const questions = questionsOf("1", "2", "3", "4");
  // Two of the first three questions may be answered, and question 4 lies outside. The fields of a
  // row replace these defaults.
  const sectionsWith = (fields: object) =>
    quizWith({
      sections: [
        { questions: ["1", "2", "3"], restrict_attempt: "1", section_evaluation_count: "2", ...fields },
      ],
    }).sections;

  // Results belong to questions by position, so two entries answer questions 1 and 2 and fill the
  // limit of 2. Question 3 is then refused, but 2 may change because it is among the answered. The
  // text "0" is a real limit, full before anything is answered, whereas the number 0 switches the
  // limit off.
  test.each([
    ["full", {}, [given, marked], "3", true],
    ["changing one of its answers", {}, [given, given], "2", false],
    ["outside it", {}, [given, given], "4", false],
    [
      "pairs without a choice take no place",
      {},
      [given, resultWith({ user_answer: { 1: "0" } })],
      "3",
      false,
    ],
    ["not restricted", { restrict_attempt: "0" }, [given, given], "3", false],
    ["the number 0 is no limit", { section_evaluation_count: 0 }, [given, given], "3", false],
    ["the text 0 is one", { section_evaluation_count: "0" }, [], "3", true],
  ])("%s", (_, fields, results, nid, isRefused) => {
    expect(reachedLimit(sectionsWith(fields), questions, results, nid) !== undefined).toBe(isRefused);
  });

  // A section that has reached its limit drops out whole, its skipped questions included: two
  // answers among the first three leave just question 4. With one answer or none it is still open,
  // and its three questions stay in the list.
  test.each([
    ["with an answer to give", [given, skipped(), none, given], 4],
    ["full", [given, skipped(), given, given], 1],
    ["without an answer", [none, none, none, given], 4],
  ])("%s, it leaves %i to complete", (_, results, count) => {
    expect(resultsToComplete(sectionsWith({}), questions, results)).toHaveLength(count);
  });

  test("the summary doesn't miss optional questions", () => {
    // Three questions with a limit of 2 leave one optional, so the total is 4 - 1 = 3 and one
    // answer is missing. The skipped result with is_skipped 3 counts as marked, which makes two to
    // revise.
    const counts = summaryCounts(sectionsWith({}), [given, marked, skipped({ is_skipped: 3 }), none]);
    expect(counts).toEqual({ total: 3, answered: 2, unanswer: 1, revise: 2, eval_skip: 1 });
  });
});

// The search starts one step away from the given position, so that position is never its own
// neighbour, and -1 lets it begin at the first question. It doesn't wrap around: after 3 there is
// no further answered question, though 1 is one.
test.each<[Filter, number, 1 | -1, number | undefined]>([
  ["answered", -1, 1, 1],
  ["answered", 1, 1, 3],
  ["answered", 3, 1, none],
  ["answered", 1, -1, none],
  ["unanswered", 0, 1, 2],
  ["revise", 3, -1, 2],
  ["none", 3, 1, 4],
])("among the %s questions, from %i by %i comes %s", (filter, from, step, position) => {
  expect(neighbour([none, given, skipped({ is_skipped: 3 }), marked, none], filter, from, step)).toBe(
    position,
  );
});

describe("time", () => {
  // Time passed is rounded to whole seconds: 1499 ms takes one from the budget of 100 and 1500 ms
  // takes two. Less than half a second is too early to count. A clock that went back by up to a
  // minute is treated the same way, and one millisecond more is reported as set back. A long gap
  // stops at 0.
  test.each([
    [1000, 99],
    [1499, 99],
    [1500, 98],
    [300_000, 0],
    [400, "early"],
    [-60_000, "early"],
    [-60_001, "set back"],
  ])("a tick %i ms after the last leaves %s", (passed, outcome) => {
    const ticked = tick({ left: 100, lastRun: 500_000 }, 500_000 + passed);
    expect(typeof ticked === "string" ? ticked : ticked.left).toBe(outcome);
  });

  // No time has passed since the last run, yet the result is 0 left and not "early", so an
  // overdrawn budget can't keep a test open.
  test("a budget below 0 ends with the first tick", () => {
    expect(tick({ left: -5, lastRun: 7 }, 7)).toEqual({ left: 0, lastRun: 7 });
  });

  // Closing takes effect after the second of quiz_close, so 99 has closed at second 100 and 100
  // has not. What remains is then 160 - 100 = 60 seconds instead of the full limit of 600. The
  // last row expects a close and an end of 1 to shorten nothing.
  test.each([
    [{ quiz_close: 99, valid_till: 160 }, true, 60],
    [{ quiz_close: 100, valid_till: 9000 }, false, 600],
    [{ quiz_close: 99, valid_till: 160, attempt_expired_quiz: "1" }, false, 600],
    [{ quiz_close: 99, quiz_always: "1" }, false, 600],
    [{ quiz_close: 1, valid_till: 1 }, false, 600],
  ])("at second 100, %o has closed: %s, and a large exam gets %i s", (fields, isClosed, seconds) => {
    const quiz = quizWith({ time_limit: 600, ...fields });
    // The two functions take the same moment in different units: hasClosed in seconds,
    // timeInWindow in milliseconds.
    expect([hasClosed(quiz, 100), timeInWindow(quiz, 100_000)]).toEqual([isClosed, seconds]);
  });
});

describe("admission", () => {
  // Belonging to a series matters for a template quiz, which is free outside one. A quiz that is
  // always open stays free even in a series, until resuming is forbidden.
  test.each([
    [{ quiz_template: "1" }, false, "free"],
    [{ quiz_template: "1" }, true, "online"],
    [{ quiz_template: "1", allow_offline_attempts: "1" }, true, "registered"],
    [{ quiz_always: "1" }, true, "free"],
    [{ quiz_always: "1", allow_resume: "0" }, true, "registered"],
  ])("%o, of a series: %s, is %s", (fields, isOfSeries, supervision) => {
    expect(supervisionOf(quizWith(fields), isOfSeries, true)).toBe(supervision);
  });

  const done = attemptWith({ is_evaluated: 1 });
  const own = attemptWith({ gen_result_id: "42" });
  const goesOn = { attempts: 0, unfinished: "42" };
  const elsewhere = { isOnOtherDevice: true };
  // Milliseconds, as in the device's own records, while the portal's time_end is in seconds. The
  // attempt `sent` ended 5 seconds before this moment, and `sentLongAgo` 99,980 seconds before it,
  // which is more than the 86,400 of a day.
  const now = 100_000_000;
  const sent = attemptWith({ is_evaluated: 1, time_start: now - 9000, time_end: now - 5000 });
  const sentLongAgo = attemptWith({ is_evaluated: 1, time_start: 10_000, time_end: 20_000 });

  // The portal counts one attempt in each row. A finished attempt of the device is added to a
  // registered test's count while its upload may still be under way: a portal record that ended at
  // second 9 can't be `sent`, which began at second 99,991, so the count is 2. One that ended at
  // second 100,000 may be it, and the count stays 1.
  test.each<[string, Supervision, ReturnType<typeof attemptWith>[], object, object]>([
    ["the device knows of more", "free", [done, done], { time_end: 9 }, { attempts: 2 }],
    ["which a registered test ignores", "registered", [done, done], { time_end: 9 }, { attempts: 1 }],
    ["but not before the upload", "registered", [sent], { time_end: 9 }, { attempts: 2 }],
    ["which may have arrived", "registered", [sent], { time_end: now / 1000 }, { attempts: 1 }],
    ["or takes more than a day", "registered", [sentLongAgo], { time_end: 9 }, { attempts: 1 }],
    ["or is registered", "registered", [sent], { macaddress: "a" }, { attempts: 1, isInTheWay: true }],
    ["unfinished without a device", "registered", [], {}, { attempts: 1 }],
    ["unfinished on another", "registered", [], { macaddress: "b", source: "android" }, elsewhere],
    ["or on a nameless one", "registered", [], { macaddress: "" }, elsewhere],
    ["our record proves the device", "registered", [own], { macaddress: "b" }, goesOn],
    [
      "its upload is under way",
      "registered",
      [{ ...own, is_evaluated: 1 }],
      { macaddress: "b" },
      { attempts: 1 },
    ],
    ["also of an online test", "online", [{ ...own, is_evaluated: 1 }], { macaddress: "a" }, { attempts: 1 }],
    ["online, any Android goes on", "online", [], { macaddress: "b", source: "Android" }, goesOn],
    ["but not after a browser", "online", [], { macaddress: "b", source: "web" }, elsewhere],
  ])("%s", (_, supervision, stored, latest, expected) => {
    const portal = AttemptsReply({ total_attempts: 1, quiz_attempt_data: [{ result_id: "42", ...latest }] });
    const device = { macaddress: "a", isAndroid: true, standsForAny: false, now };
    const standing = standingOf(stored, portal, supervision, device);
    // Compares just the fields that a row names, so other fields of the standing may differ
    // unnoticed.
    expect(standing).toMatchObject(expected);
    // Goes by the identity of `elsewhere`. A row that expects another device has to use that
    // constant, because an equal object written in place would make this line expect false.
    expect(Boolean(standing.isOnOtherDevice)).toBe(expected === elsewhere);
  });
});

test("a game has one schedule for all, and ends with a wrong answer beyond the last life", () => {
  const questions = [questionWith({ time_limit: "20" }), questionWith(), questionWith()];
  // The first question's limit of 20 seconds puts the second start at 30, so 10 seconds lie
  // between them. The second question states no limit and takes 40 seconds in the same schedule.
  expect([0, 1, 2].map((position) => computeQuestionStartTime(questions, position, 0))).toEqual([
    0, 30_000, 70_000,
  ]);
  // A skip costs a life just as a mistake does, and the last life may be spent: going from 1 to 0
  // plays on. Nothing is returned when a life is needed and none is left, and that ends the game.
  const right = resultWith({ is_correct: 1 });
  expect(afterAnswer({ life_in_game: 0 }, right)).toEqual({ life_in_game: 0, last_answer: "correct" });
  expect(afterAnswer({ life_in_game: 1 }, skipped())).toEqual({ life_in_game: 0, last_answer: "skip" });
  expect(afterAnswer({ life_in_game: 0 }, given)).toBeUndefined();
});
