import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { uncovered } from "../../core/dialogs/uncovered";
import { showProgress } from "../../core/life/progress";
import { pause } from "../../core/time/pause";
import { installWorkerTimers } from "../../core/time/workertimers";
import { syncContent } from "../../services/catalogue/cache";
import { isSubmitted, type QuestionResult } from "../../services/quiz/attempt";
import { quizDataState } from "../../services/quiz/state";
import { isEmptyAnswer } from "../attempt/answer";
import { type Limit, reachedLimit } from "../attempt/sections";
import { isUnchanged } from "../attempt/states";
import { isQuizBreak } from "../place/area";
import { isScheduled, placeOfQuiz } from "../place/context";
import type { QuestionParams } from "../questions/contract";
import type { ReportHost, ReportParams } from "../report/params";
import { saveResultstoAdmin } from "../session/handover";
import type { QuizParams } from "./params";
import type { Controls } from "./parts/frame";
import { hasPortalResult, openPortalResult } from "./parts/result";
import { limitText, showLimitBanner } from "./parts/sectionlimit";
import { getTitle } from "./parts/title";
import { callCourseView } from "./parts/wayout";
import { submitOnWeb } from "./parts/webend";
import { QuizView } from "./quizview";

/** Milliseconds that the uploader gets before the result is asked for. */
const UPLOAD_HEAD_START = 1000;

/** What a test and a game share: time per question, limits of sections, and the way from submission to result. */
export abstract class ScoredView extends QuizView implements ReportHost {
  /** Says whether the report or its review is on screen. */
  currentQuestionView: { name?: string } | undefined;
  /** The result, from the submission on or of an earlier attempt that is shown again. */
  protected result: ReportParams | undefined;
  /** The moment from which on the time on this question is not booked, by the device's clock as in the countdown. */
  #since = 0;
  /** The seconds that the test had left then: a phone may sleep longer. */
  #most = Infinity;

  override render(params: QuizParams): void {
    installWorkerTimers();
    super.render(params);
    CONTROLLER.prepareView("Report");
  }

  protected override renderQuestion(
    index: number,
    more?: Partial<QuestionParams>,
    controls?: Partial<Controls>,
  ) {
    this.#bookFromNow();
    // The attempt is under way: what the portal said before no longer holds.
    quizDataState.GET_QUIZ_ATTEMPTS = {};
    super.renderQuestion(index, { start_question: getSyncedServerTime(), ...more }, controls);
    const limit = this.#reachedLimit();
    if (limit && this.questionView) showLimitBanner(this.questionView.element, limit);
  }

  protected override hasRoomFor(result: QuestionResult): boolean {
    const limit = this.#exceededLimit(result);
    if (!limit) return true;
    this.clearOptionsSelected();
    corvane_dialog_show(limitText(limit));
    if (this.questionView) showLimitBanner(this.questionView.element, limit);
    return false;
  }

  protected override saveResult(result: QuestionResult): void {
    const passed = Math.round((Date.now() - this.#since) / 1000);
    super.saveResult(this.sitting.withTime(result, Math.min(Math.max(0, passed), this.#most)));
    this.#bookFromNow();
  }

  /** Saves all that the student would lose by a sudden end. Only an answer beyond its section's limit is dropped. */
  protected keepAnswer(): void {
    if (!this.questionView) return this.sitting.updateQuestionIdleTime();
    if (this.#exceededLimit(this.questionView.checkUserScore())) this.clearOptionsSelected();
    this.leaveQuestion({ isForced: true });
  }

  /** The question stays on screen, and so does an answer that its section has no room for. */
  protected saveChangedAnswer(): void {
    const result = this.answerOnScreen();
    if (result && !isUnchanged(result, this.sitting.saved[this.sitting.currentQuestionIndex]))
      this.saveResult(result);
  }

  /** The answer on screen; nothing when there is none that could be saved. */
  protected answerOnScreen(): QuestionResult | undefined {
    const result = this.questionView?.checkUserScore(this.revise);
    return result && !this.#exceededLimit(result) ? result : undefined;
  }

  /** `reason` is why it happens without the student. */
  protected saveQuizResult(reason?: string): void {
    const { sitting, quiz, attempts } = this;
    if (isSubmitted(sitting.attempt)) return;
    sitting.updateQuestionIdleTime();
    const submitted = settings.QUIZ_MODULE ? sitting.quizResultSave() : saveResultstoAdmin(sitting, reason);
    if (!submitted) return;
    this.closeQuestion();
    this.result = this.#ownResult();
    if (submitted !== true) this.#openResult(submitted);
    else {
      const isOneTooMany = quiz.takes > 0 && attempts > quiz.takes;
      submitOnWeb({ attempt: sitting.attempt, isOneTooMany, reason }, this.life);
    }
  }

  #ownResult(): ReportParams {
    const { attempts, activeQuizLanguage, params } = this;
    const gameMode = params.gamemode;
    return { report: { ...this.ownReport(), gameMode }, attempts, gameMode, activeQuizLanguage };
  }

  async #openResult(upload: Promise<void>): Promise<void> {
    const due = upload.then(() => pause(UPLOAD_HEAD_START));
    // The portal may keep the student waiting. It may also have a message in place of its analysis, which must not
    // replace the one that tells how the test has ended.
    const asksPortal = isScheduled() || (this.sitting.attempt.gen_result_id && !isQuizBreak());
    using _loading = asksPortal && (await uncovered(this.life)) ? showProgress() : undefined;
    await due;
    if (this.life.aborted) return;
    // By now it may hold what was answered on another device.
    this.result = this.#ownResult();
    this.QuizCertificateSubmit();
  }

  QuizCertificateSubmit(): void {
    this.frame.setTitle(getTitle(this.quiz, this.params));
    this.showResult();
    if (placeOfQuiz().collection) syncContent();
  }

  protected showResult(): void {
    if (!this.result) return;
    const params = { ...this.result, THIS: this };
    if (hasPortalResult(params)) return openPortalResult(params);
    CONTROLLER.loadChildView(
      "Report",
      this.reply((view) => {
        this.currentQuestionView = { name: "ReportView" };
        view.renderCertificateReport(params);
      }),
    );
  }

  protected backFromResult(): void {
    if (this.currentQuestionView?.name === "SummaryView" && !this.params.quiz_break)
      this.QuizCertificateSubmit();
    else callCourseView(this.life);
  }

  #bookFromNow(): void {
    const { time_left } = this.sitting.attempt;
    this.#since = Date.now();
    this.#most = time_left === "" ? Infinity : time_left;
  }

  #exceededLimit({ user_answer }: QuestionResult): Limit | undefined {
    return isEmptyAnswer(user_answer) ? undefined : this.#reachedLimit();
  }

  #reachedLimit(): Limit | undefined {
    const { questions, results, question } = this.sitting;
    return reachedLimit(this.quiz.sections, questions, results, question.nid);
  }
}
