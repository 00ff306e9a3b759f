/*
 * Plays a lecture in the app with breaks that each test makes up, and checks above all that the
 * student gets the lecture back. `play` puts the breaks where the player looks for them, `reach`
 * waits until one is due and opens it, and `playsOn` checks that the dialog has gone and time
 * moves again. The later tests cover the end of a lecture, the view history, scripts of the page
 * and the judging of answers.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../device/app";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "../../../device/screens/places";
import { shows } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { closeDialog, corvane_dialog_show } from "../../core/dialogs";
import { readRecord, saveRecord } from "../../core/objectstore";
import { Resource } from "../../services/catalogue/records";
import type { BreakRecord } from "../../services/content/resource";
import { handleBackClick } from "../../shell/frame/back/back";
import { showSolutionDialog } from "../../shell/frame/back/solution";
import { holdLecture, tapControl } from "../lecture.fixture";
import { PlayerManager } from "../manager";
import { playerState } from "../state";
import { BreakManager } from "./manager";

type Break = Partial<BreakRecord>;

const place = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };
/**
 * Only the `nid` in the frame's address names the question.
 */
const question = (nid: string): Break => ({
  type: "question",
  content: `<iframe src="q?nid=${nid}"></iframe>`,
});
const quiz = (breakContentId: string): Break => ({ type: "quiz", breakContentId });
const panel = (content: string): Break => ({ type: "html", content, enableClose: "off" });
/**
 * "02" gives question 9102, "03" gives 9103, and so on.
 */
const [MCQ, TRUE_FALSE, PAIRS, SEQUENCE, MATRIX, SHORT] = ["02", "03", "04", "05", "06", "08"].map((at) =>
  question(`91${at}`),
);
const PRACTICE = quiz("81611");
const TEST = quiz("82611");

const dialog = () => document.querySelector(".break_dialog");
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * The signs come in the order of the document, so a test can tell by its place which answer a
 * verdict belongs to.
 */
const verdicts = () =>
  Array.from(document.querySelectorAll(".break_dialog .status"), (sign) => sign.ariaLabel);

/**
 * Clicks one after the other, since a click may be what brings the next button. Of several with
 * the same name it takes the last in the document.
 */
async function tap(...names: string[]) {
  for (const name of names) await button(name).last().click();
}

/** Plays the lecture from a second, with breaks by their starts. */
async function play(breaks: Record<number, Break>, second: number) {
  // The test's own fields come last and so replace the defaults: without a type a break is
  // skipped, and without `enableClose` it can be closed.
  const entries = Object.entries(breaks).map(([duration, own], at) => ({
    breakId: String(at + 1),
    duration,
    type: "skip" as const,
    enableClose: "on",
    ...own,
  }));
  const records = Object.fromEntries(entries.map((record) => [record.breakId, record]));
  vi.spyOn(CONTROLLER.getService("Resource"), "getBreaksDataForResource").mockReturnValue(records);
  // The schedule names the breaks by start, the records hold them by id: a lone break at 20000
  // gives { 20000: { 1: null } } here and { 1: record } above. Both must use the same ids.
  const schedule = Object.fromEntries(
    entries.map(({ breakId, duration }) => [duration, { [breakId]: null }]),
  );
  saveRecord("content", LECTURE, { ...readRecord("content", LECTURE, Resource), breaks: schedule });
  // A browser may refuse to play sound before the page has been clicked.
  await userEvent.click(document.body);
  await open("Resource", { ...place, duration: second });
}

const openDue = () => tapControl(".break_button:not([hidden])");

/**
 * Breaks start at milliseconds, while the lecture opens at a second: 20000 is second 20, so the
 * break is due at once. Panels and skipped breaks need no click; a question or a quiz waits for
 * its button.
 */
async function reach(pause: Break) {
  await play({ 20000: pause }, 20);
  await expect.poll(() => PlayerManager.dueBreak).toBeDefined();
  if (pause.type === "question" || pause.type === "quiz") await openDue();
}

