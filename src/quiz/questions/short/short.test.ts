import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { resultWith } from "../../attempt/attempt.fixture";
import { aTest, play, read, tap } from "../play.fixture";
import { inBothForms } from "../sample.fixture";
import { questionsState } from "../state";
import { getKeyPressedValue } from "./keypad";
import { numbersOf } from "./modes";
import { scoreShortAnswer } from "./score";
import {
  between,
  decimal,
  digits,
  exactWord,
  fromList,
  fromRange,
  markedByHand,
  word,
} from "./short.fixture";

test.each([
  ["Rene\u0301", exactWord(), 4, {}],
  ["rené", exactWord(), -1, {}],
  ["FOCUS", word(), 4, {}],
  ["FOCUS", word({ correct_answer_evaluation: "" }), 4, {}],
  ["RENE\u0301", word({ correct_answer: "rené" }), 4, {}],
  ["rene", word({ correct_answer: "rené" }), -1, {}],
  ["सड\u093cक", word({ correct_answer: "स\u095cक" }), 4, {}],
  ["क्या", word({ correct_answer: "क्\u200dया" }), 4, {}],
  [" focus", word(), -1, { answer_charlength: 5 }],
  ["focus ", word({ correct_answer: "focus " }), 4, { user_answer: "focus" }],
  ["René ", exactWord(), 4, { user_answer: "René" }],
  ["  ", word(), 0, { user_answer: "", answer_charlength: 0 }],
  ["", word({ correct_answer: "" }), 0, {}],
  ["rainbows", markedByHand({ correct_answer: "rainbows" }), 0, {}],
  ["08", fromRange(), 4, {}],
  ["08", fromRange({ correct_answer: "8" }), 4, {}],
  ["8", fromRange({ answer_range_end: "9", correct_answer: "08" }), 4, {}],
  ["first law", fromList(), 4, { user_answer_id: "1" }],
  ["", fromList(), 0, { user_answer_id: "" }],
  ["07", digits(), 4, { answer_charlength: 0 }],
  ["07", digits({ correct_answer: "7" }), 4, {}],
  [" 7", digits({ correct_answer: "7" }), 4, { user_answer: "7" }],
  ["7 ", digits(), 4, { user_answer: "7" }],
  [" 0", digits(), -1, { user_answer: "0" }],
  ["00", digits({ correct_answer: "" }), -1, {}],
  ["1.499", decimal({ correct_answer: "1.50" }), 4, { user_answer: "1.5" }],
  ["1.494", decimal(), -1, { user_answer: "1.49" }],
  ["2.1254", decimal({ correct_answer: "2.125" }), 4, { user_answer: "2.125" }],
  ["2.12", decimal({ correct_answer: "2.125" }), -1, {}],
  ["-.001", decimal({ correct_answer: "0" }), 4, { user_answer: "0" }],
  ["-", decimal(), -1, {}],
  ["-5", between(), 4, {}],
  ["5.01", between(), -1, {}],
  ["", between(), 0, {}],
  ["1", between({ max_characters: "many" }), -1, {}],
])("scores %j (case %#)", (entered, question, points_awarded, more) => {
  const expected = { user_answer: entered, is_correct: Number(points_awarded > 0), points_awarded, ...more };
  for (const sent of inBothForms(question)) expect(scoreShortAnswer(sent, entered)).toMatchObject(expected);
});

test.each([
  ["8", "11", ["08", "09", "10", "11"]],
  ["7", "9", ["7", "8", "9"]],
  ["9", "7", []],
  ["", "", []],
])("the range from %j to %j offers %j", (answer_range_start, answer_range_end, numbers) => {
  expect(numbersOf(fromRange({ answer_range_start, answer_range_end }))).toEqual(numbers);
});

test.each([
  ["1|2", "5", "15|2"],
  ["-|", ".", "-.|"],
  ["1.5|", ".", "1.5|"],
  ["|15", "-", "-|15"],
  ["1|5", "-", "1|5"],
  ["|-1", "5", "|-1"],
  ["1234567890|", "1", "1234567890|"],
  ["12|3", "Back Space", "1|3"],
  ["|123", "Back Space", "|123"],
  ["1|23", "Clear", "|"],
])("in %s the key %s gives %s", (before, key, after) => {
  const typing = (shown: string) => ({ text: shown.replace("|", ""), caret: shown.indexOf("|") });
  expect(getKeyPressedValue(typing(before), key)).toEqual(typing(after));
});

test("the keypad goes on at the end of a stored number", async () => {
  const { again } = play(decimal());
  await tap("1", ".", "7");
  again();
  await tap("Back Space", "5", "0");
  await expect.element(page.getByLabelText("Answer:")).toHaveValue("1.50");
});

test.each([
  ["a range", fromRange({ correct_answer: 8 }), "08"],
  ["digits", digits({ correct_answer: 7 }), "07"],
  ["three decimals", decimal({ correct_answer: 2.125 }), "2.125"],
])("Show Answer gives the right answer: %s", (_, question, user_answer) => {
  const { view } = play(question);
  view.showCorrectOptions();
  expect(view.checkUserScore()).toMatchObject({ user_answer, is_correct: 1 });
});

test("two digits may be chosen in either order, and one alone comes back as units", async () => {
  const choose = (row: string, name: string) => page.getByLabelText(row).getByRole("radio", { name }).click();
  const { again } = play(digits());
  await choose("Units", "7");
  const view = again();
  expect(view.checkUserScore()).toMatchObject({ user_answer: "7", is_correct: 1 });
  await choose("Tens", "0");
  expect(view.checkUserScore()).toMatchObject({ user_answer: "07", is_correct: 1 });
});

test("a list is read in the language on screen and stored in the base language", async () => {
  const hindi = fromList({ answer_list: ["तीसरा नियम", "पहला नियम"], correct_answer: "पहला नियम" });
  const question = { ...fromList(), updatedLocale: { 843: fromList(), 844: hindi } };
  const { view, again } = play(question, aTest(), { activeQuizLanguage: "844" });
  await page.getByLabelText("Answer:").selectOptions("पहला नियम");
  expect(view.checkUserScore()).toMatchObject({ user_answer: "first law", is_correct: 1 });
  const inHindi = again({ question_result: { ...view.checkUserScore(), user_answer: "पहला नियम" } });
  expect(inHindi.checkUserScore()).toMatchObject({ user_answer: "first law", user_answer_id: "1" });
  again({ mode: "review" });
  expect(read(".answer_line")).toEqual(["Correct answer : पहला नियम ✓", "User answer : पहला नियम ✓"]);
});

test("an answer that a person marks is announced to the report, and its review shows no verdict before that", () => {
  play(word());
  expect(questionsState.EVALUATION_MODE).toBeUndefined();
  play(markedByHand(), aTest(), { mode: "review" });
  expect(questionsState.EVALUATION_MODE).toBe("manual");
  expect(read(".comparison > *")[0]).toBe("This answer has not yet been scored.");
  const question_result = resultWith({ user_answer: "rainbows", is_correct: 1, points_awarded: 4 });
  play(markedByHand(), aTest(), { mode: "review", question_result });
  expect(read(".answer_line")).toEqual(["User answer : rainbows ✓"]);
});
