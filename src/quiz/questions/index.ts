/*
 * Offers the two ways to show a question, both of which look up its kind in the `widgets` table.
 * For asking, a view is built, drawn and returned to the caller, which goes on working with it.
 * For a report, a template is returned and the caller has to draw it.
 */
import { html } from "lit-html";
import { appears } from "../../core/dom/taps";
import type { Quiz } from "../../services/catalogue/quiz";
import type { Answered, QuestionParams, QuestionTypeView } from "./contract";
import { questionBody } from "./frame/markup";
import { sectionBox } from "./frame/section";
import { LINKED_IN_REPORT, show_solution } from "./frame/solution";
import { widgets } from "./kinds";
import { sectionsOf, variantOf } from "./language";

/** Draws the question at once, with its stored answer; its formulas follow. */
export function showQuestion(params: QuestionParams): QuestionTypeView {
  const { View } = widgets[params.question.kind];
  const view = new View(params);
  // The constructor alone isn't relied on to draw: the content is rendered here, before `appears`
  // is given the element.
  view.renderContent();
  appears(params.replace_item);
  return view;
}

/** One question of a quiz's report, with both answers and the solution. */
export function questionReport({ question: asked, ...answered }: Answered, quiz: Quiz, language = "") {
  // The variant replaces only the question; index and stored result stay in `answered` and are
  // joined to it again for the report.
  const question = variantOf(asked, language);
  const { report } = widgets[question.kind];
  return html`
    <article class="question_wrapper question_report">
      ${sectionsOf(quiz, question, language).map(sectionBox)}
      <h2>Q ${answered.index + 1}</h2>
      ${questionBody(question.body)}
      ${report && [report({ question, ...answered }), show_solution(question.solution, LINKED_IN_REPORT, quiz.courses[0])]}
    </article>`;
}
