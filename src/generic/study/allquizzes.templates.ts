import { html } from "lit-html";
import { CERTIFICATE, PRACTICE } from "../../config/quiz";
import type { ChapterQuizzes, ListedQuiz } from "../../services/quiz/operations/quizzes";
import "../../widgets/lists/quizlist.css";
import "./chapter/course.css";

interface Actions {
  start(nid: string, row: Element): void;
  download(nid: string): unknown;
}

export const listallquizzes = (chapters: ChapterQuizzes[], actions: Actions) => html`
  <main id="all_quizzes" class="page lists">
    ${chapters.map(
      ({ course_title, quizes }, index) => html`
        <section class="chapter quiz_list">
          <h2>${course_title ? `${index + 1}. ${course_title}` : "Other Quizzes"}</h2>
          <ol class="list columns">${quizes.map((quiz, at) => row(quiz, at + 1, actions))}</ol>
        </section>`,
    )}
  </main>`;

const KINDS = new Map([
  [CERTIFICATE, " Certificate Quiz"],
  [PRACTICE, " Practice Quiz"],
]);

const row = (quiz: ListedQuiz, number: number, { start, download }: Actions) => html`
  <li id="quiz_nid${quiz.nid}" class="row" data-nid=${quiz.nid}>
    <button type="button" class="grow" @click=${(event: Event) => start(quiz.nid, event.currentTarget as Element)}>
      <span class="number">${number}.</span>
      <span>
        ${quiz.title}
        <small>${quiz.question_count || 0} Question(s)${KINDS.get(quiz.type)}</small>
        <small>${attemptsText(quiz)}</small>
      </span>
    </button>
    ${download(quiz.nid)}
  </li>`;

export function attemptsText({
  takes,
  attempts_count,
}: Pick<ListedQuiz, "takes" | "attempts_count">): string {
  if (!takes) return "";
  if (takes !== "0") return `Attempted ${attempts_count || 0} of ${takes}`;
  return attempts_count ? `Attempted ${attempts_count} time(s)` : "Attempted 0 times";
}
