import type { Quiz } from "../../services/catalogue/quiz";
import type { Attempt } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { isHeldBack, resultsIn } from "../../services/quiz/results";
import { closeQuizViewing, openQuizViewing } from "../session/viewing";
import type { Report } from "./params";
import { rendercalculatePercentage } from "./rules/marks";
import { mergeAttempt } from "./rules/merge";

/**
 * Marks the quiz as seen in its chapter. One that must be passed waits for that, and for the date of its results: the
 * mark would tell them.
 */
export function noteCompletion(report: Report): void {
  if (!report.content_status || (!isHeldBack(report) && isPassed(report))) closeQuizViewing();
}

/** Notes a completion when the student comes back after that date. */
export function noteLateCompletion(
  quiz: Quiz,
  attempts: readonly Attempt[],
  readQuestions: (quiz: Quiz) => Question[],
): void {
  const results = quiz.content_status && quiz.show_results ? resultsIn(quiz, attempts) : [];
  if (!results.some((result) => isPassed(mergeAttempt(quiz, readQuestions(quiz), result)))) return;
  openQuizViewing();
  closeQuizViewing();
}

const isPassed = (report: Report) =>
  Number(rendercalculatePercentage(report).perc) >= Number(report.pass_rate);
