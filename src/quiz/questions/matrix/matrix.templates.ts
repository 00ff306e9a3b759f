/*
 * Draws a matrix question as two tables: a legend that spells out prompts and answers, and a grid
 * of check boxes that refers to them by the same Q and A numbers. It keeps no state: the ticks
 * come in as `ticked`, and a changed box goes out through `toggle` as the cell's key.
 */
import { html, nothing } from "lit-html";
import { live } from "lit-html/directives/live.js";
import type { MatchRow } from "../../../services/quiz/question";
import { markup } from "../frame/markup";
import { cell } from "./grid";
import "../options/options.css";
import "./matrix.css";

interface Matrix {
  prompts: readonly MatchRow[];
  columns: readonly MatchRow[];
  ticked: readonly string[];
  toggle(cell: string): void;
}

export const question_table_matrix = (matrix: Matrix) => html`${legend(matrix)}${grid(matrix)}`;

function legend({ prompts, columns }: Matrix) {
  const entry = (label: string, text?: string) =>
    html`<td>${text ? html`<div class="matrix_entry"><b>${label}.</b>${markup(text)}</div>` : nothing}</td>`;
  // The longer list sets the number of lines. With three prompts and four columns the fourth line
  // has an empty cell beside A4.
  const lines = Array.from(
    { length: Math.max(prompts.length, columns.length) },
    (_, line) =>
      html`<tr>${entry(`Q${line + 1}`, prompts[line]?.question)}${entry(`A${line + 1}`, columns[line]?.answer)}</tr>`,
  );
  return html`
    <div class="matrix_box">
      <table class="matrix_legend">
        <thead><tr><th>Column-I</th><th>Column-II</th></tr></thead>
        <tbody>${lines}</tbody>
      </table>
    </div>`;
}

function grid({ prompts, columns, ticked, toggle }: Matrix) {
  // `live` compares with the box's present state, not with the value drawn last, so a redraw also
  // corrects a box that the student's click has changed.
  const box = (value: string, label: string) => html`
    <td><label>
      <input type="checkbox" id="matrix_${value}" class="form-checkbox" value=${value} aria-label=${label}
        .checked=${live(ticked.includes(value))} @change=${() => toggle(value)} />
    </label></td>`;
  const line = (prompt: MatchRow, q: number) => html`
    <tr>
      <th scope="row">Q${q + 1}</th>
      ${columns.map((column, a) => box(cell(prompt, column), `Q${q + 1} A${a + 1}`))}
    </tr>`;
  return html`
    <div class="matrix_box">
      <table id="matrix_table">
        <thead><tr><td></td>${columns.map((_, a) => html`<th scope="col">A${a + 1}</th>`)}</tr></thead>
        <tbody>${prompts.map(line)}</tbody>
      </table>
    </div>`;
}
