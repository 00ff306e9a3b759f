/*
 * Puts a closable notice on a question whose section takes no more answers, and words its text
 * from the section's limit and its number of questions.
 */
import { html } from "lit-html";
import { SECTION_LIMIT_REACHED } from "../../../config/messages";
import { iconButton } from "../../../core/markup/icons";
import { drawTemplate } from "../../../core/markup/templates";
import type { Limit } from "../../attempt/sections";
import "./sectionlimit.css";

export const limitText = ({ limit, questions }: Limit) => SECTION_LIMIT_REACHED(limit, questions.length);

/** Says above the question that its section is full. */
export function showLimitBanner(question: HTMLElement, limit: Limit): void {
  const remove = () => question.querySelector(".section_limit_wrapper")?.remove();
  // Removing an earlier banner first keeps repeated calls from stacking them.
  remove();
  const banner = html`
    <div class="section_limit_wrapper" role="status">
      <p class="section_limit_text">${limitText(limit)}</p>
      ${iconButton("section_limit_close_icon", "close", "Close", remove)}
    </div>`;
  drawTemplate(banner, question, false);
}
