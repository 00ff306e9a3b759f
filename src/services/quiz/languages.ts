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
  const { nid, title, body, hints, solution } = translation;
  return { ...base, title, body, hints, solution, localeQuestionId: nid, ...answersIn(translation, base) };
}

function answersIn(translation: Translation, base: Question): Partial<Question> {
  const at = <T>(rows: T[], place: number): T => {
    if (place >= rows.length) throw new Error(`The translation of question ${base.nid} is incomplete`);
    return rows[place];
  };
  switch (base.kind) {
    case "multichoice": {
      const { alternatives } = translation;
      return {
        alternatives: base.alternatives.map((option, place) => ({
          ...option,
          answer: at(alternatives, place).answer,
        })),
      };
    }
    case "pairs":
    case "sequence":
    case "matrix":
      return {
        match: base.match.map((row, place) => {
          const { question, answer, feedback } = at(translation.match, place);
          return { ...row, question, answer, feedback };
        }),
      };
    case "short_answer": {
      const { answer_list, correct_answer } = translation;
      return base.correct_answer_evaluation === "5" ? { answer_list, correct_answer } : {};
    }
    case "truefalse":
    case "long_answer":
    case "unknown":
      return {};
  }
}
