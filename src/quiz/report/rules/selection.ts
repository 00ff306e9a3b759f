/*
 * Decides which questions of a report a review walks through. Each mode has a heading and a rule
 * in one table; the rules rest on the outcome of a question, on its stored state, or on both. A
 * filter by subject or chapter narrows the choice further, and a question must satisfy both.
 */
import { IS_SKIPPED, NOT_EVALUATED } from "../../../config/quiz";
import type { ReportQuestion, ReviewFilter, ReviewMode } from "../params";
import { outcomeOf } from "./marks";

type Rule = (question: ReportQuestion) => boolean;

/**
 * Builds a rule that holds for the given states. A question without a result is in none of them.
 */
const inState =
  (...states: number[]): Rule =>
  ({ question_result }) =>
    question_result !== undefined && states.includes(question_result.is_skipped);

const isCorrect: Rule = (question) => outcomeOf(question) === "correct";
const isWrong: Rule = (question) => outcomeOf(question) === "wrong";
const isNotEvaluated = inState(NOT_EVALUATED);

/**
 * Modes may overlap: a correct answer whose evaluation was skipped is found under three of them
 * besides "all". The modes with an empty title have no heading of their own.
 */
const MODES: Record<ReviewMode, [title: string, selects: Rule]> = {
  all: ["All Questions", () => true],
  correct: ["Correct Questions", isCorrect],
  wrong: ["Incorrect Questions", isWrong],
  attempted: ["Attempted Questions", (question) => isCorrect(question) || isWrong(question)],
  unanswered: ["Unattempted Questions", (question) => outcomeOf(question) === "skip"],
  eval_skip_correct: [
    "Correct - Evaluation Skipped",
    (question) => isNotEvaluated(question) && isCorrect(question),
  ],
  eval_skip_wrong: [
    "Incorrect - Evaluation Skipped",
    (question) => isNotEvaluated(question) && !isCorrect(question),
  ],
  revise: ["", inState(IS_SKIPPED.review_answered, IS_SKIPPED.review_skipped)],
  answered: ["", inState(IS_SKIPPED.answered)],
};

export const titleOfMode = (mode: ReviewMode) => MODES[mode][0];

/**
 * Without a filter every question passes. A subject is looked up in the question, a chapter's
 * question in the list that the filter brings.
 */
export function passesFilter({ nid, subject }: ReportQuestion, filter?: ReviewFilter | false): boolean {
  if (!filter) return true;
  return filter.type === "subject" ? subject.includes(filter.id) : filter.questions.includes(nid);
}

/** The selected questions, in the order of the quiz. */
export function getSelectedModeQuestions(
  mode: ReviewMode,
  questions: readonly ReportQuestion[],
  filter?: ReviewFilter | false,
): ReportQuestion[] {
  const [, selects] = MODES[mode];
  return questions.filter((question) => passesFilter(question, filter) && selects(question));
}
