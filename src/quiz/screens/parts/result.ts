/*
 * Chooses what a student sees after a quiz whose result is held back or comes from the portal. The
 * report parameters are stored in the controller first, then one of two views is loaded or a
 * notice is drawn in the quiz's own area. A released result goes straight to the summary; a held
 * back one is noted as completed on the way.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { icon } from "../../../core/markup/icons";
import { drawTemplate } from "../../../core/markup/templates";
import { getResultsTime } from "../../../core/time/dates";
import { isHeldBack } from "../../../services/quiz/results";
import { isQuizBreak, quizArea } from "../../place/area";
import { isScheduled } from "../../place/context";
import { noteCompletion } from "../../report/completion";
import { offerContinue } from "../../report/endbreak";
import type { ReportParams } from "../../report/params";
import { SUBMITTED } from "../../session/handover";

export const EVALUATION_IN_PROGRESS = html`${SUBMITTED}<br />Evaluation in progress, your result will be ready in sometime.`;

/** A result that isn't out yet, or comes from the portal, has screens of its own. */
export const hasPortalResult = ({ report }: ReportParams) => isHeldBack(report) || isScheduled();

/** The summary; before the results are announced, the student's own figures or only the date. */
export function openPortalResult(params: ReportParams): void {
  const { report } = params;
  const { show_results, show_basic_user_stats } = report;
  const isAwaited = isHeldBack(report);
  // While the result is awaited, `show_results` is also copied from the report to the top level of
  // the stored parameters.
  CONTROLLER.setVariable("quizreport", isAwaited ? { ...params, show_results } : params);
  if (!isAwaited) return CONTROLLER.loadView("TestSummary");
  noteCompletion(report);
  // In a break even a quiz with basic figures gets the notice, which is drawn where the quiz was,
  // and no other view is loaded.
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
