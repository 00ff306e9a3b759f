/*
 * Makes quiz questions in two steps. Small helpers such as choice and match turn a few plain
 * arguments into a draft, which has no id yet. numbered then turns a list of drafts into whole
 * questions, putting ids, marks, a hint and a solution around what each draft brings.
 */
import { PORTAL } from "../portal/origin";

export interface Question {
  nid: string;
  vid: string;
  title: string;
  type: "multichoice" | "truefalse" | "matching" | "short_answer" | "long_answer";
  body: string;
  language: string[];
  max_score: string;
  negative_score: string;
  subject: string[];
  [field: string]: unknown;
}

export type Draft = Pick<Question, "type" | "body"> & Record<string, unknown>;

export const math = (content: string) => `<math xmlns="http://www.w3.org/1998/Math/MathML">${content}</math>`;
/**
 * The text goes into the attribute as it stands, so it must hold no double quote.
 */
export const picture = (name: string, text: string) =>
  `<p><img src="${PORTAL}/static/pictures/${name}.svg" alt="${text}"></p>`;

/** The right options come first, behind a star. */
export function choice(body: string, ...options: string[]): Draft {
  const right = options.filter((option) => option.startsWith("*")).length;
  // Ids follow the place in the call, and a star may stand at any place: "1", "*2", "18" gives the
  // option with id "2" the score "1".
  const alternatives = options.map((option, index) => ({
    id: String(index + 1),
    answer: option.replace(/^\*/, ""),
    score_if_chosen: option.startsWith("*") ? "1" : "0",
  }));
  return {
    type: "multichoice",
    body,
    choice_multi: right > 1 ? "1" : "0",
    choice_boolean: "1",
    alternatives,
  };
}

export function statement(body: string, isTrue: boolean): Draft {
  return { type: "truefalse", body, correct_answer: isTrue ? "1" : "0" };
}

export function match(body: string, rows: [question: string, answer: string][], fields: object = {}): Draft {
  const match = rows.map(([question, answer], index) => ({
    match_id: String(index + 1),
    question,
    answer,
    feedback: "",
  }));
  // The fields come last, so a caller can replace choice_boolean as well as add a match_type.
  return { type: "matching", body, choice_boolean: "1", match, ...fields };
}

/** `mode` is how it is judged: "1" as a word, "5" from a list, "7" as a number, "8" within a range, and so on. */
export function short(body: string, mode: string, correct_answer: string, fields: object = {}): Draft {
  return { type: "short_answer", body, correct_answer_evaluation: mode, correct_answer, ...fields };
}

/** A right answer brings four marks, a wrong one takes one away. Ids count up from the prefix. */
export function numbered(
  drafts: Draft[],
  prefix: string,
  subject: { nid: string; title: string },
): Question[] {
  return drafts.map((draft, index) => {
    // The id hangs on the place in the list: prefix "97" gives 9701 to the first draft and 9712 to
    // the twelfth. A draft put in between shifts the ids of those after it.
    const nid = `${prefix}${String(index + 1).padStart(2, "0")}`;
    // The draft is spread last, so its own marks, hints or solution win over the common ones.
    return {
      nid,
      vid: nid,
      title: `${subject.title} ${index + 1}`,
      subject: [subject.nid],
      language: ["843"],
      max_score: "4",
      negative_score: "1",
      hints: [{ value: "Read the question once more, word by word." }],
      solution: {
        type: "HTML5",
        content: "<p>The lecture of this chapter shows how to find the answer.</p>",
      },
      ...draft,
    };
  });
}
