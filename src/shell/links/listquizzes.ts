import { ERROR_MESSAGE } from "../../config/messages";
import { CERTIFICATE, PRACTICE } from "../../config/quiz";
import { CONTROLLER } from "../../core/controller";
import type { Quiz } from "../../services/catalogue/quiz";
import { showLoading } from "../frame/cover";

/**
 * A chapter's quizzes that have questions, by type. `failure` tells why one is missing. `life` is that of the screen
 * which asks.
 */
export async function listQuizzes(courseid: string, life: AbortSignal) {
  const quizzes = CONTROLLER.getService("Course").getQuizForCourse(courseid).quiz;
  const failure = await countQuestions(
    quizzes.filter(({ question_count }) => !question_count),
    life,
  );
  const listed = (wanted: string) =>
    quizzes.filter(({ type, question_count }) => type === wanted && question_count);
  return { practice: listed(PRACTICE), certificate: listed(CERTIFICATE), failure };
}

/** Writes the counts into the records. A quiz that can't be read stays without one; the result tells why. */
async function countQuestions(quizzes: Quiz[], life: AbortSignal): Promise<string | undefined> {
  if (!quizzes.length) return undefined;
  using _loading = await showLoading("Loading...", { life });
  // The page stands still for each list that the portal has to send.
  if (life.aborted) return undefined;
  const service = CONTROLLER.getService("Quiz");
  let failure: string | undefined;
  for (const quiz of quizzes) {
    const list = service.getQuestionsForQuiz(quiz.nid, quiz.changed);
    if (typeof list !== "object") failure ||= list ?? ERROR_MESSAGE;
    else if (list.question.length) {
      quiz.question_count = list.question.length;
      service.saveQuestionCount(quiz.nid, quiz.question_count);
    }
  }
  return failure;
}
