import { INTERNET_ERROR } from "../../../config/messages";
import { isBeingEvaluated } from "../../../services/quiz/attempt";
import type { ReportParams } from "../../report/params";
import { mergeAttempt } from "../../report/rules/merge";
import { quizService } from "../../session/store";
import { EVALUATION_IN_PROGRESS } from "./result";
import { exitFromQuiz } from "./wayout";

// For a build's own screens. Nothing of ours calls it.

/** The same result as the portal has it now. False when there is none yet; the quiz has been left then. */
export function updateQuizParams(params: ReportParams): ReportParams | false {
  const { report } = params;
  const attempts = quizService().getQuizResult(report.nid, true);
  const attempt = attempts ? attempts.quiz_result.at(-1) : undefined;
  const isPending = attempt !== undefined && isBeingEvaluated(attempt);
  const read = !isPending && quizService().getQuestionsForQuiz(report.nid, "", true);
  if (typeof read === "object") return { ...params, report: mergeAttempt(report, read.question, attempt) };
  exitFromQuiz(isPending ? EVALUATION_IN_PROGRESS : INTERNET_ERROR);
  return false;
}
