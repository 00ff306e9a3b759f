/*
 * Plugs the scoring and the column layout of choice questions into the shared options view. The
 * base class handles choosing, locking and review; here it learns the layout, the score and what
 * to draw when there are no options.
 */
import { html } from "lit-html";
import { platform } from "../../../native";
import { isQuizBreak } from "../../place/area";
import { OptionsView } from "../options/optionsview";
import { multichoiceBlankTypeQuestions } from "./columns";
import { scoreMcq } from "./score";

const question_no_supp = html`<p class="notice question_type_error">This question type is not supported.</p>`;

export class McqView extends OptionsView {
  protected get layout() {
    // A single choice stays one list even if its body holds a column marker.
    const { choice_multi: several, alternatives } = this.localeQuestion;
    const columns = several
      ? multichoiceBlankTypeQuestions(this.localeQuestion)
      : [{ option_data: alternatives }];
    return { several, columns };
  }

  override renderContent(): void {
    super.renderContent();
    if (isQuizBreak()) platform.setStatusAndNavigationBar(false);
  }

  /** Every unknown kind of question comes here, also one without options. */
  protected override controls() {
    return this.localeQuestion.alternatives.length ? super.controls() : question_no_supp;
  }

  protected checkUserCorrectAnswer() {
    return scoreMcq(this.params.question, this.answer);
  }

  /**
   * A survey has no wrong choice, so whatever was chosen gets a tick.
   */
  protected surveyVerdict() {
    return "correct" as const;
  }
}
