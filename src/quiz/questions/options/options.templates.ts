import { html } from "lit-html";
import { live } from "lit-html/directives/live.js";
import type { Alternative } from "../../../services/quiz/question";
import { markup } from "../frame/markup";
import { type Verdict, verdictSign } from "../frame/verdict";
import "./options.css";

/** Options under a title; a plain list is one column without one. */
export interface Column {
  option_header?: string;
  option_data: readonly Alternative[];
}

export interface Options {
  columns: readonly Column[];
  /** Check boxes in place of radio buttons. */
  several: boolean;
  chosen: readonly string[];
  judge?(option: Alternative): Verdict | undefined;
  /** Stands behind an option's text. */
  note?(option: Alternative): unknown;
  /** Without it the options are only shown. */
  choose?(option: Alternative): void;
}

const MARKS = { correct: "correctAnswer", wrong: "wrongAnswer" };

export const question_table = (options: Options) => html`
  <div class="options" role=${options.several ? "group" : "radiogroup"} aria-label="Options"
    @keydown=${options.several ? undefined : moveOnly}>
    ${options.columns.map((column) => optionColumn(column, options))}
  </div>`;

const STEPS: Partial<Record<string, number>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** The browser would choose whatever an arrow reaches, and a first choice may be final. Here only Space chooses. */
function moveOnly(event: KeyboardEvent): void {
  const step = STEPS[event.key];
  if (!step) return;
  event.preventDefault();
  const radios = Array.from((event.currentTarget as Element).querySelectorAll("input"));
  radios.at((radios.indexOf(event.target as HTMLInputElement) + step) % radios.length)?.focus();
}

const optionColumn = ({ option_header, option_data }: Column, options: Options) => html`
  <div class="option_column">
    ${option_header && html`<b class="blanck_qsn_options_header">${option_header}</b>`}
    ${option_data.map((option) => optionRow(option, options))}
  </div>`;

function optionRow(option: Alternative, { several, chosen, judge, note, choose }: Options) {
  const isChosen = chosen.includes(option.id);
  const verdict = judge?.(option);
  const isMissed = !isChosen && verdict === "correct";
  const marks = [isChosen && "selectedOption", verdict && MARKS[verdict], isMissed && "missedAnswer"];
  // A report lists many questions: inputs that only show a choice belong to no group.
  return html`
    <label class="option question_wrapper ${marks.filter(Boolean).join(" ")}">
      <input
        type=${several ? "checkbox" : "radio"} class=${several ? "form-checkbox" : "form-radio"}
        name=${choose ? "tries[answer]" : ""} value=${option.id}
        .checked=${live(isChosen)} ?disabled=${!choose} @click=${() => choose?.(option)}
      />
      ${markup(option.answer)}${note?.(option)}${verdictSign(isMissed ? "missed" : verdict)}
    </label>`;
}
