/*
 * Plays whole tests in the browser as a student would and checks what is stored, uploaded and
 * shown. `provide` sets up the quiz, `pass` moves the time on, and `answer`, `choose` and `tap`
 * work the screen; `stored` and `attempts` then read the records back. The device can be told to
 * refuse writes, to go offline or to let the portal fail, which covers the ways an attempt could
 * lose answers or time. Provisions and refusals have to come before the step that meets them, so
 * the order of lines within a test matters.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../device/app";
import { short } from "../../../device/content/drafts";
import { EXAM } from "../../../device/screens/places";
import { sampleCollection } from "../../../device/screens/tests";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { ERROR_MESSAGE } from "../../config/messages";
import { setServerClientOffset } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { quizDataState } from "../../services/quiz/state";
import { handleBackClick } from "../../shell/frame/back/back";
import { testState } from "../../shell/student/teststate";
import { settleIdleTime } from "../session/store";
import { QUIZ_NOT_SUBMITTED } from "./parts/webend";
import {
  answer,
  attempts,
  choices,
  choose,
  leave,
  loggedMessages,
  NID,
  openBreak,
  pass,
  provide,
  refuse,
  sees,
  stored,
  TIMED,
  tap,
} from "./play.fixture";

/** Opens the test and lets the clock tick once, which takes nothing. */
async function openTest(): Promise<void> {
  await open("Certificatequiz", { nid: NID });
  pass(0);
}

/**
 * Hands back the lecture's dialog, so that a test can see whether it is still in the page
 * afterwards.
 */
async function openInBreak(): Promise<Element> {
  const dialog = openBreak();
  await open("Certificatequiz", { nid: NID, embed: "true", quiz_break: "true" });
  pass(0);
  return dialog;
}

// Every test starts from the same screen, the one to which the back key returns in several of
// them.
beforeEach(() => showScreen("Course"));

// Riddles 1 and 4 are marked, 1 and 2 end up answered rightly, 3 and 4 stay open. That is 2 of 4
// right, hence the score of 50.
test("marks, visits and the summary's filters end in one submitted attempt", async () => {
  provide(TIMED, choices(4));
  await openTest();
  pass(20);
  await tap("Mark for Review");
  await answer("wrong", "right");
  await tap("Next", "Mark for Review", "Next");
  await sees("Marked for Review (2)");
  await sees("09 min : 40 sec");

  // These five seconds pass on the summary and are charged to Riddle 4, the question that was left
  // last. Riddle 1 gets 20 seconds from the first visit and 15 from the second, which makes the
  // stored 35.
  pass(5);
  await tap(/Unanswered/);
  await sees("Riddle 3");
  // The walk over the unanswered questions begins at Riddle 3, so there is nothing before it
  // although the quiz has two earlier questions.
  await expect.element(page.getByRole("button", { name: "Previous" })).toBeDisabled();
  await tap("Next", "Next", /Marked for Review/);
  await sees("Riddle 1");
  pass(15);
  await answer("right");
  await sees("Riddle 4");
  await tap("Next", "Submit");
  const ok = page.getByRole("button", { name: "Ok" }).element() as HTMLElement;
  // Clicked twice on the element itself, with no waiting between, as a hasty double tap would be.
  // One upload must result.
  ok.click();
  ok.click();

  expect(attempts()).toMatchObject([{ is_evaluated: 1, score: 50, time_left: 0 }]);
  expect(stored("is_skipped")).toEqual([0, 0, 2, 2]);
  expect(stored("time_taken")).toEqual([35, 0, 0, 5]);
  expect(device.calls("uploadQuiz")).toHaveLength(1);
});

