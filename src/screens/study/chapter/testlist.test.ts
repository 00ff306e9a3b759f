/*
 * Drives the chapter's test list in the started app, on a simulated device: it taps the tab and
 * the buttons of the rows, then looks at messages, loaded views and stored records. The helpers
 * bring about the trouble, such as a portal that is silent or sends no questions, or a package
 * that has come by half. Most cases begin with `openTests`, which waits for the list and clears
 * the spy, so that `loadView` then shows only what the taps have caused.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { isOpen, open, startApp } from "../../../../device/app";
import { CHAPTER, EXAM, QUIZ, SUBJECT, TEST } from "../../../../device/screens/places";
import { message, shows } from "../../../../device/sight";
import { device } from "../../../../device/test";
import { ERROR_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { closeDialog } from "../../../core/dialogs";
import { saveRecord } from "../../../core/objectstore";
import { attemptWith } from "../../../quiz/attempt/attempt.fixture";
import { storeAttempt } from "../../../quiz/session/store";
import { listQuizzes } from "../../../shell/links/listquizzes";
import { callQuizView } from "../../../shell/links/openers";

const QUESTIONS = "/api/getquestionsforquiz";
/**
 * The spy only listens: the views are really loaded. It serves the whole file, so its calls add up
 * until they are cleared.
 */
const loadView = vi.spyOn(CONTROLLER, "loadView");
const stored = (nid: string) => JSON.parse(device.platform.getObjectProperty("quiz", nid, "content"));
/**
 * Lays the new fields over the stored record, so that the others keep their values.
 */
const change = (nid: string, fields: object) => saveRecord("quiz", nid, { ...stored(nid), ...fields });
/**
 * Undefined as long as the row isn't drawn, which is what the polls wait on. Runs of white space
 * become one space.
 */
const row = (nid: string) =>
  document.getElementById(`quiz_nid${nid}`)?.textContent.replace(/\s+/g, " ").trim();
/**
 * Does nothing when the element is missing, so a test must wait for the row before it taps.
 */
const tap = (selector: string) => document.querySelector<HTMLElement>(selector)?.click();

function sendNoQuestions(): void {
  // Taken before the spy is set, and bound to the portal; otherwise the replacement would call
  // itself for the other addresses.
  const answer = device.portal.answer.bind(device.portal);
  const portal = vi
    .spyOn(device.portal, "answer")
    .mockImplementation((url, body) =>
      url.includes(QUESTIONS) ? { status: 200, data: "null" } : answer(url, body),
    );
  onTestFinished(() => portal.mockRestore());
}

/** The phone shows a network, but no request gets an answer. */
function silencePortal(): void {
  const portal = vi.spyOn(device.portal, "answer").mockReturnValue(undefined as never);
  onTestFinished(() => portal.mockRestore());
}

/** The quiz has changed, and half of its new package has come. */
function beginUpdate(nid: string): void {
  // The record names version "9" while only half of that package is there, so an older whole
  // package no longer matches the record.
  change(nid, { changed: "9" });
  device.files.putHalf(nid, "9");
}

async function openTests(): Promise<void> {
  await open("Course", CHAPTER);
  await isOpen("Course");
  // Forgets the loading of the chapter itself.
  loadView.mockClear();
  tap("#quiz_tab");
  await expect.poll(() => row(EXAM)).toBeDefined();
}

beforeEach(async () => {
  await startApp();
  CONTROLLER.setVariable("activecatid", SUBJECT);
});

test.each([
  ["without network", () => device.setOnline(false), "Internet is required."],
  ["by a portal that fails", () => device.portal.force(QUESTIONS, 500), ERROR_MESSAGE],
])(
  "a quiz that could not be counted %s is left out until it can, and its count is then kept",
  async (_, fail, reason) => {
    // 90 is one and a half minutes; the row below shows "2 Minutes".
    change(TEST, { time_limit: 90 });
    fail();
    await openTests();
    // `openTests` has already seen the row of `EXAM`, so the list is drawn and `QUIZ` is really
    // left out, not just late.
    expect([row(QUIZ), message()]).toEqual([undefined, reason]);
    closeDialog();

    // Both troubles are ended, whichever of them the case had caused.
    device.setOnline(true);
    device.portal.force(QUESTIONS);
    tap("#quiz_tab");
    await expect
      .poll(() => row(QUIZ))
      .toBe("1. Electric Charges and Fields: Exercise 11 Questions Start Test");
    expect(row(TEST)).toBe("1. Electric Charges and Fields: Test 11 Questions, 2 Minutes Start Test");
    // The count has been added to the record, and `quiz_always` shows that the other fields
    // survived.
    expect(stored(QUIZ)).toMatchObject({ question_count: 11, quiz_always: "1" });
  },
);

test("whoever has left the chapter isn't held up by the counting", async () => {
  await CONTROLLER.loadServices("Course", "Quiz");
  // The signal is aborted from the start, as if the chapter had been left before the counting
  // began.
  const { practice } = await listQuizzes(CHAPTER, AbortSignal.abort());
  const asked = device.calls("makeHttpGetCall").map(({ values: [address] }) => String(address));
  expect(practice).toEqual([]);
  expect(asked.filter((address) => address.includes("getquestionsforquiz"))).toEqual([]);
});

