import { html } from "lit-html";
import { INTERNET_ERROR } from "../../../config/messages";
import { getSyncedServerTime } from "../../../core/clock";
import { CONTROLLER } from "../../../core/controller";
import { icon } from "../../../core/markup/icons";
import { drawTemplate } from "../../../core/markup/templates";
import { getResultsTime } from "../../../core/time/dates";
import { isBeingEvaluated } from "../../../services/quiz/attempt";
import { isQuizBreak, quizArea } from "../../place/area";
import { hasAnalyses, isKnownToPortal, isScheduled } from "../../place/context";
import { offerContinue } from "../../report/endbreak";
import type { ReportParams } from "../../report/params";
import { mergeAttempt } from "../../report/rules/merge";
import { SUBMITTED } from "../../session/handover";
import { quizService } from "../../session/store";
import { exitFromQuiz } from "./wayout";

export const EVALUATION_IN_PROGRESS = html`${SUBMITTED}<br />Evaluation in progress, your result will be ready in sometime.`;

const isAwaited = ({ show_results }: ReportParams["report"]) =>
  show_results > Math.round(getSyncedServerTime() / 1000);

/** Such a test's result comes from the portal, and has screens of its own. In a break they would end the lecture. */
export function hasPortalResult({ report }: ReportParams): boolean {
  if (isQuizBreak() && !isAwaited(report)) return false;
  // An attempt that the portal follows is one at a test of a series, though a notification may have opened it again.
  if (isScheduled() || (isAwaited(report) && report.quiz_result?.gen_result_id)) return true;
  const context = CONTROLLER.getVariable("contextView");
  return (context === "TestSeries" || context === "course") && isKnownToPortal(report.nid);
}

/** The summary; before the results are announced, the student's own figures or only the date. */
export function openPortalResult(params: ReportParams): void {
  const { show_results, show_basic_user_stats } = params.report;
  const isHeldBack = isAwaited(params.report);
  CONTROLLER.setVariable("quizreport", isHeldBack ? { ...params, show_results } : params);
  if (!isHeldBack) CONTROLLER.loadView("TestSummary");
  else if (show_basic_user_stats && hasAnalyses() && !isQuizBreak()) CONTROLLER.loadView("UserStatistics");
  else {
    drawTemplate(heldBack(show_results), quizArea());
    offerContinue();
  }
}

const heldBack = (until: number) => html`
  <section id="end_dtate_message" class="notice">
    ${icon("clock")}
    <p>Thank you for taking quiz. Results will be announced after ${getResultsTime(until)}</p>
  </section>`;

/** The same result as the portal has it now. False when there is none yet; the quiz has been left then. */
export function updateQuizParams(params: ReportParams): ReportParams | false {
  const { report } = params;
  const attempts = quizService().getQuizResult(report.nid, true);
  const attempt = attempts ? attempts.quiz_result.at(-1) : undefined;
  const isPending = attempt !== undefined && isBeingEvaluated(attempt);
  const read = !isPending && quizService().getQuestionsForQuiz(report.nid, "", true);
  if (typeof read === "object") return { ...params, report: mergeAttempt(report, read.question, attempt) };
  exitFromQuiz(isPending ? EVALUATION_IN_PROGRESS : INTERNET_ERROR);
  return false;
}
