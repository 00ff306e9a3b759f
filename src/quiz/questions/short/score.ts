import type { Question } from "../../../services/quiz/question";
import { allOrNothing, NO_MARKS, type Score } from "../score";
import { type Mode, modeOf, NO_DIGIT } from "./modes";

/** `entered` is the typed text, the chosen digits, or the chosen entry of a list in the base language. */
export function scoreShortAnswer(question: Question, entered: string): Score {
  const mode = modeOf(question);
  const user_answer = asStored(mode, entered);
  return {
    questiontype: "short_answer",
    answer: question.correct_answer,
    user_answer,
    user_answer_id: mode === "list" && entered ? String(question.answer_list.indexOf(entered)) : "",
    answer_charlength: mode === "digits" ? 0 : entered.trim().length,
    ...(mode === "manual" ? NO_MARKS : allOrNothing(question, user_answer, isRight(question, user_answer))),
  };
}

function asStored(mode: Mode, entered: string): string {
  if (mode === "digits") return entered.replaceAll(NO_DIGIT, "");
  const isNumber = mode === "number" && entered !== "" && Number.isFinite(Number(entered));
  return isNumber ? String(Math.round(Number(entered) * 100) / 100) : entered;
}

function isRight(question: Question, answer: string): boolean {
  const { correct_answer, min_characters: least = Number.NaN, max_characters: most = Number.NaN } = question;
  switch (modeOf(question)) {
    case "exact":
      return answer.localeCompare(correct_answer) === 0;
    case "anyCase":
      return answer.toLowerCase() === correct_answer.toLowerCase();
    case "number":
      return Number(answer) === Number.parseFloat(correct_answer);
    case "between":
      return Number(answer) >= least && Number(answer) <= most;
    default:
      return answer === correct_answer;
  }
}