test("the round button of the lectures leaves nothing that would cover a test", async () => {
  await openTests();
  const footer = document.getElementById("footer_wrapper")?.getBoundingClientRect() as DOMRect;
  // Looks at a point in the middle, 10 pixels above the footer. All the layers there are returned,
  // so a fixed element is found even if it is covered.
  const aboveFooter = document.elementsFromPoint(footer.width / 2, footer.top - 10);
  expect(aboveFooter.filter((element) => getComputedStyle(element).position === "fixed")).toEqual([]);
});

test("two taps start one quiz", async () => {
  await openTests();
  // Both taps fall in the same moment, on different quizzes: the second must be dropped although
  // its own button was not used before.
  for (const nid of [QUIZ, TEST]) tap(`#quiz_nid${nid} .button`);
  await isOpen("Practicequiz");
  expect(loadView.mock.calls).toEqual([["Practicequiz", expect.objectContaining({ nid: QUIZ })]]);
});

describe.each([
  ["without an answer of the portal", [silencePortal]],
  ["without network while a new version comes", [beginUpdate, () => device.setOnline(false)]],
  ["without an answer while a new version comes", [beginUpdate, silencePortal]],
])("%s", (_, steps) => {
  test.each([
    ["a test from its chapter", TEST, "Certificatequiz"],
    ["an exercise from its chapter", QUIZ, "Practicequiz"],
    ["a test from a notification", TEST, "Certificatequiz"],
  ] as const)("%s opens from its package", async (from, nid, screen) => {
    await CONTROLLER.loadServices("Quiz");
    // The whole package is stored under the version that the record has now. The steps come after
    // it, so that `beginUpdate` makes this package the older one.
    device.files.put(nid, stored(nid).changed);
    for (const step of steps) step(nid);
    // The name of the case chooses the way in: straight from the link, or through the chapter and
    // its tab.
    if (from.endsWith("notification")) callQuizView({ courseid: CHAPTER, quiz: nid });
    else {
      await open("Course", CHAPTER);
      tap("#quiz_tab");
      await expect.poll(() => row(nid)).toBeDefined();
      // The list may have come with a message about quizzes that could not be counted.
      closeDialog();
      tap(`#quiz_nid${nid} .button`);
    }
    await isOpen(screen);
    await shows("Continue");
  });
});

test.each([TEST, QUIZ])("a silent portal holds up quiz %s only once with each question", async (nid) => {
  await CONTROLLER.loadServices("Quiz");
  // The closing time counts and lies far ahead, and the attempts are limited, so that starting the
  // quiz gives reason to ask about both results and attempts.
  change(nid, { quiz_always: "0", quiz_close: "9999999999", takes: "1" });
  device.files.put(nid, stored(nid).changed);
  silencePortal();
  callQuizView({ courseid: CHAPTER, quiz: nid });
  await shows("Continue");
  const asked = ["makeHttpGetCall", "makeHttpPostCall"].flatMap((name) => device.calls(name));
  const paths = asked.map(({ values }) => new URL(String(values[0])).pathname);
  // Sorted, since the order of the requests doesn't matter. A path asked twice would appear twice
  // and fail the comparison.
  expect(paths.sort()).toEqual(["/api/downloadcontent", "/api/getquizattempts", "/api/getquizresults"]);
});

/**
 * With `quiz_always` at "0" the closing time counts, and this one is long past.
 */
const closed = { quiz_always: "0", quiz_close: "1000", takes: "1" };

test.each([
  ["has closed", () => change(EXAM, closed), "The test has been ended. You cannot attempt the test now."],
  [
    "can't be read",
    () => device.portal.force(QUESTIONS, 500),
    "There is some problem while starting the quiz.",
  ],
  ["has no questions", sendNoQuestions, "There are no questions under this quiz."],
])("a test that %s is refused, and the list stays in use", async (_, prepare, refusal) => {
  await openTests();
  // Only now, with the list drawn: the trouble is to meet the start of the quiz, not the counting
  // before it.
  prepare();
  tap(`#quiz_nid${EXAM} .button`);
  await expect.poll(message).toBe(refusal);
  // The refusal has taken the progress indicator away and has loaded no view. The start of `QUIZ`
  // below then shows that taps count again.
  expect([device.isBusy, loadView.mock.calls]).toEqual([false, []]);
  closeDialog();
  tap(`#quiz_nid${QUIZ} .button`);
  await isOpen("Practicequiz");
});

test.each([
  ["on the portal", () => device.portal.answer(`/api/quiz/start?quizid=${EXAM}&uid=1001`)],
  [
    "on a device without network",
    () => {
      // An evaluated attempt on the device uses up the one that `closed` allows. The package must
      // be there as well, before the network goes.
      storeAttempt(attemptWith({ nid: EXAM, uid: "1001", is_evaluated: 1 }));
      device.files.put(EXAM, stored(EXAM).changed);
      device.setOnline(false);
    },
  ],
])("a test that has closed opens for who has used up its attempts %s", async (_, useUp) => {
  await openTests();
  change(EXAM, closed);
  useUp();
  tap(`#quiz_nid${EXAM} .button`);
  await expect.poll(() => loadView.mock.calls[0]?.[0]).toBe("Certificatequiz");
});
