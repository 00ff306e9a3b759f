import type { Section } from "../../services/catalogue/quiz";
import { isAnswered, isMarked } from "../../services/quiz/attempt";
import type { Results } from "./record";
import { getOptionalQuestionsCount } from "./sections";

/** What the student is shown before submitting. Questions that a section leaves optional aren't missed. */
export function summaryCounts(sections: readonly Section[], results: Results) {
  const { eval_skip } = getOptionalQuestionsCount(sections);
  const total = results.length - eval_skip;
  const answered = results.filter(isAnswered).length;
  return { total, answered, unanswer: total - answered, revise: results.filter(isMarked).length, eval_skip };
}
