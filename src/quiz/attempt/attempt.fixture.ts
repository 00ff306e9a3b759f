import { Quiz } from "../../services/catalogue/quiz";
import { Attempt, QuestionResult } from "../../services/quiz/attempt";
import { Question } from "../../services/quiz/question";

// Records as they come out of their shapes, from only the fields that a case is about.

export const quizWith = (fields: object = {}) => Quiz({ nid: "7", vid: "70", ...fields }) as Quiz;

export const questionWith = (fields: object = {}) =>
  Question({ nid: "1", type: "multichoice", max_score: 4, ...fields }) as Question;

export const questionsOf = (...nids: string[]) => nids.map((nid) => questionWith({ nid }));

export const attemptWith = (fields: object = {}) =>
  Attempt({ result_id: "temp_quiz_7_1000", nid: "7", uid: "5", time_start: 1000, ...fields }) as Attempt;

/** Answered unless it says otherwise. */
export const resultWith = (fields: object = {}) =>
  QuestionResult({ nid: "1", user_answer: ["11"], ...fields }) as QuestionResult;

export const skipped = (fields: object = {}) => resultWith({ user_answer: [], is_skipped: 2, ...fields });
