/*
 * Builds the parts of a list of work: the status filter, the cards and the frame that joins them
 * or shows a notice. It keeps no state; callers pass in the chosen filter and the callbacks.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { withValue } from "../../core/dom/handlers";
import { icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import { getDateFormated } from "../../core/time/dates";
import { frame } from "../../widgets/form/fields";
import "./statuslist.css";

/**
 * The values are compared strictly as strings. The empty one matches the initial `ACTIVE_STATUS`,
 * so "All" is selected at first.
 */
const FILTERS = [
  ["", "All"],
  ["0", "Not Submitted"],
  ["1", "Submitted"],
];

/**
 * Takes seconds and passes on milliseconds: 1700000000 becomes 1700000000000. Zero counts as
 * missing and gives an empty string.
 */
export const listDate = (seconds?: number) => (seconds ? getDateFormated(seconds * 1000, "/") : "");

/** The cards below their filter; without any, the sentence `none`. */
export const workList = (filter: TemplateResult, cards: TemplateResult[], none: string) => html`
  ${filter}
  ${cards.length ? cards : notice("planner", none)}`;

export const statusFilter = (chosen: string, choose: (filter: string) => void) =>
  frame(
    "attempt_status_filter",
    "Status",
    html`
      <select id="attempt_status_filter" @change=${withValue(choose)}>
        ${FILTERS.map(([value, label]) => html`<option value=${value} ?selected=${value === chosen}>${label}</option>`)}
      </select>`,
  );

interface Work {
  id?: string;
  title: unknown;
  lines: string[];
  /** What a tap does, in a word. */
  action?: string;
  /** Missing for what can't be opened. */
  open?: () => void;
}

/**
 * Without `open` the button is disabled; without an `id` the attribute is left out altogether.
 */
export const workCard = ({ id, title, lines, action, open }: Work) => html`
  <button type="button" id=${id ?? nothing} class="card work" ?disabled=${!open} @click=${open}>
    <strong>${title}</strong>
    <span class="soft">${lines.map((line) => html`<span>${line}</span>`)}</span>
    ${action ? html`<span class="chip">${action}</span>` : icon("chevron-right")}
  </button>`;
