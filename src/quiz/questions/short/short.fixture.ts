/*
 * Supplies one short-answer question for each of several evaluation modes. The mode code passed to
 * `short` decides how the answer is entered and judged.
 */
import { sample } from "../sample.fixture";

const short = (mode: string, body: string, correct_answer: string, fields: object = {}) =>
  sample({ type: "short_answer", correct_answer_evaluation: mode, body, correct_answer, ...fields });

export const exactWord = short("0", "Who wrote <i>La Géométrie</i>? Give his first name.", "René");
export const word = short("1", "Where does a lens gather parallel rays?", "focus");
export const markedByHand = short("3", "Name a use of a prism.", "");
/**
 * The range ends at 12, so its numbers have two digits and the entry on offer is "08", not "8".
 */
export const fromRange = short("4", "How many electrons has oxygen?", "08", {
  answer_range_start: "8",
  answer_range_end: "12",
});
export const fromList = short("5", "Which law is that of inertia?", "first law", {
  answer_list: ["third law", "first law"],
});
/**
 * An end of 99 calls for two rows of digits.
 */
export const digits = short("6", "How many protons has nitrogen?", "07", { answer_range_end: "99" });
export const decimal = short("7", "What is the refractive index of glass?", "1.5");
/**
 * Has no `correct_answer`: the limits judge it, and -5 and 5 themselves count as right.
 */
export const between = short("8", "Name a temperature within five degrees of freezing.", "", {
  min_characters: "-5",
  max_characters: "5",
});
