/*
 * Runs the quiz service, by way of the controller, against a simulated device and portal whose
 * network, clock, files and answers each test sets. A test arranges a state, such as being offline
 * or a forced status, calls the service, and then checks the returned value, the recorded native
 * calls or what the device has stored. The app is started anew before each test, so tests share
 * the helpers below but not their data. Within a test the order of steps matters, because recent
 * answers are cached: a second call may be answered without the portal.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { isOpen, startApp } from "../../../device/app";
import { PORTAL } from "../../../device/portal/origin";
import { EXAM, GROUP, QUIZ, TEST } from "../../../device/screens/places";
import { device } from "../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import type { PreferenceName } from "../../native";
import { Attempt } from "./attempt";

const { platform, portal } = device;
const service = () => CONTROLLER.getService("Quiz");
/**
 * Matches a part of the first argument of each recorded native call, so a fragment of a path is
 * enough, and a query parameter can be looked for in the same way.
 */
const requests = (path: string) => device.calls().filter(({ values }) => String(values[0]).includes(path));

/** The result, which must not be a failure. */
function good<T>(result: T): Extract<T, object> {
  // The service reports failures as texts, numbers, false or undefined, so the type alone tells
  // them from data. The cast then spares the caller a check of the union.
  expect(result).toBeTypeOf("object");
  return result as Extract<T, object>;
}

/**
 * Passing through the Attempt shape gives the same normalised values as a stored record, for
 * instance ids as texts. The given fields come last and so replace the defaults, also the
 * temporary result_id. Answers are given under numeric keys.
 */
function attempt(nid: string, fields: object = {}): Attempt {
  return Attempt({
    result_id: `temp_quiz_${nid}_1`,
    nid,
    uid: "1001",
    time_start: Date.now(),
    ...fields,
  }) as Attempt;
}

/**
 * Hands in an attempt: the record is stored first, because the uploader sends what it finds on the
 * device. Without network the attempt stays there, and a test that wants it sent has to call the
 * uploader again.
 */
function submit(nid: string, fields: object = {}): void {
  const submitted = attempt(nid, { is_evaluated: 1, ...fields });
  service().quizResultSave(submitted.result_id, nid, submitted);
  platform.markQuizAsAttempted(nid);
  platform.uploadQuiz();
}

beforeEach(async () => {
  await startApp();
  // Loading is asynchronous while getService is not, so both services must be there before a test
  // asks for them.
  await CONTROLLER.loadServices("Quiz", "Calender");
});

