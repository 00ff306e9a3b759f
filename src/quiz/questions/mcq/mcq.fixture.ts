import { sample } from "../sample.fixture";

/** The right ones stand behind a star. Their ids are a, b, c and so on. */
export const options = (...texts: string[]) =>
  texts.map((text, place) => ({
    id: "abcdef"[place],
    answer: text.replace("*", ""),
    score_if_chosen: text.startsWith("*") ? "1" : "0",
  }));

export const singleChoice = sample({
  type: "multichoice",
  body: "<p>What is the unit of force?</p>",
  alternatives: options("*newton", "joule", "watt"),
  hints: [{ value: "Think of an apple." }],
  solution: { type: "HTML5", content: "<p>Mass times acceleration.</p>", show_solution: "true" },
});

export const multipleChoice = sample({
  type: "multichoice",
  body: "<p>Which of these are vectors?</p>",
  choice_multi: "1",
  alternatives: options("*force", "*velocity", "*torque", "mass", "time"),
});
