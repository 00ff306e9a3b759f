/*
 * Scores a question with options. The chosen ids are looked up among the question's own options,
 * so unknown ids fall away and the result follows the order of the options; `marks` then goes from
 * the plain cases to partial marks.
 */
import type { Alternative, Question } from "../../../services/quiz/question";
import {
  fullMarks,
  type Marks,
  NO_MARKS,
  partialMarks,
  penalty,
  type Score,
  whole,
} from "../../attempt/score";

const isRight = (option: Alternative) => option.score_if_chosen;
const ids = (options: Alternative[]) => options.map(({ id }) => id);

export function scoreMcq(question: Question, chosenIds: readonly string[]): Score {
  const chosen = question.alternatives.filter(({ id }) => chosenIds.includes(id));
  const listsAll = question.choice_multi && question.choice_boolean;
  return {
    questiontype: "mcq",
    user_answer: ids(chosen),
    answer: ids(listsAll ? chosen : chosen.filter(isRight)),
    ...marks(question, chosen),
  };
}

function marks(question: Question, chosen: Alternative[]): Marks {
  const right = question.alternatives.filter(isRight);
  // Has to come first: `every` is true for an empty list, so no choice would earn full marks where
  // no option is right.
  if (!chosen.length) return NO_MARKS;
  // A single choice among options of which none is right is its author's mistake.
  if (!chosen.every(isRight)) return question.choice_multi || right.length ? penalty(question) : NO_MARKS;
  // All chosen options are right from here on, so equal counts mean that none was missed.
  if (chosen.length === right.length) return fullMarks(question);
  if (!question.choice_multi) return NO_MARKS;
  if (question.choice_boolean) return penalty(question);
  return partialMarks(question, chosen.length * Math.max(whole(question.partial_positive_score), 1));
}
