/*
 * Builds what the dialog of a break shows: the form that asks, the result that replaces it and the
 * closing words. A form joins the text of the question, the controls that a screen hands in and a
 * button that runs the screen's callback. Results end in a button that closes the break through
 * BreakManager, so they need no callback. What the student chose or wrote comes in as an argument,
 * and no state is kept here.
 */
import { html, nothing } from "lit-html";
import type { Choices } from "../../../quiz/attempt/answer";
import { answerField, ENTER_ANSWER } from "../../../quiz/questions/frame/field";
import { markup, questionBody } from "../../../quiz/questions/frame/markup";
import {
  comparison,
  correctLine,
  feedbackLine,
  rowHeading,
  typed,
  userLine,
  verdictOf,
} from "../../../quiz/questions/frame/verdict";
import { chosenFor } from "../../../quiz/questions/matching/score";
import type { Alternative, MatchRow, Question } from "../../../services/quiz/question";
import { BreakManager } from "../manager";
import "../../../quiz/questions/frame/frame.css";
import "./questions.css";

export const asked = (label: string, { body }: Question) =>
  html`<div class="question_text" data-formulas="at once"><b>${label}</b>${questionBody(body)}</div>`;

/**
 * The type "button" keeps a click from submitting the form that BreakView puts around it.
 */
export const next = (label: string, run: () => void) =>
  html`<button type="button" id="break_next" class="button" @click=${run}>${label}</button>`;

/**
 * The handler is passed on without its object, so it must not count on BreakManager being its
 * `this`.
 */
const goOn = (id = "break_continue") =>
  html`<button type="button" id=${id} class="button" @click=${BreakManager.onClickBreakClose}>Continue</button>`;

export const questionForm = (label: string, question: Question, controls: unknown, submit: () => void) =>
  html`${asked(label, question)}${controls}${next("Submit", submit)}`;

export const question_result = (question: Question, options: unknown, solution: unknown) => html`
  <h2>Total Score</h2>
  ${asked("Q1. ", question)}
  <b>Options: </b>
  ${options}${solution}${goOn()}`;

/**
 * Looks at the option alone, not at whether the student chose it.
 */
export const shouldBeChosen = ({ score_if_chosen }: Alternative) =>
  score_if_chosen ? html`<span class="should_selected_value">Correct answer</span>` : nothing;

/** Unlike in a quiz, a row that is left open is wrong. */
export const match_summary_break = (rows: readonly MatchRow[], choices: Choices) => html`
  ${rows.map((row, place) => {
    const chosen = chosenFor(rows, row, choices);
    return comparison(
      rowHeading(0, place, markup(row.question)),
      correctLine(markup(row.answer)),
      userLine(markup(chosen?.answer ?? ""), verdictOf(chosen === row)),
      row.feedback ? feedbackLine(markup(row.feedback)) : nothing,
    );
  })}
  ${goOn("video_continue")}`;

/**
 * Both fields bear the id "edit-tries", by which the screen finds the text on submitting; a change
 * of one id has to be made in all three places.
 */
export function break_long_and_short_question(question: Question, submit: () => void) {
  const field =
    question.kind === "long_answer"
      ? answerField(html`<textarea id="edit-tries" rows="4" aria-labelledby="answer_label"></textarea>`, "")
      : answerField(
          html`<input id="edit-tries" autocomplete="off" aria-labelledby="answer_label">`,
          ENTER_ANSWER,
        );
  return questionForm("Q1", question, field, submit);
}

export const writtenAnswer = (question: Question, text: string) => html`
  ${asked("Q1", question)}
  <div id="summary_text">${comparison(html`<b>Answer:</b>`, typed(text))}</div>
  ${goOn()}`;

/**
 * Without a title the whole line about the quiz is left out.
 */
export const break_thankyou = (title?: string) => html`
  ${title ? html`<p>Quiz : ${title}</p>` : nothing}
  <h2>Thank You</h2>
  ${goOn()}`;
