import { html, nothing } from "lit-html";
import { corvane_dialog_show } from "../../../core/dialogs";
import { OBJECT_CATEGORY_TITLE, OBJECT_COURSE_TITLE } from "../../../generic/config/constants";
import type { Subject } from "../../../services/catalogue/records";
import { dropdown } from "../../../widgets/controls/dropdown";
import { questionBox } from "../../../widgets/forum/question";
import type { Choice } from "./choice";

export const newQuestion = () => questionBox("Type your question here...");

export const post_question = (question: unknown, bar: unknown) => html`
  <div class="page narrow above_bar">
    <div id="question_pickers"></div>
    ${question} ${bar}
  </div>`;

export const pickers = (
  choice: Choice,
  subject: (subject: Subject) => void,
  chapter: (nid: string) => void,
) => html`
  ${choice.subjects.length === 1 ? nothing : select_subject(choice, subject)} ${select_chapter(choice, chapter)}`;

const select_subject = ({ subject, subjects }: Choice, choose: (subject: Subject) => void) =>
  dropdown({
    id: "select_subject",
    className: "picker",
    chosen: subject ?? { nid: "", title: `Select ${OBJECT_CATEGORY_TITLE}` },
    choices: subjects,
    choose,
  });

function select_chapter({ COURSES, COURSEID }: Choice, choose: (nid: string) => void) {
  const excuse = COURSES
    ? `No ${OBJECT_COURSE_TITLE}s under this ${OBJECT_CATEGORY_TITLE}`
    : `Please select any ${OBJECT_CATEGORY_TITLE} first.`;
  return dropdown({
    id: "select_chapter",
    className: "picker",
    chosen: COURSES?.find(({ nid }) => nid === COURSEID) ?? {
      nid: "",
      title: `Select ${OBJECT_COURSE_TITLE}`,
    },
    choices: COURSES ?? [],
    choose: ({ nid }) => choose(nid),
    refuse: COURSES?.length ? undefined : () => corvane_dialog_show(excuse),
  });
}

export const askanexpert_instructions = html`
  <h2>Instructions</h2>
  <ul class="forum_rules">
    <li>You cannot ask more than 2 questions per day</li>
    <li>Sample papers/school's homework will not be entertained</li>
    <li>The turnaround time will be 2 working days</li>
    <li>Only subject matter related questions will be answered by the experts</li>
    <li>Please ask only one question at a time. If more than one question is asked, all the questions will be rejected</li>
  </ul>`;