async function playsOn() {
  await expect.poll(dialog).toBeNull();
  // Without a player this is NaN, with which no comparison holds, so the poll below fails instead
  // of passing by chance.
  const from = PlayerManager.getTime() ?? Number.NaN;
  await expect.poll(() => PlayerManager.getTime()).toBeGreaterThan(from + 0.3);
  expect([dialog(), CONTROLLER.activeViewName, device.isBusy]).toEqual([null, "Resource", false]);
  // The lecture's view must be the one that is active again, and must not have been ended along
  // with the break's screens.
  expect(CONTROLLER.activeView?.life.aborted).toBe(false);
  expect(document.querySelector(".player_controls[hidden], .break_button:not([hidden])")).toBeNull();
}

// The second file is the lecture that a solution embeds in a later test. The services must be
// there before a test starts, because `getService` is used for spying without any wait.
beforeEach(async () => {
  for (const nid of [LECTURE, "521211"]) device.files.put(nid, `v1-${nid}`);
  await showScreen("Course");
  await CONTROLLER.loadServices("Quiz", "Resource");
});

describe("the lecture plays on", () => {
  // Holds the closing back until the text is on the screen, so that a case closes a break that has
  // been drawn and not one still loading.
  const seeing = (text: string, close: () => unknown) => () => shows(text).then(close);
  const closeButton = () => tap("Close");

  // Each row has a break and one way to close it. All of them must end in the same state,
  // whichever path leads to the dialog's close event.
  test.each<[string, Break, () => unknown]>([
    ["Continue after an answer", MCQ, () => tap("Submit", "Continue")],
    ["the close button of a modal break", { ...MCQ, modal: "1" }, seeing("Submit", closeButton)],
    ["the back key", PAIRS, seeing("Submit", handleBackClick)],
    ["whatever closes all dialogs", SHORT, seeing("Submit", closeDialog)],
    ["a script of the page", MCQ, seeing("Submit", () => Reflect.get(window, "breakComplete")())],
    [
      "a quiz's report",
      PRACTICE,
      () => tap("Continue", "End", "Ok").then(seeing("Q 1", () => tap("Continue"))),
    ],
    [
      "the back key at a quiz's instructions",
      { ...TEST, enableClose: "" },
      seeing("Answer all", handleBackClick),
    ],
    [
      "the close button in a running test",
      TEST,
      () => tap("Continue").then(seeing("Energy can", closeButton)),
    ],
    [
      "a panel's own link",
      panel('<a id="Continue-Video" href="#"><b>On</b></a>'),
      () => page.getByText("On", { exact: true }).click(),
    ],
    ["a panel without a way out of its own", panel('<p id="wrapper">Read</p>'), closeButton],
    ["a panel whose own button is invisible", panel('<a id="continue-video"></a>'), closeButton],
    [
      "a panel whose button is a picture that doesn't load",
      panel('<img id="continue-video" src="/none.png">'),
      closeButton,
    ],
    [
      "thanks",
      MCQ,
      seeing("Submit", async () => {
        // Puts a second screen into the dialog that is open, as a quiz does that has come to its
        // end; its "Continue" must still close the whole break.
        BreakManager.currentBreak?.show("BreakThankyou", "Flux");
        await seeing("Quiz : Flux", () => tap("Continue"))();
      }),
    ],
  ])("after %s", async (_, pause, close) => {
    await reach(pause);
    await expect.poll(dialog).not.toBeNull();
    // The lecture has to stand still while the dialog is open, or `playsOn` would prove nothing.
    expect(PlayerManager.isPlaying()).toBe(false);
    await close();
    await playsOn();
  });

  const offline = () => device.setOnline(false);
  // A function, because the rows are built before `beforeEach` has loaded the service.
  const service = () => CONTROLLER.getService("Quiz");

  // Here nobody closes anything: the break is passed over or fails, and the lecture must go on by
  // itself.
  test.each<[string, Break, (() => unknown)?]>([
    ["a break to skip", { type: "skip", modal: "1" }],
    ["a break that has timed out", { ...panel("Late"), timeout: "20" }],
    ["a panel offline", panel("Read"), offline],
    ["a question offline", TRUE_FALSE, offline],
    ["a question that the portal doesn't know", question("1")],
    ["a question that isn't named", { type: "question" }, () => expectError("names no question")],
    ["a matrix", MATRIX],
    ["a quiz that the portal doesn't know", quiz("1")],
    ["a quiz offline", quiz("1"), offline],
    [
      "a quiz without questions",
      PRACTICE,
      () => vi.spyOn(service(), "getQuestionsForQuiz").mockReturnValueOnce({ question: [] }),
    ],
    [
      "a screen that fails",
      MCQ,
      () => {
        // Announces the error that the break is going to log.
        expectError("broken");
        vi.spyOn(service(), "getQuestionFromId").mockImplementationOnce(() => {
          throw new Error("broken");
        });
      },
    ],
  ])("in spite of %s", async (_, pause, prepare) => {
    // Runs before the lecture opens, so that the network state or the stub is in place when the
    // break falls due. "off" takes the close button away, so the student couldn't have helped.
    prepare?.();
    await reach({ ...pause, enableClose: "off" });
    await playsOn();
  });

  // The screen may still arrive after the dialog has gone. It must not be drawn then, nor become
  // the active view.
  test.each([MCQ, PRACTICE])("when a $type is closed before its screen has come", async (pause) => {
    await reach(pause);
    handleBackClick();
    await playsOn();
  });
});

