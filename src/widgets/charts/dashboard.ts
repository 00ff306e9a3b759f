/*
 * Builds a progress page out of figures that the caller has at hand: two rings for the whole, then
 * a button for each part, with its two shares in words and as bars. It keeps no state; the words,
 * the optional picture and the action of a row come with the options.
 */
import { html, type TemplateResult } from "lit-html";
import { icon } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import type { Progress, ProgressRow } from "../../services/progress/progress";
import { averageScore, seenShare } from "../../services/progress/shares";
import "./dashboard.css";

interface DashboardOptions {
  /** The heading above the rows. */
  heading: string;
  /** The words in a row, before the share. */
  seenLabel: string;
  open: (row: ProgressRow) => void;
  /**
   * Where it is left out, `picture?.(row)` gives undefined, which lit-html renders as nothing.
   */
  picture?: (row: ProgressRow) => TemplateResult;
  /** The words in the rings' descriptions. */
  contents?: string;
  quizzes?: string;
}

/** Two rings for the whole, and a row for each part. */
export function dashboard(progress: Progress, options: DashboardOptions): TemplateResult {
  const { seen, total, scores, rows } = progress;
  const { contents = "Videos", quizzes = "Quizzes" } = options;
  return html`
    <div class="page lists dashboard">
      <h2>Activity calendar</h2>
      <div class="card rings">
        ${ring(seenShare(progress), `${contents} seen (${seen}/${total})`)}
        ${ring(averageScore(scores), `Scored in ${scores.length} ${quizzes}`)}
      </div>
      <h2>${options.heading}</h2>
      <ul id="middle_header_dashboard_progress" class="list columns">${rows.map((row) => item(row, options))}</ul>
      ${rows.length ? "" : notice("book", "There is nothing to sum up yet.")}
    </div>`;
}

/**
 * The number is shown as it comes, without rounding or limits, and reaches the styles as
 * `--percent`.
 */
const ring = (percent: number, description: string) => html`
  <figure>
    <span class="ring" style="--percent: ${percent}">${percent}%</span>
    <figcaption class="soft">${description}</figcaption>
  </figure>`;

/**
 * `Vcount` and `TotalMarks` are taken as percentages: a `Vcount` of 40 reads "40%" and fills two
 * fifths of its bar. The bars repeat the words, so they are hidden from screen readers. `nid`
 * becomes the element's id and must be unique on the page.
 */
const item = (row: ProgressRow, { seenLabel, open, picture }: DashboardOptions) => html`
  <li class="row" id=${row.nid}>
    <button type="button" class="grow" @click=${() => open(row)}>
      ${picture?.(row)}
      <span class="figures">
        ${row.title}
        <small><span>${seenLabel} ${row.Vcount}%</span> <span>Score ${row.TotalMarks}%</span></small>
        <span class="bars" aria-hidden="true">
          <progress max="100" value=${row.Vcount}></progress>
          <progress max="100" value=${row.TotalMarks}></progress>
        </span>
      </span>
      ${icon("chevron-right")}
    </button>
  </li>`;
