import { isAnswered, isMarked, type QuestionResult } from "../../services/quiz/attempt";
import type { Results } from "./record";

const essence = (result?: QuestionResult) =>
  JSON.stringify([isMarked(result), isAnswered(result) && result?.user_answer]);

/** The same answer and the same review mark, whenever they were given. */
export const isUnchanged = (result: QuestionResult, saved?: QuestionResult) =>
  essence(result) === essence(saved);

const FILTERS = {
  none: () => true,
  answered: isAnswered,
  unanswered: (result?: QuestionResult) => !isAnswered(result),
  revise: isMarked,
};

/** The questions that the student walks through after a tile of the summary. */
export type Filter = keyof typeof FILTERS;

export const isIn = (filter: Filter, result?: QuestionResult): boolean => FILTERS[filter](result);

/** The position of the filter's nearest question on that side; nothing when it has none there. */
export function neighbour(results: Results, filter: Filter, from: number, step: 1 | -1): number | undefined {
  for (let position = from + step; position >= 0 && position < results.length; position += step) {
    if (isIn(filter, results[position])) return position;
  }
  return undefined;
}
