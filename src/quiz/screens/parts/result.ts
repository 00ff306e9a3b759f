import { html } from "lit-html";
import { INTERNET_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { icon } from "../../../core/markup/icons";
import { drawTemplate } from "../../../core/markup/templates";
import { getResultsTime } from "../../../core/time/dates";
import { isBeingEvaluated } from "../../../services/quiz/attempt";
import { isHeldBack } from "../../../services/quiz/results";
import { isQuizBreak, quizArea } from "../../place/area";
import { isScheduled } from "../../place/context";
import { noteCompletion } from "../../report/completion";
import { offerContinue } from "../../report/endbreak";
import type { ReportParams } from "../../report/params";
import { mergeAttempt } from "../../report/rules/merge";
import { SUBMITTED } from "../../session/handover";
import { quizService } from "../../session/store";
import { exitFromQuiz } from "./wayout";

export const EVALUATION_IN_PROGRESS = html`${SUBMITTED}<br />Evaluation in progress, your result will be ready in sometime.`;

/** A result that isn't out yet, or comes from the portal, has screens of its own. */
export const hasPortalResult = ({ report }: ReportParams) => isHeldBack(report) || isScheduled();

/** The summary; before the results are announced, the student's own figures or only the date. */
export function openPortalResult(params: ReportParams): void {
  const { report } = params;
  const { show_results, show_basic_user_stats } = report;
  const isAwaited = isHeldBack(report);
  CONTROLLER.setVariable("quizreport", isAwaited ? { ...params, show_results } : params);
  if (!isAwaited) return CONTROLLER.loadView("TestSummary");
  noteCompletion(report);
  if (show_basic_user_stats && !isQuizBreak()) CONTROLLER.loadView("UserStatistics");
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
