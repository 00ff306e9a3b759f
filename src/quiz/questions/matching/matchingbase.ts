import { corvane_dialog_show } from "../../../core/dialogs";
import { ENTER_CORRECT_ANSWER } from "../frame/help";
import { QuestionView } from "../questionview";

/** Pairs, sequences and matrices give no feedback until Next, which must then say something. */
export abstract class MatchingBase<Answer> extends QuestionView<Answer> {
  override repeat_until_correct_error(): void {
    if (this.isPractice && !this.helpAfterMistake()) corvane_dialog_show(ENTER_CORRECT_ANSWER);
  }
}
