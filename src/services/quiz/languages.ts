import { ENGLISH_LANGID } from "../../config/quiz";
import type { Quiz } from "../catalogue/quiz";
import type { Question, Translation } from "./question";

/** The quiz with its instructions and sections in all its languages, if it has translations. */
export function updateQuizLocale(quiz: Quiz): Quiz {
  const { locale, language, quiz_instruction, sections } = quiz;
  if (!locale) return quiz;
  const [base = ENGLISH_LANGID] = language;
  const updatedLocale = {
    quiz_instruction: { [base]: quiz_instruction, ...locale.quiz_instruction },
    quiz_section: { [base]: sections, ...locale.quiz_section },
  };
  return { ...quiz, updatedLocale };
}

/** The questions, each with itself in all its languages. */
export function updateQuestionLocale(questions: Question[]): Question[] {
  return questions.map((question) => {
    const language = question.language.length ? question.language : [ENGLISH_LANGID];
    const base = { ...question, language, locale: {}, localeQuestionId: question.nid };
    const updatedLocale: Record<string, Question> = { [language[0]]: base };
    for (const [tid, translation] of Object.entries(question.locale)) {
      const variant = tid && translate(base, translation);
      if (variant) updatedLocale[tid] = variant;
    }
    return { ...question, updatedLocale };
  });
}

/**
 * Only words change. Ids and marks stay, so an answer means the same in every language. Nothing where the translation
 * lacks an option or a row: the question is then asked in its base language. Whatever text it leaves empty is read in
 * that language too.
 */
function translate(base: Question, translation: Translation): Question | undefined {
  const { nid, title, body } = translation;
  const answers = answersIn(translation, base);
  if (!answers) return undefined;
  const hints = translation.hints.length ? translation.hints : base.hints;
  const solution = translation.solution?.type ? translation.solution : base.solution;
  return {
    ...base,
    title: title || base.title,
    body: body || base.body,
    hints,
    solution,
    localeQuestionId: nid,
    ...answers,
  };
}

/** False where something is missing. With `undefined` a kind that is forgotten here would compile. */
function answersIn(translation: Translation, base: Question): Partial<Question> | false {
  const { alternatives, match, answer_list, correct_answer } = translation;
  switch (base.kind) {
    case "multichoice":
      if (alternatives.length < base.alternatives.length) return false;
      return {
        alternatives: base.alternatives.map((option, place) => ({
          ...option,
          answer: alternatives[place].answer || option.answer,
        })),
      };
    case "pairs":
    case "sequence":
    case "matrix":
      if (match.length < base.match.length) return false;
      return {
        match: base.match.map((row, place) => {
          const { question, answer, feedback } = match[place];
          return {
            ...row,
            question: question || row.question,
            answer: answer || row.answer,
            feedback: feedback || row.feedback,
          };
        }),
      };
    case "short_answer":
      if (base.correct_answer_evaluation !== "5") return {};
      if (answer_list.length < base.answer_list.length) return false;
      return {
        answer_list: base.answer_list.map((entry, place) => answer_list[place] || entry),
        correct_answer: correct_answer || base.correct_answer,
      };
    case "truefalse":
    case "long_answer":
    case "unknown":
      return {};
  }
}
