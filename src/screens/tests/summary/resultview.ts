/*
 * Builds the result page that the screens for a whole test, a subject and a chapter share.
 * Rendering sets the parameters, the scope and the filtered questions, in that order, then draws
 * the frame and asks for the score card. Only when the card has come are the other analyses
 * requested, and these then fill or fail independently of each other. Two variables outlive the
 * instance: "solutionview" marks an opened review, and "ts_max_score" carries the marks of the
 * whole test to the narrower screens.
 */
import { html, nothing } from "lit-html";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show, showAndLeave } from "../../../core/dialogs";
import { openCollection } from "../../../core/origin";
import { platform } from "../../../native";
import { getOptionalQuestionsCount } from "../../../quiz/attempt/sections";
import { AnalysisView, checkQuizStatus, type NoAnalysis } from "../../../quiz/report/analysis/frame";
import type { Report, ReportQuestion, ReviewFilter, ReviewMode } from "../../../quiz/report/params";
import { countOutcomes, getTimeTaken, handleEvalSkipQuestions } from "../../../quiz/report/rules/marks";
import { getSelectedModeQuestions, passesFilter } from "../../../quiz/report/rules/selection";
import { isKept } from "../../../quiz/series/list/collection";
import { inPlaceOf } from "../../../quiz/series/refusal";
import { isPending, type ScoreCard } from "../../../services/quiz/analysis";
import { openWayBack } from "../../../shell/frame/back/wayback";
import { attempt_analysis, barsCard, loading, type SubjectEntry, testsummary } from "./analyses.templates";
import {
  getTimeInHHMMSS,
  getTimeToDisplay,
  manageDifficultyAnalysisData,
  managePerformanceAnalysisData,
} from "./figures";
import { scorecard_analysis } from "./scorecard.templates";
import "./summary.css";

/** The part of a test that a screen analyses. */
export interface Scope {
  highlight: string;
  filter?: ReviewFilter;
  subject?: SubjectEntry;
  chapter?: { nid: string; title: string };
}

/** The score card and the analyses of a finished test, or of a part of it. Each section fills as its answer comes. */
export abstract class ResultView<P extends unknown[] = []> extends AnalysisView<P> {
  protected readonly quiz = CONTROLLER.getService("Quiz");
  protected params!: P;
  protected report!: Report;
  protected filteredQuestions: ReportQuestion[] = [];
  /**
   * Set once per rendering and read by the request ids, the score card and the review, so that
   * they agree on the same part of the test.
   */
  #scope!: Scope;

  protected abstract scopeOf(): Scope;
  /** The last section: what the scope consists of. */
  protected abstract showParts(): void;
  /** Opens this screen anew. */
  protected abstract reopen(): void;
  protected abstract leave(): void;

