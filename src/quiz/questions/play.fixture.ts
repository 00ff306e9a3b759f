/*
 * Lets tests use a question as a student would: `play` draws it in a fresh quiz area, `tap` clicks
 * by text and `read` returns what is then on the page. Each `play` starts with a new area, so the
 * helpers see the question played last.
 */
import { html } from "lit-html";
import { vi } from "vitest";
import { page } from "vitest/browser";
import "../../../device/app";
import { replaceWrappers } from "../../core/dom/page";
import { drawTemplate } from "../../core/markup/templates";
import { Quiz } from "../../services/catalogue/quiz";
import type { Question } from "../../services/quiz/question";
import "../../styles/index.css";
import { quizArea } from "../place/area";
import { showQuestion } from ".";
import type { QuestionParams } from "./contract";

const quiz = (fields: object) => Quiz({ nid: "7", ...fields }) as Quiz;

export const aTest = (fields: object = {}) => quiz({ type: "certificate", ...fields });
/**
 * Called without an argument, it leaves the rule undefined, which is a third case beside "0" and
 * "1".
 */
export const aPractice = (repeat_until_correct?: string) => quiz({ type: "practice", repeat_until_correct });

/**
 * The wrapper must be drawn before `quizArea` is asked for it.
 */
export function emptyQuizArea(): HTMLElement {
  replaceWrappers();
  drawTemplate(html`<div id="quiz_wrapper"></div>`, document.getElementById("content_wrapper") as Element);
  return quizArea();
}

/** Shows the question as the third of nine, as a quiz screen would. */
export function play(question: Question, quizAttrs = aTest(), more: Partial<QuestionParams> = {}) {
  // Records whether Show Answer was offered; `offersAnswer` reads the latest call and gives
  // undefined if there was none.
  const offerAnswer = vi.fn();
  const params: QuestionParams = {
    question,
    quizAttrs,
    index: 2,
    total_questions: 9,
    replace_item: emptyQuizArea(),
    mode: "all",
    offerAnswer,
    ...more,
  };
  // `again` takes the score from this first view each time, even after another view has been
  // shown.
  const view = showQuestion(params);
  return {
    view,
    offersAnswer: () => offerAnswer.mock.lastCall?.[0],
    /** Leaves the question and comes back to it. */
    again: (changes: Partial<QuestionParams> = {}) =>
      showQuestion({ ...params, question_result: view.checkUserScore(), ...changes }),
  };
}

export async function tap(...texts: string[]): Promise<void> {
  // Clicks wait for one another, as each may bring up what the next one needs. Where a text occurs
  // more than once, the last place is clicked.
  for (const text of texts) await page.getByText(text, { exact: true }).last().click();
}

/** The texts of these elements, each followed by its tick or cross. */
export const read = (selector: string) =>
  Array.from(document.querySelectorAll(selector), (element) => {
    const sign = element.querySelector(".status.correct")
      ? " ✓"
      : element.querySelector(".status.wrong")
        ? " ✗"
        : "";
    // Line breaks and indents of the templates collapse to single spaces, so expectations can be
    // written as plain text.
    return element.textContent.replace(/\s+/g, " ").trim() + sign;
  });
