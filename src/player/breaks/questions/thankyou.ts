/*
 * Thanks the student in the dialog, naming the quiz if given.
 */
import { BreakView } from "./breakview";
import { break_thankyou } from "./questions.templates";

export class BreakThankyouView extends BreakView {
  override render(title?: string): void {
    this.draw(break_thankyou(title));
  }
}
