import { html } from "lit-html";
import { ERROR_MESSAGE } from "../../../config/messages";
import { CERTIFICATE, TEST_SUMMARY } from "../../../config/quiz";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { beginApproach } from "../../../core/life/life";
import { showProgress } from "../../../core/life/progress";
import { openCollection } from "../../../core/origin";
import type { ScreenParams } from "../../../core/tables";
import { platform } from "../../../native";
import { isPending } from "../../../services/quiz/analysis";
import { openWayBack } from "../../../shell/frame/back/wayback";
import { requireInternet } from "../../../shell/frame/online";
import { leadingRow } from "../../../widgets/lists/leadingrow";
import { withDates } from "../rules/scorecard";
import { AnalysisView, attemptOnShow, checkQuizStatus } from "./frame";

/** What each row of the menu leads to: the request, and the screen that shows its answer. */
const ANALYSES = {
  comparison_chart: ["getQuizzesComparisonChart", "ComparisonChart"],
  test_s_accuracy: ["getQuizzesAccuracyManagementChart", "Accuracy"],
  test_time_management: ["getQuizzesTimeManagementChart", "TimeManagement"],
  topicwise_report: ["getTopicWiseReport", "TopicWiseReport"],
  levelwise_report: ["getLevelWiseReport", "LevelWiseReport"],
} as const;

type Row = (typeof TEST_SUMMARY.summary_data)[number]["id"];

/** The menu of the portal's analyses of one attempt. The score card and its review are drawn in its place. */
export class TestSummaryView extends AnalysisView {
  protected override renderContent(): void {
    const isOwnKey = CONTROLLER.targetViewname === "TestSummaryHub";
    CONTROLLER.setVariable("summaryHub", isOwnKey ? "TestSummaryHub" : "TestSummary");
    CONTROLLER.setVariable("solutionview", undefined);
    this.draw(testsummary((row) => this.open(row)));
  }

  override onBack(): void {
    if (document.getElementById("swipe_wrapper")) this.showReport();
    else if (document.getElementById("testsummary_wrapper_id")) this.leave();
    else this.render();
  }

  private open(row: Row): void {
    if (row === "score_card") return this.renderReport();
    if (!requireInternet()) return;
    if (row === "test_question_list") this.renderQuestionList();
    else this.renderAnalysis(row);
  }

  private renderAnalysis(row: keyof typeof ANALYSES): void {
    const [request, screen] = ANALYSES[row];
    const { nid } = attemptOnShow().report;
    const approach = beginApproach();
    const loading = showProgress("Loading", approach);
    const show = (result: unknown) => {
      using _loading = loading;
      if (!approach.aborted && checkQuizStatus(result))
        CONTROLLER.loadView(screen, ...([result] as ScreenParams<typeof screen>));
    };
    const ask: (nid: string, resultId: string, callback: typeof show) => void =
      CONTROLLER.getService("Quiz")[request];
    // The portal chooses the attempt.
    ask(nid, "", show);
  }

  private renderQuestionList(): void {
    const attempt = attemptOnShow();
    const { nid, quiz_result } = attempt.report;
    const group = CONTROLLER.place.groupid;
    const result = CONTROLLER.getService("Quiz").getQuestionsResultData(
      nid,
      quiz_result?.result_id ?? "",
      group,
    );
    if (!checkQuizStatus(result)) return;
    CONTROLLER.setVariable("QuestionListReport", result);
    CONTROLLER.loadView("QuestionList", attempt);
  }

  /** Without network, or before the portal has evaluated, the report stands without the portal's figures. */
  private renderReport(): void {
    const { report } = attemptOnShow();
    if (report.type !== CERTIFICATE) return corvane_dialog_show(ERROR_MESSAGE);
    CONTROLLER.setVariable("ScoreCardReport", undefined);
    if (platform.getNetworkState()) {
      const resultId = report.quiz_result?.result_id ?? "";
      const result = CONTROLLER.getService("Quiz").getAttemptedQuizzesScorecard(report.nid, resultId);
      if (checkQuizStatus(result)) CONTROLLER.setVariable("ScoreCardReport", withDates(result.quiz, report));
      else if (!isPending(result)) return;
    }
    this.showReport();
  }

  private showReport(): void {
    CONTROLLER.setVariable("solutionview", undefined);
    CONTROLLER.loadChildView(
      "Report",
      // The test screen has gone, and must not be called back.
      this.reply((report) => report.renderCertificateReport({ ...attemptOnShow(), THIS: undefined })),
    );
  }

  private leave(): void {
    CONTROLLER.setVariable("ScoreCardReport", undefined);
    if (openCollection(CONTROLLER.origin)?.preview === "AllSubjects") CONTROLLER.loadView("AllSubjects");
    else openWayBack("test");
  }
}

const testsummary = (open: (row: Row) => void) => html`
  <div id="testsummary_wrapper_id" class="page lists">
    <ul class="list columns">
      ${TEST_SUMMARY.summary_data.map(
        ({ id, title, icon }) => html`
          <li id=${id} class="row test_summary_row">
            ${leadingRow({ sign: html`<img src=${icon} alt="" />`, title }, () => open(id))}
          </li>`,
      )}
    </ul>
  </div>`;
