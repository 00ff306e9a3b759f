import { COOLDOWN_TIME, DEFAULT_QUESTION_TIME } from "../../config/quiz";
import { isAnswered, type QuestionResult } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";

export interface Player {
  life_in_game: number;
  last_answer?: "correct" | "wrong" | "skip";
}

export const secondsFor = ({ time_limit }: Question) => time_limit || DEFAULT_QUESTION_TIME;

/** The moment at which all players see the question at that position. */
export function computeQuestionStartTime(questions: readonly Question[], position: number, start: number) {
  const before = questions.slice(0, position);
  return before.reduce((moment, question) => moment + 1000 * (secondsFor(question) + COOLDOWN_TIME), start);
}

/** The player after the answer; nothing when it has put them out. */
export function afterAnswer({ life_in_game }: Player, result: QuestionResult): Player | undefined {
  if (result.is_correct) return { life_in_game, last_answer: "correct" };
  if (life_in_game <= 0) return undefined;
  return { life_in_game: life_in_game - 1, last_answer: isAnswered(result) ? "wrong" : "skip" };
}
