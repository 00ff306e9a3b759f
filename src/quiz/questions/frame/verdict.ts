import { html, nothing } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { isUnjudged } from "../../attempt/answer";
import type { Answered } from "../contract";
import "./verdict.css";

export type Verdict = "correct" | "wrong";

export const verdictOf = (isRight: boolean): Verdict => (isRight ? "correct" : "wrong");

/** The verdict on a written answer; none while it waits for a person. */
export const judged = ({ question, question_result: result }: Answered): Verdict | undefined =>
  result && !isUnjudged(question, result) ? verdictOf(result.is_correct === 1) : undefined;

const SIGNS = {
  correct: ["correct correct_value", "check", "Correct"],
  wrong: ["wrong wrong_value", "cross", "Wrong"],
  missed: ["correct should_selected_value", "check", "Correct answer"],
} as const;

/** A tick, a cross, or the hollow tick of what should have been chosen; nothing for what is not judged. */
export function verdictSign(verdict?: keyof typeof SIGNS) {
  if (!verdict) return nothing;
  const [classes, drawing, label] = SIGNS[verdict];
  return html`<span class="status ${classes}" role="img" aria-label=${label}>${icon(drawing)}</span>`;
}

const line = (title: string, content: unknown, verdict?: Verdict) => html`
  <div class="answer_line">
    <div><span class="soft">${title}</span>${content}</div>
    ${verdictSign(verdict)}
  </div>`;

export const correctLine = (content: unknown) => line("Correct answer : ", content, "correct");

export const userLine = (content: unknown, verdict?: Verdict) => line("User answer : ", content, verdict);

export const feedbackLine = (content: unknown) => line("Feedback : ", content);

/** What a student typed is never markup. */
export const typed = (text: string) => html`<p class="typed_answer">${text}</p>`;

export const comparison = (...lines: unknown[]) => html`<div class="comparison">${lines}</div>`;

/** Heads the comparison of one row: "Q:3.2" is the second row of the third question. */
export const rowHeading = (index: number, row: number, prompt: unknown) => html`
  <div class="row_heading"><b>Q:${index + 1}.${row + 1}</b>${prompt}</div>`;

export const notYetScored = comparison(html`
  <p class="under_evaluation_text">This answer has not yet been scored.</p>
  <p class="under_evaluation_text">Until the answer is scored, the total score will not be correct.</p>`);
