import { html } from "lit-html";
import { corvane_dialog_show } from "../../../core/dialogs";
import { asText } from "../../attempt/answer";
import { ownClearButton } from "../frame/field";
import { ENTER_CORRECT_ANSWER } from "../frame/help";
import { QuestionView } from "../questionview";
import { getKeyPressedValue, keypad, numericOnly } from "./keypad";
import { digitRows, modeOf, numbersOf, restored, rightEntry } from "./modes";
import { short_answer_summary } from "./report";
import { scoreShortAnswer } from "./score";
import { digitButtons, dropDown, textField } from "./short.templates";

/** An answer from a list is kept in the base language, whatever the language on screen. */
export class ShortAnswerView extends QuestionView<string> {
  protected answer = restored(this.params.question, asText(this.stored));
  readonly #mode = modeOf(this.params.question);

  override repeat_until_correct_error(): void {
    if (this.isPractice) corvane_dialog_show(ENTER_CORRECT_ANSWER);
    super.repeat_until_correct_error();
  }

  protected emptyAnswer() {
    return "";
  }

  protected rightAnswer() {
    return rightEntry(this.params.question);
  }

  protected checkUserCorrectAnswer() {
    return scoreShortAnswer(this.params.question, this.answer);
  }

  protected controls() {
    const { question } = this.params;
    const field = { value: this.answer, change: (value: string) => this.setAnswer(value) };
    const clear = ownClearButton(() => this.clearOptionsSelected());
    switch (this.#mode) {
      case "range":
        return dropDown(field, numbersOf(question));
      case "list":
        return dropDown(field, question.answer_list, this.localeQuestion.answer_list);
      case "digits":
        return digitButtons(field, digitRows(question));
      case "number":
      case "between": {
        const change = (value: string) => this.setAnswer(numericOnly(value));
        return html`${textField({ ...field, change }, "none")}${clear}${keypad((key) => this.#press(key))}`;
      }
      default:
        return html`${textField(field)}${clear}`;
    }
  }

  protected review() {
    return short_answer_summary(this.answered);
  }

  #press(key: string): void {
    const input = this.element.querySelector("#edit-tries") as HTMLInputElement;
    const typing = { text: this.answer, caret: input.selectionStart ?? this.answer.length };
    const { text, caret } = getKeyPressedValue(typing, key);
    this.setAnswer(text);
    input.setSelectionRange(caret, caret);
  }
}
