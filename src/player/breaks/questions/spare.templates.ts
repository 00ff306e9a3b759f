import { html } from "lit-html";
import type { Question } from "../../../services/quiz/question";
import { asked, next } from "./questions.templates";

/** One of several questions that are asked in a row; `count` of them lie before it. */
export const question_break = (
  question: Question & { count: number; total: number },
  options: unknown,
  goToNext: () => void,
) => html`${asked(`Q ${question.count + 1}/${question.total}`, question)}${options}${next("Next", goToNext)}`;
