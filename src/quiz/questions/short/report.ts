import { nothing } from "lit-html";
import type { Question } from "../../../services/quiz/question";
import { asText } from "../../attempt/answer";
import type { Answered } from "../contract";
import { comparison, correctLine, notYetScored, typed, userLine, verdictOf } from "../frame/verdict";
import { modeOf } from "./modes";

function expected(question: Question) {
  const { correct_answer, min_characters = "", max_characters = "" } = question;
  const isBetween = modeOf(question) === "between";
  return correctLine(typed(isBetween ? `${min_characters} - ${max_characters}` : correct_answer));
}

export const shortAnswerReport = ({ question, question_result: result }: Answered) =>
  comparison(
    expected(question),
    userLine(typed(asText(result?.user_answer)), result && verdictOf(result.is_correct === 1)),
  );

/** The review; `given` is the answer in the language on screen. */
export function short_answer_summary({ question, question_result: result }: Answered, given: string) {
  if (modeOf(question) === "manual") return notYetScored;
  const verdict = given ? verdictOf(result?.is_correct === 1) : undefined;
  return comparison(expected(question), result ? userLine(typed(given), verdict) : nothing);
}
