import type { Question } from "../../../services/quiz/question";
import { allOrNothing, type Score } from "../../attempt/score";

/** "1" stands for true, "0" for false. */
export function scoreTruefalse(question: Question, chosenIds: readonly string[]): Score {
  const chosen = ["1", "0"].filter((id) => chosenIds.includes(id));
  const isRight = chosen.includes(question.correct_answer);
  return {
    questiontype: "truefalse",
    user_answer: chosen,
    answer: isRight ? [question.correct_answer] : [],
    ...allOrNothing(question, chosen, isRight),
  };
}
