import type { Quiz, Section } from "../../services/catalogue/quiz";
import type { Question } from "../../services/quiz/question";

export const hasVariants = (question: Question) => Object.keys(question.updatedLocale ?? {}).length > 1;

/** The question in that language; as it is, where it has no such variant. */
export const variantOf = (question: Question, language = ""): Question =>
  question.updatedLocale?.[language] ?? question;

/** The sections that list the question. A variant has an id of its own, which only translated sections know. */
export function sectionsOf(quiz: Quiz, shown: Question, language = ""): Section[] {
  const lists = ({ questions }: Section) => questions.includes(shown.localeQuestionId ?? shown.nid);
  const own = quiz.sections.filter(lists);
  return own.length ? own : (quiz.updatedLocale?.quiz_section[language] ?? []).filter(lists);
}
