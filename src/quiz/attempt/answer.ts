import type { QuestionResult, UserAnswer } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";

/** Stands in a matching answer for a row without a choice. */
export const NO_CHOICE = "0";

/** The id of what was chosen for each row, by row id. */
export type Choices = Record<string, string>;

/** Blanks are an answer, and so is "0" as a text or in a list: it is the digit, or "False". */
export function isEmptyAnswer(answer: UserAnswer | undefined): boolean {
  if (typeof answer === "string" || Array.isArray(answer)) return answer.length === 0;
  return Object.values(answer ?? {}).every((choice) => choice === NO_CHOICE);
}

export const isQuestionAnswered = (result: Pick<QuestionResult, "user_answer"> | undefined) =>
  !isEmptyAnswer(result?.user_answer);

/** Whether the device can't judge the answer. */
export function needsPerson({ kind, correct_answer_evaluation }: Question): boolean {
  switch (kind) {
    case "long_answer":
      return true;
    case "short_answer":
      return correct_answer_evaluation === "3";
    case "multichoice":
    case "truefalse":
    case "pairs":
    case "sequence":
    case "matrix":
    case "unknown":
      return false;
  }
}

/** Whether a person has yet to judge the answer. Marks tell that somebody has. */
export const isUnjudged = (question: Question, result?: QuestionResult) =>
  needsPerson(question) && !result?.is_correct && !result?.points_awarded;

// A stored answer in the form of its question's kind. The portal writes every empty one as "" or [].

export const asText = (answer?: UserAnswer): string => (typeof answer === "string" ? answer : "");

export const asList = (answer?: UserAnswer): string[] => (Array.isArray(answer) ? answer : []);

export const asChoices = (answer?: UserAnswer): Choices =>
  typeof answer === "object" && !Array.isArray(answer) ? answer : {};

export const toggled = (chosen: readonly string[], id: string): string[] =>
  chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id];
