import { expect, test } from "vitest";
import { inBothForms } from "../sample.fixture";
import { scoreTruefalse } from "./score";
import { falseStatement } from "./truefalse.fixture";

test.each([
  [0, ["0"], 1, 4, ["0"]],
  ["1", ["1"], 1, 4, ["1"]],
  ["0", ["1"], 0, -1, []],
  ["0", [], 0, 0, []],
  [undefined, ["0"], 0, -1, []],
])("where %j is right, scores %j", (correct_answer, chosen, is_correct, points_awarded, answer) => {
  const score = { questiontype: "truefalse", user_answer: chosen, is_correct, points_awarded, answer };
  for (const sent of inBothForms(falseStatement({ correct_answer }))) {
    expect(scoreTruefalse(sent, chosen)).toEqual(score);
  }
});