describe("quizzes and questions", () => {
  test("a quiz that the device lacks comes from the portal and is stored as it was sent", () => {
    platform.removeObject("quiz", EXAM);
    device.setOnline(false);
    // Being refused here proves that neither the cache nor the store holds the quiz, so the next
    // answer must come from the portal.
    expect(service().getQuiz(EXAM)).toBe(INTERNET_ERROR);
    device.setOnline(true);
    const quiz = good(service().getQuiz(EXAM));
    expect(quiz).toMatchObject({ takes: 3, time_limit: 900, quiz_always: true });
    expect(quiz.updatedLocale?.quiz_section[843]).toEqual(quiz.sections);
    // The second argument passes over the stored record, but the cache is consulted before that,
    // so this is the quiz kept a moment ago.
    expect(service().getQuiz(EXAM, true)).toEqual(quiz);
    // The quiz handed out has the number 900, while the record keeps the portal's text "900": only
    // the nid is checked before storing, and the native side reads the same record.
    expect(JSON.parse(platform.getObjectProperty("quiz", EXAM, "content")).time_limit).toBe("900");
  });

  // The limit is 15 seconds, and exactly 15000 ms is already too old. A negative age means that
  // the clock was set back after the list was kept; such an entry is not used either, or it could
  // stay valid for as long as the clock lags.
  test.each([
    [14_000, 0],
    [15_000, 1],
    [-60_000, 1],
  ])("a list that is %i ms old costs %i requests, and a failed one is asked for again", (age, requests) => {
    const asked = vi.spyOn(portal, "answer");
    portal.force("/api/getquestionsforquiz", 500);
    // Nothing is kept of the failure, so the next call goes to the portal again instead of
    // repeating undefined.
    expect(service().getQuestionsForQuiz(QUIZ)).toBeUndefined();
    portal.force("/api/getquestionsforquiz");
    expect(good(service().getQuestionsForQuiz(QUIZ)).question).not.toEqual([]);
    asked.mockClear();
    // The age is counted from the time stored beside the list, not from the start of the test, so
    // the boundary is hit to the millisecond.
    const clock = vi
      .spyOn(Date, "now")
      .mockReturnValue(Number(platform.getPreference(`${QUIZ}_questions_time`)) + age);
    service().getQuestionsForQuiz(QUIZ);
    clock.mockRestore();
    expect(asked).toHaveBeenCalledTimes(requests);
    asked.mockRestore();
  });

  test("what is out of date leaves the preferences with the next quiz that is kept", () => {
    // Lists the preferences written so far that begin with a digit, as those named after a nid do,
    // and that still hold something. An emptied one no longer counts.
    const kept = () => {
      const keys = device.calls("setPreference").map(({ values }) => values[0] as PreferenceName);
      return [...new Set(keys)].filter((key) => /^\d/.test(key) && platform.getPreference(key));
    };
    // This entry has no time beside it, so its age can't be told. It must go with the others.
    platform.setPreference(`${QUIZ}_questions`, "of an earlier version");
    service().getQuiz(QUIZ);
    service().getQuizResult(QUIZ);
    service().getQuiz(TEST);
    expect(kept()).toHaveLength(7);
    const clock = vi.spyOn(Date, "now").mockReturnValue(Date.now() + 15_000);
    service().getQuiz(EXAM);
    clock.mockRestore();
    // All earlier entries are at least 15 seconds old when the exam is kept, so just its value and
    // its time remain.
    expect(kept()).toEqual([`${EXAM}_quizData`, `${EXAM}_quizData_time`]);
  });

  test("attempts that the portal didn't tell are asked for again", () => {
    const asked = vi.spyOn(portal, "answer");
    portal.force("/api/getquizresults", 500);
    // A failure gives an empty list, whereas a portal that knows of no attempts gives undefined,
    // as the loop below expects.
    expect(service().getQuizResult(QUIZ)).toEqual({ quiz_result: [] });
    portal.force("/api/getquizresults");
    asked.mockClear();
    // Both rounds return the same, so only the count of requests shows that the second was
    // answered from the cache.
    for (const _ of ["asks", "knows"]) expect(service().getQuizResult(QUIZ)).toBeUndefined();
    expect(asked).toHaveBeenCalledOnce();
    asked.mockRestore();
  });

  // A nid becomes part of file paths and preference names, so it is tested before any native call.
  // The unchanged number of calls shows that not even the cache was read.
  test.each(["../81121", "81121&uid=2", ""])("the id %j reaches neither the portal nor a file", (nid) => {
    const before = device.calls().length;
    expect([service().getQuiz(nid), service().getQuestionsForQuiz(nid)]).toEqual(["error", undefined]);
    expect(device.calls()).toHaveLength(before);
  });

  test("a variant has the words of its language and the ids and marks of the question", () => {
    const { question } = good(service().getQuestionsForQuiz(EXAM));
    const [choice, , pairs, , , pick] = question.map(({ updatedLocale }) => updatedLocale?.[844]);
    // Its hints aren't translated.
    const { hints } = question[0];
    expect(choice).toMatchObject({ nid: "9801", localeQuestionId: "9801844", max_score: 4, hints });
    expect(hints).not.toEqual([]);
    // Options are matched by position: the text is the translation's, while the id and the mark
    // come from the question, so a stored answer fits in either language.
    expect(choice?.alternatives[0]).toEqual({ id: "1", answer: "कूलॉम", score_if_chosen: true });
    expect(pairs?.match[1]).toMatchObject({ match_id: "2", question: "शक्ति", answer: "वाट" });
    // The right answer has to change language together with the list it is picked from, or the
    // student's choice could never equal it.
    expect(pick?.answer_list[1]).toBe(pick?.correct_answer);
  });

  describe("from a package", () => {
    // Puts a package with the stamp 7 on the device and asks for the quiz as of 8, so the package
    // counts as an older one. It leaves the device offline; a test that needs the portal has to
    // switch the network on again.
    function read(file: unknown) {
      device.files.put(QUIZ, "7");
      device.setOnline(false);
      platform.saveDataToFileSystem(`/video/${QUIZ}/${QUIZ}_7.quiz`, JSON.stringify(file));
      return service().getQuestionsForQuiz(QUIZ, "8");
    }
    const local = `${location.origin}/video/${QUIZ}/a.png`;

    // The third address has no scheme and gets a local one without scheme. The fourth differs from
    // the old server in one character where that has a dot: servers are compared as plain text, so
    // the address stays and loses just its "https:".
    test.each([
      [`${PORTAL}/static/a.png`, local],
      ["https://static-old.example.com/a.png", local],
      ["//static-old.example.com/a.png", local.replace("http:", "")],
      ["https://static-oldXexample.com/a.png", "//static-oldXexample.com/a.png"],
    ])("the address %s becomes %s", (body, expected) => {
      const questions = [{ nid: 1, body }];
      // The list is tried as such and as a text within the text. Questions read from a package
      // aren't cached, so the second round does read the second file.
      for (const file of [questions, JSON.stringify(questions)]) {
        expect(good(read(file)).question[0].updatedLocale?.[843].body).toBe(expected);
      }
    });

    test("an older one serves while the new one comes, unless the portal has the questions", () => {
      good(read([{ nid: 1 }]));
      device.files.putHalf(QUIZ, "8");
      const first = () => good(service().getQuestionsForQuiz(QUIZ, "8")).question[0].nid;
      expect(first()).toBe("1");
      device.setOnline(true);
      // With network the older package is passed over at first. It serves after the request has
      // failed, when it is looked for once more as if there were no portal.
      portal.force("/api/getquestionsforquiz", 500);
      expect(first()).toBe("1");
      portal.force("/api/getquestionsforquiz");
      expect(first()).not.toBe("1");
    });

    test("an older one that lacks an answered question doesn't serve, while the quiz itself may have lost it", () => {
      // The answer belongs to question 2, and the package below holds only question 1.
      const running = attempt(QUIZ, { 1: { question_result: { nid: 2, user_answer: ["1"] } } });
      service().quizResultSave(running.result_id, QUIZ, running);
      expect(read([{ nid: 1 }])).toBe(INTERNET_ERROR);
      const ask = (version: string) => service().getQuestionsForQuiz(QUIZ, version);
      // Asked for as of 7, the same package is the present one and serves although the answered
      // question is missing.
      expect(good(ask("7")).question).toHaveLength(1);
      device.files.putHalf(QUIZ, "8");
      expect(ask("8")).toBe(INTERNET_ERROR);
      device.setOnline(true);
      portal.force("/api/getquestionsforquiz", 500);
      // The portal fails and the older package is turned down again for the missing answer, so
      // there is neither a list nor a text.
      expect(ask("8")).toBeUndefined();
      // The calls made offline sent nothing, and falling back on the package costs no second
      // request.
      expect(requests("getquestionsforquiz")).toHaveLength(1);
      portal.force("/api/getquestionsforquiz");
      good(ask("8"));
    });

    test("a broken file gives no list, and a translation that lacks an option leaves the question its own words", () => {
      // The file holds a JSON text. Reading it gives the text itself, which is then read as JSON
      // once more and fails there.
      expect(read("<html>")).toBe("Something went wrong");
      // The translation 844 has one option for two and is dropped, since its words couldn't be
      // assigned. 845 has two and stays.
      const locale = {
        844: { nid: 2, alternatives: [{ answer: "a" }] },
        845: { nid: 3, alternatives: [{ id: 7 }, { id: 8 }] },
      };
      const asked = { nid: 1, type: "multichoice", alternatives: [{ id: 1 }, { id: 2 }], locale };
      const variants = good(read([asked])).question[0].updatedLocale;
      expect(Object.keys(variants ?? {})).toEqual(["843", "845"]);
      // The ids 7 and 8 of the translation are ignored; the variant carries 1 and 2 as the
      // question does, now as texts.
      expect(variants?.[845].alternatives).toMatchObject(
        asked.alternatives.map(({ id }) => ({ id: String(id) })),
      );
    });

    // Each row gives the question, the words of its translation and what the variant must show. An
    // empty or absent word falls back singly: in the last row the first entry and the right answer
    // both stay "He", so they still match each other.
    test.each([
      [
        "a picture for an option",
        { type: "multichoice", alternatives: [{ id: "1", answer: "<img>" }, { id: "2" }] },
        { alternatives: [{ answer: "" }, { answer: "कोई नहीं" }] },
        { alternatives: [{ answer: "<img>" }, { answer: "कोई नहीं" }] },
      ],
      [
        "a row's answer",
        { type: "matching", match: [{ match_id: "1", question: "Force", answer: "N", feedback: "Newton" }] },
        { match: [{ question: "बल" }] },
        { match: [{ question: "बल", answer: "N", feedback: "Newton" }] },
      ],
      [
        "a row",
        {
          type: "matching",
          match_type: "matrix",
          match: [{ match_id: "1", question: "F = ma", answer: "Force" }],
        },
        { match: [{ answer: "बल" }] },
        { match: [{ question: "F = ma", answer: "बल" }] },
      ],
      [
        "an entry of a list",
        {
          type: "short_answer",
          correct_answer_evaluation: "5",
          answer_list: ["He", "None"],
          correct_answer: "He",
        },
        { answer_list: ["", "कोई नहीं"] },
        { answer_list: ["He", "कोई नहीं"], correct_answer: "He" },
      ],
    ])("%s that the translation leaves empty stays as the question has it", (_, asked, words, shown) => {
      const locale = { 844: { nid: 2, body: "", ...words } };
      const { question } = good(read([{ nid: 1, body: "Choose", ...asked, locale }]));
      expect(question[0].updatedLocale?.[844]).toMatchObject({ body: "Choose", ...shown });
    });
  });
});

