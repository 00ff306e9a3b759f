/*
 * Asks a question whose answer is picked from a table of options, and marks the choice on
 * submitting. A pick renews the list of chosen ids and draws the form again; submitting draws the
 * same layout once more, now with a verdict. The subclasses supply the label, the columns and the
 * solution, and say whether several options may be chosen.
 */
import { toggled } from "../../../quiz/attempt/answer";
import { show_solution } from "../../../quiz/questions/frame/solution";
import { verdictOf } from "../../../quiz/questions/frame/verdict";
import { type Options, question_table } from "../../../quiz/questions/options/options.templates";
import { trueAndFalse } from "../../../quiz/questions/truefalse/options";
import type { Alternative } from "../../../services/quiz/question";
import { question_result, questionForm, shouldBeChosen } from "./questions.templates";
import { BreakQuestionView } from "./questionview";

/** Milder than a quiz: some of the right options are right too, as long as no wrong one is among them. */
export function checkUserCorrectAnswer(
  options: readonly Alternative[],
  chosenIds: readonly string[],
): boolean {
  const chosen = options.filter(({ id }) => chosenIds.includes(id));
  // every() is true of an empty list, so without the check of the length no choice at all would
  // pass.
  return chosen.length > 0 && chosen.every((option) => option.score_if_chosen);
}

abstract class ChoiceBreakView extends BreakQuestionView {
  #chosen: string[] = [];

  protected abstract readonly label: string;
  protected abstract layout(): Pick<Options, "columns" | "several">;
  protected abstract solution(): unknown;

  protected ask(): void {
    const choose = (option: Alternative) => this.selectAnswer(option);
    const options = question_table({ ...this.layout(), chosen: this.#chosen, choose });
    this.draw(questionForm(this.label, this.question, options, () => this.breakSubmit()));
  }

  private selectAnswer({ id }: Alternative): void {
    // Where only one may be chosen, the new pick replaces the old, and picking the same option
    // again keeps it.
    this.#chosen = this.layout().several ? toggled(this.#chosen, id) : [id];
    this.ask();
  }

  private breakSubmit(): void {
    const layout = this.layout();
    const chosen = this.#chosen;
    const options = layout.columns.flatMap(({ option_data }) => option_data);
    const verdict = verdictOf(checkUserCorrectAnswer(options, chosen));
    // The verdict is on the choice as a whole: if A is right and C wrong, choosing both marks A as
    // wrong too. Options left alone get none.
    const judge = ({ id }: Alternative) => (chosen.includes(id) ? verdict : undefined);
    const marked = question_table({ ...layout, chosen, judge, note: shouldBeChosen });
    this.drawResult(question_result(this.question, marked, this.solution()));
  }
}

export class McqBreakView extends ChoiceBreakView {
  protected readonly label = "Q1.";

  protected layout() {
    return { several: this.question.choice_multi, columns: [{ option_data: this.question.alternatives }] };
  }

  protected solution() {
    return show_solution(this.question.solution, []);
  }
}

export class TrueFalseBreakView extends ChoiceBreakView {
  protected readonly label = "Q1 .";

  protected layout() {
    return trueAndFalse(this.question, ["TRUE", "FALSE"]);
  }

  /**
   * Returns undefined, for which lit-html renders nothing.
   */
  protected solution() {}
}
