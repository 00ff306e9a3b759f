import type { MatchRow, Question } from "../../../services/quiz/question";
import { verdictOf } from "../frame/verdict";

export const cell = (prompt: MatchRow, column: MatchRow) => `${prompt.match_id}|${column.match_id}`;

/** A row of the question may hold a prompt, an answer, or both. */
export const gridOf = ({ match }: Question) => ({
  prompts: match.filter((row) => row.question),
  columns: match.filter((row) => row.answer),
});

/** Each prompt with its right and its ticked answers. They are compared by text, as the student sees them. */
export function getMatrixOptions(question: Question, ticked: readonly string[]) {
  const { prompts, columns } = gridOf(question);
  return prompts.map((prompt) => {
    const answersIn = (cells: readonly string[]) =>
      columns.filter((column) => cells.includes(cell(prompt, column))).map(({ answer }) => answer);
    const correct_answers = answersIn(question.matrix_answers);
    const user_answers = answersIn(ticked);
    const status = user_answers.length ? verdictOf(areSame(user_answers, correct_answers)) : undefined;
    return { body: prompt.question, correct_answers, user_answers, status };
  });
}

const areSame = (some: string[], others: string[]) =>
  JSON.stringify([...some].sort()) === JSON.stringify([...others].sort());
