import { PRACTICE } from "../../config/quiz";
import type { Quiz } from "../../services/catalogue/quiz";
import type { Attempt } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { isHeldBack, resultsIn } from "../../services/quiz/results";
import { closeQuizViewing, openQuizViewing } from "../session/viewing";
import type { Report } from "./params";
import { rendercalculatePercentage } from "./rules/marks";
import { mergeAttempt } from "./rules/merge";

/**
 * Marks the quiz as seen in its chapter. A test that must be passed waits for that, and for the date of its results: the
 * mark would tell them.
 */
export function noteCompletion(report: Report): void {
  if (isCompletion(report)) closeQuizViewing();
}

/**
 * The same for the attempts of a quiz that can't be taken again; `report` is that of the last. Made from another list or on
 * another phone, they have left no viewing in the chapter.
 */
export function noteEarlierCompletion(
  report: Report,
  quiz: Quiz,
  questions: readonly Question[],
  attempts: readonly Attempt[],
): void {
  if (isCompletion(report) || hasPassed(quiz, questions, attempts)) noteSeen();
}

/** Notes a completion that waited for the date of the results, when the student comes back after it. */
export function noteLateCompletion(
  quiz: Quiz,
  questions: readonly Question[],
  attempts: readonly Attempt[],
): void {
  if (quiz.content_status && quiz.show_results && hasPassed(quiz, questions, attempts)) noteSeen();
}

function noteSeen(): void {
  openQuizViewing();
  closeQuizViewing();
}

const isCompletion = (report: Report) =>
  report.type === PRACTICE || !report.content_status || (!isHeldBack(report) && isPassed(report));

const hasPassed = (quiz: Quiz, questions: readonly Question[], attempts: readonly Attempt[]) =>
  resultsIn(quiz, attempts).some((attempt) => isPassed(mergeAttempt(quiz, questions, attempt)));

const isPassed = (report: Report) =>
  Number(rendercalculatePercentage(report).perc) >= Number(report.pass_rate);
