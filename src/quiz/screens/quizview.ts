import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show, type Text } from "../../core/dialogs";
import { setInert } from "../../core/dom/inert";
import { showProgress } from "../../core/life/progress";
import { loadMathJax, prepareMathJax } from "../../core/markup/mathjax";
import { View } from "../../core/view";
import { hideChat } from "../../native/chat";
import type { Quiz } from "../../services/catalogue/quiz";
import { type Attempt, isBeingEvaluated, type QuestionResult } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { type Check, checkGivenAnswer, checkRightAnswer, HELP } from "../attempt/refusals";
import { isQuizBreak, quizArea } from "../place/area";
import { quizState } from "../place/state";
import { showQuestion } from "../questions";
import type { QuestionParams, QuestionTypeView } from "../questions/contract";
import { noteCompletion, noteEarlierCompletion } from "../report/completion";
import { reportOnEarlier } from "../report/earlier";
import { EndBreak } from "../report/endbreak";
import type { Report } from "../report/params";
import { mergeAttempt } from "../report/rules/merge";
import { saveResultstoAdmin } from "../session/handover";
import { CannotBegin, isInEvaluation, readQuiz } from "../session/opening";
import type { Sitting } from "../session/sitting";
import { quizService, storeLanguage } from "../session/store";
import type { QuizParams } from "./params";
import { type Controls, QuizFrame } from "./parts/frame";
import { closeInstructions, getQuizInstructions } from "./parts/instructions";
import { closePalette } from "./parts/palette";
import { EVALUATION_IN_PROGRESS } from "./parts/result";
import { markTaskDone } from "./parts/task";
import { getTitle } from "./parts/title";
import { exitFromQuiz } from "./parts/wayout";

/** One way of leaving a question. */
interface Leaving {
  /** What the attempt's log says of it. */
  note?: string;
  check?: Check;
  /** The student has no say in it, so it needs no network. */
  isForced?: boolean;
  /** Counts in place of the student's own review mark. */
  marked?: boolean;
}

/** Milliseconds in which the student still sees the last tap take effect. */
const GLANCE = 300;

/** What the screens that run a quiz share: the opening, a question on screen, and the one way to leave it. */
export abstract class QuizView extends View {
  protected params!: QuizParams;
  protected quiz!: Quiz;
  protected sitting!: Sitting;
  protected frame!: QuizFrame;
  /** How many the student has used up. */
  protected attempts = 0;
  protected activeQuizLanguage = "";
  /** The question on screen, while it takes an answer. */
  protected questionView: QuestionTypeView | undefined;
  protected revise = false;
  #isInBreak = false;
  /** Answered for good, and still on screen for a moment. */
  #answered: QuestionTypeView | undefined;
  #cancelBack: (() => void) | undefined;

  /** A field, like all that may throw `CannotBegin`: the controller stops errors at the edge of a method. */
  protected abstract readonly beginQuiz: () => void;
  protected abstract startQuiz(): void;
  protected abstract quizBack(): void;
  protected abstract show_legend(): void;
  protected abstract quizEnd(): void;
  protected abstract QuizOnBack(): void;

  override get staysWithin(): boolean {
    return this.#isInBreak;
  }

  override render(params: QuizParams): void {
    // A notification may open a quiz over a quiz, which must have saved and tidied up by then.
    if (CONTROLLER.activeView instanceof QuizView) CONTROLLER.activeView.end();
    if (!params.quiz_break) EndBreak();
    this.params = params;
    this.#isInBreak = isQuizBreak();
    quizState.QUIZ_EMBED = params.embed === "true";
    CONTROLLER.setVariable("activeQuizLanguage", undefined);
    this.frame = new QuizFrame(quizState.QUIZ_EMBED, {
      next: () => this.quizNext(),
      back: () => this.quizBack(),
      end: () => this.quizEnd(),
      palette: () => this.show_legend(),
      info: () => this.offerInstructions(),
      clear: () => this.clearOptionsSelected(),
      showAnswer: () => this.questionView?.showCorrectOptions(),
    });
    const breakDialog = this.#isInBreak && quizArea().closest("[role=dialog]");
    if (breakDialog) this.listen(breakDialog, "dialogclose", () => this.end());

    this.listen(document, "visibilitychange", () => document.hidden && this.onHide());
    if (settings.ZOPIM_CHAT_ENABLE) hideChat();

    this.opening(() => {
      this.quiz = readQuiz(params.nid);
      this.frame.setTitle(getTitle(this.quiz, params));
      this.beginQuiz();
      if (settings.TASK_ENABLED) markTaskDone(params);
    });
  }

