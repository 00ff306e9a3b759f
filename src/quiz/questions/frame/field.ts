import { html, nothing } from "lit-html";
import { settings } from "../../../config/settings";
import "./field.css";

export const ENTER_ANSWER = "Enter your answer here.";

/** The control, `#edit-tries`, between its label and a note on how to use it. */
export const answerField = (control: unknown, note: string) => html`
  <div class="answer_field">
    <b id="answer_label">Answer:</b>
    ${control}
    <p class="soft">${note}</p>
  </div>`;

/** A "Clear" of the question's own, for the builds whose footer has none. */
export const ownClearButton = (clear: () => void) =>
  settings.ENABLE_QUIZ_CLEAR_RESPONSE
    ? nothing
    : html`<button type="button" id="edit-clear-fieldset" class="button outlined" @click=${clear}>Clear Response</button>`;
