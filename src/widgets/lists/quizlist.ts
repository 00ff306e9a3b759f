/*
 * Draws quizzes as two numbered sections, practice tests before timed exams. The data object
 * carries both the lists and the actions, and the actions are handed down through the section to
 * its rows. A section without quizzes draws nothing, not even its heading.
 */
import { html, nothing, type TemplateResult } from "lit-html";
import { CERTIFICATE } from "../../config/quiz";
import type { Quiz } from "../../services/catalogue/quiz";
import "./quizlist.css";

interface Actions {
  start(quiz: Quiz, button: Element): void;
  /**
   * Returning `nothing` leaves the row with its start button alone.
   */
  download(nid: string): TemplateResult | typeof nothing;
}

export const quizListShow = (data: { practice: Quiz[]; certificate: Quiz[] } & Actions) => html`
  ${section("PRACTICE TEST", data.practice, data)} ${section("TIMED EXAM", data.certificate, data)}`;

const section = (heading: string, quizzes: Quiz[], actions: Actions) =>
  quizzes.length
    ? html`
      <section class="chapter quiz_list">
        <h2>${heading}</h2>
        <ol class="list">
          ${quizzes.map((quiz, index) => row(quiz, index + 1, actions))}
        </ol>
      </section>`
    : nothing;

/**
 * Numbers start again at 1 in each section. `currentTarget` is the button itself, whatever inside
 * it was tapped.
 */
const row = (quiz: Quiz, number: number, { start, download }: Actions) => html`
  <li class="row" id="quiz_nid${quiz.nid}">
    <p class="grow">
      <span class="number">${number}.</span>
      <span><span id="quiz_title_${quiz.nid}">${quiz.title}</span> <small>${extent(quiz)}</small></span>
    </p>
    <button type="button" class="button outlined" nid=${quiz.nid} aria-describedby="quiz_title_${quiz.nid}"
      @click=${({ currentTarget }: Event) => start(quiz, currentTarget as Element)}>Start Test</button>
    ${download(quiz.nid)}
  </li>`;

/**
 * The quiz's own type decides, not the section it stands in. The limit is divided by 60 and
 * rounded: 5400 shows as 90 Minutes, 100 as 2.
 */
const extent = ({ type, question_count, time_limit }: Quiz) =>
  type === CERTIFICATE
    ? html`<span>${question_count} Questions,</span> <span>${Math.round(time_limit / 60)} Minutes</span>`
    : html`${question_count} Questions`;
