/*
 * Covers questions with options from the bare score up to the drawn view. The tables call
 * `scoreMcq` and the column split directly; the later tests play a question in a test or a
 * practice quiz and tap it. What they vary most is `repeat_until_correct`, which decides whether a
 * tap is judged, final or open to another try.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { aPractice, aTest, play, read, tap } from "../play.fixture";
import { inBothForms } from "../sample.fixture";
import { multichoiceBlankTypeQuestions } from "./columns";
import { multipleChoice, options, singleChoice } from "./mcq.fixture";
import { scoreMcq } from "./score";

const simple = multipleChoice({ choice_boolean: "1" });

// Each case gives the question, the chosen ids as one string of letters, is_correct, the points
// and the ids expected in `answer`. A rate of 0.5 is raised to one point, so two right options
// earn 2; a rate of 5 would make 10 and is capped at 4.
test.each([
  ["the right one", singleChoice(), "a", 1, 4, "a"],
  ["a wrong one", singleChoice(), "b", 0, -1, ""],
  ["a penalty of 2.5", singleChoice({ negative_score: "2.5" }), "b", 0, -2, ""],
  ["no penalty", singleChoice({ negative_score: "" }), "b", 0, 0, ""],
  ["nothing", singleChoice(), "", 0, 0, ""],
  ["one of two that are right", singleChoice({ alternatives: options("*x", "*y") }), "a", 0, 0, "a"],
  ["none can be right", singleChoice({ alternatives: options("x", "y") }), "a", 0, 0, ""],
  ["all, in any order", multipleChoice(), "cab", 1, 4, "abc"],
  ["some, a point each", multipleChoice({ partial_positive_score: "0.5" }), "ab", 0, 2, "ab"],
  ["some, at their rate", multipleChoice({ partial_positive_score: "3" }), "a", 0, 3, "a"],
  ["some, capped", multipleChoice({ partial_positive_score: "5" }), "ab", 0, 4, "ab"],
  ["some and a wrong one", multipleChoice(), "abd", 0, -1, "ab"],
  ["simple, all", simple, "abc", 1, 4, "abc"],
  ["simple, some", simple, "ab", 0, -1, "ab"],
  ["simple, one too many", simple, "abcd", 0, -1, "abcd"],
])("scores %s", (_, question, chosen, is_correct, points_awarded, answer) => {
  for (const sent of inBothForms(question)) {
    expect(scoreMcq(sent, [...chosen])).toMatchObject({ is_correct, points_awarded, answer: [...answer] });
  }
});

// Five options in two columns split at ceil(5 / 2) = 3, hence abc and de. In three columns the
// cuts fall at 2 and 4. A marker without a number leaves one plain list, shown here as "-".
test.each([
  ["<script>multichoiceStack('Gap', 2)</script>", ["Gap1 abc", "Gap2 de"]],
  ['(i) multichoiceStack("",3);', ["Blank1 ab", "Blank2 cd", "Blank3 e"]],
  ["multichoiceStack('Gap')", ["- abcde"]],
])("the body %s has the columns %j", (body, expected) => {
  const columns = multichoiceBlankTypeQuestions(multipleChoice({ body }));
  const told = columns.map(
    ({ option_header = "-", option_data }) => `${option_header} ${option_data.map(({ id }) => id).join("")}`,
  );
  expect(told).toEqual(expected);
});

// The rule counts in practice quizzes alone, and there it must be exactly true or false to have an
// effect. Neither quiz meets that, so no option is marked.
test.each([
  ["a test", aTest({ repeat_until_correct: "1" })],
  ["a practice quiz without a rule", aPractice()],
])("%s judges nothing; a radio button stays chosen and a check box toggles", async (_, quiz) => {
  play(singleChoice(), quiz);
  await tap("newton", "joule", "joule");
  expect(read(".selectedOption")).toEqual(["joule"]);

  const { view } = play(multipleChoice(), quiz);
  await tap("mass", "force", "torque", "force");
  // Force was tapped twice and is off again. The ids come in the order of the options, although
  // mass was tapped before torque.
  expect(view.checkUserScore().user_answer).toEqual(["c", "d"]);
  expect(read(".status")).toEqual([]);
});

test("without a second try the first tap is final, also on coming back, but not when the options are new", async () => {
  const { again } = play(singleChoice(), aPractice("0"));
  expect(read(".solution_content_wrapper")).toEqual([]);
  await tap("joule");
  // The stored answer comes back and locks the question at once, since the lock depends on there
  // being an answer.
  again();
  expect(read(".option")).toEqual(["newton ✓", "joule ✗", "watt"]);
  expect(read(".solution_content_wrapper")).toEqual(["Solution :Mass times acceleration."]);
  await expect.element(page.getByRole("radio", { name: "newton" })).toBeDisabled();
  // The institute has written the question anew meanwhile.
  const alternatives = options("*newton", "joule", "watt").map((option) => ({
    ...option,
    id: option.answer,
  }));
  // The ids are now the texts, so the stored id "b" fits no option and is dropped. With no answer
  // left the question is open for a new first tap.
  again({ question: singleChoice({ alternatives }) });
  await tap("watt");
  expect(read(".option")).toEqual(["newton ✓", "joule", "watt ✗"]);
});

test("by keyboard the arrows only move, and Space chooses", async () => {
  const { view } = play(singleChoice(), aPractice("0"));
  // Focus is set directly, because a click would already choose and so lock the question.
  document.querySelector("input")?.focus();
  // Two arrows lead from newton to watt, and the space at the end chooses it. If arrows chose, the
  // first would have locked the question on joule.
  await userEvent.keyboard("{ArrowDown}{ArrowDown} ");
  expect(view.checkUserScore().user_answer).toEqual(["c"]);
});

test("repeating until correct, a wrong tap brings the hint, the solution and Show Answer", async () => {
  const { view, offersAnswer } = play(singleChoice(), aPractice("1"));
  await tap("joule");
  expect(read("#hint_quiz")).toEqual(["Hint: Think of an apple."]);
  await tap("Click here to learn more", "OK");
  // Before Show Answer only the chosen option is judged, so newton isn't given away.
  expect(read(".option")).toEqual(["newton", "joule ✗", "watt"]);
  expect(offersAnswer()).toBe(true);

  // The right answer replaces joule, which still keeps its cross until the next choice.
  view.showCorrectOptions();
  expect(read(".option")).toEqual(["newton ✓", "joule ✗", "watt"]);
  expect(offersAnswer()).toBe(false);
});
