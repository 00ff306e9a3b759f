/*
 * Draws the summary before submission and walks through the solutions of a submitted test.
 * `render` settles the selection once, and `renderQuestion` then draws one place of it and calls
 * itself for the neighbours. A place outside the selection leads to `endReview`, which picks the
 * way on. The chosen language is kept in a variable of the controller, so it carries over from
 * question to question.
 */
import { TITIE_TEST_SUMMARY } from "../../../config/quiz";
import { CONTROLLER } from "../../../core/controller";
import { View } from "../../../core/view";
import { renderHeader } from "../../../shell/frame/header";
import { isQuizBreak } from "../../place/area";
import { chapterTitle, isHosted, placeOfQuiz } from "../../place/context";
import { showQuestion } from "../../questions";
import { drawResult, quizFooter, resultArea, setTitle } from "../page";
import type { ReportParams, ReportQuestion, ReviewParams, SummaryParams } from "../params";
import { handleEvalSkipQuestions } from "../rules/marks";
import { getSelectedModeQuestions, titleOfMode } from "../rules/selection";
import { certificate_graph_report, certificate_summary_report, reviewFooter } from "./summary.templates";
import "./summary.css";

/**
 * Travels unchanged through one walk, so the selection stays the same while the place moves.
 */
interface Review {
  params: ReviewParams;
  selection: ReportQuestion[];
}

/** The summary before a test is submitted, and the walk through its solutions afterwards. */
export class SummaryView extends View {
  /** Opens the review; nothing opens where the mode selects no question. */
  override render(given: ReviewParams): void {
    // This comes before the selection, since the rules must see the adjusted report. The caller's
    // params object isn't changed; the walk and the report that follows it use the copy.
    const params = { ...given, report: handleEvalSkipQuestions(given.report) };
    const { mode = "all", report, filter, parentView } = params;
    const selection = getSelectedModeQuestions(mode, report.questions, filter);
    if (!selection.length) return;
    const bare = { search: false, rightMenu: false } as const;
    // Under a parent view the heading is fixed; otherwise it names the mode. In a lecture's break
    // without a parent view no header is drawn.
    if (parentView) renderHeader(TITIE_TEST_SUMMARY, { ...bare, subtitle: "Solutions" });
    else if (!isQuizBreak()) renderHeader(titleOfMode(mode), bare);
    this.renderQuestion({ params, selection }, 0);
  }

  /** Its header `report_header` is drawn hidden; the timer shows it and fills `countDown`. */
  renderSummaryGraphReport(params: SummaryParams): void {
    drawResult(certificate_graph_report(params));
  }

  /** Lists the questions of one state, or all. Nothing calls this at present. */
  renderSummaryQuestion({ report, mode }: ReportParams): void {
    // A mode other than these three, or a missing one, lists everything.
    const listed = mode === "answered" || mode === "unanswered" || mode === "revise" ? mode : "all";
    drawResult(certificate_summary_report(report.title, getSelectedModeQuestions(listed, report.questions)));
    const { from } = CONTROLLER.origin;
    if (from !== "TestSeries") setTitle(from === "AllSubjects" ? "Quiz" : chapterTitle());
  }

  override onBack(): void {
    CONTROLLER.loadView("Course", placeOfQuiz().courseid);
  }

  /**
   * Draws the question at `place`, counted from 0 within the selection.
   */
  private renderQuestion(review: Review, place: number): void {
    const { params, selection } = review;
    const question = selection[place];
    // Covers both ends: "Next" on the last question and "Previous" on the first, which asks for
    // place -1, end the review.
    if (!question) return this.endReview(params);
    const { report } = params;
    const back = () => this.renderQuestion(review, place - 1);
    const next = () => this.renderQuestion(review, place + 1);
    const activeQuizLanguage = CONTROLLER.getVariable("activeQuizLanguage") ?? "";
    // The variable has to be set before redrawing, because the new drawing reads its language from
    // there.
    const choose = (tid: string) => {
      CONTROLLER.setVariable("activeQuizLanguage", tid);
      this.renderQuestion(review, place);
    };
    // A report with a single language gets an empty list and so no choice.
    const localeInfo =
      report.language.length > 1
        ? CONTROLLER.getService("Quiz").getQuestionLocaleInfo(report.language, activeQuizLanguage)
        : [];
    // The index is that of the whole quiz. With questions 2 and 5 selected, the second step passes
    // index 4. The lookup goes by identity, so the selection must hold the very objects of this
    // report.
    showQuestion({
      question,
      question_result: question.question_result,
      quizAttrs: report,
      index: report.questions.indexOf(question),
      total_questions: report.questions.length,
      replace_item: resultArea(),
      mode: "review",
      activeQuizLanguage,
      languages: { localeInfo, choose },
      swipes: params.parentView ? undefined : { left: next, right: back },
    });
    // A review under a parent view has neither footer buttons nor swipes.
    const footer = params.parentView ? null : quizFooter();
    if (footer) this.renderTemplate(reviewFooter(back, next), footer);
  }

  private endReview(params: ReviewParams): void {
    // Its buttons go with it: a second tap would end it again.
    quizFooter()?.replaceChildren();
    // The order matters: a view handed over in the params takes the review back first, then a
    // host, and only without either is the report loaded and drawn again from the same params.
    if (params.THIS) return params.THIS.QuizCertificateSubmit();
    if (isHosted()) return CONTROLLER.onBack();
    CONTROLLER.loadChildView(
      "Report",
      this.reply((report) => report.renderCertificateReport(params)),
    );
  }
}
