import type { Question } from "../../../services/quiz/question";
import { allOrNothing, NO_MARKS, type Score } from "../../attempt/score";
import { isText, modeOf, NO_DIGIT, rightEntry } from "./modes";

/** `entered` is the typed text, the chosen digits, or the chosen entry of a list in the base language. */
export function scoreShortAnswer(question: Question, entered: string): Score {
  const mode = modeOf(question);
  const user_answer = asStored(question, entered);
  return {
    questiontype: "short_answer",
    answer: question.correct_answer,
    user_answer,
    user_answer_id: mode === "list" && entered ? String(question.answer_list.indexOf(entered)) : "",
    answer_charlength: mode === "digits" ? 0 : entered.trim().length,
    ...(mode === "manual" ? NO_MARKS : allOrNothing(question, user_answer, isRight(question, user_answer))),
  };
}

function asStored(question: Question, entered: string): string {
  const mode = modeOf(question);
  if (mode === "digits") return entered.replaceAll(NO_DIGIT, "");
  // The keyboard of a phone adds a blank to a word that it has completed.
  if (isText(mode)) return entered.trimEnd();
  const isNumber = mode === "number" && entered !== "" && Number.isFinite(Number(entered));
  return isNumber ? String(rounded(question, Number(entered))) : entered;
}

/** Rounds to as many decimals as the right answer has, but at least two. */
function rounded({ correct_answer }: Question, figure: number): number {
  const decimals = /\.(\d+)/.exec(correct_answer)?.[1].length ?? 0;
  const unit = 10 ** Math.max(decimals, 2);
  return Math.round(figure * unit) / unit;
}

/** Keyboards differ in the characters by which they write the same letter, such as ड़ or é. */
const isSameText = (answer: string, expected: string) => answer.localeCompare(expected.trimEnd()) === 0;

function isRight(question: Question, answer: string): boolean {
  const { correct_answer, min_characters: least = Number.NaN, max_characters: most = Number.NaN } = question;
  switch (modeOf(question)) {
    case "exact":
      return isSameText(answer, correct_answer);
    case "anyCase":
      return isSameText(answer.toLowerCase(), correct_answer.toLowerCase());
    case "number":
      return Number(answer) === rounded(question, Number.parseFloat(correct_answer));
    case "between":
      return Number(answer) >= least && Number(answer) <= most;
    // One digit of two is stored without its row, so 7 is as good as 07.
    case "digits":
      return Number(answer) === Number.parseFloat(correct_answer);
    default:
      return answer === rightEntry(question);
  }
}
