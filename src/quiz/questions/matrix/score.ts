/*
 * Turns ticked cells into a score. The ticks are first reduced to cells of the grid, then judged
 * row by row through `getMatrixOptions`, and the counts of right and wrong rows become marks,
 * either all or nothing or row by row.
 */
import type { Question } from "../../../services/quiz/question";
import {
  allOrNothing,
  type Marks,
  NO_MARKS,
  partialMarks,
  penalty,
  type Score,
  whole,
} from "../../attempt/score";
import { cell, getMatrixOptions, gridOf } from "./grid";

export function scoreMatrix(question: Question, ticked: readonly string[]): Score {
  const { prompts, columns } = gridOf(question);
  const cells = prompts.flatMap((prompt) => columns.map((column) => cell(prompt, column)));
  // Filtering the grid, not the ticks, gives grid order, drops repeated ticks and ignores cells
  // that the question doesn't have.
  const user_answer = cells.filter((each) => ticked.includes(each));
  return { questiontype: "matching", answer: [], user_answer, ...marks(question, user_answer) };
}

function marks(question: Question, ticked: string[]): Marks {
  if (!ticked.length) return NO_MARKS;
  const rows = getMatrixOptions(question, ticked);
  const right = rows.filter(({ status }) => status === "correct").length;
  const wrong = rows.filter(({ status }) => status === "wrong").length;
  // An open row is neither right nor wrong, so the count of ticks has to reveal it: `1|1 2|2` has
  // no wrong row, but 2 cells of 3.
  const isComplete = wrong === 0 && ticked.length === question.matrix_answers.length;
  if (question.choice_boolean) return allOrNothing(question, ticked, isComplete);

  const { partial_positive_score: gain, negative_score } = question;
  const loss = whole(question.partial_negative_score);
  // Without a rate each right row earns one point and wrong rows take nothing off.
  const points = gain ? right * whole(gain) - wrong * loss : right;
  // To lose more than one row's worth costs the question's penalty, and nothing costs more.
  if (points < Math.min(0, -loss)) return loss ? penalty(question) : NO_MARKS;
  if (negative_score !== undefined && points < -whole(negative_score)) return penalty(question);
  return partialMarks(question, points, isComplete);
}
