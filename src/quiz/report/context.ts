import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import { isTemporary } from "../../services/quiz/attempt";
import { quizState } from "../session/state";

// Where a result was opened from.

export const parentView = () => CONTROLLER.getVariable("activeParentView");

/** The subject and the chapter of the quiz. */
export function placeOfQuiz(): { catid: string; courseid: string } {
  return (
    quizState.QUIZ_RESOURCE_PARAMS || {
      catid: CONTROLLER.getVariable("activecatid") ?? "",
      courseid: CONTROLLER.getVariable("activecourseid") ?? "",
    }
  );
}

export function chapterTitle(): string {
  const { catid, courseid } = placeOfQuiz();
  return CONTROLLER.getService("Course").getTitle(
    catid,
    courseid,
    CONTROLLER.getVariable("activegroupid") ?? "",
  );
}

export function lastResultId(quizid: string): string {
  const attempts = CONTROLLER.getService("Quiz").getQuizResult(quizid);
  return (attempts && attempts.quiz_result.at(-1)?.result_id) || "";
}

/** The attempt that the portal is asked about; "" leaves the choice to it. */
export function analysisResultId(quizid: string): string {
  return CONTROLLER.getVariable("contextView") === "course" ? lastResultId(quizid) : "";
}

/** A test of a series, from its list or from the planner. */
export const isScheduled = () =>
  CONTROLLER.getVariable("previousView") === "TestSeries" || CONTROLLER.getVariable("preView") === "Planner";

/** The test is one of those that the portal analyses. */
export const hasAnalyses = () => isScheduled() || Boolean(CONTROLLER.getVariable("contextView"));

export const isKnownToPortal = (quizid: string) =>
  platform.getNetworkState() && !isTemporary(analysisResultId(quizid));

export const isInTestSeries = (quizid: string) => isScheduled() || (hasAnalyses() && isKnownToPortal(quizid));