// The tile of correct answers opens the review. The back key goes from there to the report and
// then to the course, and not straight out of the quiz.
test("back leads from the review to the report; a used-up test shows that report again", async () => {
  provide({ takes: 1, display_feedback: 1 }, choices(1));
  await openTest();
  await answer("right");
  await tap("Submit", "Ok", "Ok", /01\s*Correct/);
  await sees("Riddle 1");
  handleBackClick();
  await sees("Your score summary");
  await expect.element(page.getByRole("heading", { name: "Riddles" })).toBeVisible();
  handleBackClick();
  await isOpen("Course");

  // With the single attempt used, opening the test leads to its report, and the number of stored
  // attempts stays at 1.
  await openTest();
  await sees("Your score summary");
  await leave();
  expect(attempts()).toHaveLength(1);
});

test("a full section refuses a further answer until another is cleared, and asks for no more", async () => {
  // The section takes one answer of its three questions. All questions are mandatory as well, yet
  // one answer must be enough to submit, because no more than one is evaluated.
  provide((questions) => ({
    all_questions_mandatory: 1,
    sections: [{ questions, restrict_attempt: "1", section_evaluation_count: 1 }],
  }));
  await openTest();
  await answer("right");
  await sees("a maximum of 1 out of 3 questions");
  await answer("right");
  await tap("Ok");
  // The refused choice must not stay ticked, or the student would take it for an answer.
  await expect.element(page.getByLabelText("right")).not.toBeChecked();
  // Clearing the first answer frees the section's place, so the second question can now have it.
  // The stored points of 0 and 4 show that it moved.
  await tap("Previous", "Clear Response", "Next");
  await answer("right");
  expect(stored("points_awarded")).toEqual([0, 4]);
  await tap("Next", "Submit", "Ok");
  expect(attempts()).toMatchObject([{ is_evaluated: 1 }]);
});

test("the language is chosen before the first question, and changes without a loss", async () => {
  await open("Certificatequiz", { nid: EXAM });
  // Going on without a default language is refused with a message that asks for it.
  await tap("Continue");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Choose the default language");
  await page.getByLabelText("Choose the default language").selectOptions("844");
  // This switches the language of the instructions, which then give the number of questions in
  // Hindi.
  await page.getByLabelText("View in").selectOptions("844");
  await sees("कुल 7 प्रश्न");
  await tap("Continue");
  choose("कूलॉम");
  // Both labels belong to the same choice, so it must still be ticked under its English name after
  // the switch.
  await page.getByLabelText("Language").selectOptions("843");
  await expect.element(page.getByLabelText("coulomb")).toBeChecked();
});

