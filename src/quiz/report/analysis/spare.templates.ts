import { html, nothing } from "lit-html";
import { notice } from "../../../core/markup/notice";
import type { ButtonState } from "../../../services/content/downloads";
import { downloadButton } from "../../../widgets/controls/downloadbutton";
import "./analysis.css";

// Plain lists of tests, for screens that don't bring their own.

export interface TestRow {
  nid: string;
  type: string;
  title: string;
  price?: string;
  subscription?: string;
  attempt_expired_quiz?: boolean;
  // The dates as they are shown.
  valid_till?: string;
  start_date?: string;
  duration: string;
  subjectstitles?: string;
}

export type Tab = "active" | "upcoming" | "attempted" | "missed";
type Action = keyof typeof BUTTONS;

const BUTTONS = {
  start: ["start_quiz_button", "Start Test"],
  buy: ["buy_quiz_button", "Buy now"],
  report: ["view_report_button outlined", "View Report"],
} as const;

export function actionOf(
  tab: Tab,
  { subscription, price, attempt_expired_quiz }: TestRow,
): Action | undefined {
  if (tab === "upcoming") return undefined;
  if (tab === "attempted") return "report";
  const isOpen = tab === "active" || attempt_expired_quiz;
  if (subscription === "1") return isOpen ? "start" : undefined;
  return price === "Free" && isOpen ? "start" : "buy";
}

/** `subscription` holds for the rows that don't tell their own. */
interface TestList {
  quiz: TestRow[];
  subscription?: string;
  run(action: Action, test: TestRow): void;
}

const testList =
  (tab: Tab, none: string) =>
  ({ quiz, subscription, run }: TestList) =>
    html`
    <div id="testseries_list" class="page lists">
      ${quiz.map((test) => testCard(tab, { ...test, subscription: test.subscription ?? subscription }, run))}
      ${quiz.length ? nothing : notice("test", none)}
    </div>`;

export const activequizzes = testList("active", "No Active Tests");
export const upcomingquizzes = testList("upcoming", "No Upcoming Tests");
export const attemptedquizzes = testList("attempted", "No Attempted Tests");
export const missedquizzes = testList("missed", "No Missed Tests");

function testCard(tab: Tab, test: TestRow, run: TestList["run"]) {
  const action = actionOf(tab, test);
  const fact = (name: string, value?: string) => value && html`<div><dt>${name}</dt><dd>${value}</dd></div>`;
  const isFree = test.price === "Free" && tab !== "attempted";
  return html`
    <article class="card analysis_card">
      <h2><span class="quiz_name">${test.title}</span> ${isFree ? html`<span class="chip free_test">Free</span>` : nothing}</h2>
      ${tab === "upcoming" ? html`<p class="soft">${test.start_date}</p>` : nothing}
      <dl class="figure_list">
        ${tab === "active" ? fact("Valid Till", test.valid_till) : nothing}
        ${fact("Duration", test.duration)} ${fact("Subjects", test.subjectstitles)}
      </dl>
      ${
        action &&
        html`<button type="button" class="button ${BUTTONS[action][0]}" @click=${() => run(action, test)}>
          ${BUTTONS[action][1]}
        </button>`
      }
    </article>`;
}

interface ChapterQuiz {
  nid: string;
  type: string;
  title: string;
  questions_count: number;
}

interface ChapterQuizzes {
  practice: ChapterQuiz[];
  certificate: ChapterQuiz[];
  open(quiz: ChapterQuiz): void;
  download(quiz: ChapterQuiz, state?: ButtonState): void;
}

export function quiz_list_show({ practice, certificate, open, download }: ChapterQuizzes) {
  const row = (quiz: ChapterQuiz, place: number) => html`
    <li id="quiz_nid${quiz.nid}" class="row quiz_list_atag_outer">
      <button type="button" id="quiz_${quiz.nid}" class="grow quiz_list_atag" @click=${() => open(quiz)}>
        <span class="mark outlined">${place + 1}</span>
        <span>${quiz.title} <small>${quiz.questions_count} Questions</small></span>
      </button>
      ${downloadButton(quiz.nid, (state) => download(quiz, state))}
    </li>`;
  const group = (heading: string, quizzes: ChapterQuiz[]) =>
    quizzes.length ? html`<h2>${heading}</h2><ul class="list">${quizzes.map(row)}</ul>` : nothing;
  return html`
    <div id="quiz_wrapper" class="page lists">${group("Practice Quiz", practice)}${group("Timed Exam", certificate)}</div>`;
}
