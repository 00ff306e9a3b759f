import type { Quiz } from "../../services/catalogue/quiz";
import { type Attempt, isSubmitted, isTemporary } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { quizService } from "../session/store";
import type { Report } from "./params";
import { isPending } from "./rules/marks";
import { mergeAttempt } from "./rules/merge";

/**
 * The report on an attempt that was handed in earlier. A person may have marked its written answers since, which only
 * the portal knows. Then all figures are those of its copy.
 */
export function reportOnEarlier(quiz: Quiz, questions: readonly Question[], attempt: Attempt): Report {
  const own = mergeAttempt(quiz, questions, attempt);
  if (!isPending(own) || isTemporary(attempt.result_id)) return own;
  const copy = quizService().getQuizResultFromResultId(attempt.result_id);
  return typeof copy === "object" && isSubmitted(copy) ? mergeAttempt(quiz, questions, copy) : own;
}
