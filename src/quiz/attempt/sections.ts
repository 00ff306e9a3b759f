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

const limitFor = (sections: readonly Section[], nid: string) =>
  limitsOf(sections).find(({ questions }) => questions.includes(nid));

function answeredIn({ questions: members }: Limit, questions: readonly Question[], results: Results) {
  return questions.filter(
    ({ nid }, position) => members.includes(nid) && !isEmptyAnswer(results[position]?.user_answer),
  );
}

/** The limit that leaves no room for an answer to this question. One that is already given may always change. */
export function reachedLimit(
  sections: readonly Section[],
  questions: readonly Question[],
  results: Results,
  nid: string,
): Limit | undefined {
  const section = limitFor(sections, nid);
  if (!section) return undefined;
  const answered = answeredIn(section, questions, results);
  const hasRoom = answered.length < section.limit || answered.some((question) => question.nid === nid);
  return hasRoom ? undefined : section;
}

const offersChoice = ({ questions, limit }: Limit) => questions.length > limit;

/** Whether the student may answer others of its section in its place. */
export function isOptional(sections: readonly Section[], nid: string): boolean {
  const section = limitFor(sections, nid);
  return section !== undefined && offersChoice(section);
}

/** The results of all questions but those of complete sections, which hold as many answers as they allow. */
export function resultsToComplete(
  sections: readonly Section[],
  questions: readonly Question[],
  results: Results,
): Results {
  const complete = limitsOf(sections)
    .filter((section) => answeredIn(section, questions, results).length >= section.limit)
    .flatMap((section) => section.questions);
  return results.filter((_, position) => !complete.includes(questions[position].nid));
}

export function getOptionalQuestionsCount(sections: readonly Section[]) {
  const withChoice = limitsOf(sections).filter(offersChoice);
  const optionalQuestions = withChoice.flatMap(({ questions }) => questions);
  const sectionLimit = sum(withChoice.map(({ limit }) => limit));
  return { eval_skip: optionalQuestions.length - sectionLimit, sectionLimit, optionalQuestions };
}
