import { OBJECT_QUIZ } from "../../config/constants";
import {
  ALLOW_RESUME_REMAINING_TIME,
  ERROR_MESSAGE,
  FORCE_ONLINE_QUIZ_MESSAGE,
  INTERNET_ERROR,
  QUIZ_NO_INTERNET_TIME_UP,
  QUIZ_TIMER_MISSMATCH,
  RUN_OUT_OF_TIME_MESSAGE,
} from "../../config/messages";
import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { corvane_confirm_dialog_show, corvane_dialog_show, openChoices, type Text } from "../../core/dialogs";
import { getFormattedDate } from "../../core/time/dates";
import { platform } from "../../native";
import { isLargeExam } from "../../services/catalogue/quiz";
import { type Attempt, isMarked } from "../../services/quiz/attempt";
import { type Check, checkCompleteness, checkGivenAnswer, checkTestNext } from "../attempt/refusals";
import { resultsToComplete } from "../attempt/sections";
import { type Filter, neighbour } from "../attempt/states";
import { summaryCounts } from "../attempt/summary";
import { isScheduled } from "../place/context";
import { noteLateCompletion } from "../report/completion";
import { Exam } from "../session/exam";
import { readQuestions } from "../session/opening";
import { Sitting } from "../session/sitting";
import { readLanguage } from "../session/store";
import { TestTimer, type TimerEvents } from "../session/timer";
import { openQuizViewing } from "../session/viewing";
import type { QuizParams } from "./params";
import { setProgress } from "./parts/clock";
import { isPaletteOpen, openPalette } from "./parts/palette";
import { callCourseView, isQuizOfTheDay } from "./parts/wayout";
import { ScoredView } from "./scoredview";

/** Next on the last question also ends the test. */
const checkLastNext: Check = (...answer) => checkTestNext(...answer) ?? checkGivenAnswer(...answer);

/** A test: against the clock, with review marks, and a summary before it is submitted. */
export class CertificatequizView extends ScoredView {
  #exam: Exam | undefined;
  #timer: TestTimer | undefined;
  #filter: Filter = "none";
  /** True from the first question until the test is submitted or left. */
  #isRunning = false;

  override render(params: QuizParams): void {
    if (params.gamemode) CONTROLLER.loadView("Quizgame", params);
    else super.render(params);
  }

