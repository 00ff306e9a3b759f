/*
 * Shows a short answer beside the expected one, in two forms. Both take the expected line and the
 * student's entry from the same helpers and differ in the verdict: one leaves it to `judged`, the
 * other derives it from the result.
 */
import { nothing } from "lit-html";
import type { Question } from "../../../services/quiz/question";
import { asText, isUnjudged } from "../../attempt/answer";
import type { Answered } from "../contract";
import { comparison, correctLine, judged, notYetScored, typed, userLine, verdictOf } from "../frame/verdict";
import { modeOf, readable } from "./modes";

/** A person can mark an answer without an expected one. */
function expected(question: Question) {
  const { correct_answer, min_characters = "", max_characters = "" } = question;
  // A mode with limits shows both, such as "-5 - 5", since its right answer is a span.
  const text = modeOf(question) === "between" ? `${min_characters} - ${max_characters}` : correct_answer;
  return text ? correctLine(typed(text)) : nothing;
}

const givenIn = ({ question, question_result: result }: Answered) =>
  readable(question, asText(result?.user_answer));

export const shortAnswerReport = (answered: Answered) =>
  comparison(expected(answered.question), userLine(typed(givenIn(answered)), judged(answered)));

export function short_answer_summary(answered: Answered) {
  const { question, question_result: result } = answered;
  // Comes before the verdict, or an answer still waiting for a person would be shown as wrong.
  if (isUnjudged(question, result)) return notYetScored;
  const given = givenIn(answered);
  // An empty entry gets no verdict, neither right nor wrong.
  const verdict = given ? verdictOf(result?.is_correct === 1) : undefined;
  return comparison(expected(question), result ? userLine(typed(given), verdict) : nothing);
}
