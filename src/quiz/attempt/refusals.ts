import {
  MAX_CHARACTERS,
  MIN_CHARACTERS,
  QUIZ_SKIP_ERROR,
  SHORT_ANSWER_TYPE_RADIO_ERROR_MESSAGE,
  SKIP_ERROR,
} from "../../config/messages";
import { IS_SKIPPED } from "../../config/quiz";
import type { Quiz } from "../../services/catalogue/quiz";
import { isAnswered, type QuestionResult } from "../../services/quiz/attempt";
import type { Kind, Question } from "../../services/quiz/question";
import { asText, isEmptyAnswer, needsPerson } from "./answer";
import type { Results } from "./record";
import { isOptional } from "./sections";

/** Why the student may not leave a question with this answer; nothing when they may. */
export type Check = (result: QuestionResult, question: Question, quiz: Quiz) => Refusal | undefined;

/** Stands for the question's own hint and solution, in place of a message. */
export const HELP = Symbol("help");
export type Refusal = string | typeof HELP;

export const FILL_THE_OPTION = "Please fill the option before submitting";
export const ENTER_CORRECT_ANSWER = "Please enter the correct answer";

/** How a short answer is judged. One that is chosen, not typed, has no length, and a number has bounds in its place. */
const DIGIT_ROWS = "6";
const WITHOUT_LENGTH = ["4", "5", DIGIT_ROWS, "8"];

/** What the student gives as an answer. */
const ANSWERS: Record<Kind, "options" | "rows" | "text"> = {
  multichoice: "options",
  truefalse: "options",
  pairs: "rows",
  sequence: "rows",
  matrix: "rows",
  short_answer: "text",
  long_answer: "text",
  unknown: "options",
};
const isWritten = ({ kind }: Question) => ANSWERS[kind] === "text";
const hasOptions = ({ kind }: Question) => ANSWERS[kind] === "options";

const checkLength: Check = ({ answer_charlength: length = 0, user_answer }, question) => {
  const { correct_answer_evaluation: evaluation, answer_range_end = 0 } = question;
  if (!isWritten(question)) return undefined;
  const lacksRow = evaluation === DIGIT_ROWS && answer_range_end > 9 && asText(user_answer).length === 1;
  if (lacksRow) return SHORT_ANSWER_TYPE_RADIO_ERROR_MESSAGE;
  if (WITHOUT_LENGTH.includes(evaluation)) return undefined;
  const min = Math.trunc(question.min_characters ?? 0);
  const max = Math.trunc(question.max_characters ?? 0) || Infinity;
  if (length < min) return `${MIN_CHARACTERS}${min} characters.`;
  return length > max ? `${MAX_CHARACTERS}${max} characters.` : undefined;
};

/** Every way out of a test's question but Next: it never asks for an answer. */
export const checkGivenAnswer: Check = (result, question, quiz) =>
  isEmptyAnswer(result.user_answer) ? undefined : checkLength(result, question, quiz);

export const checkTestNext: Check = (result, question, quiz) => {
  if (isEmptyAnswer(result.user_answer) && isOptional(quiz.sections, question.nid)) return undefined;
  if (!quiz.all_questions_mandatory) return checkLength(result, question, quiz);
  return isAnswered(result) ? undefined : SKIP_ERROR;
};

export const checkGameNext: Check = (result, question, quiz) =>
  isAnswered(result) ? checkLength(result, question, quiz) : SKIP_ERROR;

export const checkRightAnswer: Check = (result) => {
  if (result.is_correct) return undefined;
  return isAnswered(result) ? "Please enter correct answer" : FILL_THE_OPTION;
};

export const checkPracticeNext: Check = (result, question, quiz) => {
  if (!isAnswered(result)) return FILL_THE_OPTION;
  if (!quiz.repeat_until_correct) return undefined;
  if (hasOptions(question)) return result.is_correct ? undefined : ENTER_CORRECT_ANSWER;
  return (
    checkLength(result, question, quiz) ?? (result.is_correct || needsPerson(question) ? undefined : HELP)
  );
};

const containsSkip = (saved: Results) =>
  saved.some((result) => result && result.is_skipped > 0 && isEmptyAnswer(result.user_answer));

/**
 * Why a quiz whose questions are all mandatory may not end. A single question that was never opened is
 * forgiven when the one on screen is plainly answered. That one may lie outside `saved`, and needs no answer then.
 */
export function checkCompleteness(saved: Results, onScreen?: QuestionResult): string | undefined {
  const unsaved = saved.filter((result) => !result).length;
  if (unsaved === 1 && onScreen && !isAnswered(onScreen)) {
    return saved.some((result) => result?.nid === onScreen.nid) ? SKIP_ERROR : QUIZ_SKIP_ERROR;
  }
  if (unsaved === 1 && onScreen?.is_skipped === IS_SKIPPED.review_answered) return QUIZ_SKIP_ERROR;
  return unsaved > 1 || containsSkip(saved) ? QUIZ_SKIP_ERROR : undefined;
}

/** A practice quiz forgives that question only for a right choice. */
export function checkPracticeEnd(saved: Results, onScreen: QuestionResult, question: Question) {
  const lacksOne = saved.filter((result) => !result).length === 1;
  if (lacksOne && hasOptions(question) && isEmptyAnswer(onScreen.answer)) return ENTER_CORRECT_ANSWER;
  return checkCompleteness(saved, onScreen);
}
