import { html } from "lit-html";
import { asList } from "../../attempt/answer";
import type { Answered } from "../contract";
import { markup } from "../frame/markup";
import { comparison, correctLine, rowHeading, userLine } from "../frame/verdict";
import { getMatrixOptions } from "./grid";

/** Serves the review and the report. */
export const matrix_summary = ({ question, question_result, index }: Answered) =>
  html`${getMatrixOptions(question, asList(question_result?.user_answer)).map((row, place) =>
    comparison(
      rowHeading(index, place, markup(row.body)),
      correctLine(row.correct_answers.map(markup)),
      userLine(row.user_answers.map(markup), row.status),
    ),
  )}`;
