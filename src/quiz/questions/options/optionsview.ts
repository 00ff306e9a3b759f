import type { Alternative } from "../../../services/quiz/question";
import { asList, toggled } from "../../attempt/answer";
import type { Verdict } from "../frame/verdict";
import { QuestionView } from "../questionview";
import { judgeAll, judgeChosen } from "./judge";
import { type Options, question_table } from "./options.templates";

/** A question that is answered by choosing among options. Its answer is their ids. */
export abstract class OptionsView extends QuestionView<string[]> {
  protected abstract get layout(): Pick<Options, "columns" | "several">;
  /** A question that was changed meanwhile may have lost what was chosen. */
  protected answer = asList(this.stored).filter((chosen) => this.#options.some(({ id }) => id === chosen));
  /** What "Show Answer" has replaced keeps its mark until the next choice. */
  #replaced: string[] = [];

  /** How a survey's review marks an option that was chosen. */
  protected abstract surveyVerdict(option: Alternative): Verdict | undefined;

  override showCorrectOptions(): void {
    this.#replaced = this.answer;
    super.showCorrectOptions();
  }

  protected emptyAnswer() {
    return [];
  }

  protected rightAnswer() {
    const right = this.#options.filter((option) => option.score_if_chosen).map(({ id }) => id);
    return this.layout.several ? right : right.slice(-1);
  }

  protected controls() {
    if (this.#isLocked) return this.review();
    return question_table({
      ...this.layout,
      chosen: this.answer,
      judge: this.#repeatsUntilCorrect ? judgeChosen([...this.answer, ...this.#replaced]) : undefined,
      choose: (option) => this.#selectAnswer(option),
    });
  }

  protected review() {
    const chosen = this.answer;
    const inSurvey = (option: Alternative) =>
      chosen.includes(option.id) ? this.surveyVerdict(option) : undefined;
    return question_table({ ...this.layout, chosen, judge: this.isSurvey ? inSurvey : judgeAll(chosen) });
  }

  protected override get showsSolution() {
    return this.isReview || this.#isLocked;
  }

  #selectAnswer(option: Alternative): void {
    this.#replaced = [];
    this.params.offerAnswer?.(false);
    this.setAnswer(this.layout.several ? toggled(this.answer, option.id) : [option.id]);
    const isMistake = this.answer.includes(option.id) && !option.score_if_chosen;
    if (isMistake && this.#repeatsUntilCorrect) this.helpAfterMistake();
  }

  get #options(): Alternative[] {
    return this.layout.columns.flatMap(({ option_data }) => option_data);
  }

  get #repeatsUntilCorrect(): boolean {
    return this.isPractice && this.params.quizAttrs.repeat_until_correct === true;
  }

  /** Where a practice quiz gives no second try, the first tap is final, also among check boxes. */
  get #isLocked(): boolean {
    return this.isPractice && this.params.quizAttrs.repeat_until_correct === false && this.answer.length > 0;
  }
}
