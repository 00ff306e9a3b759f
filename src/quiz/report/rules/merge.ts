import type { Quiz } from "../../../services/catalogue/quiz";
import { type Attempt, resultsOf } from "../../../services/quiz/attempt";
import type { Question } from "../../../services/quiz/question";
import type { Report } from "../params";

/** Gives each question its answer in the attempt, the later of two. The records themselves stay as they are. */
export function mergeAttempt(quiz: Quiz, questions: readonly Question[], attempt?: Attempt): Report {
  const results = new Map((attempt ? resultsOf(attempt) : []).map((result) => [result.nid, result]));
  return {
    ...quiz,
    quiz_result: attempt,
    questions: questions.map((question) => ({ ...question, question_result: results.get(question.nid) })),
  };
}