test("the back key closes what lies over a break, but not a break that can't be closed", async () => {
  await reach({ ...MCQ, enableClose: "off" });
  await shows("Submit");
  corvane_dialog_show("Note");
  // The note lies over the break, so this press is spent on the note.
  handleBackClick();
  showSolutionDialog("content");
  CONTROLLER.loadView("Resource", {
    ...place,
    resourceid: "521211",
    solution_embed: true,
    solutionDuration: 5,
  });
  // The embedded lecture must have its video before the back key is tried on it.
  await expect.poll(() => document.querySelector(".solution_embed_wrapper video")).not.toBeNull();
  handleBackClick();
  handleBackClick();
  // Whatever the presses have closed, the break's own dialog is left, and it can still be
  // answered.
  expect([...document.querySelectorAll("[role=dialog]")]).toEqual([dialog()]);
  await tap("Submit", "Continue");
  await playsOn();
});

// The next lecture disposes of the player while the quiz is open. The dialog must go without
// giving playback back to the old lecture.
test("a break goes with its lecture", async () => {
  await reach(PRACTICE);
  await shows("Answer all");
  Reflect.get(window, "PlayerManager").nextVideo();
  await shows("Coulomb's Law: Solved Examples");
  expect(document.querySelector("[role=dialog]")).toBeNull();
  await playsOn();
});

// Covers both kinds of picture that `onceActionShows` waits for, an image and a background. The
// break becomes unclosable only after decoding, hence the poll.
test.each([
  '<img id="continue-video" src="/device/media/lens.svg">',
  `<a id="continue-video" style="width:9em;background:url('/device/media/lens.svg')"></a>`,
])("a panel stays once the picture of its button has loaded: %s", async (content) => {
  await reach(panel(content));
  await expect.poll(() => BreakManager.currentBreak?.isClosable).toBe(false);
});

// The skipped break at 10000 is the last one before the panel, so a replay goes to 10000 / 1000 +
// 1 = 11, just past it, and doesn't meet it again. The negative start puts the panel behind the
// lecture, which opens near its end.
test.each([
  ["replay-video", 11],
  ["begin-video", 0],
])("a panel's %s leads to second %i, also after the lecture", async (id, second) => {
  await play({ 10000: { type: "skip" }, [-1]: panel(`<button id="${id}">Again</button>`) }, 58.5);
  await expect.element(button("Again")).toBeVisible();
  // Held, the lecture can't run on between the click and the reading of its time.
  const release = holdLecture();
  await tap("Again");
  expect(Math.floor(PlayerManager.getTime() ?? Number.NaN)).toBe(second);
  release();
  await playsOn();
});

// What follows a lecture may appear only after the quiz's report has been left, so the wrapper is
// looked for before "Continue" and the next step after it.
test("the end of a lecture waits for the quiz behind it", async () => {
  await play({ [-1000]: PRACTICE }, 58.5);
  await tap("Continue", "End", "Ok");
  await shows("Q 1");
  expect(document.getElementById("video_interest_wrapper")).toBeNull();
  await tap("Continue");
  await shows("TAKE TEST");
  handleBackClick();
  await isOpen("Course");
});