describe("when the time ends", () => {
  // The second row closes 500 seconds from now and passes 550 in one step, so that the closing
  // time is met before the limit of 600. The whole step is charged to the question on screen.
  test.each([
    ["by the limit", {}, 600, "Time Up!"],
    [
      "by the closing time",
      { quiz_always: "0", quiz_close: Math.round(Date.now() / 1000) + 500 },
      550,
      "run out of time",
    ],
  ])("%s, the answer on screen is submitted unchecked", async (_, fields, seconds, message) => {
    // Two letters fall short of the five that the question asks for. At the end of the time there
    // is nobody to correct them, so the answer is taken as it stands and earns its 4 points.
    // `message` is the expected text of the row here, not the imported helper.
    provide({ ...TIMED, ...fields }, [short("<p>Say</p>", "1", "ab", { min_characters: "5" })]);
    await openTest();
    await page.getByRole("textbox").fill("ab");
    pass(seconds);
    await sees(message);
    await sees("Test submitted successfully!");
    expect([stored("points_awarded"), stored("time_taken")]).toEqual([[4], [seconds]]);
  });

  test("on the summary after a pause, the last answer stays", async () => {
    provide({ ...TIMED, time_reminder: "300" }, choices(1));
    await openTest();
    await answer("right");
    await sees("Answered (1)");
    // Stands for the return of the app from the background, which has to appear in the log as a
    // pause and a resumption.
    CONTROLLER.setVariable("onAppResume", "true");
    // Half of the 600 seconds leaves 300, just where the reminder is due.
    pass(300);
    await sees("Alert : 5 mins remaining");
    pass(300);
    // The whole time passed with one question, so all 600 seconds are its own, including those on
    // the summary.
    expect([stored("points_awarded"), stored("time_taken")]).toEqual([[4], [600]]);
    expect(loggedMessages().join()).toMatch(/Paused:.* Resumed:.*,Quiz Time Up,.*Quiz Submit$/);
  });

  test("in a lecture's break, the report follows, and then the lecture", async () => {
    provide(TIMED, choices(1));
    const dialog = await openInBreak();
    pass(600);
    await sees("Time Up!");
    await tap("Ok");
    await sees("Your score summary");
    await tap("Continue");
    // Ending the report takes the break's dialog away, and with it the quiz lying over the
    // lecture.
    expect(dialog.isConnected).toBe(false);
  });

  test.each([
    ["no attempt", "quiz_result"],
    ["nothing", undefined],
  ])(
    "while the phone takes %s, nobody goes on without a clock, and the answer on screen is handed in later",
    async (_, refused) => {
      provide(TIMED, choices(1));
      await openTest();
      await answer("wrong");
      await tap(/All Questions/);
      // The stored answer is "wrong"; "right" is merely chosen on screen and not yet confirmed.
      // The final score of 100 proves that the choice on screen was the one kept.
      choose("right");
      pass(599);
      // Set up with one second left, so that it is the end of the time which meets the refusal.
      const makeRoom = refuse(refused);
      pass(1);
      await sees("Something went wrong");
      await tap("Ok");
      await isOpen("AllSubjects");
      // From here the device takes records again. The reopened test still has a second to run, and
      // then ends in the ordinary way.
      makeRoom();
      await openTest();
      await expect.element(page.getByLabelText("right")).toBeChecked();
      pass(1);
      await sees("Time Up!");
      expect(attempts()).toMatchObject([{ is_evaluated: 1, score: 100 }]);
    },
  );

  test("by the closing time, clock and reminder go by that, and the attempt keeps its own time", async () => {
    const quiz_close = Math.ceil(Date.now() / 1000) + 1200;
    // Puts the clock on a full second exactly 1200 before the closing time. Without this, the
    // rounding up would make the displayed seconds vary.
    vi.setSystemTime(1000 * (quiz_close - 1200));
    provide({ time_limit: "10800", time_reminder: "300", quiz_always: "0", quiz_close });
    await openTest();
    await sees("20 min : 00 sec");
    // Leaves 301 seconds, one more than the reminder waits for. The next step goes over the mark
    // to 299.
    pass(899);
    expect(message()).toBeUndefined();
    pass(2);
    await sees("Alert : 5 mins remaining");
    await tap("Ok");
    pass(60);
    // 961 of the 1200 seconds are gone, which leaves 239.
    await sees("03 min : 59 sec");
    expect(message()).toBeUndefined();
    await tap("Next");
    // The attempt counts against its own limit of 10,800 seconds, although the clock on screen
    // runs to the closing time.
    expect(attempts()).toMatchObject([{ time_left: 10_800 - 961 }]);
  });
});

test.each([
  ["the back key", leave],
  ["a notification of the same test", async () => {}],
  ["a link", () => open("AllSubjects")],
  ["a clock that is set back", async () => pass(-120)],
])("left by %s, a test keeps the answer on screen and its time", async (_, leave) => {
  provide(TIMED);
  await openTest();
  pass(40);
  // Chosen without going on to the next question, so the answer exists on screen alone until the
  // test is left.
  choose("right");
  await leave();
  await openTest();
  // 600 - 40 seconds remain, and the attempt is still open.
  expect(attempts()).toMatchObject([{ is_evaluated: "", time_left: 560 }]);
  expect(stored("points_awarded")).toEqual([4]);
  await expect.element(page.getByLabelText("right")).toBeChecked();
  await sees("09 min : 20 sec");
});

