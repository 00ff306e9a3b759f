import { Question } from "../../services/quiz/question";

/** Makes a question from fields as the portal sends them: the sample's, and over them those of a case. */
export const sample =
  (fields: object) =>
  (changes: object = {}) =>
    Question({ nid: "70", max_score: "4", negative_score: "1", ...fields, ...changes }) as Question;

/** Rows with the ids 1, 2, 3 and so on. */
export const rows = (...texts: [question: string, answer?: string, feedback?: string][]) =>
  texts.map(([question, answer, feedback], place) => ({ match_id: place + 1, question, answer, feedback }));
