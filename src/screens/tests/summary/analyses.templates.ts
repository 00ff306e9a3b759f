/*
 * Holds the templates of the test summary and its analyses. The page comes first as a frame of
 * sections with fixed ids, and the parts that fill them are separate templates, so each can be
 * drawn when its figures arrive. What a click does is passed in by the caller, and the templates
 * keep no state. Chapters and topics share one layout: with an open function the rows are buttons,
 * without one they are plain text.
 */
import { html, nothing } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { padLeft } from "../../../core/time/dates";
import type { ReviewMode } from "../../../quiz/report/params";
import type { Outcome } from "../../../quiz/report/rules/marks";
import { corvaneBarChart } from "../../../widgets/charts/charts";
import type { BarOptions, Figures } from "../../../widgets/charts/figures";
import { leadingRow } from "../../../widgets/lists/leadingrow";
import { subjectPicture } from "../../home/subjects/subjectpicture";
import { bandColour, type Strength } from "./figures";

/**
 * Only the score card starts with a placeholder; the other sections stay empty until something is
 * drawn into them. The highlight is handed to the styles as a custom property on the whole page.
 */
export const testsummary = (highlight: string) => html`
  <main id="test_analysis_wrapper" class="page cards" style="--highlight: ${highlight}">
    <section id="scorecard_analysis">${loading}</section>
    <section id="attempt_analysis"></section>
    <section id="performance_analysis"></section>
    <section id="difficulty_analysis"></section>
    <section id="summaryparts"></section>
  </main>`;

/**
 * Declared after testsummary, which is fine because it is read only when that function is called,
 * not while the module loads.
 */
export const loading = html`<div class="coming ts_progress_wrapper"></div>`;

type Review = (mode: ReviewMode, name: string) => void;

/**
 * Attempted is not passed in but added up from right and wrong: 12 correct, 0 wrong and 12 skipped
 * show 12 attempted and 12 unattempted. The count of optional questions is not displayed; anything
 * above 0 merely brings up the hint.
 */
export function attempt_analysis(
  { correct, wrong, skip }: Record<Outcome, number>,
  optional: number,
  review: Review,
) {
  // The name serves as label, as argument to review and, in lower case, as the element's id, so a
  // new wording also changes the id: "Correct" gives id_correct. The mode is separate, as
  // "Incorrect" goes with "wrong" and "Unattempted" with "unanswered".
  const count = (name: string, mode: ReviewMode, questions: number) => html`
    <button type="button" id="id_${name.toLowerCase()}" class="analysis_circle_btn" @click=${() => review(mode, name)}>
      <b>${padLeft(questions)}</b> ${name}
    </button>`;
  return html`
    <div class="card attempt_analysis_panel">
      <header>
        <h2>Attempt analysis</h2>
        <button type="button" class="button quiet" @click=${() => review("all", "")}>All questions</button>
      </header>
      <div class="attempt_counts">
        ${count("Correct", "correct", correct)} ${count("Attempted", "attempted", correct + wrong)}
        ${count("Incorrect", "wrong", wrong)} ${count("Unattempted", "unanswered", skip)}
      </div>
      ${
        optional
          ? html`<p class="info_tooltip soft">${icon("info")}Unattempted: Count includes not answered and optional questions</p>`
          : nothing
      }
    </div>`;
}

export const barsCard = (figures: Figures, options: BarOptions, life: AbortSignal) => html`
  <div class="card"><h2>${figures.title}</h2>${corvaneBarChart(figures, options, life)}</div>`;

export interface SubjectEntry {
  /**
   * Becomes part of the id of the empty figure in the subject's row, such as subject_share_7 for
   * nid 7, and must therefore be unique in the list.
   */
  nid: string;
  tid: string;
  title: string;
}

/** The shares come later, each into its place. */
export const summarysubjects = (
  subjects: readonly SubjectEntry[],
  open: (subject: SubjectEntry) => void,
) => html`
  <ul id="ts_quiz_subjects_wrapper" class="list">
    ${subjects.map(
      (subject) => html`
        <li class="row ts_quiz_subject">
          ${leadingRow(
            {
              sign: subjectPicture(subject),
              title: subject.title,
              figure: html`<b id="subject_share_${subject.nid}"></b>`,
            },
            () => open(subject),
          )}
        </li>`,
    )}
  </ul>`;

/** Chapters, which open, or topics. */
export const summarychapters = (parts: readonly Strength[], open?: (chapter: Strength) => void) => html`
  <div id="ts_quiz_chapters_wrapper" class="card">
    <h2>Strengths & weaknesses</h2>
    ${open && html`<p class="soft">Tap on the chapter to see details</p>`}
    ${parts.map((part) =>
      open
        ? html`<button type="button" class="ts_chap_row" @click=${() => open(part)}>${strength(part)}</button>`
        : html`<div class="ts_chap_row">${strength(part)}</div>`,
    )}
    <p class="ts_chap_prog_perc soft" aria-hidden="true">
      ${Array.from({ length: 11 }, (_, step) => html`<span>${10 * step}</span>`)}
    </p>
  </div>`;

/**
 * An unknown share and a share of 0 differ only in the text: 0 is written as " | 0%", while
 * undefined leaves the figure out. The bar is empty for both and takes the colour for 0. It is
 * hidden from screen readers, since the text already gives the figure.
 */
const strength = ({ title, percentage }: Strength) => html`
  <span>${title}${percentage === undefined ? nothing : ` | ${percentage}%`}</span>
  <progress class="ts_chap_prog" aria-hidden="true" max="100" value=${percentage ?? 0}
    style="--band: ${bandColour(percentage ?? 0)}"></progress>`;