  override end(): void {
    if (this.life.aborted) return;
    closeInstructions();
    this.closeQuestion();
    this.sitting?.flushLog();
    super.end();
  }

  /** The system may end an app that is out of sight, without a further word. */
  protected onHide(): void {
    this.sitting?.flushLog();
  }

  override onBack(): void {
    this.#cancelBack?.();
    this.#cancelBack = this.after(GLANCE, () => this.QuizOnBack());
  }

  /** Runs steps that may find that the quiz can't begin. */
  protected readonly opening = (steps: () => void): void => {
    try {
      steps();
    } catch (error) {
      if (!(error instanceof CannotBegin)) throw error;
      if (error.message) this.exitFromQuiz(error.message);
    }
  };

  protected startOrResumeQuiz(isResumed: boolean): void {
    this.sitting.log(isResumed ? "Quiz Resumed" : "Quiz Started");
    if (this.#hasFormulas) prepareMathJax();
    if (isResumed || !this.offerInstructions()) this.#startInPlace();
  }

  /** Nothing may move once it can be tapped, so the typesetter is there before the first formula. */
  #startInPlace(): void {
    if (!this.#hasFormulas) return this.startQuiz();
    const loading = showProgress();
    const start = () => {
      loading.close();
      this.startQuiz();
    };
    loadMathJax(this.reply(start));
  }

  get #hasFormulas(): boolean {
    return JSON.stringify(this.sitting.questions).includes("<math");
  }

  /** False when the quiz has none. */
  protected offerInstructions(): boolean {
    return getQuizInstructions(this.quiz, this.attempts, {
      choose: (tid) => this.setLanguage(tid),
      goOn: () => this.startQuizFromInstructionsContinue(),
    });
  }

  protected startQuizFromInstructionsContinue(): void {
    closeInstructions();
    this.#startInPlace();
  }

  protected setLanguage(tid: string): void {
    this.activeQuizLanguage = tid;
    CONTROLLER.setVariable("activeQuizLanguage", tid);
    storeLanguage(this.sitting.attempt, tid);
  }

  /** Keeps the answer while the question is drawn anew in another language. False when it must stay in this one. */
  protected putAside(note: string): boolean {
    return this.leaveQuestion({ note, check: checkGivenAnswer });
  }

  protected renderQuestion(
    index: number,
    more: Partial<QuestionParams> = {},
    controls?: Partial<Controls>,
  ): void {
    const { sitting } = this;
    closePalette();
    sitting.place = { index };
    this.frame.showControls({ previous: index > 0 ? "offered" : "hidden", ...controls });
    this.questionView = showQuestion({
      question: sitting.question,
      question_result: sitting.result,
      quizAttrs: this.quiz,
      index,
      total_questions: sitting.questions.length,
      replace_item: quizArea(),
      mode: "all",
      swipes: { left: () => this.quizNext(), right: () => this.quizBack() },
      offerAnswer: (isOffered) => this.frame.offerAnswer(isOffered),
      activeQuizLanguage: this.activeQuizLanguage,
      languages: this.#languages,
      ...more,
    });
    sitting.logQuestion("Started");
  }

  /** Unless a screen has rules of its own, only a right answer leads on. */
  protected quizNext(): void {
    const { currentQuestionIndex: index, lastIndex } = this.sitting;
    if (this.leaveQuestion({ check: index < lastIndex ? checkRightAnswer : undefined })) this.goOn();
  }

