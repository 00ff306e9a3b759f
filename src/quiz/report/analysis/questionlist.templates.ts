import { html, nothing } from "lit-html";
import { ref } from "lit-html/directives/ref.js";
import { withValue } from "../../../core/dom/handlers";
import { icon } from "../../../core/markup/icons";
import type { QuestionFigures } from "../../../services/quiz/analysis";
import { readMore, watchLength } from "../../../widgets/lists/readmore";
import { questionBody } from "../../questions/frame/markup";
import type { Outcome } from "../rules/marks";

interface Row {
  nid: string;
  body: string;
  outcome: Outcome;
  figures?: QuestionFigures[number];
}

interface QuestionList {
  rows: Row[];
  languages: { tid: string; name: string; selected: string }[];
  choose(tid: string): void;
  answer(nid: string): void;
}

const STATUS = {
  correct: ["correct", "check"],
  wrong: ["wrong", "cross"],
  skip: ["skipped", "help"],
} as const;

export const questionlist = ({ rows, languages, choose, answer }: QuestionList) => html`
  <div id="qsn_summary_wrapper" class="page cards">
    ${languages.length ? languageChoice(languages, choose) : nothing}
    ${rows.map((row) => panel(row, answer))}
  </div>`;

const languageChoice = (languages: QuestionList["languages"], choose: QuestionList["choose"]) => html`
  <label id="languageSelection" class="list_language">
    View in :
    <select id="selectedQuestlistLang" class="select_box" @change=${withValue(choose)}>
      <option disabled>Choose Language:</option>
      ${languages.map(
        ({ tid, name, selected }) =>
          html`<option id="opt_${tid}" value=${tid} ?selected=${selected}>${name}</option>`,
      )}
    </select>
  </label>`;

function panel({ nid, body, outcome, figures }: Row, answer: QuestionList["answer"]) {
  const [status, sign] = STATUS[outcome];
  return html`
    <article class="card analysis_card listed_question">
      <h2>Question</h2>
      <div id="question_title_${nid}" class="excerpt" ${ref(watchLength)}>${questionBody(body)}</div>
      ${readMore("Back")}
      <button type="button" class="button outlined solution_quiz_button" @click=${() => answer(nid)}>Answer</button>
      <dl class="figure_list">
        <div>
          <dt>Question status</dt>
          <dd class="question_${status}"><span role="img" aria-label=${status}>${icon(sign)}</span></dd>
        </div>
        <div><dt>Your time taken</dt><dd>${figure(figures?.time_taken, " sec")}</dd></div>
        <div><dt>Average time taken</dt><dd>${figure(figures?.avg_time_taken, " sec")}</dd></div>
        <div><dt>Correctly answered</dt><dd>${figure(figures?.correctly_answered, "%")}</dd></div>
      </dl>
    </article>`;
}

const figure = (value: number | undefined, unit: string) => (value === undefined ? "–" : `${value}${unit}`);