describe("attempts", () => {
  test("the attempt to resume is the stored one, however fresh the cache, and never another student's", () => {
    // This fills the cache with the portal's answer, so the attempt saved next is newer than what
    // the cache knows.
    expect(service().getQuizResult(QUIZ)).toBeUndefined();
    const running = attempt(QUIZ, { 2: { question_result: { nid: 7, user_answer: { 1: 2 } } }, 3: null });
    service().quizResultSave(running.result_id, QUIZ, running);
    // Both records carry the same result_id, so this one is stored under another key; otherwise it
    // would replace the running attempt.
    service().quizResultSave("temp_other", QUIZ, attempt(QUIZ, { uid: "1002", is_evaluated: "1" }));
    expect(service().getLatestAttempts(QUIZ)).toEqual([running]);
    expect(running[2]?.question_result.user_answer).toEqual({ 1: "2" });
    // The student's own attempt isn't handed in and the finished one belongs to someone else, so
    // neither counts.
    expect(service().getQuizAttemptsinOffline(QUIZ)).toBe(0);
  });

  test("of the portal's attempts only the finished ones are stored", () => {
    // Finishing it at the portal directly leaves the device without knowledge of it, as if it had
    // been done elsewhere.
    portal.answer(`/api/quiz/finish?resultid=${service().createResultId(EXAM, "temp_1", true, false)}`);
    service().createResultId(EXAM, "temp_2", true, false);
    expect(service().getLatestAttempts(EXAM)).toMatchObject([{ is_evaluated: 1 }, { is_evaluated: 0 }]);
    // The first call brought both attempts from the portal. The second no longer has the running
    // one, because that wasn't stored.
    expect(service().getLatestAttempts(EXAM)).toMatchObject([{ is_evaluated: 1 }]);
  });

  test("a result that was handed in on another device is found beside an unfinished attempt", () => {
    const resultid = service().createResultId(EXAM, "temp_1", true, false);
    portal.answer(`/api/quiz/finish?resultid=${resultid}`);
    // The unfinished attempt on the device must not keep the search from reaching the portal.
    service().quizResultSave("temp_2", EXAM, attempt(EXAM, { result_id: "temp_2" }));
    expect(service().getLastResult(EXAM)?.result_id).toBe(resultid);
  });

  test("a registered attempt takes its answers and tells its time; a temporary one sends nothing", () => {
    const id = String(service().createResultId(EXAM, "temp_1", true, { attempt_log: 'said "go"' }));
    const answer = attempt(EXAM, { 0: { question_result: { nid: "9802", user_answer: ["1"] } } })[0]
      ?.question_result;
    for (const resultid of [id, "temp_1"]) service().saveQuestionResult(resultid, EXAM, good(answer));
    expect(requests("updateresult")).toHaveLength(1);
    // The answer was built under 0 and comes back under 1: what is sent is the question's result
    // without its key, so the place is not the sender's.
    expect(service().getQuizResultFromResultId(id)).toMatchObject({
      1: { question_result: answer },
      attempt_log: 'said "go"',
    });
    expect(service().getQuizResultFromResultId("404")).toBe("");
    device.setClock(1_000_000);
    // Zero is a real answer, for a time that has run out. Undefined, as below without network,
    // means that the time isn't known.
    expect(service().getTestRemainingDuration(id)).toBe(0);
    device.setOnline(false);
    expect(service().getTestRemainingDuration(id)).toBeUndefined();
  });

  test("a failed registration goes on under the temporary id; a refused one signs out", async () => {
    portal.force("/api/quiz/start", 500);
    // With a callback as last argument the answer arrives there; without one, as below, it is the
    // return value.
    expect(await new Promise((answer) => service().createResultId(EXAM, "temp_1", true, false, answer))).toBe(
      "temp_1",
    );
    portal.force("/api/quiz/start", 403);
    expect(service().createResultId(EXAM, "temp_1", true, false)).toBe(false);
    // The sign-in view opens later than the call returns, so the test has to wait for it.
    await isOpen("Signin");
  });

  test("an attempt submitted without network is counted once it is back, and only once", () => {
    const count = () => good(service().getQuizAttempts(EXAM)).attempts.total_attempts;
    expect(count()).toBe(0);
    device.setOnline(false);
    submit(EXAM);
    expect(service().getQuizAttempts(EXAM)).toBe(ERROR_MESSAGE);
    device.setOnline(true);
    // Calling the uploader directly leaves the cached attempts alone, unlike askForUpload, which
    // forgets them first. That is why the count is still 0 until they are forgotten here.
    platform.uploadQuiz();
    expect(count()).toBe(0);
    service().forgetAttempts(EXAM);
    expect(count()).toBe(1);
  });

  // Bears a portal id instead of a temporary one, so the device can't tell whether it was sent and
  // has to ask the portal.
  const registered = { result_id: "5001", gen_result_id: "5001", temp_result_id: `temp_quiz_${EXAM}_1` };
  const refuse = () => portal.force("/api/quiz/upload", 500);
  const block = () => {
    for (const path of ["/api/quiz/upload", "/api/getquizresultfromid", "/api/login/redirect"])
      portal.force(path, 403);
  };
  // An answer that never comes: only the limit on each wait can end the call.
  const silence = () => portal.delay("/api/getquizresultfromid", Number.POSITIVE_INFINITY);
  // The last column tells whether sendAttempts reports success. An attempt that isn't handed in
  // leaves nothing to wait for, even if uploads are refused. A registered one that ended more than
  // seven days ago isn't asked about, so a silent portal doesn't delay it.
  test.each<[string, object, () => void, boolean]>([
    ["has nothing to send", { is_evaluated: "" }, refuse, true],
    ["sends one", {}, () => {}, true],
    ["sends one after the session has run out", {}, () => portal.endSession(), true],
    ["sends a registered one", registered, () => {}, true],
    ["sent a registered one long ago", { ...registered, time_end: 1 }, silence, true],
    ["sends one that is refused", {}, refuse, false],
    ["has been blocked", registered, block, false],
    ["sends a registered one that is refused", registered, refuse, false],
    ["hears nothing of a registered one", registered, silence, false],
  ])("whoever %s doesn't wait, or no longer than five seconds", async (_, fields, arrange, isSent) => {
    // Registered before the timers are faked, so the real ones return even if an expectation
    // fails.
    onTestFinished(() => void vi.useRealTimers());
    portal.answer(`/api/quiz/start?quizid=${EXAM}&resume=true&uid=1001`);
    const submitted = attempt(EXAM, { is_evaluated: 1, time_end: Date.now(), ...fields });
    service().quizResultSave(`temp_quiz_${EXAM}_1`, EXAM, submitted);
    arrange();
    // The limit is measured with Date and the waiting is done by timers, so both must move
    // together.
    vi.useFakeTimers({ toFake: ["setTimeout", "Date"] });
    const answer = vi.fn();
    service().sendAttempts().then(answer);
    // Success is found at the first check, before any pause, so 10 ms are enough. A failure takes
    // the full 5000 ms, and the further 500 leave room for one more pause between two checks.
    await vi.advanceTimersByTimeAsync(isSent ? 10 : 5500);
    expect(answer.mock.calls).toEqual([[isSent]]);
    expect(CONTROLLER.activeViewName, "nobody is signed out on the way").toBe("AllSubjects");
  });

  test.each([
    ["0", false],
    ["1", true],
  ] as const)("the consent %s reads as %s", async (consent, isGiven) => {
    // Never having been asked also reads as false.
    expect(service().getUserQuizConsent(EXAM)).toBe(false);
    // The callback hears only of a success, so a failed save would leave this promise open until
    // the test times out.
    await new Promise((saved) => service().setUserQuizConsent({ uid: "1001", quizid: EXAM, consent }, saved));
    expect(service().getUserQuizConsent(EXAM)).toBe(isGiven);
  });
});