test.each([
  ["the back key", leave],
  ["a link", () => open("AllSubjects")],
])("on a full phone the summary opens, and %s ends the test with its clock", async (_, leave) => {
  provide(TIMED, choices(1));
  await openTest();
  // Refuses every kind of record, and does so before the answer is given. The summary has to open
  // all the same and the clock to go on.
  refuse();
  await answer("right");
  await sees("Answered (1)");
  pass(5);
  await sees("09 min : 55 sec");
  await leave();
  // A timer left behind would go on ticking for a test that is no longer on screen.
  expect(testState.QUIZ_TIMER).toBeUndefined();
});

test("leaving from the summary keeps the last answer", async () => {
  provide(TIMED, choices(1));
  await openTest();
  await answer("right");
  await sees("Answered (1)");
  // These seconds belong to the last question, though the summary is on screen.
  pass(5);
  await leave();
  expect([stored("points_awarded"), stored("time_taken")]).toEqual([[4], [5]]);
});

test("an app that goes out of sight saves a new answer, and only that", async () => {
  // The browser doesn't really hide the page. The test sends the event itself and, below, makes
  // `document.hidden` say true.
  const hide = () => document.dispatchEvent(new Event("visibilitychange"));
  provide(TIMED);
  await openTest();
  vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  hide();
  // Nothing was answered yet, so going out of sight must leave no record.
  expect(stored("points_awarded")).toEqual([]);
  pass(7);
  choose("right");
  hide();
  expect([stored("points_awarded"), loggedMessages().at(-1)]).toEqual([[4], "Question 1 Answered"]);
  pass(3);
  await tap("Next");
  // The 7 seconds before the save and the 3 after it make 10. Had the save not been reckoned with,
  // the first 7 would count twice.
  expect(stored("time_taken")).toEqual([10]);
});

test("the seconds before an app was cut off count once, however often it is started again", async () => {
  provide(TIMED);
  await openTest();
  pass(40);
  // The 40 seconds are taken off in both rounds from the attempt as stored, and 560 must come out
  // each time. The number of the round is in the comparison so that a failure tells which start
  // went wrong.
  for (const start of [1, 2]) expect([start, settleIdleTime(attempts()[0]).time_left]).toEqual([start, 560]);
});

test.each([3_600_000, -3_600_000])(
  "the portal's offset of %i, arriving late, takes no time",
  async (offset) => {
    provide(TIMED);
    await openTest();
    // Comes after the test has begun, as an answer of the portal may. The shift of an hour must
    // not enter the time spent: 5 seconds of 600 are gone.
    setServerClientOffset(offset);
    pass(5);
    await answer("right");
    expect([attempts()[0].time_left, stored("time_taken")]).toEqual([595, [5]]);
  },
);

test("a submission that the store refuses says so and can be repeated; a refused log doesn't hinder it", async () => {
  provide(TIMED, choices(1));
  await openTest();
  await answer("right");
  refuse("quiz_result");
  await tap("Submit", "Ok");
  await sees("Something went wrong");
  // The test must not be marked as attempted while its submission isn't stored, or the student
  // would be left without a way to repeat it.
  expect(device.calls("markQuizAsAttempted")).toEqual([]);
  // Now the log is refused instead of the attempt, and the repeated submission goes through.
  refuse("quiz_log");
  await tap("Ok", "Submit", "Ok");
  expect(attempts()).toMatchObject([{ is_evaluated: 1, score: 100 }]);
});

test("a tick writes one small record and calls nothing else", async () => {
  // Many questions, so that a tick which wrote the whole attempt would be costly.
  provide(TIMED, choices(200));
  await openTest();
  // Calls made while opening the test are cut off, which leaves those of a single tick.
  const before = device.calls().length;
  pass(1);
  const calls = device.calls().slice(before);
  expect(calls.map(({ name, values }) => [name, values[0]])).toEqual([["saveObject", "questionIdleTime"]]);
});