  protected goOn(): void {
    const { currentQuestionIndex: index, lastIndex } = this.sitting;
    if (index < lastIndex) this.renderQuestion(index + 1);
    else this.afterGlance(() => this.reportRender());
  }

  protected reportRender(): void {
    if (!saveResultstoAdmin(this.sitting)) return;
    this.closeQuestion();
    const report = this.ownReport();
    noteCompletion(report);
    this.showReport(report);
  }

  /** Stands in for an attempt that the student no longer has. Without one they read why, and the quiz is left. */
  protected findLastResult(): Attempt | undefined {
    const { nid } = this.quiz;
    const last = quizService().getLastResult(nid);
    const isAwaited = last ? isBeingEvaluated(last) : isInEvaluation(nid);
    if (last && !isAwaited) return last;
    this.exitFromQuiz(isAwaited ? EVALUATION_IN_PROGRESS : ERROR_MESSAGE);
    return undefined;
  }

  /** The report that the student is about to look at, which counts as seen. */
  protected earlierReport(questions: readonly Question[], stored: readonly Attempt[], last: Attempt): Report {
    const report = { ...reportOnEarlier(this.quiz, questions, last), attempts: this.attempts };
    noteEarlierCompletion(report, this.quiz, questions, stored);
    return report;
  }

  protected showReport(report: Report): void {
    CONTROLLER.loadChildView(
      "Report",
      this.reply((view) => view.render({ report })),
    );
  }

  /** Scores and saves the answer on screen. False when the student must stay; they have been told why. */
  protected leaveQuestion({ note, check, isForced = false, marked = this.revise }: Leaving = {}): boolean {
    const view = this.questionView;
    if (!view) return false;
    const result = view.checkUserScore(marked);
    if (!this.hasRoomFor(result)) return false;
    if (note) this.sitting.log(note);
    if (!isForced && !this.allowAttempt()) return false;

    const refusal = check?.(result, this.sitting.question, this.quiz);
    if (refusal === HELP) view.repeat_until_correct_error();
    else if (refusal) corvane_dialog_show(refusal);
    else this.saveResult(result);
    return !refusal;
  }

  protected hasRoomFor(_result: QuestionResult): boolean {
    return true;
  }

  protected allowAttempt(): boolean {
    return true;
  }

  protected saveResult(result: QuestionResult): void {
    this.sitting.questionResultSave(result);
  }

  /** Runs it a moment later. Until then the question takes no other answer, which would show and not count. */
  protected afterGlance(run: () => void): void {
    const view = this.questionView;
    if (!view) return;
    this.questionView = undefined;
    this.#answered = view;
    setInert(view.element, true);
    this.after(GLANCE, () => {
      setInert(view.element, false);
      this.questionView = this.#answered;
      run();
    });
  }

  protected clearOptionsSelected(): void {
    const view = this.questionView;
    if (!view) return;
    view.clearOptionsSelected();
    if (this.sitting.result) this.sitting.hold(view.checkUserScore(this.revise));
    this.sitting.log("Clear Response");
  }

  protected closeQuestion(): void {
    this.questionView = undefined;
    this.#answered = undefined;
    closePalette();
    this.frame?.hideControls();
  }

  protected exitFromQuiz(message: Text): void {
    this.closeQuestion();
    exitFromQuiz(message, this.life);
  }

  get #languages() {
    const { language } = this.quiz;
    const localeInfo =
      language.length > 1 ? quizService().getQuestionLocaleInfo(language, this.activeQuizLanguage) : [];
    const choose = (tid: string) => {
      const name = localeInfo.find((offered) => offered.tid === tid)?.name;
      if (!this.putAside(`Language Changed to ${name}`)) return;
      this.setLanguage(tid);
      this.renderQuestion(this.sitting.currentQuestionIndex);
    };
    return { localeInfo, choose };
  }

  /** The attempt of this sitting, as the result screens want it. */
  protected ownReport(): Report {
    const { questions, attempt } = this.sitting;
    return { ...mergeAttempt(this.quiz, questions, attempt), attempts: this.attempts };
  }
}
