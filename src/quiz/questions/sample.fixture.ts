import { Question } from "../../services/quiz/question";

/** Makes a question from fields as the portal sends them: the sample's, and over them those of a case. */
export const sample =
  (fields: object) =>
  (changes: object = {}) =>
    Question({ nid: "70", max_score: "4", negative_score: "1", ...fields, ...changes }) as Question;

/** Rows with the ids 1, 2, 3 and so on. */
export const rows = (...texts: [question: string, answer?: string, feedback?: string][]) =>
  texts.map(([question, answer, feedback], place) => ({ match_id: place + 1, question, answer, feedback }));

const asText = (_: string, value: unknown) =>
  typeof value === "number" || typeof value === "boolean" ? String(Number(value)) : value;

const asNumber = (name: string, value: unknown) => {
  if (typeof value === "boolean") return Number(value);
  // "07" is more than its number, and a rate of "0" isn't the same as none.
  const isFigure = String(Number(value)) === value && name !== "partial_positive_score";
  return isFigure ? Number(value) : value;
};

/** The question from a portal that sends its figures as texts, and from one that sends numbers. */
export const inBothForms = (question: Question) =>
  [asText, asNumber].map((form) => Question(JSON.parse(JSON.stringify(question, form))) as Question);