describe("test series", () => {
  const WEEKLY = `91${GROUP}`;
  const MOCK_EXAM = "9180001";

  test.each(["getActiveQuizzes", "getUpcomingQuizzes", "getAttemptedQuizzes", "getMissedQuizzes"] as const)(
    "%s gives the same tests from the device as from the portal, page by page",
    (name) => {
      const nids = (isKept: boolean, page?: number, limit?: number) =>
        good(service()[name](WEEKLY, GROUP, isKept, page, limit)).quiz.map(({ nid }) => nid);
      const all = nids(false);
      device.setOnline(false);
      // With more than six tests the pages of six below must be at least two, otherwise paging
      // would go untested.
      expect(all.length).toBeGreaterThan(6);
      // Four pages joined must equal the portal's list, so the device has to sort in the same
      // order and neither repeat nor skip a test at a page's edge. Pages after the end add
      // nothing.
      expect([0, 1, 2, 3].flatMap((page) => nids(true, page, 6))).toEqual(all);
      // A collection that isn't kept is never read from the device, although its tests do lie
      // there in this case.
      expect(service()[name](WEEKLY, GROUP, false)).toBe(ERROR_MESSAGE);
    },
  );

  test("without network only the collections on the device are listed and counted", () => {
    expect(service().getTestCollection(GROUP)).toHaveLength(3);
    const counts = good(service().getTestSeriesCount(WEEKLY, GROUP, true));
    device.setOnline(false);
    submit(MOCK_EXAM);
    expect(service().getTestCollection(GROUP)).toMatchObject([{ nid: WEEKLY }]);
    // The counts before came from the portal and these come from the device, so they also show
    // that both sides agree, apart from the one test that moved from active to attempted.
    expect(service().getTestSeriesCount(WEEKLY, GROUP, true)).toEqual({
      ...counts,
      active: counts.active - 1,
      attempted: counts.attempted + 1,
    });
  });

  test("an analysis is pending until the attempt has arrived, and can be narrowed", async () => {
    expect(service().getScoreCardInfo(MOCK_EXAM)).toEqual({
      status: 201,
      message: expect.stringMatching(/evaluated/),
    });
    submit(MOCK_EXAM, { 0: { question_result: { nid: "9801", is_correct: 1, points_awarded: "4" } } });
    const card = (subject: string | false) =>
      new Promise((answer) => service().getScoreCardInfo(MOCK_EXAM, subject, false, answer));
    // One answer earned 4 of the 28 marks. It lies outside the chosen subject, where 12 marks
    // could be had, so the narrowed card has 0.
    expect(await Promise.all([card(false), card("2727")])).toMatchObject([
      { user_score: 4, max_score: 28 },
      { user_score: 0, max_score: 12 },
    ]);
    expect(requests("chapter_id")).toEqual([]);
    expect(service().getDifficultyAnalysisInfo(MOCK_EXAM)).toMatchObject([{ correct_questions: 1 }, {}, {}]);
    expect(service().getDifficultyAnalysisInfo(MOCK_EXAM, "1")).toEqual([]);
    // The dots lead into nested objects, from the question's nid down to the title of a topic.
    expect(good(service().getChaptersForQuestions(MOCK_EXAM))).toHaveProperty(
      "9801.chapter.0.3111.topic.41111.title",
      "Physical Quantities",
    );
    // The values add up to 7, the number of rows in the result data below: one question was
    // answered and six were not.
    expect(service().getQuizzesAccuracyManagementChart(MOCK_EXAM, "")).toMatchObject({
      quiz: { chart_data: [{ value: 1 }, { value: 0 }, { value: 6 }] },
    });
    expect(service().getQuestionsResultData(MOCK_EXAM, "", GROUP)).toHaveProperty("result_data.length", 7);
  });

  test("the calendar has tests in every state around today", () => {
    CONTROLLER.setVariable("activegroupid", GROUP);
    // Both are in seconds, so the range runs from a week ago to a week ahead.
    const [now, week] = [Date.now() / 1000, 7 * 86_400];
    const events = good(CONTROLLER.getService("Calender").getAllCalenderEvents(now - week, now + week));
    expect(new Set(events.map(({ className }) => className)).size).toBe(4);
  });

  // 401 and 403 are passed on as numbers where the caller can handle them; other failures, and a
  // 200 without usable data, become the message. The 403 for a single collection is asked for
  // through the calendar, since the quiz service's own function reports a denied access there.
  test.each([
    ["/api/todaystest", 401, 401, () => service().getTodaysActiveQuizzes(0, 6)],
    ["/api/getalltest_collection", 403, 403, () => service().getTestCollection(GROUP)],
    ["/api/getalltest_collection", 200, ERROR_MESSAGE, () => service().getTestCollection(GROUP)],
    ["/api/gettest_collectionbyid", 401, ERROR_MESSAGE, () => service().getTestCollectionbyId(WEEKLY)],
    [
      "/api/gettest_collectionbyid",
      403,
      "error",
      () => CONTROLLER.getService("Calender").getTestCollection(WEEKLY),
    ],
    ["/api/get/test_collection/scorecard", 403, 403, () => service().getScoreCardInfo(MOCK_EXAM)],
    ["/api/get/userquizconsent", 500, ERROR_MESSAGE, () => service().getUserQuizConsent(MOCK_EXAM)],
  ])("%s with the status %i and no data gives %j, and signs nobody out", (path, status, result, ask) => {
    portal.force(path, status);
    expect(ask()).toBe(result);
    // Nothing is awaited here, so the stored user is read instead of waiting for a view to change.
    expect(JSON.parse(platform.getObjectProperty("currentuser", 1, "content")).loginRequiredOnline).toBe(
      false,
    );
  });
});
