import type { Question } from "../../../services/quiz/question";

const MODES = {
  0: "exact",
  3: "manual",
  4: "range",
  5: "list",
  6: "digits",
  7: "number",
  8: "between",
} as const;

type Mode = (typeof MODES)[keyof typeof MODES] | "anyCase";

/** The mode decides both how a short answer is entered and how it is judged. */
export const modeOf = ({ correct_answer_evaluation }: Question): Mode =>
  (MODES as Partial<Record<string, Mode>>)[correct_answer_evaluation] ?? "anyCase";

export const isText = (mode: Mode) => mode === "exact" || mode === "anyCase" || mode === "manual";

export const digitRows = ({ answer_range_end = 10 }: Question) => (answer_range_end < 10 ? 1 : 2);

/** Where some numbers have two digits, all have. */
const offered = (question: Question, figure: number) => String(figure).padStart(digitRows(question), "0");

/** The numbers to choose from. */
export function numbersOf(question: Question): string[] {
  const first = Math.trunc(question.answer_range_start ?? Number.NaN);
  const last = Math.trunc(question.answer_range_end ?? Number.NaN);
  return Array.from({ length: last - first + 1 }, (_, step) => offered(question, first + step));
}

/** The right answer as the student gives it: the key may say "8" where "08" is on offer. */
export function rightEntry(question: Question): string {
  const { correct_answer, min_characters = "" } = question;
  switch (modeOf(question)) {
    case "between":
      return String(min_characters);
    case "range":
    case "digits":
      return correct_answer && offered(question, Number(correct_answer));
    default:
      return correct_answer;
  }
}

/**
 * A stored answer as the control can hold it. An entry of a list may have been stored in any of its languages. One digit
 * of two is stored without its row, and counts as units.
 */
export function restored(question: Question, stored: string): string {
  if (modeOf(question) === "range") return numbersOf(question).includes(stored) ? stored : "";
  if (modeOf(question) === "digits") {
    const rows = digitRows(question);
    return stored.length > rows ? "" : stored.padStart(rows, NO_DIGIT);
  }
  if (modeOf(question) !== "list") return stored;
  const lists = [question, ...Object.values(question.updatedLocale ?? {})].map(
    ({ answer_list }) => answer_list,
  );
  const place = lists.find((list) => list.includes(stored))?.indexOf(stored) ?? -1;
  return question.answer_list[place] ?? "";
}

/** A stored answer as a student reads it: an entry of a list in the language of this variant. */
export const readable = (question: Question, stored: string): string =>
  (modeOf(question) === "list" && restored(question, stored)) || stored;

/** Holds the place of a row in which no digit is chosen yet. */
export const NO_DIGIT = " ";

export function withDigit(digits: string, row: number, digit: string): string {
  return digits.padEnd(row, NO_DIGIT).slice(0, row) + digit + digits.slice(row + 1);
}
