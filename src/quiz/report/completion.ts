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

/** The same for an earlier attempt. Made from another list or on another phone, it has left no viewing in the chapter. */
export function noteEarlierCompletion(report: Report): void {
  if (isCompletion(report)) noteSeen();
}

/** Notes a completion that waited for the date of the results, when the student comes back after it. */
export function noteLateCompletion(
  quiz: Quiz,
  attempts: readonly Attempt[],
  readQuestions: (quiz: Quiz) => Question[],
): void {
  const results = quiz.content_status && quiz.show_results ? resultsIn(quiz, attempts) : [];
  if (results.some((result) => isPassed(mergeAttempt(quiz, readQuestions(quiz), result)))) noteSeen();
}

function noteSeen(): void {
  openQuizViewing();
  closeQuizViewing();
}

const isCompletion = (report: Report) =>
  report.type === PRACTICE || !report.content_status || (!isHeldBack(report) && isPassed(report));

const isPassed = (report: Report) =>
  Number(rendercalculatePercentage(report).perc) >= Number(report.pass_rate);
