/*
 * Draws the rows of a matching question, each with a button that opens a list of all the answers
 * on offer. It keeps no state: the choices and the open row come in with `Pairs`, and clicks go
 * back through `toggle` and `choose`, after which the caller has to draw again.
 */
import { html, nothing } from "lit-html";
import { icon } from "../../../core/markup/icons";
import type { MatchRow } from "../../../services/quiz/question";
import type { Choices } from "../../attempt/answer";
import { markup } from "../frame/markup";
import { chosenFor } from "./score";
import "./matching.css";

interface Pairs {
  /**
   * Rows are compared as objects, so `matchanswers` and `open` must hold these same objects and
   * not copies, or no entry would show as chosen and no list as open.
   */
  rows: readonly MatchRow[];
  /** The same rows, in the order in which their answers are offered. */
  matchanswers: readonly MatchRow[];
  choices: Choices;
  open?: MatchRow;
  toggle(row: MatchRow): void;
  choose(row: MatchRow, entry: MatchRow): void;
}

export const question_table_match = (pairs: Pairs) => html`${pairs.rows.map((row) => pair(row, pairs))}`;

/** The browser's own drop-down can't show formulas and pictures. */
function pair(row: MatchRow, { rows, matchanswers, choices, open, toggle, choose }: Pairs) {
  // Undefined while the row has no choice or an id that no row bears; the button then shows its
  // prompt.
  const chosen = chosenFor(rows, row, choices);
  const entry = (offered: MatchRow) => html`
    <button type="button" aria-pressed=${offered === chosen} @click=${() => choose(row, offered)}>
      ${markup(offered.answer)}${offered === chosen ? icon("check") : nothing}
    </button>`;
  // The list is drawn for the open row alone, and its entries carry no mark of which answer is
  // right.
  return html`
    <div class="match_row" role="group" aria-labelledby="match_prompt_${row.match_id}">
      <div id="match_prompt_${row.match_id}">${markup(row.question)}</div>
      <button
        type="button" id="match_options_select_${row.match_id}" class="match_option_choose ${chosen ? "chosen" : ""}"
        aria-expanded=${row === open} @click=${() => toggle(row)}
      >
        <span class="user_option">${chosen ? markup(chosen.answer) : "Choose the Answer"}</span>
        ${icon(row === open ? "chevron-up" : "chevron-down")}
      </button>
      ${row === open ? html`<div id="match_options_${row.match_id}" class="match_options">${matchanswers.map(entry)}</div>` : nothing}
    </div>`;
}
