import { sample } from "../sample.fixture";

export const falseStatement = sample({
  type: "truefalse",
  body: "<p>Sound crosses a vacuum.</p>",
  correct_answer: 0,
});