test("a quiz in a break leaves the history entry to the lecture", async () => {
  // A quiz that was opened as a resource of the chapter leaves it so.
  CONTROLLER.origin = { from: "Course", quiz: { ...place, resourceid: "81611" } };
  await play({ 20000: PRACTICE }, 20);
  // The details must exist before the quiz opens, or there would be nothing for it to overwrite.
  await expect.poll(() => playerState.OBJECT_VIDEO_DETAILS).toBeDefined();
  await openDue();
  await tap("Continue", "End", "Ok");
  await shows("Q 1");
  await tap("Continue");
  await playsOn();
  const entries = device
    .calls("addOrUpdateVideoViewHistory")
    .map(({ values }) => JSON.parse(String(values[0])));
  // Neither the saved entries nor the one in memory may have turned into the quiz's.
  expect(entries.filter(({ type }) => type === "quiz")).toEqual([]);
  expect(playerState.OBJECT_VIDEO_DETAILS).toMatchObject({ resourceid: LECTURE, endtime: "0" });
});

test("a script of the page moves the lecture on, with a break or without, and listeners hear of it", async () => {
  await reach(MCQ);
  await shows("Submit");
  const heard = vi.fn();
  PlayerManager.addEvent("breakcomplete", heard);
  // The first round closes the open break and moves to 30. The second finds none open and moves to
  // 40 through the player alone.
  for (const second of [30, 40]) {
    // Paused first, so that `playsOn` shows that the call itself starts the lecture.
    PlayerManager.pauseVideo();
    Reflect.get(window, "breakComplete")(second);
    expect(PlayerManager.getTime()).toBe(second);
    await playsOn();
  }
  // One event for each call, so neither path may leave it out or send it twice.
  expect(heard).toHaveBeenCalledTimes(2);
});

describe("an answer", () => {
  test("with a wrong choice in it is wrong as a whole, and the right ones are named", async () => {
    await reach(MCQ);
    // The fourth box is clicked twice and ends up empty, so the first and the third are handed in.
    for (const at of [0, 3, 2, 3]) await page.getByRole("checkbox").nth(at).click();
    await tap("Submit");
    expect(verdicts()).toEqual(["Wrong", "Wrong"]);
    expect(document.querySelectorAll(".should_selected_value")).toHaveLength(2);
    await shows("Solution :");
  });

  test("to a stored question is judged offline", async () => {
    // Has the number of TRUE_FALSE, so the break finds it in the store; answer 0 stands for FALSE.
    const stored = {
      nid: "9103",
      type: "truefalse",
      correct_answer: 0,
      solution: { type: "HTML5", content: "So" },
    };
    saveRecord("question", "9103", [stored]);
    device.setOnline(false);
    await reach(TRUE_FALSE);
    await page.getByText("FALSE").click();
    await tap("Submit");
    // Offline the verdict is there, but no solution is offered.
    expect([verdicts(), dialog()?.textContent?.includes("Solution")]).toEqual([["Correct"], false]);
  });

  test("is judged pair by pair", async () => {
    await reach(PAIRS);
    // Gives two of the three rows the same answer and leaves the third open; an open row counts as
    // wrong.
    for (const row of ["Force", "Power"]) {
      await page.getByRole("group", { name: row }).getByText("Choose the Answer").click();
      await page.getByRole("group", { name: row }).getByText("newton").click();
    }
    await tap("Submit");
    // Each row has two signs, of which the second, at 1, 3 and 5, is checked.
    expect(verdicts().filter((_, at) => at % 2)).toEqual(["Correct", "Wrong", "Wrong"]);
  });

  test("is judged place by place", async () => {
    await reach(SEQUENCE);
    await tap("Move down from place 1");
    // Read from the page after the move, so the test holds for whatever order the items came in.
    const order = Array.from(document.querySelectorAll("#sortable .markup"), (item) => item.textContent);
    await tap("Submit");
    const right = ["Infrared", "Red", "Blue", "Ultraviolet"];
    // A place is right only if its own item is: each is compared with the same place in `right`,
    // whatever the others hold.
    expect(verdicts().filter((_, at) => at % 2)).toEqual(
      order.map((item, at) => (item === right[at] ? "Correct" : "Wrong")),
    );
  });

  // The tags must appear as text; taken as markup, they would vanish and leave only the word.
  test("that is written is shown as it was typed", async () => {
    await reach(SHORT);
    await page.getByRole("textbox").fill("<b>focus</b>");
    await tap("Submit");
    await shows("<b>focus</b>");
    expect(document.getElementById("edit-tries")).toBeNull();
  });
});
