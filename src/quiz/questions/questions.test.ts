/*
 * Checks what all kinds of question have in common: storing and restoring answers, clearing, use
 * with a screen reader, language, sections, solutions, surveys and the report. Many tests run over
 * every sample, so a kind added to `samples` is covered by them too. The others pick the kind that
 * shows a rule best. Most play a question and read the page, while the report is drawn straight
 * from a question and its stored result.
 */
import axe from "axe-core";
import { html } from "lit-html";
import { describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { openLayer } from "../../core/dialogs";
import { drawTemplate } from "../../core/markup/templates";
import type { UserAnswer } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { isEmptyAnswer, needsPerson } from "../attempt/answer";
import { quizArea } from "../place/area";
import { questionReport, showQuestion } from ".";
import { essay } from "./long/long.fixture";
import { pairs } from "./matching/matching.fixture";
import { matrix } from "./matrix/matrix.fixture";
import { multipleChoice, options, singleChoice } from "./mcq/mcq.fixture";
import { aPractice, aTest, emptyQuizArea, play, read, tap } from "./play.fixture";
import { samples } from "./samples.fixture";
import { sequence } from "./sequence/sequence.fixture";
import { between, fromList, fromRange, markedByHand, word } from "./short/short.fixture";
import { falseStatement } from "./truefalse/truefalse.fixture";

/**
 * Plays the question untouched to get a complete result, then swaps in the given answer. The marks
 * stay those of an unanswered question, so a test must not take them for the marks of that answer.
 * Playing also redraws the page.
 */
const stored = (question: Question, user_answer: UserAnswer) => ({
  ...play(question).view.checkUserScore(),
  user_answer,
});

/** What the controls hold, as the student sees it. */
const onScreen = () => [
  ...read(".user_option, .slide"),
  ...Array.from(document.querySelectorAll<HTMLInputElement>(":checked, [name=tries]"), ({ value }) => value),
];

// Zeros count as empty only as the values of a record, where one other value is enough to make an
// answer. A bare "0", a list that holds it and a blank are answers.
test.each<[UserAnswer | undefined, boolean]>([
  [undefined, true],
  ["", true],
  [[], true],
  [{ 1: "0", 2: "0" }, true],
  [{ 1: "0", 2: "1" }, false],
  ["0", false],
  [["0"], false],
  [" ", false],
])("the answer %j is empty: %s", (answer, isEmpty) => {
  expect(isEmptyAnswer(answer)).toBe(isEmpty);
});

const everyForm = Object.values(samples).flatMap((forms) => Object.entries(forms));
/**
 * Kinds that wait for a person have no is_correct to expect, so the round trip below leaves them
 * out.
 */
const judged = everyForm.filter(([, question]) => !needsPerson(question()));

test.each(judged)(
  "%s begins unanswered, takes the right answer, brings it back and clears it",
  (_, question) => {
    // The start time handed in here must come back in the score as `start_time_per_question`.
    const { view, again } = play(question(), aTest(), { start_question: 5000 });
    const untouched = onScreen();
    const skipped = { nid: "70", is_correct: 0, points_awarded: 0, start_time_per_question: 5000 };
    // `is_skipped` takes four values in this test: 2 untouched and 0 answered, and with
    // `checkUserScore(true)` 1 answered and 3 cleared.
    expect(view.checkUserScore()).toMatchObject({ ...skipped, is_skipped: 2 });

    view.showCorrectOptions();
    const answered = onScreen();
    // Guards the checks that follow: if the right answer looked like the untouched question,
    // bringing it back or clearing it would prove nothing.
    expect(answered).not.toEqual(untouched);
    expect(view.checkUserScore()).toMatchObject({ is_skipped: 0, is_correct: 1 });

    const second = again();
    expect(onScreen()).toEqual(answered);
    expect(second.checkUserScore(true)).toMatchObject({ is_skipped: 1, is_correct: 1 });

    second.clearOptionsSelected();
    expect(onScreen()).not.toEqual(answered);
    expect(second.checkUserScore(true)).toMatchObject({ ...skipped, is_skipped: 3 });
  },
);

// Each sample is examined both while it can be answered and in its review, including the kinds
// that a person marks.
describe.each(["all", "review"] as const)("in the mode %s", (mode) => {
  test.each(everyForm)("%s can be used with a screen reader", async (_, question) => {
    const { view } = play(question(), aTest(), { mode, revise: { marked: false, change() {} } });
    const { violations } = await axe.run(view.element);
    // Comparing the summaries with an empty list makes a failure print what is wrong, not just how
    // much.
    expect(violations.flatMap(({ nodes }) => nodes.map((node) => node.failureSummary))).toEqual([]);
  });
});

// An answer may outlive a change of its question. The options view drops unknown ids when it is
// made, and the matrix drops unknown cells when it scores; either way the student counts as not
// having answered, and no penalty falls due.
test.each<[string, Question, UserAnswer]>([
  ["option", singleChoice(), ["z"]],
  ["statement", falseStatement(), ["2"]],
  ["pair", pairs(), { 1: "9" }],
  ["cell", matrix(), ["9|9"]],
  ["entry", fromList(), "fourth law"],
  ["number", fromRange(), "13"],
])("a stored %s that the question doesn't offer is no answer, and costs nothing", (_, question, answer) => {
  const { view } = play(question, aTest(), { question_result: stored(question, answer) });
  expect(view.checkUserScore()).toMatchObject({ is_skipped: 2, points_awarded: 0 });
});

test("a body is sanitised, loses its column marker, and its formulas outlast a tap", async () => {
  const body = "<p onclick='alert()'>Fill in.</p>multichoiceStack('Gap', 2);";
  const alternatives = options("*<math><mi>x</mi></math>", "none");
  play(multipleChoice({ body, alternatives }));
  expect(read("#questionTitle, .blanck_qsn_options_header")).toEqual(["Fill in.", "Gap1", "Gap2"]);
  expect(document.querySelector("[onclick]")).toBeNull();

  // The formula is typeset some time after drawing, so the test polls for it.
  await expect.poll(() => read("mjx-container")).toHaveLength(1);
  const formula = document.querySelector("mjx-container");
  await tap("none");
  // The tap redraws the options. That the very same element is still in the page shows that the
  // formula was neither replaced nor typeset anew.
  expect(formula?.isConnected).toBe(true);
});

// Section and question are translated independently. A translated section is found by the id of
// the translated question, 71 here; with "none" in its list the title stays English while the body
// is Hindi. The language 845 has no translation, so both stay as they are.
test.each([
  ["", "71", ["Part A", "What is the unit of force?"]],
  ["844", "71", ["भाग क", "बल की इकाई?"]],
  ["844", "none", ["Part A", "बल की इकाई?"]],
  ["845", "71", ["Part A", "What is the unit of force?"]],
])("the language %j, with sections translated for %s, shows %j", (activeQuizLanguage, translated, texts) => {
  const hindi = { ...singleChoice({ body: "बल की इकाई?" }), localeQuestionId: "71" };
  const quiz = aTest({
    sections: [{ title: "Part A", questions: ["70"] }],
    updatedLocale: { quiz_section: { 844: [{ title: "भाग क", questions: [translated] }] } },
  });
  play({ ...singleChoice(), updatedLocale: { 843: singleChoice(), 844: hindi } }, quiz, {
    activeQuizLanguage,
  });
  expect(read("legend, #questionTitle > .markup")).toEqual(texts);
});

// The frame keeps neither choice itself: it reports the language and the mark to the callbacks it
// was given.
test("the frame hands on a language and the review mark, and folds a long section", async () => {
  const [choose, change] = [vi.fn(), vi.fn()];
  const localeInfo = [
    { tid: "843", name: "English" },
    { tid: "844", name: "Hindi" },
  ];
  // Twenty paragraphs make the section long enough to be folded, without which there would be no
  // Read More to tap.
  const quiz = aTest({
    sections: [{ title: "Passage", body: "<p>A line.</p>".repeat(20), questions: ["70"] }],
  });
  const question = { ...word(), updatedLocale: { 843: word(), 844: word() } };
  play(question, quiz, { languages: { localeInfo, choose }, revise: { marked: true, change } });
  await page.getByLabelText("Language").selectOptions("Hindi");
  await tap("Mark for Review", "Mark for Review", "Read More", "Read Less");
  expect(choose.mock.calls).toEqual([["844"]]);
  // The question starts out marked, so the first tap reports false and the second true.
  expect(change.mock.calls).toEqual([[false], [true]]);
});

// A video adds a Show Solution control behind the content, the other type shows its content alone,
// and a solution without content draws no box at all.
test.each([
  [{ type: "Video", content: "Watch." }, ["Solution :Watch. Show Solution"]],
  [{ type: "Flash", content: "Old." }, ["Solution :Old."]],
  [{ type: "HTML5", content: "" }, []],
])("the review shows the solution %j as %j", (solution, shown) => {
  play(essay({ solution }), aTest(), { mode: "review" });
  expect(read(".solution_content_wrapper")).toEqual(shown);
});

// With the setting on, a pass rate of 0 makes the quiz a survey: the chosen joule gets a tick
// although it is wrong, and newton stays unmarked. At 40 the same answer is judged as usual.
test("where a quiz without a pass mark is a survey, its review gives no answer away", () => {
  window.SETTINGS = { CHECK_ON_PASS_RATE: true };
  // Built before the calls to `play`, because `stored` plays the question itself and would
  // otherwise draw over the review.
  const review = { mode: "review", question_result: stored(singleChoice(), ["b"]) } as const;
  play(singleChoice(), aTest({ pass_rate: "0" }), review);
  expect(read(".option")).toEqual(["newton", "joule ✓", "watt"]);
  play(singleChoice(), aTest({ pass_rate: "40" }), review);
  expect(read(".option")).toEqual(["newton ✓", "joule ✗", "watt"]);
});

test("in a break the question is drawn in its dialog, which a solution leaves open", async () => {
  // The area on the page is kept so that the end of the test can show that nothing was drawn
  // there.
  const onPage = emptyQuizArea();
  const dialog = openLayer(
    { id: "quiz_breaks_outer_wrapper", class: "dialog", "aria-label": "Break" },
    html`<div id="quiz_wrapper"><div id="break_quiz_wrapper_7"></div></div>`,
  );
  // `quizArea` is called after the dialog has opened, so that it finds the area inside it. The 7
  // in the wrapper's id is the nid of the quizzes from the fixture.
  const place = { index: 0, total_questions: 1, replace_item: quizArea() };
  showQuestion({ question: singleChoice(), quizAttrs: aPractice("1"), mode: "all", ...place });
  await tap("joule", "Click here to learn more", "OK");
  expect(dialog.isConnected).toBe(true);
  expect(onPage.children).toHaveLength(0);
});

// Undefined stands for a question without any result, an empty list for one that was skipped. A
// statement's report ticks the right side alone, so skipped and wrong read the same. Typed text is
// shown literally, tags included, and answers that wait for a person bear no sign.
test.each<[string, Question, UserAnswer | undefined, string[]]>([
  ["a wrong option", singleChoice(), ["b"], ["newton ✓", "joule ✗", "watt"]],
  ["a skipped statement", falseStatement(), [], ["True", "False ✓"]],
  ["a wrong statement", falseStatement(), ["1"], ["True", "False ✓"]],
  ["an unknown kind", singleChoice({ type: "scale" }), ["b"], []],
  [
    "typed markup",
    word({ correct_answer: "a<b" }),
    "<b>x</b>",
    ["Correct answer : a<b ✓", "User answer : <b>x</b> ✗"],
  ],
  ["a range never answered", between(), undefined, ["Correct answer : -5 - 5 ✓", "User answer :"]],
  ["a long answer that waits for a person", essay(), "a <b", ["User answer : a <b"]],
  [
    "a short one that waits, too",
    markedByHand({ correct_answer: "spectra" }),
    "colours",
    ["Correct answer : spectra ✓", "User answer : colours"],
  ],
  [
    "a list never opened",
    sequence(),
    undefined,
    ["Infrared", "Red", "Blue", "Ultraviolet"].map((item) => `Correct answer : ${item} ✓`),
  ],
])("the report shows %s", (_, question, answer, lines) => {
  const question_result = answer === undefined ? undefined : stored(question, answer);
  // The report is drawn into a fresh area, which clears away the question that `stored` has
  // played. Index 4 becomes the heading Q 5.
  drawTemplate(questionReport({ question, question_result, index: 4 }, aTest()), emptyQuizArea());
  expect(read("h2, .option, .answer_line")).toEqual(["Q 5", ...lines]);
});