describe("a test of a series", () => {
  const ONLINE_ONLY = { ...TIMED, quiz_template: "1", takes: 1 };
  const LARGE = { ...TIMED, quiz_template: "2", allow_resume: "0", takes: 1, quiz_instruction: "Read me" };

  // The origin is set before opening, since it decides how the quiz behaves and where it leads
  // afterwards.
  async function openOfSeries(): Promise<void> {
    CONTROLLER.origin = { from: "TestSeries", collection: sampleCollection("92") };
    await openTest();
  }

  test("that needs the network waits for it, resumes by the portal's id, and keeps one record", async () => {
    provide(ONLINE_ONLY);
    await openOfSeries();
    device.setOnline(false);
    // Answering offline brings up the notice and must not lose the choice: once the network is
    // back, "Next" goes on with it.
    await answer("right");
    await sees("Internet is required to take this quiz");
    device.setOnline(true);
    await tap("Ok", "Next");
    await leave();

    await openOfSeries();
    // The second visit resumes at the question that was reached, not at the first.
    await sees("Riddle 2");
    await tap("Next");
    await answer("right");
    await tap("Submit");
    device.setOnline(false);
    await tap("Ok");
    // Handed in offline, the attempt counts as finished on the device and still bears its
    // temporary id. That there is one record shows that resuming didn't begin another.
    expect(attempts()).toMatchObject([{ is_evaluated: 1, temp_result_id: expect.stringContaining("temp_") }]);
    expect(stored("points_awarded")).toEqual([4, 0, 4]);
    device.setOnline(true);
    await tap("Ok");
    await isOpen("TestSummary");
  });

  // The same failure of the portal has two outcomes: in a series the test stops with an error,
  // while in a lecture's break it begins.
  test.each([
    ["can't begin", openOfSeries, ERROR_MESSAGE],
    ["can begin as a lecture's break", openInBreak, "Riddle 1"],
  ])("%s while the portal doesn't list its attempts", async (_, openIt, text) => {
    provide(ONLINE_ONLY);
    device.portal.force("/api/getquizattempts", 500);
    await openIt();
    await sees(text);
  });

  test.each([
    ["is on its way", () => device.files.putHalf(NID, "2")],
    ["was cancelled on its way", () => {}],
  ])("begins only with its present questions, also when their package %s", async (_, arrange) => {
    device.portal.force("/api/getquestionsforquiz", 500);
    // A package is on the device in both rows, and in the first one half of another as well. As
    // the portal doesn't deliver the questions, the test must end in an error instead of starting
    // with what is there.
    device.files.put(NID, "1");
    arrange();
    await openOfSeries();
    await sees(ERROR_MESSAGE);
  });

  test("that is submitted without network says so until it is read, and once why it has no result", async () => {
    provide({ ...TIMED, allow_offline_attempts: "1" }, choices(1));
    await openOfSeries();
    await answer("right");
    device.setOnline(false);
    // Watched from before the submission, so that any change of screen while the notice is still
    // unread is caught.
    const loadView = vi.spyOn(CONTROLLER, "loadView");
    // Only `setTimeout` is faked, and it also moves along with real time, so that the waiting done
    // by the test tools doesn't hang.
    vi.useFakeTimers({ toFake: ["setTimeout"], shouldAdvanceTime: true });
    await tap("Submit", "Ok");
    await vi.advanceTimersByTimeAsync(3000);
    expect([message(), loadView.mock.calls]).toEqual(["Test submitted successfully!", []]);
    await tap("Ok");
    // The reason for the missing result comes after the first notice has been read. Once confirmed
    // it must not come again on the next screen.
    await expect.poll(message).toBe("Internet is required.");
    await tap("Ok");
    await isOpen("AllSubjects");
    expect(message()).toBeUndefined();
  });

  test("whose registration was never confirmed keeps its answers and its time", async () => {
    provide(ONLINE_ONLY);
    device.portal.answer(`/api/quiz/start?quizid=${NID}&resume=true&uid=1001`, "");
    // Starting fails at the portal from here on, so the attempt goes on without a confirmed
    // registration.
    device.portal.force("/api/quiz/start", 500);
    // The list of attempts is given beforehand as empty, which lets the test begin.
    quizDataState.GET_QUIZ_ATTEMPTS[NID] = { attempts: { total_attempts: 0, quiz_attempt_data: [] } };
    await openOfSeries();
    pass(40);
    await answer("right");
    await leave();

    // Called without a status, this ends the failure. The next opening can register the attempt,
    // and the 40 seconds and the answer must still be there.
    device.portal.force("/api/quiz/start");
    await openOfSeries();
    expect(attempts()).toMatchObject([{ time_left: 560, gen_result_id: expect.any(String) }]);
    expect(stored("points_awarded")).toEqual([4, 0]);
  });

  test("that is a large exam can't be taken up on a clock that stood still", async () => {
    provide(LARGE);
    await openOfSeries();
    await tap("Continue");
    await answer("right");
    await leave();
    // The time of a large exam runs on at the portal while the student is away. Without the
    // network it can't be known, so the test must refuse to go on.
    device.setOnline(false);
    await openOfSeries();
    await tap("Continue");
    await sees("Internet is required.");
  });

  test("that is a large exam takes the portal's time, or without an answer its own", async () => {
    provide(LARGE);
    await openOfSeries();
    device.setOnline(false);
    await tap("Continue");
    await sees("Internet is required.");
    device.setOnline(true);
    await tap("Ok", "Continue");
    await answer("right");
    await leave();

    // Moves the clock while the test is closed. For this kind of test the absence counts: 600 -
    // 100 seconds leave 08:20.
    vi.setSystemTime(Date.now() + 100_000);
    await openOfSeries();
    await sees("It will get auto submitted at");
    await sees("08 min : 20 sec");
    await tap("Ok");
    await leave();

    // The portal can't tell the remaining time now. The test goes on from the 500 seconds it knew,
    // and one tick makes 08:19 instead of ending it.
    device.portal.force("/api/get/testremainingduration", 500);
    await openOfSeries();
    pass(1);
    await sees("08 min : 19 sec");
    expect(attempts()).toMatchObject([{ is_evaluated: "" }]);
    await tap("Ok");
    await leave();

    device.portal.force("/api/get/testremainingduration");
    // More than the rest of the time passes outside the test, so opening it again finds the time
    // used up.
    vi.setSystemTime(Date.now() + 600_000);
    await openOfSeries();
    await sees("Time Up!");
  });

  test("whose results are held back says when they come, and starts no further attempt", async () => {
    provide({ takes: 1, show_results: Math.round(Date.now() / 1000) + 9000 }, choices(1));
    await openOfSeries();
    // The only question is passed over, so the rule for held-back results is seen to hold for an
    // attempt without an answer too.
    await tap("Next", "Submit", "Ok", "Ok");
    await sees("Results will be announced after");
    handleBackClick();
    await isOpen("TestSeries");
    // The allowed attempt is used up, so the second visit has to show the announcement and not the
    // first question.
    await openOfSeries();
    await sees("Results will be announced after");
  });
});