  /** A link, a notification or the end of a break may take the student away at any moment. */
  override end(): void {
    if (this.#isRunning) this.#stop();
    super.end();
  }

  protected override onHide(): void {
    if (this.#isRunning) {
      this.saveChangedAnswer();
      // A tick may have noted an answer that the student has changed back since.
      this.sitting.keepPlace(this.answerOnScreen());
    }
    super.onHide();
  }

  protected override readonly beginQuiz = (): void => {
    const exam = new Exam(this.quiz, isScheduled());
    this.#exam = exam;
    this.attempts = exam.attempts;
    if (exam.isOver) return this.showQuiz(exam.stored);
    const questions = readQuestions(this.quiz, exam.isOfSeries);
    noteLateCompletion(this.quiz, questions, exam.stored);
    this.sitting = new Sitting(this.quiz, questions);
    exam.prepare(this.sitting);
    this.setLanguage(exam.hasUnfinished ? readLanguage(this.sitting.attempt) : "");
    this.startOrResumeQuiz(exam.isResumed);
    openQuizViewing();
    CONTROLLER.prepareView("Summary");
  };

  /** Shows the last result in place of an attempt that the student no longer has. */
  protected readonly showQuiz = (stored: readonly Attempt[]): void => {
    const { quiz, attempts } = this;
    const last = this.findLastResult();
    if (!last) return;
    const report = this.earlierReport(readQuestions(quiz), stored, last);
    this.result = { report, attempts, mode: "all" };
    this.showResult();
  };

  protected override startQuizFromInstructionsContinue(): void {
    if (this.#exam?.supervision === "registered" && !platform.getNetworkState())
      corvane_dialog_show(INTERNET_ERROR);
    else super.startQuizFromInstructionsContinue();
  }

  protected override startQuiz(): void {
    this.opening(() => {
      const { sitting } = this;
      const seconds = this.#exam?.start(sitting);
      this.#isRunning = true;
      if (seconds === undefined) this.#keepWithoutClock();
      else this.#startTimer(seconds);
      if (!sitting.place.isOnSummary || !this.quizReportShow())
        this.renderQuestion(sitting.currentQuestionIndex);
    });
  }

  protected override renderQuestion(index: number): void {
    const { results } = this.sitting;
    CONTROLLER.setVariable("onAppResume", "false");
    this.revise = isMarked(results[index]);
    const hasPrevious = neighbour(results, this.#filter, index, -1) !== undefined;
    super.renderQuestion(
      index,
      {
        revise: { marked: this.revise, change: (marked) => (this.revise = marked) },
      },
      {
        previous: hasPrevious ? "offered" : index > 0 ? "greyed" : "hidden",
        clear: settings.ENABLE_QUIZ_CLEAR_RESPONSE,
      },
    );
    this.sitting.keepPlace();
    this.#showTime();
  }

  protected override quizNext(): void {
    const { results, currentQuestionIndex: index, lastIndex } = this.sitting;
    const check = index < lastIndex ? checkTestNext : checkLastNext;
    if (!this.leaveQuestion({ note: "Clicked next button", check })) return;
    const next = neighbour(results, this.#filter, index, 1);
    if (next !== undefined) this.renderQuestion(next);
    else this.afterGlance(() => this.quizReportShow());
  }

  protected override quizBack(): void {
    const previous = neighbour(this.sitting.results, this.#filter, this.sitting.currentQuestionIndex, -1);
    if (previous !== undefined) this.goQuestion(previous, "Clicked previous button");
  }

  protected goQuestion(index: number, note: string): void {
    if (!this.leaveQuestion({ note, check: checkGivenAnswer })) return;
    this.renderQuestion(index);
  }

  protected override show_legend(): void {
    const result = this.questionView?.checkUserScore(this.revise);
    if (!result || !this.hasRoomFor(result)) return;
    this.sitting.hold(result);
    openPalette(this.sitting, {
      filter: this.#filter,
      jump: (index) => this.goQuestion(index, `Jump to ${index + 1}`),
      submit: () => this.quizEnd(),
    });
  }

  protected override quizEnd(): void {
    if (this.leaveQuestion({ check: checkGivenAnswer })) this.quizReportShow();
  }

  /** The summary; false while questions that are mandatory lack an answer. */
  protected quizReportShow(): boolean {
    const { sitting, quiz } = this;
    if (!this.#isRunning) return false;
    const toComplete = resultsToComplete(quiz.sections, sitting.questions, sitting.saved);
    const refusal = quiz.all_questions_mandatory && checkCompleteness(toComplete, sitting.result);
    if (refusal) {
      this.#offerAllQuestions();
      corvane_dialog_show(refusal);
      return false;
    }
    this.closeQuestion();
    sitting.place = { index: sitting.currentQuestionIndex, isOnSummary: true };
    sitting.keepPlace();
    sitting.log("Summary View");
    CONTROLLER.loadChildView("Summary", (view) => {
      if (!this.#isRunning) return;
      view.renderSummaryGraphReport({
        report: summaryCounts(quiz.sections, sitting.saved),
        walk: (filter) => this.certificateRenderReport(filter),
        submit: () => this.askToSubmit(),
      });
      this.#showTime();
    });
    return true;
  }

  /** What the student still has to answer may lie outside the filter. */
  #offerAllQuestions(): void {
    if (this.#filter === "none") return;
    const hasPalette = isPaletteOpen();
    this.#filter = "none";
    this.renderQuestion(this.sitting.currentQuestionIndex);
    if (hasPalette) this.show_legend();
  }

  /** Back into the test, to the questions of one kind. */
  protected certificateRenderReport(filter: Filter): void {
    const first = neighbour(this.sitting.results, filter, -1, 1);
    if (!this.#isRunning || first === undefined) return;
    this.sitting.updateQuestionIdleTime();
    this.#filter = filter;
    this.renderQuestion(first);
  }

  protected askToSubmit(): void {
    if (!this.#isRunning || !this.allowAttempt()) return;
    corvane_confirm_dialog_show(`Do you want to submit the ${OBJECT_QUIZ}?`, () => this.saveQuizResult());
  }

  protected override saveQuizResult(reason?: string): void {
    if (!this.#isRunning) return;
    this.keepAnswer();
    super.saveQuizResult(reason);
    // The test stops only now: after a store that failed, the student can try again.
    if (this.result) this.#halt();
  }

  protected override allowAttempt(): boolean {
    const isCutOff = this.#exam?.isCutOff;
    if (isCutOff) corvane_dialog_show(FORCE_ONLINE_QUIZ_MESSAGE);
    return !isCutOff;
  }

  protected override exitFromQuiz(message: Text): void {
    this.#stop();
    super.exitFromQuiz(message);
  }

  protected override QuizOnBack(): void {
    const leave = () => {
      this.#stop();
      callCourseView(this.life);
    };
    const isEarlierReport = this.result?.mode === "all" && this.currentQuestionView?.name === "ReportView";
    if (isQuizOfTheDay()) {
      CONTROLLER.setVariable("quizoftheday", undefined);
      CONTROLLER.loadView("AllSubjects");
    } else if (this.result && !isEarlierReport) this.backFromResult();
    else if (this.params.quiz_break || !(this.#isRunning || isEarlierReport)) leave();
    else {
      const stay = isLargeExam(this.quiz) ? "Resume Test" : "Cancel";
      openChoices(`Do you want to exit from the ${OBJECT_QUIZ}?`, { Ok: leave, [stay]: () => {} });
    }
  }

  #keepWithoutClock(): void {
    this.sitting.begin();
    this.every(1000, () => {
      if (this.#isRunning) this.sitting.keepAnswer(this.answerOnScreen());
    });
  }

  #startTimer(seconds: number): void {
    this.#timer = new TestTimer(this.sitting, seconds, {
      answer: () => this.answerOnScreen(),
      show: () => this.#showTime(),
      remind: corvane_dialog_show,
      end: (reason) => this.#onTimerEnd(reason),
    });
    if (!this.#exam?.isResumed || !isLargeExam(this.quiz) || seconds <= 0) return;
    const end = Math.round(getSyncedServerTime() / 1000) + this.#timer.MAX_TIME;
    const time = new Date(1000 * end).toLocaleTimeString();
    corvane_dialog_show(`${ALLOW_RESUME_REMAINING_TIME}${getFormattedDate(end)}, ${time}`);
  }

  #showTime(): void {
    if (this.#timer) setProgress(this.#timer.MAX_TIME, this.quiz.time_limit);
  }

  #onTimerEnd(reason: Parameters<TimerEvents["end"]>[0]): void {
    if (reason === "set back") return this.exitFromQuiz(QUIZ_TIMER_MISSMATCH);
    this.sitting.log(reason === "closed" ? "Quiz Time End Reached" : "Quiz Time Up");
    if (this.#exam?.isCutOff) return this.exitFromQuiz(QUIZ_NO_INTERNET_TIME_UP);
    this.saveQuizResult(reason === "closed" ? RUN_OUT_OF_TIME_MESSAGE : "Time Up!");
    // The store has failed, and nobody may go on without a clock.
    if (!this.result) this.exitFromQuiz(ERROR_MESSAGE);
  }

  /** Leaves the attempt unfinished, with all that it needs to go on. */
  #stop(): void {
    if (this.#isRunning) {
      this.keepAnswer();
      this.sitting.keepPlace();
    }
    this.#halt();
  }

  #halt(): void {
    this.#isRunning = false;
    this.#timer?.stop();
    this.closeQuestion();
  }
}
