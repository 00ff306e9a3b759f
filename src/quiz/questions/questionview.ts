import { html, nothing, render, type TemplateResult } from "lit-html";
import { PRACTICE } from "../../config/quiz";
import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import type { QuestionResult } from "../../services/quiz/attempt";
import { needsPerson } from "../attempt/answer";
import { answerState, type Score } from "../attempt/score";
import type { Answered, QuestionParams, QuestionTypeView } from "./contract";
import { drawFrame } from "./frame/frame";
import { helpFor, showHelpDialog } from "./frame/help";
import { show_solution } from "./frame/solution";
import { variantOf } from "./language";
import { questionsState } from "./state";

/**
 * What every kind of question does alike. A kind keeps the answer on screen as plain data and says how it is drawn
 * and scored; nothing is ever read back from the page.
 */
export abstract class QuestionView<Answer> implements QuestionTypeView {
  readonly element: HTMLElement;
  /** The question in the language on screen. Its ids and marks are those of the base language. */
  protected readonly localeQuestion;
  protected readonly stored;
  readonly #answerArea: HTMLElement;

  /** Begins as the stored answer. */
  protected abstract answer: Answer;
  protected abstract emptyAnswer(): Answer;
  protected abstract rightAnswer(): Answer;
  protected abstract checkUserCorrectAnswer(): Score;
  protected abstract controls(): TemplateResult;
  /** The stored answer beside the right one. */
  protected abstract review(): TemplateResult;

  constructor(protected readonly params: QuestionParams) {
    this.localeQuestion = variantOf(params.question, params.activeQuizLanguage);
    this.stored = params.question_result?.user_answer;
    const { frame, answerArea } = drawFrame(params, this.localeQuestion);
    this.element = frame;
    this.#answerArea = answerArea;
  }

  renderContent(): void {
    if (needsPerson(this.params.question)) questionsState.EVALUATION_MODE = "manual";
    this.params.offerAnswer?.(false);
    this.draw();
  }

  checkUserScore(skip_flag = false): QuestionResult {
    const { question, start_question } = this.params;
    const score = this.checkUserCorrectAnswer();
    return {
      nid: question.nid,
      ...score,
      is_skipped: answerState(score.user_answer, skip_flag),
      answer_timestamp: getSyncedServerTime(),
      ...(start_question !== undefined && { start_time_per_question: start_question }),
    };
  }

  clearOptionsSelected(): void {
    this.setAnswer(this.emptyAnswer());
  }

  showCorrectOptions(): void {
    this.params.offerAnswer?.(false);
    this.setAnswer(this.rightAnswer());
  }

  repeat_until_correct_error(): void {
    if (this.isPractice) this.helpAfterMistake();
  }

  /** True when there was a hint or a solution to show. */
  protected helpAfterMistake(): boolean {
    this.params.offerAnswer?.(true);
    const help = helpFor(this.localeQuestion);
    if (help) showHelpDialog(help, this.#chapter);
    return help !== undefined;
  }

  protected setAnswer(answer: Answer): void {
    this.answer = answer;
    this.draw();
  }

  protected get answered(): Answered {
    return { ...this.params, question: this.localeQuestion };
  }

  protected get isReview(): boolean {
    return this.params.mode === "review";
  }

  protected get isPractice(): boolean {
    return this.params.quizAttrs.type === PRACTICE;
  }

  /** Some builds take a quiz without a pass mark for a survey: its review finds no answer wrong. */
  protected get isSurvey(): boolean {
    return this.isReview && Boolean(settings.CHECK_ON_PASS_RATE) && !Number(this.params.quizAttrs.pass_rate);
  }

  protected get showsSolution(): boolean {
    return this.isReview;
  }

  get #chapter(): string | undefined {
    return this.params.quizAttrs.courses[0];
  }

  protected draw(): void {
    const { solution: given } = this.localeQuestion;
    const solution = this.showsSolution ? show_solution(given, undefined, this.#chapter) : nothing;
    render(html`${this.isReview ? this.review() : this.controls()}${solution}`, this.#answerArea);
  }
}