test.each([
  [{}, "Results will be announced after"],
  [{ show_basic_user_stats: "1" }, "Your basic report card"],
])("of a chapter's test with held-back results and %j the student reads %s", async (fields, text) => {
  provide({ takes: 1, show_results: Math.round(Date.now() / 1000) + 9000, ...fields }, choices(1));
  await openTest();
  await answer("right");
  await tap("Submit", "Ok", "Ok");
  // Goes through the screen twice: right after submitting, and when the used-up test is opened
  // again. In neither case may the graph report be drawn.
  for (const isUsedUp of [false, true]) {
    if (isUsedUp) await openTest();
    await sees(text);
    expect(document.getElementById("certificate_graph_report")).toBeNull();
    handleBackClick();
    await isOpen("Course");
  }
});

test.each([
  ["on another device", { time_end: 0, macaddress: "another" }, "from some other device"],
  ["in evaluation", { time_end: 9, is_evaluated: -2 }, "Evaluation in progress"],
  ["out of reach", { time_end: 9, is_evaluated: 1 }, ERROR_MESSAGE],
])("no attempt begins while the only one is %s", async (_, latest, message) => {
  provide({ takes: 1 });
  // The fields of the row come last and so replace the common ones, such as `is_evaluated`.
  const quiz_attempt_data = [{ result_id: "42", is_evaluated: 0, source: "web", ...latest }];
  quizDataState.GET_QUIZ_ATTEMPTS[NID] = { attempts: { total_attempts: 1, quiz_attempt_data } };
  await openTest();
  await sees(message);
  // The check comes after the message: being told why is not enough, no new attempt may be stored
  // either.
  expect(attempts()).toEqual([]);
});

