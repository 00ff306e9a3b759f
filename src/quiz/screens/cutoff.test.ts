import { beforeEach, describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { open, showScreen } from "../../../device/app";
import { EXAM } from "../../../device/screens/places";
import { sampleCollection } from "../../../device/screens/tests";
import { device } from "../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import type { Origin } from "../../core/origin";
import { pause } from "../../core/time/pause";
import type { QuestionResult } from "../../services/quiz/attempt";
import { quizDataState } from "../../services/quiz/state";
import { callQuizView } from "../../shell/links/openers";
import {
  answer,
  attempts,
  choices,
  choose,
  hide,
  leave,
  NID,
  pass,
  provide,
  refuse,
  replies,
  sees,
  stored,
  TIMED,
  tap,
} from "./play.fixture";

// What is left of an exam when the app, the phone, the network or the portal fails in the middle of it.

const LARGE = { ...TIMED, quiz_template: "2", allow_resume: "0", takes: 2, quiz_instruction: "Read me" };
const SERIES: Origin = { from: "TestSeries", collection: sampleCollection("92") };
const now = () => Math.round(Date.now() / 1000);

async function openTest(origin: Origin = { from: "Course" }): Promise<void> {
  CONTROLLER.origin = origin;
  await open("Certificatequiz", { nid: NID });
  pass(0);
}

/** The web view is gone at once: nothing that the page still does reaches the device. */
async function kill(): Promise<void> {
  const dead = (["saveObject", "addRelation", "removeObject", "setPreference"] as const).map((name) =>
    vi.spyOn(device.platform, name).mockImplementation(() => {}),
  );
  await open("AllSubjects");
  for (const spy of dead) spy.mockRestore();
}

/** The student looks at another app, and the phone needs the memory. */
async function putAway(): Promise<void> {
  hide();
  await kill();
}

async function chooseAndTick(): Promise<void> {
  choose("right");
  pass(1);
}

beforeEach(() => showScreen("Course"));

test("an app that is ended without a word has the answer of the last second", async () => {
  provide(TIMED);
  await openTest();
  await answer("right");
  choose("right");
  pass(1);
  choose("wrong");
  await tap("Mark for Review");
  pass(9);
  await kill();
  await openTest();
  await sees("Riddle 2");
  await expect.element(page.getByLabelText("wrong")).toBeChecked();
  expect(stored("points_awarded")).toEqual([4, -1]);
  expect(stored("is_skipped")).toEqual([0, 1]);
  expect(stored("time_taken")).toEqual([0, 10]);
  await sees("09 min : 50 sec");
});

describe.each([
  ["left", leave],
  ["cut off", kill],
  ["put away", putAway],
])("%s, an exam opens again", (_, end) => {
  test.each([
    ["on a question without an answer", () => tap("Next"), "Riddle 2"],
    ["on one that was just answered", chooseAndTick, "Riddle 1"],
    [
      "on one that the student went back to",
      () => answer("right", "right").then(() => tap("Previous", "Previous")),
      "Riddle 1",
    ],
    [
      "on an answered one that followed again",
      () => answer("right", "right").then(() => tap("Previous", "Previous", "Next")),
      "Riddle 2",
    ],
    ["on one that the student jumped to", () => tap("All questions", /^Q\.3/), "Riddle 3"],
    ["on the summary", () => answer("right").then(() => tap("All questions", "Submit")), "Answered (1)"],
  ])("%s", async (_, go, place) => {
    provide(TIMED, choices(4));
    await openTest();
    await go();
    await sees(place);
    await end();
    await openTest();
    await sees(place);
  });

  test("in the chosen language", async () => {
    await open("Certificatequiz", { nid: EXAM });
    await page.getByLabelText("Choose the default language").selectOptions("844");
    await tap("Continue");
    await sees("आवेश का मात्रक");
    pass(1);
    await end();
    await open("Certificatequiz", { nid: EXAM });
    await sees("आवेश का मात्रक");
  });
});

test.each([
  ["cut off", kill],
  ["left", leave],
])(
  "%s, an exam without a clock has its answer and its place too, and writes only what is new",
  async (_, end) => {
    provide({});
    await openTest();
    choose("right");
    pass(1);
    await end();
    await openTest();
    await expect.element(page.getByLabelText("right")).toBeChecked();
    await answer("wrong", "right");
    await tap("Previous", "Previous", "Next");
    pass(1);
    choose("wrong");
    pass(1);
    const before = device.calls().length;
    pass(1);
    expect(device.calls().slice(before)).toEqual([]);
    await end();
    await openTest();
    await sees("Riddle 2");
    await expect.element(page.getByLabelText("wrong")).toBeChecked();
    expect(stored("points_awarded").slice(0, 2)).toEqual([-1, -1]);
  },
);

test("an exam whose older package lacks the question on screen waits for the portal, and has its answer then", async () => {
  provide({ ...TIMED, changed: "8" });
  const questions = replies.get("getquestionsforquiz") as object[];
  await openTest();
  await answer("right", "right");
  await chooseAndTick();
  await kill();
  device.files.put(NID, "7");
  device.platform.saveDataToFileSystem(`/video/${NID}/${NID}_7.quiz`, JSON.stringify(questions.slice(0, 2)));
  device.setOnline(false);
  // What the portal has just sent would serve for a while.
  vi.setSystemTime(Date.now() + 60_000);
  await openTest();
  await sees(INTERNET_ERROR);
  device.setOnline(true);
  await openTest();
  await sees("Riddle 3");
  await expect.element(page.getByLabelText("right")).toBeChecked();
});

test("what a full phone has refused is stored as soon as there is room again", async () => {
  provide(TIMED);
  await openTest();
  await answer("right");
  choose("wrong");
  pass(10);
  const makeRoom = refuse("quiz_result");
  await tap("Next");
  pass(5);
  makeRoom();
  choose("right");
  pass(5);
  await kill();
  await openTest();
  await sees("Riddle 3");
  expect([stored("points_awarded"), stored("time_taken")]).toEqual([
    [4, -1, 4],
    [0, 10, 10],
  ]);
  await sees("09 min : 40 sec");
});

test.each([
  ["a question", async () => choose("right"), "Riddle 1"],
  ["the summary", () => answer("right"), "Answered (1)"],
])("so is the answer of an exam without a clock, while the student looks at %s", async (_, go, place) => {
  provide({}, choices(1));
  await openTest();
  const makeRoom = refuse();
  await go();
  await sees(place);
  pass(1);
  makeRoom();
  pass(1);
  await kill();
  await openTest();
  await sees(place);
  expect(stored("points_awarded")).toEqual([4]);
});

test("a phone that refuses a whole attempt still keeps the answer on screen", async () => {
  provide(TIMED);
  await openTest();
  pass(10);
  await answer("right");
  await tap("Previous");
  refuse("quiz_result");
  choose("wrong");
  hide();
  pass(5);
  choose("right");
  pass(5);
  choose("wrong");
  pass(5);
  await kill();
  await openTest();
  await expect.element(page.getByLabelText("wrong")).toBeChecked();
  expect([stored("points_awarded")[0], stored("time_taken")[0]]).toEqual([-1, 25]);
  await sees("09 min : 35 sec");
});

test("a phone that slept books no more than the exam had left", async () => {
  provide(TIMED);
  await openTest();
  pass(40);
  await answer("right");
  pass(28_803);
  await sees("Time Up!");
  expect(stored("time_taken")).toEqual([40, 560]);
});

test("a sleep right after the start counts", async () => {
  provide(TIMED);
  await open("Certificatequiz", { nid: NID });
  pass(300);
  await sees("05 min : 00 sec");
});

test("the message that the time is up stays until it is read", async () => {
  provide({ ...TIMED, quiz_always: "1" });
  await openTest(SERIES);
  device.setOnline(false);
  pass(600);
  await sees("Time Up!");
  const loadView = vi.spyOn(CONTROLLER, "loadView");
  await pause(1500);
  expect(loadView).not.toHaveBeenCalled();
  await tap("Ok");
  await sees("Internet is required.");
});

test.each([
  ["behind the last one", ["Next", "Next"], ["All questions"]],
  ["by the palette, which stays open", ["All questions", "Submit"], []],
])("questions that lack an answer are offered, whatever the filter: %s", async (_, end, reopen) => {
  provide({ ...TIMED, all_questions_mandatory: 1 });
  await openTest();
  await answer("right", "right", "right");
  await tap(/Answered/, "Next", "Clear Response", "Previous", ...end);
  await sees("All questions need to be answered");
  await tap("Ok", ...reopen, /^Q\.2/);
  await sees("Riddle 2");
});

describe("an exam that closes", () => {
  const closing = () => ({ quiz_always: "0", quiz_close: now() + 100 });
  const comeBack = () => callQuizView({ courseid: "3121", quiz: NID });

  test("while its instructions are read begins no attempt", async () => {
    provide({ ...TIMED, ...closing(), quiz_instruction: "Read me" });
    await openTest();
    pass(200);
    await tap("Continue");
    await sees("The test has been ended");
    expect(attempts()).toEqual([]);
  });

  test.each([
    ["against the clock", TIMED, () => answer("right"), "Riddle 2"],
    ["without a clock", {}, () => answer("right"), "Riddle 2"],
    ["with its only answer still on screen", TIMED, chooseAndTick, "Riddle 1"],
  ])("while the app is gone is handed in when the student comes back: %s", async (_, limit, go, place) => {
    provide({ ...limit, ...closing() });
    await openTest();
    await go();
    await kill();
    pass(200);
    await comeBack();
    await sees(place);
    pass(1);
    await sees("Test submitted successfully!");
    expect(attempts()).toMatchObject([{ is_evaluated: 1 }]);
    expect(stored("points_awarded")[0]).toBe(4);
  });

  test("without an answer stays shut", async () => {
    provide({ ...TIMED, ...closing() });
    await openTest();
    await kill();
    pass(200);
    await comeBack();
    await sees("The test has been ended");
    expect(attempts()).toMatchObject([{ is_evaluated: "" }]);
  });
});

describe("an exam of a series", () => {
  const register = () => device.portal.answer(`/api/quiz/start?quizid=${NID}&resume=true&uid=1001`, "");
  const failToRegister = () => device.portal.force("/api/quiz/start", 500);
  const openAttempts = () =>
    JSON.parse(
      device.portal.answer("/api/getquizattempts", JSON.stringify({ uid: "1001", quizid: NID })).data,
    ).quiz_attempt_data;
  const finishOnPortal = () =>
    device.portal.answer(`/api/quiz/finish?resultid=${openAttempts()[0].result_id}&uid=1001`, "");

  async function answerAndLeave(): Promise<void> {
    await openTest(SERIES);
    await tap("Continue");
    await answer("right");
    await leave();
  }

  test("that is only taken online goes on when its notification opens it, and its results stay held back", async () => {
    const show_results = now() + 9000;
    provide({ ...TIMED, quiz_template: "1", takes: 2, show_results, show_basic_user_stats: "1" });
    await openTest(SERIES);
    pass(40);
    await answer("right");
    await leave();
    await openTest({ from: "Notifications" });
    await sees("Riddle 2");
    await sees("09 min : 20 sec");
    device.portal.delay("/api/getquizresultfromid", Infinity);
    await tap("All questions", "Submit", "Submit", "Ok", "Ok");
    await expect.poll(() => device.isBusy && device.calls("uploadQuiz")).toEqual([]);
    hide();
    await sees("Your basic report card");
    expect(attempts()).toMatchObject([{ is_evaluated: 1, score: (4 * 100) / 12 }]);
  });

  test("goes on from the device's own attempt in a build that doesn't ask the portal for any", async () => {
    window.SETTINGS = { CHECK_QUIZ_ATTEMPTS: false };
    provide({ ...TIMED, quiz_template: "1" });
    await openTest(SERIES);
    pass(40);
    await answer("right");
    await leave();
    await openTest(SERIES);
    await sees("Riddle 2");
    await sees("09 min : 20 sec");
    expect(attempts()).toHaveLength(1);
  });

  /** The student answers another riddle on another device, in 100 seconds. */
  function answerElsewhere(latest: object = {}, nid = "902"): void {
    const [own] = attempts();
    const there = {
      ...own[0]?.question_result,
      nid,
      time_taken: 100,
      answer_timestamp: Date.now() + 1,
    };
    // The portal numbers the answers in its own way.
    const copy = { ...own, ...latest, 0: { question_result: there as QuestionResult }, 1: own[0] };
    const [{ result_id, macaddress }] = openAttempts();
    replies.set(`getquizresultfromid?resultid=${result_id}&`, copy);
    const quiz_attempt_data = [
      { result_id, macaddress, source: "", is_evaluated: 0, time_end: 0, ...latest },
    ];
    quizDataState.GET_QUIZ_ATTEMPTS[NID] = { attempts: { total_attempts: 1, quiz_attempt_data } };
  }

  describe.each([
    ["is only taken online", "1", true],
    ["could go on offline, in a build where none does", "", false],
  ])("that %s", (_, quiz_template, OFFLINE_TEST_SERIES) => {
    beforeEach(async () => {
      Object.assign(settings, { OFFLINE_TEST_SERIES });
      provide({ ...TIMED, quiz_template });
      await openTest(SERIES);
      pass(40);
      await answer("right");
      await leave();
      return () => Object.assign(settings, { OFFLINE_TEST_SERIES: true });
    });

    test("goes on from what was answered on another device, and takes further answers", async () => {
      answerElsewhere();
      await openTest(SERIES);
      await sees("07 min : 40 sec");
      await expect.element(page.getByLabelText("right")).toBeChecked();
      choose("wrong");
      pass(1);
      await kill();
      await openTest(SERIES);
      await expect.element(page.getByLabelText("wrong")).toBeChecked();
    });

    test("loses nothing of what was submitted on another device", async () => {
      answerElsewhere({ is_evaluated: 1, time_end: 9 });
      await openTest(SERIES);
      await sees("Riddle 2");
      pass(1);
      await sees("Test submitted successfully!");
      expect(stored("points_awarded")).toEqual([4, 4]);
    });
  });

  test("goes on with what was on screen last, and tells the portal only what is new", async () => {
    const right = page.getByLabelText("right");
    provide({ ...TIMED, quiz_template: "1" });
    await openTest(SERIES);
    choose("right");
    hide();
    choose("wrong");
    pass(1);
    choose("right");
    hide();
    const calls = device.calls("makeAsyncTaskCall").map((call) => JSON.stringify(call));
    expect(calls.filter((call) => call.includes("updateresult"))).toHaveLength(1);
    await kill();
    await openTest(SERIES);
    await expect.element(right).toBeChecked();
    await tap("Next");
    choose("right");
    pass(1);
    await tap("Clear Response");
    await putAway();
    await openTest(SERIES);
    await sees("Riddle 2");
    await expect.element(right).not.toBeChecked();
  });

  test("keeps the answer that was on screen when the app was killed, beside a later one from another device", async () => {
    provide({ ...TIMED, quiz_template: "1" });
    await openTest(SERIES);
    await answer("right");
    choose("wrong");
    pass(1);
    await kill();
    answerElsewhere({}, "903");
    await openTest(SERIES);
    await expect.element(page.getByLabelText("wrong")).toBeChecked();
    expect(stored("points_awarded")).toEqual([4, -1, 4]);
  });

  test.each([
    ["it is only taken online", "1"],
    ["it may go on offline", ""],
  ])(
    "whose page still stands open loses nothing that was finished elsewhere: %s",
    async (_, quiz_template) => {
      provide({ ...TIMED, quiz_template, allow_resume: "0" });
      await openTest(SERIES);
      await answer("right");
      pass(1);
      answerElsewhere({ is_evaluated: 1 });
      device.portal.delay("/api/getquizresultfromid", 1500);
      let sent: unknown;
      vi.spyOn(device.platform, "uploadQuiz").mockImplementation(() => {
        sent = stored("points_awarded");
      });
      pass(600);
      await sees("Time Up!");
      await tap("Ok");
      await expect.poll(() => CONTROLLER.activeViewName).toBe("TestSummary");
      expect(sent).toEqual([4, 4]);
      expect(CONTROLLER.getVariable("quizreport")?.report.quiz_result).toMatchObject({
        score: (8 * 100) / 12,
      });
    },
  );

  test.each([
    ["when that has said nothing for five seconds", () => vi.advanceTimersByTimeAsync(5000)],
    ["at once when the app goes out of sight", async () => hide()],
    [
      "also when the student has left, and not before",
      async () => {
        await open("AllSubjects");
        await openTest(SERIES);
        // As before a reset.
        CONTROLLER.getService("Quiz").sendAttempts();
        expect(device.calls("uploadQuiz")).toEqual([]);
        await vi.advanceTimersByTimeAsync(5000);
      },
    ],
  ])("is handed in without waiting for the portal, and uploaded %s", async (_, end) => {
    provide({ ...TIMED, quiz_template: "1", takes: 1 });
    await openTest(SERIES);
    await answer("right");
    device.portal.delay("/api/getquizresultfromid", Infinity);
    await tap("All questions", "Submit", "Submit");
    vi.useFakeTimers({ toFake: ["setTimeout"], shouldAdvanceTime: true });
    await tap("Ok");
    await sees("Test submitted successfully!");
    expect(attempts()).toMatchObject([{ is_evaluated: 1, score: (4 * 100) / 12 }]);
    expect([device.calls("markQuizAsAttempted").length, device.calls("uploadQuiz").length]).toEqual([1, 0]);
    await end();
    await expect.poll(() => device.calls("uploadQuiz")).toHaveLength(1);
    await tap("Ok");
    await expect.poll(() => CONTROLLER.activeViewName).toBe("TestSummary");
  });

  test("that was finished on another device waits for what was answered there", async () => {
    provide(LARGE);
    await answerAndLeave();
    device.portal.force("/api/getquizresultfromid", 500);
    finishOnPortal();
    await openTest(SERIES);
    await sees(ERROR_MESSAGE);
    expect(attempts()).toMatchObject([{ is_evaluated: "" }]);
    await tap("Ok");
    answerElsewhere({ is_evaluated: 1, time_end: 9 });
    await openTest(SERIES);
    pass(1);
    await sees("Test submitted successfully!");
    expect(stored("points_awarded")).toEqual([4, 4]);
  });

  test("that is registered and closes while the app is gone is handed in once there is network", async () => {
    provide({ ...LARGE, quiz_always: "0", quiz_close: now() + 100 });
    await answerAndLeave();
    pass(200);
    device.setOnline(false);
    await openTest({ from: "Notifications" });
    await sees("Internet is required.");
    expect(attempts()).toMatchObject([{ is_evaluated: "" }]);
    await tap("Ok");
    device.setOnline(true);
    await openTest(SERIES);
    pass(1);
    await sees("Test submitted successfully!");
    expect(stored("points_awarded")[0]).toBe(4);
  });

  test("that runs unregistered ends with its window, and is handed in after it", async () => {
    provide({ ...LARGE, valid_till: Math.floor(Date.now() / 1000) + 300 });
    await openTest();
    await tap("Continue");
    await answer("right");
    pass(40);
    await leave();
    pass(100);
    await openTest();
    await sees("02 min : 40 sec");
    await tap("Ok");
    await leave();
    pass(200);
    await openTest(SERIES);
    pass(1);
    await sees("Time Up!");
    expect(attempts()).toMatchObject([{ is_evaluated: 1 }]);
    expect(stored("points_awarded")[0]).toBe(4);
  });

  test("has no time to gain from a registration that comes late", async () => {
    provide(LARGE);
    await openTest({ from: "Notifications" });
    await tap("Continue");
    pass(500);
    await answer("right");
    await leave();
    await openTest(SERIES);
    await tap("Continue");
    await sees("01 min : 40 sec");
    await leave();
    await openTest(SERIES);
    await sees("01 min : 40 sec");
  });

  test("begins when the phone ended the app while it was being registered", async () => {
    provide({ ...LARGE, takes: 1 });
    register();
    vi.setSystemTime(Date.now() + 100_000);
    await openTest(SERIES);
    await tap("Continue");
    await sees("Riddle 1");
    await sees("08 min : 20 sec");
  });

  test.each([
    ["it is registered", 2, () => {}],
    ["the reply to its registration got lost", 2, () => register() && failToRegister()],
    ["the portal has never heard of the only one", 1, failToRegister],
  ])("can't begin anew before its submission has arrived: %s", async (_, takes, arrange) => {
    provide({ ...LARGE, takes }, choices(1));
    const upload = vi.spyOn(device.platform, "uploadQuiz").mockImplementation(() => {});
    await openTest(SERIES);
    arrange();
    await tap("Continue");
    await answer("right");
    await tap("Submit", "Ok", "Ok");
    await expect.poll(() => CONTROLLER.activeViewName).toBe("TestSummary");
    device.portal.force("/api/quiz/start");
    await openTest(SERIES);
    await expect.poll(() => CONTROLLER.activeViewName).toBe("TestSummary");
    expect(upload).toHaveBeenCalledTimes(2);
    expect(attempts()).toMatchObject([{ is_evaluated: 1, score: 100 }]);
  });

  test("goes on when an earlier attempt arrives only after it has begun", async () => {
    provide({ ...TIMED, quiz_template: "1", takes: 2 });
    failToRegister();
    const upload = vi.spyOn(device.platform, "uploadQuiz").mockImplementation(() => {});
    await openTest(SERIES);
    await tap("All questions", "Submit", "Submit", "Ok", "Ok");
    await sees("Your test is being evaluated");
    await tap("Ok");
    device.portal.force("/api/quiz/start");
    pass(60);
    await openTest(SERIES);
    await answer("right");
    await leave();
    upload.mockRestore();
    device.platform.uploadQuiz();
    await openTest(SERIES);
    await sees("Riddle 2");
    expect(openAttempts()).toHaveLength(2);
  });

  test("that the portal has ended is handed in, and a further attempt has its full time", async () => {
    provide(LARGE);
    await answerAndLeave();
    finishOnPortal();
    await openTest(SERIES);
    pass(1);
    await sees("Time Up!");
    await tap("Ok");
    expect(attempts()).toMatchObject([{ is_evaluated: 1 }]);
    expect(openAttempts()).toHaveLength(1);
    await expect.poll(() => CONTROLLER.activeViewName).toBe("TestSummary");
    await openTest(SERIES);
    await tap("Continue");
    await sees("10 min : 00 sec");
  });

  test("whose window is over is refused before it is registered", async () => {
    provide({ ...LARGE, valid_till: now() - 10 });
    await openTest(SERIES);
    await sees("The test has been ended");
    expect(openAttempts()).toBeNull();
  });

  test("keeps its results back after a notification was refused", async () => {
    provide({ takes: 1, show_results: now() + 9000 }, choices(1));
    await openTest(SERIES);
    device.portal.force("/api/getquizfromid", 500);
    await callQuizView({ courseid: "3121", quiz: "999" });
    await tap("Ok", "Next", "Submit", "Ok", "Ok");
    await sees("Results will be announced after");
  });
});
