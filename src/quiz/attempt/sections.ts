import { sum } from "../../core/lists";
import type { Section } from "../../services/catalogue/quiz";
import type { Question } from "../../services/quiz/question";
import { isEmptyAnswer } from "./answer";
import type { Results } from "./record";

/** Only so many of these questions may be answered. */
export interface Limit {
  questions: string[];
  limit: number;
}

function limitsOf(sections: readonly Section[]): Limit[] {
  return sections.flatMap(({ questions, restrict_attempt, section_evaluation_count: limit, allowsNone }) =>
    restrict_attempt && (limit > 0 || allowsNone) ? { questions, limit } : [],
  );
}

/** The limit that leaves no room for an answer to this question. One that is already given may always change. */
export function reachedLimit(
  sections: readonly Section[],
  questions: readonly Question[],
  results: Results,
  nid: string,
): Limit | undefined {
  const section = limitsOf(sections).find((section) => section.questions.includes(nid));
  if (!section) return undefined;
  const members = new Set(section.questions);
  const answered = questions.filter(
    ({ nid }, position) => members.has(nid) && !isEmptyAnswer(results[position]?.user_answer),
  );
  const hasRoom = answered.length < section.limit || answered.some((question) => question.nid === nid);
  return hasRoom ? undefined : section;
}

export function getOptionalQuestionsCount(sections: readonly Section[]) {
  const withChoice = limitsOf(sections).filter(({ questions, limit }) => questions.length > limit);
  const optionalQuestions = withChoice.flatMap(({ questions }) => questions);
  const sectionLimit = sum(withChoice.map(({ limit }) => limit));
  return { eval_skip: optionalQuestions.length - sectionLimit, sectionLimit, optionalQuestions };
}
