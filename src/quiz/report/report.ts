import type { TemplateResult } from "lit-html";
import { QUIZ_THANKYOU_MESSAGE } from "../../config/messages";
import { CERTIFICATE } from "../../config/quiz";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { View } from "../../core/view";
import { platform } from "../../native";
import { isHeldBack } from "../../services/quiz/results";
import { isQuizBreak } from "../place/area";
import { isHosted, isScheduled, placeOfQuiz } from "../place/context";
import { questionsState } from "../questions/state";
import { readLanguage } from "../session/store";
import { noteCompletion } from "./completion";
import { offerContinue } from "./endbreak";
import { leaveExercise, onClickOfQuizBackButton } from "./leave";
import { drawResult, removeQuizControls, setTitle } from "./page";
import type { Report, ReportParams, ReviewParams } from "./params";
import {
  type AnswerButton,
  attemptsText,
  noResults,
  quiz_thank_you_report,
  quiz_user_certificate_report,
  quiz_user_report,
} from "./report.templates";
import {
  handleEvalSkipQuestions,
  isPending,
  type ReportCounts,
  rendercalculatePercentage,
} from "./rules/marks";
import { getScoreCertifiedData, hidesScoreWidget } from "./rules/passtext";
import type { DatedScoreCard } from "./rules/scorecard";
import { getSelectedModeQuestions } from "./rules/selection";
import { reportTitle } from "./rules/title";
import { bindVerdictButtons, verdict } from "./verdict";
import "./report.css";

/** The `feedback_time` of a quiz that thanks the student and shows no score. */
const THANKS_ONLY = 2;

/** The result of an attempt, drawn into the quiz area of the screen that asks for it. */
export class ReportView extends View {
  /** Read by the back key of a test that keeps this as its current view. */
  name = "";

  /** The report of a practice quiz: the score, and every question with both answers. */
  override render({ report }: ReportParams): void {
    if (report.feedback_time === THANKS_ONLY)
      return this.renderThankYouMessage(QUIZ_THANKYOU_MESSAGE, leaveExercise);
    const { quiz_result: attempt } = report;
    const counts = rendercalculatePercentage(report);
    // Where the last attempt can't be had, nothing is known of its marks, and nobody has failed.
    const text = attempt ? getScoreCertifiedData(counts, report) : "";
    this.#draw(
      quiz_user_report({
        report,
        counts,
        verdict: verdict(text, counts, report),
        showsScore: attempt !== undefined && !hidesScoreWidget(text, report),
        isPending: isPending(report),
        language: attempt && readLanguage(attempt),
      }),
    );
  }

  /** The report of a test: the gauge, the marks, and the ways into the review. */
  renderCertificateReport(params: ReportParams): void {
    const { report, attempts } = params;
    const counts = rendercalculatePercentage(report);
    noteCompletion(report);
    if (counts.perc === undefined)
      return this.#draw(noResults(isQuizBreak() ? undefined : onClickOfQuizBackButton));

    setTitle(reportTitle(report));
    questionsState.EVALUATION_MODE = undefined;
    const spent = attemptsText(report.takes, attempts);
    if (report.feedback_time === THANKS_ONLY)
      return this.renderThankYouMessage(spent || QUIZ_THANKYOU_MESSAGE, onClickOfQuizBackButton);

    const isInSeries = isScheduled();
    const { verdict, hidesLabel } = passRateParts(params, counts);
    const hasWayOut = !isInSeries && !isHosted();
    this.#draw(
      quiz_user_certificate_report({
        counts,
        isPending: isPending(report),
        verdict,
        showsLabel: !isInSeries && !hidesLabel,
        attemptsText: spent,
        scoreCard: scoreCardOf(report),
        review: report.display_feedback ? (button) => this.reviewAnswers(params, button) : undefined,
        leave: hasWayOut ? onClickOfQuizBackButton : undefined,
      }),
    );
  }

  /** Opens the review. */
  renderSummaryGraphReport(params: ReviewParams): void {
    if (isScheduled()) CONTROLLER.setVariable("solutionview", "true");
    CONTROLLER.loadChildView(
      "Summary",
      this.reply((summary) => {
        if (params.THIS?.currentQuestionView) params.THIS.currentQuestionView.name = "SummaryView";
        summary.render(params);
      }),
    );
  }

  override onBack(): void {
    CONTROLLER.loadView("Course", placeOfQuiz().courseid);
  }

  /** A share of the total in whole per cent. Nothing calls this at present. */
  getTotalSum(value: number, total: number): number {
    return Math.round((100 * value) / total);
  }

  private reviewAnswers(params: ReportParams, { mode, caption }: AnswerButton): void {
    const { questions } = handleEvalSkipQuestions(params.report);
    if (getSelectedModeQuestions(mode, questions).length) this.renderSummaryGraphReport({ ...params, mode });
    else corvane_dialog_show(`No ${caption} Answers`);
  }

  private renderThankYouMessage(text: string, leave: () => void): void {
    this.#draw(quiz_thank_you_report(text, isHosted() ? undefined : leave));
  }

  #draw(template: TemplateResult): void {
    const area = drawResult(template);
    removeQuizControls();
    bindVerdictButtons(area);
    if (isQuizBreak()) {
      offerContinue();
      platform.setStatusAndNavigationBar(false);
    }
  }
}

/** A test shows its pass or fail text only in builds that check the pass mark. */
function passRateParts({ report, attempts = Infinity, gameMode }: ReportParams, counts: ReportCounts) {
  if (!settings.CHECK_ON_PASS_RATE) return { verdict: undefined, hidesLabel: false };
  const hasText = attempts <= report.takes || !report.takes || gameMode;
  const text = hasText ? getScoreCertifiedData(counts, report) : "";
  const otherAttempt = attempts < report.takes ? "review_attempt_report" : "first_attempt_report";
  return {
    verdict: verdict(text, counts, report, otherAttempt),
    hidesLabel: !Number(report.pass_rate) || hidesScoreWidget(text, report),
  };
}

/** The screen that opens the report has fetched it, if any has. */
function scoreCardOf(report: Report): DatedScoreCard | undefined {
  const card = CONTROLLER.getVariable("ScoreCardReport");
  const isOut = report.type === CERTIFICATE && !isHeldBack(report);
  return card && isOut && isScheduled() && platform.getNetworkState() ? card : undefined;
}
