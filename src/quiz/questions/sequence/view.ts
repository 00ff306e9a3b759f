import type { MatchRow } from "../../../services/quiz/question";
import { asChoices } from "../../attempt/answer";
import { MatchingBase } from "../matching/matchingbase";
import { initDragDrop } from "./dragdrop";
import { mixed, moved } from "./order";
import { sequenceReport } from "./report";
import { scoreSequence, storedOrder } from "./score";
import { put_in_sequence } from "./sequence.templates";

/** Its answer is the student's order; there is none until an item has been moved. */
export class SequenceView extends MatchingBase<MatchRow[] | undefined> {
  protected answer = storedOrder(this.localeQuestion.match, asChoices(this.stored));
  readonly #matchanswers = mixed(this.localeQuestion.match);

  override renderContent(): void {
    super.renderContent();
    const list = this.element.querySelector<HTMLElement>("#sortable");
    if (list) initDragDrop(list, (from, to) => this.#move(from, to));
  }

  protected emptyAnswer() {
    return undefined;
  }

  protected rightAnswer() {
    return this.localeQuestion.match;
  }

  /** In a test an untouched list is no answer, unless there is nothing to move. */
  protected checkUserCorrectAnswer() {
    const countsUntouched = this.isPractice || this.#order.length < 2;
    return scoreSequence(this.localeQuestion, countsUntouched ? this.#order : this.answer);
  }

  protected controls() {
    return put_in_sequence(this.#order, (from, to) => this.#move(from, to));
  }

  protected review() {
    return sequenceReport(this.answered, this.isSurvey);
  }

  get #order(): MatchRow[] {
    return this.answer ?? this.#matchanswers;
  }

  #move(from: number, to: number): void {
    // An element that changes its place loses the focus.
    const focused = this.element.querySelector<HTMLElement>(":focus");
    this.setAnswer(moved(this.#order, from, to));
    focused?.focus();
  }
}
