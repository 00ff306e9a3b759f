import { ENGLISH_LANGID } from "../../config/quiz";
import type { Question, Translation } from "./question";
import type { Quiz } from "./quiz";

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

/** The questions, each with itself in all its languages. Throws where a translation lacks an option or a row. */
export function updateQuestionLocale(questions: Question[]): Question[] {
  return questions.map((question) => {
    const language = question.language.length ? question.language : [ENGLISH_LANGID];
    const base = { ...question, language, locale: {}, localeQuestionId: question.nid };
    const updatedLocale: Record<string, Question> = { [language[0]]: base };
    for (const [tid, translation] of Object.entries(question.locale)) {
      if (tid) updatedLocale[tid] = translate(base, translation);
    }
    return { ...question, updatedLocale };
  });
}

/** Only words change. Ids and marks stay, so an answer means the same in every language. */
function translate(base: Question, translation: Translation): Question {
  const { nid, title, body, hints, solution, answer_list, correct_answer } = translation;
  const variant = { ...base, title, body, hints, solution, localeQuestionId: nid };
  const at = <T>(rows: T[], place: number): T => {
    if (place >= rows.length) throw new Error(`The translation of question ${base.nid} is incomplete`);
    return rows[place];
  };
  if (base.type === "matching") {
    variant.match = base.match.map((row, place) => {
      const { question, answer, feedback } = at(translation.match, place);
      return { ...row, question, answer, feedback };
    });
  } else if (base.type === "multichoice") {
    variant.alternatives = base.alternatives.map((option, place) => ({
      ...option,
      answer: at(translation.alternatives, place).answer,
    }));
  } else if (base.type === "short_answer" && base.correct_answer_evaluation === "5") {
    Object.assign(variant, { answer_list, correct_answer });
  }
  return variant;
}
