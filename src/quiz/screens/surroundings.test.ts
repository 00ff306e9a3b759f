import { render } from "lit-html";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../device/app";
import { CHAPTER, SUBJECT } from "../../../device/screens/places";
import { sampleCollection } from "../../../device/screens/tests";
import { device } from "../../../device/test";
import { QUIZZES_TITLE } from "../../config/quiz";
import { CONTROLLER } from "../../core/controller";
import { tap as touch } from "../../core/dom/finger.fixture";
import type { Origin } from "../../core/origin";
import { pause } from "../../core/time/pause";
import { handleBackClick } from "../../shell/frame/back/back";
import { callCoursePage } from "../../shell/links/openers";
import { mergeAttempt } from "../report/rules/merge";
import { readQuiz } from "../session/opening";
import { updateQuizParams } from "./parts/spare";
import { getTitle } from "./parts/title";
import {
  answer,
  attempts,
  choices,
  choose,
  NID,
  pass,
  provide,
  replies,
  sees,
  stored,
  tap,
} from "./play.fixture";
import { gameresults } from "./spare.templates";

beforeEach(async () => {
  await showScreen("Course");
  await CONTROLLER.loadServices("Quiz");
});

test.each([
  ["quiz", undefined, {}],
  ["test_collection", "91", { testCollectionId: "91", courseid: "1", resourceid: "5" }],
])(
  "a %s that is a resource is viewed by half, then whole; its attempt names it",
  async (type, url, named) => {
    provide({ type: "practice" }, choices(1));
    const place = { courseid: "1", groupid: "2", catid: "3", chapterid: "4", resourceid: "5" };
    CONTROLLER.origin = { from: "Course", quiz: { ...place, type, url } };
    await open("Practicequiz", { nid: NID });
    await answer("right");
    await sees("Test submitted successfully!");
    const viewing = { totalduration: 2, resourceid: "5", categoryid: "3", type };
    const written = device
      .calls("addOrUpdateVideoViewHistory")
      .map(({ values }) => JSON.parse(`${values[0]}`));
    expect(written.slice(0, 2)).toMatchObject([
      { ...viewing, duration: 1, endtime: "0" },
      { ...viewing, duration: 2, endtime: expect.stringMatching(/^\d{10}$/) },
    ]);
    expect(attempts()).toMatchObject([named]);
  },
);

test("a held-back result that must be passed completes the quiz only after its date", async () => {
  const seen = () =>
    device.calls("addOrUpdateVideoViewHistory").map(({ values }) => JSON.parse(`${values[0]}`).duration);
  const show_results = Math.round(Date.now() / 1000) + 9000;
  const sit = async (option: string) => {
    await open("Certificatequiz", { nid: NID });
    await answer(option);
    await tap("Submit", "Ok");
    await sees("Results will be announced after");
    await tap("Ok");
  };
  provide({ takes: 3, pass_rate: "50", content_status: "1", show_results }, choices(1));
  const place = { courseid: "1", groupid: "2", catid: "3", chapterid: "4", resourceid: "5" };
  CONTROLLER.origin = { from: "Course", quiz: { ...place, type: "quiz" } };
  await sit("wrong");
  await sit("right");
  expect(seen()).toEqual([1, 1]);
  pass(9001);
  await open("Certificatequiz", { nid: NID });
  expect(seen()).toEqual([1, 1, 1, 2, 1]);
});

const MUST_BE_PASSED = { content_status: "1", pass_rate: "50" };
const [HALF, WHOLE] = [1, 2];

test.each([
  ["a test", [HALF, WHOLE], [0], {}],
  ["a test whose result is held back", [HALF, WHOLE], [0], { show_results: 1e10 }],
  ["an exercise", [HALF, WHOLE], [0], { type: "practice", ...MUST_BE_PASSED }],
  ["a test that had to be passed, and was,", [HALF, WHOLE], [4], MUST_BE_PASSED],
  ["a test that was passed before it was failed", [HALF, WHOLE], [4, 0], MUST_BE_PASSED],
  [
    "a test whose date has come since it was passed",
    [HALF, WHOLE],
    [4],
    { show_results: 1, ...MUST_BE_PASSED },
  ],
  ["a test that had to be passed, and wasn't,", [], [0, 0], MUST_BE_PASSED],
  ["a test that was passed, before its date,", [], [4], { show_results: 1e10, ...MUST_BE_PASSED }],
])("the result of %s from another phone leaves the viewings %j in its topic", async (...row) => {
  const [, viewings, marks, fields] = row;
  const [nid] = provide({ takes: marks.length, ...fields }, choices(1));
  const results = marks.map((points_awarded, earlier) => ({
    result_id: String(5001 + earlier),
    nid: NID,
    is_evaluated: 1,
    score: 25 * points_awarded,
    0: { question_result: { nid, user_answer: ["1"], is_correct: points_awarded / 4, points_awarded } },
  }));
  replies.set("getquizresults", results);
  const place = { courseid: "1", groupid: "2", catid: "3", chapterid: "4", resourceid: "5" };
  CONTROLLER.origin = { from: "Course", quiz: { ...place, type: "quiz" } };
  await open("type" in fields ? "Practicequiz" : "Certificatequiz", { nid: NID });
  const isOut = !("show_results" in fields) || fields.show_results === 1;
  await sees(isOut ? `${marks.at(-1)}/4` : "Results will be announced after");
  const written = device.calls("addOrUpdateVideoViewHistory");
  expect(written.map(({ values }) => JSON.parse(`${values[0]}`).duration)).toEqual(viewings);
});

