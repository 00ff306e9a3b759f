/*
 * Draws the subjects page from plain data, with every action passed in as a callback. `categories`
 * puts placeholders, the grid of cards or a notice in the middle. The line of counts is drawn
 * twice by `contents`: blank along with its card, and again by the view once the numbers have been
 * read.
 */
import { html, type nothing, type TemplateResult } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { roundButton } from "../../../core/markup/roundbutton";
import type { Group } from "../../../services/catalogue/records";
import { groupBanner } from "../../../widgets/controls/dropdown";
import { subjectPicture } from "./subjectpicture";
import type { Counts, SubjectInfo } from "./subjects";

interface Subjects {
  subject: SubjectInfo[];
  /** There will be subjects once the content is on the device. */
  isComing: boolean;
  fullname: string;
  watched: TemplateResult | typeof nothing;
  group: Group;
  groups_json: Group[];
  chooseGroup: (nid: string) => void;
  openSubject: (subject: SubjectInfo) => void;
  explore: () => void;
  askExpert: () => void;
}

/**
 * Whether content is still coming is asked before the list's length, as an empty list would
 * otherwise bring up the notice that there are no subjects.
 */
export const categories = (data: Subjects) => html`
  <div class="page with_floating subjects">
    <div class="change_stream">${groupBanner(data.group, data.groups_json, data.chooseGroup)}</div>
    <div>
      <h2>Hi ${data.fullname}</h2>
      <p id="learn_select_subject">
        ${data.isComing ? "Your subjects are on their way." : "Select Subject"}
      </p>
    </div>
    ${data.isComing ? comingCards : data.subject.length ? grid(data) : noSubjects(data)}
    ${data.watched}
    ${roundButton({ id: "forum_image", label: "Ask an expert", sign: "ask" }, data.askExpert)}
  </div>`;

const grid = ({ subject, openSubject }: Subjects) => html`
  <ul class="grid">${subject.map((item) => categoriesitem(item, () => openSubject(item)))}</ul>`;

/**
 * The view finds a card again by this id and its `.contents` element to fill in the counts, so
 * both names must change together with it.
 */
const categoriesitem = (subject: SubjectInfo, open: () => void) => html`
  <li id="category_${subject.nid}" class="category" nid=${subject.nid} tid=${subject.tid}>
    <button type="button" class="card" @click=${open}>
      ${subjectPicture(subject)}
      <strong>${subject.subjecttitle}</strong>
      <span class="contents soft">${contents(subject.display_type)}</span>
    </button>
  </li>`;

/**
 * A no-break space keeps the height of a line, where an ordinary blank would collapse and let the
 * card grow when the counts arrive.
 */
const BLANK = "\u00a0";

/** "212 Videos,", "24 E-books" and "8 Assignments", as far as there are any; their place stays in any case. */
export function contents(type: SubjectInfo["display_type"], counts?: Counts): TemplateResult {
  const { videocount, ebookcount, quizcount } = counts ?? {};
  // Missing and zero counts drop out and the rest move up. With 18 videos, no e-books and 6
  // assignments of type "Audio" this gives "18 Audios", "6 Assignments" and a blank; the comma
  // appears only if e-books follow.
  const [first = BLANK, second = BLANK, third = BLANK] = [
    videocount && `${videocount} ${type}s${ebookcount ? "," : ""}`,
    ebookcount && `${ebookcount} E-books`,
    quizcount && `${quizcount} Assignments`,
  ].filter(Boolean);
  return html`<span>${first}</span><span>${second}</span><span>${third}</span>`;
}

/**
 * Hidden from screen readers, since the line above the cards already says that the subjects are on
 * their way.
 */
const comingCards = html`
  <div class="grid" aria-hidden="true">
    ${Array.from({ length: 6 }, () => html`<div class="card"><div class="picture coming"></div><div class="coming"></div></div>`)}
  </div>`;

const noSubjects = ({ explore }: Subjects) => html`
  <div class="notice">
    ${icon("book")}
    <h3>No Subjects Available</h3>
    <button type="button" class="button" @click=${explore}>Explore All Courses</button>
  </div>`;
