import { html, nothing } from "lit-html";
import { EXPERT } from "../../../config/forum";
import { icon } from "../../../core/markup/icons";
import { notice } from "../../../core/markup/notice";
import { roundButton } from "../../../core/markup/roundbutton";
import { settings } from "../../../generic/config/settings";
import type { ForumQuestion } from "../../../services/forum/records";
import { forumSubjectsState } from "../../../services/forum/state";
import { hasExpertMark } from "../../../services/forum/thread";
import { dropdown } from "../../../widgets/controls/dropdown";
import { postAge } from "../../../widgets/forum/author";
import { postBody, questionTitle } from "../../../widgets/forum/body";
import { pagingBar, totalOf } from "../../posts/paging";
import { commentCount } from "../../posts/thread.templates";
import { expertMark, stripe } from "../templates";
import { type ListPosition, MODES, type Mode } from "./request";

interface List extends ListPosition {
  questions: ForumQuestion[];
  chooseMode(mode: Mode): void;
  turnTo(page: number): void;
  open(question: ForumQuestion): void;
  ask(): void;
}

export const askanexpert_questionlist = (list: List) => html`
  <div class="page lists cards with_floating">
    ${select_question_list(list)}
    ${list.questions.map((question) => row(question, () => list.open(question)))}
    ${list.questions.length ? nothing : notice("ask", "No Questions.")}
    ${pagingBar(totalOf(list.questions), list.pagenum, list.turnTo)}
    ${roundButton({ label: "Ask a question", sign: "edit", className: "write" }, list.ask)}
  </div>`;

const select_question_list = ({ mode, chooseMode }: List) =>
  dropdown({
    id: "questions_list_header",
    className: "group_banner",
    heading: "Select",
    chosen: { nid: `mode_${MODES.indexOf(mode)}`, title: mode },
    choices: MODES.map((title, place) => ({ nid: `mode_${place}`, title })),
    choose: ({ title }) => chooseMode(title),
  });

function row(question: ForumQuestion, open: () => void) {
  const subjects = settings.SHOW_ASKANEXPERT_SUB_TITLE ? forumSubjectsState.CATEGORIES_OBJECT : [];
  const sub_name = subjects.find(({ tid }) => tid === question.subject)?.title;
  return html`
    <article id=${question.nid} class="card post_card" style=${stripe(question)} @click=${open}>
      <p class="soft"><b>${question.username}</b> · ${postAge(question.created_date)}${sub_name && ` · ${sub_name}`}</p>
      <div class="excerpt">${postBody(questionTitle(question.body), "none")}</div>
      <footer>
        ${commentCount(question.comments.length)} ${question.comments.some(hasExpertMark) ? expertMark(EXPERT) : nothing}
        <button type="button" class="icon_button read_on" aria-label="Open the question">${icon("chevron-right")}</button>
      </footer>
    </article>`;
}
