import { html } from "lit-html";
import type { Answered } from "../contract";
import { questionBody } from "../frame/markup";
import { notYetScored } from "../frame/verdict";

/** A review that keeps the student's text back until it is marked. */
export const long_answer_summary = ({ question, index }: Answered, total: number) => html`
  <article id="shan_summary_container" class="question_report">
    <h2>Q ${index + 1}/${total}</h2>
    <div id="questionTitle">${questionBody(question.body)}</div>
    ${notYetScored}
  </article>`;