  protected override renderContent(...params: P): void {
    this.params = params;
    // Clears the mark of an earlier review. Reopening the screen passes through here too, so the
    // next step back leaves it.
    CONTROLLER.setVariable("solutionview", undefined);
    const report = CONTROLLER.getVariable("quizreport")?.report;
    // The network is checked first, so an offline student reads about the connection even when
    // there is no report either.
    if (!platform.getNetworkState()) return this.giveUp(INTERNET_ERROR);
    if (!report) return this.giveUp(ERROR_MESSAGE);

    // The subclasses read the parameters in scopeOf, so this must follow their assignment, and it
    // must come before the filter is applied.
    this.#scope = this.scopeOf();
    this.report = handleEvalSkipQuestions(report);
    this.filteredQuestions = this.report.questions.filter((question) =>
      passesFilter(question, this.#scope.filter),
    );
    // The frame has to stand before the score card is requested, as the replies are rendered into
    // its sections by id.
    this.draw(testsummary(this.#scope.highlight));
    this.showScoreCard();
  }

  override onBack(): void {
    // After a review was opened, the first step back shows this screen anew and the second one
    // leaves it.
    if (CONTROLLER.getVariable("solutionview") === "true") this.reopen();
    else this.leave();
  }

  protected fill(section: string, content: unknown): void {
    this.renderTemplate(html`${content}`, section);
  }

  /** Shows that the section is loading, and gives the callback that fills it. */
  protected section<R>(
    id: string,
    retry: () => void,
    draw: (analysis: Exclude<R, NoAnalysis>) => unknown,
  ): (result: R) => void {
    // Runs while the caller is still putting together the arguments of its request, so the section
    // shows as loading before the request goes out.
    this.fill(id, loading);
    return this.reply((result) => {
      // An answer that is still pending empties the section, while a refusal puts a notice with a
      // retry in its place.
      if (checkQuizStatus(result)) this.fill(id, draw(result));
      else this.fill(id, isPending(result) ? nothing : inPlaceOf(result, retry));
    });
  }

  /** Leads to where the same isn't said again: without network neither another analysis opens nor every list. */
  private giveUp(message: string): void {
    // Decided when the student leaves, not when the message appears, so a network that has
    // returned meanwhile counts. Offline, with a collection that isn't kept, the way leads to the
    // subjects.
    const leave = () => {
      const collection = openCollection(CONTROLLER.origin);
      if (platform.getNetworkState() || (collection && isKept(collection))) openWayBack("test");
      else CONTROLLER.loadView("AllSubjects");
    };
    showAndLeave(message, leave, this.life);
  }

  /**
   * The arguments that narrow a request, with false where the scope doesn't narrow. A whole test
   * gives its nid, false and false. The subject goes by its tid, the chapter by its nid.
   */
  private get ids() {
    const { subject, chapter } = this.#scope;
    return [this.report.nid, subject?.tid ?? false, chapter?.nid ?? false] as const;
  }

  private showScoreCard(): void {
    this.quiz.getScoreCardInfo(
      ...this.ids,
      this.reply((result) => {
        // While the card is pending, its message is shown with the student's own counts and no
        // further analysis is requested. A refusal replaces the whole page, since the other
        // sections depend on the card.
        if (checkQuizStatus(result)) {
          this.drawScoreCard(result);
          this.showPerformanceAnalysis(result.max_score ?? 0);
          this.showDifficultyAnalysis();
          this.showParts();
        } else if (isPending(result)) this.drawScoreCard(result.message);
        else this.draw(html`${inPlaceOf(result, () => this.reopen())}`);
      }),
    );
  }

  /** Shows the score with the counts of the attempt, which need nothing of the portal. */
  private drawScoreCard(score: ScoreCard | string): void {
    const { report, filteredQuestions } = this;
    const { subject, chapter } = this.#scope;
    // A string is the portal's message in place of figures.
    const isPending = typeof score === "string";
    // Only the card of the whole test sets this. A card for a subject holds the maximum of that
    // part, say 30 of 90, while the facts line still has to say 90.
    if (!isPending && !subject) CONTROLLER.setVariable("ts_max_score", score.max_score ?? 0);
    const card = scorecard_analysis({
      titles: [chapter, subject, report].flatMap((part) => part?.title ?? []),
      subject,
      test_taken_date: getTimeToDisplay(report.quiz_result?.time_start ?? 0),
      total_time: Math.round(report.time_limit / 60),
      time_taken: getTimeInHHMMSS(getTimeTaken(filteredQuestions)),
      max_marks: (!isPending && CONTROLLER.getVariable("ts_max_score")) || undefined,
      // Students are ranked by the whole test only.
      score: !isPending && subject ? { user_score: score.user_score, max_score: score.max_score } : score,
    });
    // Both sections filled here work without figures from the portal, so they also appear with a
    // mere message.
    this.fill("scorecard_analysis", card);

    const optional = getOptionalQuestionsCount(report.sections).eval_skip;
    const review = (mode: ReviewMode, name: string) => this.renderSummaryGraphReport(mode, name);
    this.fill("attempt_analysis", attempt_analysis(countOutcomes(filteredQuestions), optional, review));
  }

  private showPerformanceAnalysis(maxScore: number): void {
    // The retry keeps the maximum from the score card, so only this one analysis is requested
    // again.
    const retry = () => this.showPerformanceAnalysis(maxScore);
    this.quiz.getPerformanceAnalysisInfo(
      ...this.ids,
      this.section("performance_analysis", retry, (reply) => {
        const charts = managePerformanceAnalysisData(reply, maxScore, this.report.time_limit);
        if (!charts) return nothing;
        return [
          barsCard(charts.performance, { legend: true, thickness: 13 }, this.life),
          barsCard(charts.pace, {}, this.life),
        ];
      }),
    );
  }

  private showDifficultyAnalysis(): void {
    const options = { legend: true, stacked: true, without: ["values"] } as const;
    // Calls the whole method, so that the section goes back to loading before the new request.
    const retry = () => this.showDifficultyAnalysis();
    this.quiz.getDifficultyAnalysisInfo(
      ...this.ids,
      this.section("difficulty_analysis", retry, (levels) =>
        levels.length ? barsCard(manageDifficultyAnalysisData(levels), options, this.life) : nothing,
      ),
    );
  }

  /** The review lies over this screen, which keeps the back key. */
  private renderSummaryGraphReport(mode: ReviewMode, name: string): void {
    const { report } = this;
    // Checked before anything is loaded, so an empty choice leaves the screen and its variables as
    // they were. The name may be empty: the message then reads "No questions." instead of "No
    // Skipped questions."
    if (!getSelectedModeQuestions(mode, this.filteredQuestions).length) {
      return corvane_dialog_show(`No ${name && `${name} `}questions.`);
    }
    // Set before the child view loads, so that a step back during the loading already counts as
    // one from the review.
    CONTROLLER.setVariable("solutionview", "true");
    CONTROLLER.loadChildView(
      "Summary",
      this.reply((summary) =>
        summary.render({ report, mode, attempts: report.attempts, filter: this.#scope.filter }),
      ),
    );
  }
}
