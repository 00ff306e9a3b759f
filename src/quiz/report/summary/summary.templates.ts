/*
 * Holds the markup of the summary before submission, of the list of questions and of the footer of
 * a review. The templates keep no state: counts, questions and callbacks come in as arguments, and
 * a tap is handed back through them.
 */
import { html, nothing } from "lit-html";
import { IS_SKIPPED } from "../../../config/quiz";
import { type IconName, icon, iconButton } from "../../../core/markup/icons";
import { questionBody } from "../../questions/frame/markup";
import type { ReportQuestion, SummaryAction, SummaryParams } from "../params";
import "../../questions/frame/controls.css";

export function certificate_graph_report({ report, walk, submit }: SummaryParams) {
  // A tile without an action, or with a count of 0, is disabled and has no arrow. The action
  // "none" is a non-empty string, so the tile of all questions can still be tapped.
  const tile = (id: string, sign: IconName, label: string, count: number, action?: SummaryAction) => html`
    <button type="button" id=${id} class="card report_summary_type" ?disabled=${!action || count <= 0}
      @click=${() => action && walk(action)}>
      ${icon(sign)}<span>${label} (${count})</span>${action && count > 0 ? icon("back") : nothing}
    </button>`;
  // The tile "Optional" appears only if there are such questions, and has no action, so it merely
  // informs. In that case the first tile says "Questions" instead of "All Questions".
  return html`
    <div class="page narrow above_bar presubmit">
      <p class="report_header hidden">Remaining Time <b id="countDown" role="timer"></b></p>
      ${tile("report_answer", "grid", report.eval_skip ? "Questions" : "All Questions", report.total, "none")}
      ${tile("report_correct", "check", "Answered", report.answered, "answered")}
      ${tile("report_wrong", "help", "Unanswered", report.unanswer, "unanswered")}
      ${tile("report_revise", "flag", "Marked for Review", report.revise, "revise")}
      ${report.eval_skip ? tile("report_eval_skip", "info", "Optional", report.eval_skip) : nothing}
      <div class="bottom_bar">
        <button type="button" id="report_submit" class="button accent report_summary_continue" @click=${() => submit()}>
          Submit
        </button>
      </div>
    </div>`;
}

/**
 * The numbers follow the list that is passed in, not the quiz: if only the quiz's questions 2 and
 * 5 are listed, they read Q 1 and Q 2. The flag marks the plain skipped state and no other.
 */
export const certificate_summary_report = (title: string, questions: readonly ReportQuestion[]) => html`
  <div class="page lists">
    <div><p class="soft">Total Score</p><h2>Quiz: ${title}</h2></div>
    ${questions.map(
      ({ body, question_result }, place) => html`
        <article class="card summary_question">
          <h3>
            ${question_result?.is_skipped === IS_SKIPPED.skipped ? flag : nothing} Q ${place + 1}
          </h3>
          ${questionBody(body)}
        </article>`,
    )}
  </div>`;

/**
 * Shared by all entries of the list. It may stand below the template because it is read only when
 * that runs.
 */
const flag = html`<span class="flag" role="img" aria-label="Skipped">${icon("flag")}</span>`;

/**
 * Neither button is disabled at the ends of a review; what a step past the first or last question
 * means is left to the callbacks.
 */
export const reviewFooter = (back: () => void, next: () => void) => html`
  <nav class="quiz_controls" aria-label="Questions">
    ${iconButton("flipQuestionback", "back", "Previous", back, { className: "quiz_back" })}
    <button type="button" id="flipQuestion" class="button quiz_next" @click=${next}>Next</button>
  </nav>`;
