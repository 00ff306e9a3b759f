/*
 * Opens a sheet with a button for each question that passes the filter, and a Submit button below
 * them. The list is drawn once from the sitting as it stands at that moment, so later answers show
 * when it is opened again. Jumping and submitting are left to the caller's callbacks, which also
 * have to close the sheet. The element's id is the only record of whether it is open.
 */
import { html, nothing } from "lit-html";
import { CERTIFICATE } from "../../../config/quiz";
import { closeLayer, openLayer } from "../../../core/dialogs";
import { icon, iconButton } from "../../../core/markup/icons";
import { isAnswered, isMarked, type QuestionResult } from "../../../services/quiz/attempt";
import { type Filter, isIn } from "../../attempt/states";
import type { Sitting } from "../../session/sitting";
import "./palette.css";

interface Palette {
  filter?: Filter;
  jump(index: number): void;
  submit(): void;
}

/** Lists the questions to jump to. It stays open until the screen has moved on, or is tapped away. */
export function openPalette(sitting: Sitting, palette: Palette): void {
  closePalette();
  const layer = openLayer(
    { id: "question_nav_show", class: "sheet", "aria-labelledby": "palette_title" },
    nav_list(sitting, palette),
  );
  // The listener sits on the element around the sheet. Target and current target are the same just
  // when the tap hit that surrounding element, so taps inside the sheet don't close it.
  layer.parentElement?.addEventListener("click", ({ target, currentTarget }) => {
    if (target === currentTarget) closePalette();
  });
  // In a long list the current question could lie outside the visible part.
  layer.querySelector("[aria-current]")?.scrollIntoView({ block: "nearest" });
}

const openedPalette = () => document.getElementById("question_nav_show");

export const isPaletteOpen = () => openedPalette() !== null;

export function closePalette(): void {
  const layer = openedPalette();
  if (layer) closeLayer(layer);
}

const MARKS = {
  answer: { label: "Answered", sign: nothing },
  resume: { label: "Marked for Review", sign: icon("flag") },
  unanswer: { label: "Unanswered", sign: nothing },
};

function mark(nid: string, result?: QuestionResult) {
  // The mark for review wins: a question that is both answered and marked is shown as `resume`.
  const name = isMarked(result) ? "resume" : isAnswered(result) ? "answer" : "unanswer";
  const { label, sign } = MARKS[name];
  return html`<span id="quiz_legend_circle_${nid}" class="palette_mark ${name}" role="img" aria-label=${label}>${sign}</span>`;
}

function nav_list({ quiz, questions, results, currentQuestionIndex }: Sitting, palette: Palette) {
  const entry = ({ nid }: { nid: string }, index: number) => html`
    <button type="button" id="quiz_legend_bar_${nid}" aria-current=${index === currentQuestionIndex || nothing}
      @click=${() => palette.jump(index)}>
      Q.${index + 1} ${quiz.type === CERTIFICATE ? mark(nid, results[index]) : nothing}
    </button>`;
  // Entries are built before they are filtered, so they keep their place in the quiz. If the
  // second and fifth questions pass, they read Q.2 and Q.5, and the latter jumps to index 4.
  return html`
    <div class="palette_head">
      <h2 id="palette_title">Question</h2>
      ${iconButton("close_palette", "close", "Close", closePalette)}
    </div>
    <div class="palette_entries">
      ${questions.map(entry).filter((_, index) => isIn(palette.filter ?? "none", results[index]))}
    </div>
    <button type="button" class="button accent quiz_submit" @click=${palette.submit}>Submit</button>`;
}
