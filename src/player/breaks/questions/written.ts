import { break_long_and_short_question, writtenAnswer } from "./questions.templates";
import { BreakQuestionView } from "./questionview";

/** The student writes, and reads it once more. Nobody judges it. */
export class ShortandLongQuestionBreakView extends BreakQuestionView {
  protected ask(): void {
    this.draw(break_long_and_short_question(this.question, () => this.showAnswer()));
  }

  private showAnswer(): void {
    const text = this.area.querySelector<HTMLInputElement>("#edit-tries")?.value ?? "";
    this.drawResult(writtenAnswer(this.question, text));
  }
}