test("a build for the web keeps a refused attempt and tries again", async () => {
  window.SETTINGS = { ...window.SETTINGS, QUIZ_MODULE: true };
  provide({}, choices(1));
  // The first upload reports that the quiz wasn't submitted. This answer is replaced further down,
  // before the student tries again.
  const upload = vi
    .spyOn(device.platform, "uploadQuiz")
    .mockImplementation((_, done) => done?.(QUIZ_NOT_SUBMITTED));
  await openTest();
  await tap("Next", "Submit", "Ok");
  pass(1);
  await sees("We will automatically retry in 5 seconds.");
  // Until the upload succeeds, the finished attempt has to stay in the store, as the retry needs
  // it.
  expect(attempts()).toMatchObject([{ is_evaluated: 1 }]);
  upload.mockImplementation((_, done) => done?.("done"));
  await tap("Try Again");
  // Before it leaves the page.
  CONTROLLER.activeView?.end();
  await sees("Your test has been submitted.");
  expect(attempts()).toEqual([]);
});

describe("a game", () => {
  // Sets the start relative to now; a negative number means that the game is already running. The
  // first question has a limit of 2 seconds and wants five letters.
  async function join(secondsToStart: number): Promise<void> {
    const question = short("<p>Say</p>", "1", "seven", { min_characters: "5", time_limit: "2" });
    provide({ type: "game", takes: 1 }, [question, ...choices(3)]);
    quizDataState.GAME_START_TIME = Date.now() / 1000 + secondsToStart;
    CONTROLLER.loadView("Certificatequiz", { nid: NID, gamemode: true });
    await isOpen("Quizgame");
  }

  // Ticks second by second instead of in one jump, so that the game's countdowns run through each
  // of them.
  const wait = (seconds: number) => Array.from({ length: seconds }, () => pass(1));

  test("can't be joined late", async () => {
    await join(-1);
    await sees("Game has already started!");
  });

  test("moves on by the clock, whatever is typed, until the lives are gone", async () => {
    await join(3);
    await sees("00 : 00 : 03");
    wait(3);
    await sees("Life : 1");
    // Too short for the question and wrong as well. Neither may hold the game up when the 2
    // seconds are over.
    await page.getByRole("textbox").fill("no");
    wait(2);
    await sees("Next question starts in");
    wait(10);
    // Going on without a choice is refused, so a player can't skip a question by hand.
    await tap("Next");
    await sees("Please answer to continue");
    await tap("Ok");
    await answer("wrong");
    expect(attempts()).toMatchObject([{ is_evaluated: 1 }]);
    // Two of the four questions were reached before the game ended, and both count as answered.
    expect(stored("is_skipped")).toEqual([0, 0]);
  });
});
