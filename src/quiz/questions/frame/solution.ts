import { html, nothing } from "lit-html";
import { icon } from "../../../core/markup/icons";
import type { Solution } from "../../../services/quiz/question";
import { showSolutionofTypeHtml } from "../../../widgets/popups/portaltexts";
import { showSolutionForQuestion } from "../solutions";
import { markup } from "./markup";

/** The kinds of solution that lie in a resource of their own. */
const LINKED = ["Video", "Document"];

/** A report also links to what a question's own page doesn't. */
export const LINKED_IN_REPORT = [...LINKED, "Flash"];

export function show_solution(solution: Solution | undefined, linked = LINKED, chapter?: string) {
  const hasLink = linked.includes(solution?.type ?? "");
  if (!solution?.type || !(solution.content || hasLink)) return nothing;
  const link = html`
    <button type="button" class="button outlined solution_text_wrapper" @click=${() => openSolution(solution, chapter)}>
      ${icon(solution.type === "Document" ? "book" : "play")}Show Solution
    </button>`;
  return html`
    <div class="solution_content_wrapper">
      <b>Solution :</b>${markup(solution.content)}${hasLink ? link : nothing}
    </div>`;
}

/** What is watched counts for the quiz's chapter, wherever the quiz was opened from. */
export function openSolution({ type, content, clipping_nid, duration }: Solution, chapter?: string): void {
  if (type === "HTML5") showSolutionofTypeHtml(content);
  else showSolutionForQuestion(clipping_nid, type, duration, chapter);
}
