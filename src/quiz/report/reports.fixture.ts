import { Quiz } from "../../services/catalogue/quiz";
import { Attempt } from "../../services/quiz/attempt";
import { Question } from "../../services/quiz/question";
import type { Report } from "./params";
import { mergeAttempt } from "./rules/merge";

/** A question of 4 marks, and its answer if it has one. */
export type Line = [question: object, answer?: object];

export const right = (points = 4, question = {}): Line => [
  question,
  { is_correct: 1, points_awarded: points },
];
export const wrong = (points = -1, question = {}): Line => [question, { points_awarded: points }];
export const skipped = (user_answer: unknown = []): Line => [{}, { is_skipped: 2, user_answer }];
export const unseen = (question = {}): Line => [question];

/** The questions' ids count from 1. The attempt holds their answers the other way round, as after a change of the quiz. */
export function reportOf(lines: Line[], quiz = {}, attempt = {}): Report {
  const questions = lines.map(
    ([own], place) => Question({ nid: place + 1, max_score: 4, ...own }) as Question,
  );
  const answers = lines.map(
    ([, answer], place) =>
      answer && { question_result: { nid: questions[place].nid, user_answer: ["a"], ...answer } },
  );
  const merged = Attempt({ result_id: "70", score: 50, ...attempt, ...answers.reverse() });
  return mergeAttempt(Quiz({ nid: "7", ...quiz }) as Quiz, questions, merged);
}
