import type { Quiz, Section } from "../../services/catalogue/quiz";
import type { Question } from "../../services/quiz/question";

export const hasVariants = (question: Question) => Object.keys(question.updatedLocale ?? {}).length > 1;

/** The question in that language; as it is, where it has no such variant. */
export function variantOf(question: Question, language = ""): Question {
  const { updatedLocale } = question;
  const variant = updatedLocale?.[language];
  return variant ? { ...variant, updatedLocale } : question;
}

/** The sections that list the question. Where they are translated, they name it by the id of its variant. */
export function sectionsOf(quiz: Quiz, shown: Question, language = ""): Section[] {
  const { nid, localeQuestionId = nid } = shown;
  const translated = quiz.updatedLocale?.quiz_section[language] ?? [];
  const own = translated.filter(({ questions }) => questions.includes(localeQuestionId));
  return own.length ? own : quiz.sections.filter(({ questions }) => questions.includes(nid));
}
