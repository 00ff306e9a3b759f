import type { Question } from "../../../services/quiz/question";
import { allOrNothing, type Score } from "../score";

/** `chosen` is ["1"] for true, ["0"] for false, or empty. */
export function scoreTruefalse(question: Question, chosen: string[]): Score {
  const isRight = chosen.includes(question.correct_answer);
  return {
    questiontype: "truefalse",
    user_answer: chosen,
    answer: isRight ? [question.correct_answer] : [],
    ...allOrNothing(question, chosen, isRight),
  };
}
