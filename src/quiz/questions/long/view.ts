/*
 * Asks for a long written answer in a text area and keeps it as a plain string. Each input goes
 * through `setAnswer`, and scoring trims the text without judging it.
 */
import { html } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { withValue } from "../../../core/dom/handlers";
import { asText } from "../../attempt/answer";
import { answerField, ENTER_ANSWER, ownClearButton } from "../frame/field";
import { comparison, typed } from "../frame/verdict";
import { QuestionView } from "../questionview";
import { scoreLongAnswer } from "./score";

export class LongAnswerView extends QuestionView<string> {
  protected answer = asText(this.stored);

  /** Nothing here is known to be wrong, so there is no help. */
  override repeat_until_correct_error(): void {}

  protected emptyAnswer() {
    return "";
  }

  /**
   * No right answer is known, so whatever has been written stands in its place.
   */
  protected rightAnswer() {
    return this.answer;
  }

  protected checkUserCorrectAnswer() {
    return scoreLongAnswer(this.answer);
  }

  /**
   * `live` compares with what the field holds now, not with the value last drawn, so clearing also
   * empties a field that was typed in since.
   */
  protected controls() {
    const field = html`<textarea id="edit-tries" name="tries" class="textarea_resizable" aria-labelledby="answer_label"
      .value=${live(this.answer)} @input=${withValue((text) => this.setAnswer(text))}></textarea>`;
    return html`${answerField(field, ENTER_ANSWER)}${ownClearButton(() => this.clearOptionsSelected())}`;
  }

  protected review() {
    return comparison(html`<b>Answer:</b>`, typed(this.answer));
  }
}