test("an attempt names the collection that it is part of, and the next chapter's none", async () => {
  provide({ type: "practice" }, choices(1));
  const place = { courseid: "1", groupid: "2", catid: "3", chapterid: "4", resourceid: "5" };
  CONTROLLER.origin = { from: "Course", quiz: { ...place, url: "77" } };
  await open("Practicequiz", { nid: NID });
  await answer("right");
  await sees("Test submitted successfully!");
  expect(attempts()).toMatchObject([{ testCollectionId: "77", courseid: "1", resourceid: "5" }]);
  await tap("Ok");

  pass(1);
  callCoursePage({ courseid: CHAPTER, tid: SUBJECT, cat_id: "" });
  await isOpen("Course");
  await open("Practicequiz", { nid: NID });
  await answer("right");
  await sees("Test submitted successfully!");
  expect(attempts()).toHaveLength(2);
  expect(attempts().filter(({ testCollectionId }) => testCollectionId)).toHaveLength(1);
});

test.each([
  ["Practicequiz", "practice", "Test submitted successfully!"],
  ["Certificatequiz", "certificate", "Answered (1)"],
] as const)(
  "%s: after Next on the last question, its answer can't change any more",
  async (screen, type, end) => {
    provide({ type }, choices(1));
    await open(screen, { nid: NID });
    // Any sooner, the question has not been seen, and takes no tap anyway.
    await pause(350);
    choose("right");
    const wrong = page.getByLabelText("wrong").element() as HTMLInputElement;
    const { x, y, width, height } = wrong.getBoundingClientRect();
    await tap("Next");
    await touch([x + width / 2, y + height / 2]);
    expect(wrong.checked).toBe(false);
    await sees(end);
    expect(stored("points_awarded")).toEqual([4]);
  },
);

test("no chat window stays over a quiz", async () => {
  const hideChat = vi.fn();
  vi.stubGlobal("hideChat", hideChat);
  window.SETTINGS = { ZOPIM_CHAT_ENABLE: true };
  provide({});
  await open("Certificatequiz", { nid: NID });
  expect(hideChat).toHaveBeenCalledOnce();
});

test("a build may name a quiz after the place that it was opened from", () => {
  const cases: [Origin, string][] = [
    [{ from: "Course" }, "1. Electric Charges and Fields"],
    [{ from: "Notifications" }, "Riddles"],
    [{ from: "TestSeries", collection: { ...sampleCollection("92"), title: "" } }, "Riddles"],
    [{ from: "AllSubjects" }, "Quiz Of the Day"],
    [{ from: "Planner", title: "Planned" }, "Planned"],
    [{ from: "MyActivities" }, "Riddles"],
    [{ from: "ListAllQuizzes" }, QUIZZES_TITLE],
  ];
  window.SETTINGS = { ALWAYS_SHOW_QUIZ_TITLE: false };
  provide({});
  for (const [origin, title] of cases) {
    CONTROLLER.origin = origin;
    expect(getTitle(readQuiz(NID), { nid: NID })).toBe(title);
  }
});

test("an uploaded attempt gets the portal's id, and its report can be read anew from there", async () => {
  provide({ type: "practice" }, choices(1));
  await open("Practicequiz", { nid: NID });
  await answer("right");
  await sees("Test submitted successfully!");
  await tap("Ok");
  const [{ result_id, temp_result_id }] = attempts();
  expect([result_id, temp_result_id]).toEqual([
    expect.stringMatching(/^\d+$/),
    expect.stringMatching(/^temp_/),
  ]);
  const report = mergeAttempt(readQuiz(NID), [], undefined);
  expect(updateQuizParams({ report, mode: "all" })).toMatchObject({
    report: { quiz_result: { result_id, score: 100 }, questions: [{ body: "<p>Riddle 1</p>" }] },
  });
});

test("a game's leaderboard lists the toppers, and says when the player has no place", () => {
  const names = { first_name: "Asha", last_name: "Rao", profile_image: "" };
  const board = document.createElement("div");
  render(gameresults([{ ...names, rank: 1, score: 8, total_score: 12, time_taken: 3725 }]), board);
  expect(board.textContent).toMatch(/Toppers.*Asha Rao.*8\/12 0?1:02:05.*You.*No results to display/s);
});

test.each([
  ["Ok", () => tap("Ok")],
  ["the back key", handleBackClick],
])("a quiz that can't begin is left when %s closes its message", async (_, close) => {
  provide({}, []);
  await open("Certificatequiz", { nid: NID });
  await sees("Something went wrong");
  await close();
  await isOpen("AllSubjects");
});
