/*
 * Draws the controls for entering a short answer: a text field, a list and rows of digit buttons.
 * Each shows the `value` it is given and hands the new one to `change`, keeping no answer itself.
 * `live` compares with what the page holds now, so a redraw also corrects a control that the
 * student has altered.
 */
import { html } from "lit-html";
import { live } from "lit-html/directives/live.js";
import { withValue } from "../../../core/dom/handlers";
import { answerField, ENTER_ANSWER } from "../frame/field";
import { withDigit } from "./modes";
import "./short.css";

interface Field {
  value: string;
  change(value: string): void;
}

/** The keyboard must not correct or suggest the answer. With "none" it stays closed. */
export const textField = ({ value, change }: Field, inputmode: "text" | "none" = "text") =>
  answerField(
    html`<input id="edit-tries" name="tries" aria-labelledby="answer_label" inputmode=${inputmode}
      autocomplete="off" autocapitalize="off" spellcheck="false" .value=${live(value)} @input=${withValue(change)} />`,
    ENTER_ANSWER,
  );

/**
 * `values` are what is stored and `labels` what is read; they are paired by place, so both need
 * the same order. Choosing "Select" gives an empty answer.
 */
export function dropDown({ value, change }: Field, values: readonly string[], labels = values) {
  const option = (entry: string, label = entry) =>
    html`<option value=${entry} .selected=${live(entry === value)}>${label}</option>`;
  return answerField(
    html`
      <select id="edit-tries" aria-labelledby="answer_label" @change=${withValue(change)}>
        ${option("", "Select")}${values.map((entry, place) => option(entry, labels[place]))}
      </select>`,
    "Select your answer from dropdown list.",
  );
}

export function digitButtons({ value, change }: Field, rows: number) {
  // Each row has its own group name, so a choice in one doesn't clear the other. With nothing
  // chosen, 7 in row 1 gives " 7"; then 1 in row 0 gives "17".
  const button = (row: number, digit: string) => html`
    <label>
      <input type="radio" class="short-radio-input" name="radioanswer${row || ""}" value=${digit}
        .checked=${live(value[row] === digit)} @change=${() => change(withDigit(value, row, digit))} />
      <span>${digit}</span>
    </label>`;
  const digitRow = (name: string, row: number) => html`
    <div id="edit-tries${row || ""}" class="digit_row" role="radiogroup" aria-label=${name}>
      ${[..."0123456789"].map((digit) => button(row, digit))}
    </div>`;
  // The index of a name is its row and its place in `value`, so tens must come first.
  const names = rows === 1 ? ["Digit"] : ["Tens", "Units"];
  return answerField(names.map(digitRow), " Select your answer from radio buttons.");
}
