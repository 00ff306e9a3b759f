/*
 * Sets out, row by row, the prompt, the right answer, the student's answer and any feedback.
 * Stored choices are ids, which are turned back into answer texts through the question's own rows.
 */
import { html, nothing } from "lit-html";
import type { MatchRow } from "../../../services/quiz/question";
import { asChoices } from "../../attempt/answer";
import type { Answered } from "../contract";
import { markup } from "../frame/markup";
import { comparison, correctLine, feedbackLine, rowHeading, userLine } from "../frame/verdict";
import { chosenFor, rowStatus } from "./score";

/** Serves the review and the report. A survey has no right answers, and ticks all that was said. */
export function match_summary({ question, question_result, index }: Answered, isSurvey = false) {
  const choices = asChoices(question_result?.user_answer);
  // An open row finds no chosen entry and gets a line with empty content, whereas without any
  // stored result the line is left out below.
  const given = (row: MatchRow) =>
    userLine(
      markup(chosenFor(question.match, row, choices)?.answer ?? ""),
      isSurvey ? "correct" : rowStatus(question, row, choices),
    );
  return html`${question.match.map((row, place) =>
    comparison(
      rowHeading(index, place, markup(row.question)),
      isSurvey ? nothing : correctLine(markup(row.answer)),
      question_result ? given(row) : nothing,
      row.feedback ? feedbackLine(markup(row.feedback)) : nothing,
    ),
  )}`;
}
