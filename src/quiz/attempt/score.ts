import { IS_SKIPPED } from "../../config/quiz";
import type { QuestionResult, UserAnswer } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { isEmptyAnswer } from "./answer";

export type Marks = Pick<QuestionResult, "is_correct" | "points_awarded">;

/** What a scorer makes of an answer: the part of its record that depends on the kind of question. */
export type Score = Marks &
  Pick<QuestionResult, "questiontype" | "user_answer" | "answer" | "answer_charlength" | "user_answer_id">;

/** Penalties and partial marks count in whole numbers: 2.5 is 2. */
export const whole = (marks: number | string = 0) => Number.parseInt(String(marks), 10) || 0;

export const NO_MARKS: Marks = { is_correct: 0, points_awarded: 0 };

export const fullMarks = (question: Question): Marks => ({
  is_correct: 1,
  points_awarded: question.max_score,
});

export const penalty = (question: Question): Marks => ({
  is_correct: 0,
  points_awarded: 0 - whole(question.negative_score),
});

/** Marks that are counted item by item never exceed those of the question. */
export const partialMarks = (question: Question, points: number, isCorrect = false): Marks => ({
  is_correct: Number(isCorrect),
  points_awarded: Math.min(points, question.max_score),
});

/** An empty answer costs nothing. */
export function allOrNothing(question: Question, answer: UserAnswer, isRight: boolean): Marks {
  if (isEmptyAnswer(answer)) return NO_MARKS;
  return isRight ? fullMarks(question) : penalty(question);
}

export function answerState(answer: UserAnswer, markedForReview: boolean): number {
  if (isEmptyAnswer(answer)) return markedForReview ? IS_SKIPPED.review_skipped : IS_SKIPPED.skipped;
  return markedForReview ? IS_SKIPPED.review_answered : IS_SKIPPED.answered;
}
