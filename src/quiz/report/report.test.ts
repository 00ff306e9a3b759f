/*
 * Drives the report screens in a real browser page, from drawing a report through its buttons to
 * the review and back. Most cases open a screen, load the report or summary as its child view,
 * draw a report built by the fixture and then look at what is visible. The controller's origin and
 * the window's settings are shared state, which cases set after the screen has loaded and before
 * the code that reads them runs.
 */
import { html } from "lit-html";
import { describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, showScreen } from "../../../device/app";
import { CHAPTER, LECTURE, SUBJECT } from "../../../device/screens/places";
import { sampleResult } from "../../../device/screens/reports";
import { sampleCollection } from "../../../device/screens/tests";
import { shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { openLayer } from "../../core/dialogs";
import type { Origin } from "../../core/origin";
import type { Screens } from "../../core/tables";
import { backFromSolution, showSolutionDialog } from "../../shell/frame/back/solution";
import { showSolutionForQuestion } from "../questions/solutions";
import type { ReportParams } from "./params";
import { reportOf, right, skipped, wrong } from "./reports.fixture";
import { reportTitle } from "./rules/title";

const button = (name: string | RegExp) => page.getByRole("button", { name });
const find = (selector: string) => document.querySelector(selector);
/**
 * Polls, since the question changes some time after the click; a missing element reads as
 * undefined and is tried again.
 */
const number = () => expect.poll(() => find(".question_number")?.textContent);

/**
 * The child view needs a parent screen, so the course opens first. The controller hands the view
 * to a callback, which here resolves the promise, and the key decides the type of the view.
 */
async function child<K extends "Report" | "Summary">(key: K): Promise<Screens[K]> {
  await showScreen("Course");
  return new Promise((resolve) => CONTROLLER.loadChildView(key, resolve));
}

const showTestReport = async (params: ReportParams) =>
  (await child("Report")).renderCertificateReport(params);

describe("a test's report", () => {
  test("leads through the answers of one outcome, in the chosen language, and back to itself", async () => {
    await showTestReport(sampleResult());
    // The digit and the space before the word keep the pattern from matching the button for
    // incorrect answers as well.
    await button(/\d Correct/).click();
    await shows("Correct Questions");
    await number().toBe("1 /7");
    await page.getByLabelText("Language").selectOptions("844");
    await button("Next").click();
    await number().toBe("2 /7");
    // One character of the Devanagari block is enough to show that the language chosen on the
    // first question still holds on the second.
    expect(find("#questionTitle")?.textContent).toMatch(/[\u0900-\u097f]/);
    await button("Previous").click();
    // The first click goes from question 2 to 1; this one steps out before the first question and
    // lands on the report again.
    await button("Previous").click();
    await shows("Your score summary");
    expect(find("#footer_wrapper")?.children).toHaveLength(0);

    await page.getByText("Back", { exact: true }).click();
    await shows("Revision Paper");
  });

  test("shows a low score as it is, opens nothing for an outcome without answers, and calls its test back", async () => {
    // Holds just what the report touches of its test: the name of the current view, and the
    // function that is called when the review runs past its end.
    const THIS = { currentQuestionView: { name: "ReportView" }, QuizCertificateSubmit: vi.fn() };
    const unjudged = wrong(0, { type: "long_answer" });
    const report = reportOf([wrong(1), unjudged], { display_feedback: 1 }, { score: 7.5 });
    await showTestReport({ report, THIS });
    await shows("The score shown is not final.");
    // The score of 7.5 rounds to 8 here. The minimum of 20 applies to the bar of a practice quiz,
    // not to the gauge.
    await expect.poll(() => find(".gauge_label")?.textContent).toBe("8%");
    await button("00 Correct").click();
    await shows("No Correct Answers");
    await button("Ok").click();
    // The name changes only once a review opens, so a dialog about an empty outcome must leave it
    // alone.
    expect(THIS.currentQuestionView.name).toBe("ReportView");

    await button("02 Incorrect").click();
    await button("Next").click();
    // There are two wrong answers, so the second click goes beyond the last one and calls the test
    // back.
    await button("Next").click();
    expect(THIS.currentQuestionView.name).toBe("SummaryView");
    expect(THIS.QuizCertificateSubmit).toHaveBeenCalledOnce();
  });

  // Each case leaves out the review for another reason: no stored score, thanks with an attempt
  // left (2 of 3), thanks with none left (2 of 2), and feedback turned off. Only the last draws
  // the outcome buttons at all.
  test.each([
    [{}, { score: "" }, "You have reached maximum attempts on the assessment"],
    [{ feedback_time: 2, takes: 3 }, {}, "Thanks for taking the quiz!"],
    [
      { feedback_time: 2, takes: 2 },
      {},
      "You have already taken this quiz 2 time(s). You may not take it again.",
    ],
    [{ display_feedback: 0 }, {}, "Your score summary"],
  ])("keeps the answers to itself with %j %j", async (quiz, attempt, text) => {
    await showTestReport({
      report: reportOf([right()], { display_feedback: 1, ...quiz }, attempt),
      attempts: 2,
    });
    await shows(text);
    // Holds both where the buttons are disabled and where the page has none.
    expect(find(".circle_btn:enabled")).toBeNull();
  });

  // The fixture's score is 50, so a pass rate of 40 passes and 60 fails. With 2 takes, the first
  // attempt invites another and the second doesn't. Attempts beyond the limit, or an unknown
  // number, which counts as infinite, show no text. A quiz without a limit shows its text even
  // then, as the failing case proves.
  test.each([
    [{ takes: 2 }, 1, "Passed Try again", true],
    [{ takes: 2 }, 2, "Passed That was all", true],
    [{ takes: 2 }, 3, undefined, true],
    [{ takes: 2 }, undefined, undefined, true],
    [{ pass_rate: 60 }, undefined, "Failed", false],
    [{ pass_rate: 0, fail_result_template: "" }, 0, undefined, false],
  ])(
    "in a build that checks the pass mark, %j after %s attempts says %s",
    async (quiz, attempts, text, hasLabel) => {
      const view = await child("Report");
      // Set before drawing, because the report reads this setting while it works out the verdict.
      window.SETTINGS = { CHECK_ON_PASS_RATE: true };
      const pass_result_template = `Passed <b class="first_attempt_report">Try again</b>
      <b class="review_attempt_report">That was all</b>!percentage_score_widget`;
      const texts = { pass_rate: 40, pass_result_template, fail_result_template: "Failed" };
      view.renderCertificateReport({ report: reportOf([right()], { ...texts, ...quiz }), attempts });
      // biome-ignore lint/performance/useDomNodeTextContent: only what can be seen counts
      expect(document.getElementById("scored_text")?.innerText.trim()).toBe(text);
      expect(find(".total_score_label") !== null).toBe(hasLabel);
    },
  );

  test("is titled by where it came from, in a build that doesn't always name the quiz", async () => {
    await child("Report");
    window.SETTINGS = { ALWAYS_SHOW_QUIZ_TITLE: false };
    const chapter = "Electric Charges and Fields";
    const series = (title: string): Origin => ({
      from: "TestSeries",
      collection: { ...sampleCollection("92"), title },
    });
    // A case without a third entry expects undefined, that is, no title. Every quiz here is named
    // "Lenses", so that word turns up only where the quiz's own name is used.
    const cases: [Origin, quiz: object, title?: string][] = [
      [{ from: "Course" }, {}, `1. ${chapter}`],
      [series("Active Tests"), {}],
      [series("Weekly"), {}, "Weekly"],
      [{ from: "Notifications" }, {}, chapter],
      [{ from: "AllSubjects" }, { gameMode: true }, "Lenses"],
      [{ from: "AllSubjects" }, { courses: [CHAPTER] }, chapter],
      [{ from: "AllSubjects" }, { courses: ["1"] }, "Quiz Of the Day"],
      [{ from: "Planner", title: "Mock Exam" }, {}, "Mock Exam"],
      [{ from: "ListAllQuizzes" }, {}],
      [{ from: "MyActivities" }, {}],
    ];
    const titles = cases.map(([origin, quiz]) => {
      // The title depends on this shared origin, so it has to be set before each call.
      CONTROLLER.origin = origin;
      return reportTitle(reportOf([], { title: "Lenses", ...quiz }));
    });
    expect(titles).toEqual(cases.map(([, , title]) => title));
  });
});

describe("a quiz's report", () => {
  test("lists every question, and keeps of the pass text only what is harmless", async () => {
    // Mixes a score placeholder and a button whose id has a meaning with an id, a script and
    // inline handlers that must not reach the page.
    const pass_result_template = `<p id="wrapper" class="hidden" onclick="alert(1)">@score marks</p>
      <script>alert(1)</script><button id="back-to-certified-btn" onclick="alert(1)">Chapters</button>`;
    const quiz = { title: "<b>Lenses</b>", pass_rate: 10, pass_result_template };
    (await child("Report")).render({ report: reportOf([right(), wrong()], quiz) });
    await shows("Quiz: <b>Lenses</b>");
    // One right answer of 4 marks and one wrong one of -1 make 3.
    await shows("3 marks");
    await shows("Q 2");
    expect(find("#scored_text :is(script, [onclick], #wrapper), .class_report_bar")).toBeNull();
    // The inline handler is gone, so this click works only through the one bound to the button
    // after drawing.
    await button("Chapters").click();
    await isOpen("Category");
  });

  test.each([
    ["Continue", "", "Thank You"],
    ["Go on", '<button id="Quenbo-practice-test-next">Go on</button>', "Go on"],
  ])(
    "in a break draws into the dialog, which outlives a solution, and %s closes it",
    async (name, fail_result_template, text) => {
      const view = await child("Report");
      // The report finds the break by what is in the page, so this layer must be open before it
      // draws. Continue starts hidden and can't be found by its role until the report reveals it.
      const dialog = openLayer(
        { id: "quiz_breaks_outer_wrapper", "aria-label": "Quiz" },
        html`<button id="continue_to_video" hidden>Continue</button><div id="break_quiz_wrapper_7"></div>`,
      );
      view.render({ report: reportOf([], { fail_result_template }) });
      expect(dialog.textContent).toContain(text);
      showSolutionDialog("content");
      // Closes the solution alone; the button clicked next is still in the dialog beneath.
      backFromSolution();
      await button(name).click();
      expect(dialog.isConnected).toBe(false);
      await shows("Coulomb's Law");
    },
  );
});

// Five tiles are clicked but only three walks follow: the empty tile and the optional one do
// nothing, though the latter counts 3. Submit is called once and without arguments, hence the
// empty inner list.
test("the summary's tiles lead back into the test, unless they are empty or optional", async () => {
  const [walk, submit] = [vi.fn(), vi.fn()];
  const report = { total: 5, answered: 5, unanswer: 0, revise: 1, eval_skip: 3 };
  (await child("Summary")).renderSummaryGraphReport({ report, walk, submit });
  const tiles = Array.from(document.querySelectorAll<HTMLElement>(".report_summary_type"));
  expect(tiles.map(({ textContent }) => textContent?.trim())).toEqual([
    "Questions (5)",
    "Answered (5)",
    "Unanswered (0)",
    "Marked for Review (1)",
    "Optional (3)",
  ]);
  for (const tile of tiles) tile.click();
  await button("Submit").click();
  expect([walk.mock.calls.flat(), submit.mock.calls]).toEqual([["none", "answered", "revise"], [[]]]);
});

// Numbers follow the list and not the quiz: the skipped question is Q 2 among all and Q 1 among
// the unanswered. The report must still hold both questions afterwards, as the filter may not cut
// its own list.
test.each([
  ["all", ["Q 1 Lens", "Q 2 flagged"], "AllSubjects", "Quiz"],
  ["unanswered", ["Q 1 flagged"], "Course", "1. Electric Charges and Fields"],
] as const)("the list of %s questions leaves the report whole", async (mode, lines, from, title) => {
  const report = reportOf([right(4, { body: "Lens" }), skipped()]);
  const summary = await child("Summary");
  CONTROLLER.origin = { from };
  summary.renderSummaryQuestion({ report, mode });
  const listed = Array.from(document.querySelectorAll(".summary_question"), (card) =>
    `${card.textContent} ${card.querySelector(".flag") ? "flagged" : ""}`.replace(/\s+/g, " ").trim(),
  );
  expect([listed, report.questions.length]).toEqual([lines, 2]);
  expect(find(".title_text")?.textContent).toBe(title);
});

describe("a solution", () => {
  // The open chapter goes before the one passed in: "1" is given in the first case and ignored.
  // With neither, the id is an empty text.
  test.each([
    ["the chapter that is open", "Course", "1", CHAPTER],
    ["the quiz's own, opened elsewhere", "AllSubjects", CHAPTER, CHAPTER],
    ["none, in a series", "TestCollection", undefined, ""],
  ] as const)(
    "plays over the screen that asks for it, and counts for %s",
    async (_, from, chapter, courseid) => {
      await showScreen(from);
      // Spied on only after the screen has opened, since opening it needs the real method. The
      // next load does nothing, so the arguments can be checked without a resource being opened.
      const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementationOnce(() => {});
      await showSolutionForQuestion(LECTURE, "Video", 20, chapter);
      const place = { catid: SUBJECT, courseid, resourceid: LECTURE };
      const params = { ...place, type: "content", solution_embed: true, solutionDuration: 20 };
      expect(loadView).toHaveBeenLastCalledWith("Resource", expect.objectContaining(params));
      expect(find(".solution_embed_wrapper")).not.toBeNull();
      loadView.mockRestore();
    },
  );

  test.each([
    ["offline", LECTURE, () => device.setOnline(false), INTERNET_ERROR],
    ["unknown", "1", () => {}, ERROR_MESSAGE],
  ])("that is %s leaves a message and no layer", async (_, nid, arrange, message) => {
    await showScreen("Course");
    // Comes after the screen has loaded, so that going offline affects only the solution.
    arrange();
    await showSolutionForQuestion(nid, "Video", 0);
    await shows(message);
    // A failed solution must also end the busy state, or the device would go on waiting.
    expect([find(".solution_embed_wrapper"), device.isBusy]).toEqual([null, false]);
  });
});
