import { CONTROLLER } from "../../core/controller";
import { countsFor } from "../../core/origin";
import { platform } from "../../native";
import { isTemporary } from "../../services/quiz/attempt";
import { isQuizBreak } from "./area";

// Where a result was opened from.

/** Screens that show the result of an earlier attempt. */
const HOSTS = ["DashBoardQuiz", "TestSeries", "PlannerDialog", "TestSummary", "TestSummaryHub"];

/** The result lies within another screen, whose own way back leads on from it. */
export const isHosted = () => isQuizBreak() || HOSTS.includes(CONTROLLER.activeViewName);

/** The subject and the chapter of the quiz, and its collection if it is one of their contents. */
export const placeOfQuiz = () => countsFor(CONTROLLER.origin, CONTROLLER.place);

export function chapterTitle(): string {
  const { catid, courseid } = placeOfQuiz();
  return CONTROLLER.getService("Course").getTitle(catid, courseid, CONTROLLER.place.groupid);
}

export const lastResultId = (quizid: string) =>
  CONTROLLER.getService("Quiz").getLastResult(quizid)?.result_id ?? "";

/** The attempt that the portal is asked about; "" leaves the choice to it. */
export function analysisResultId(quizid: string): string {
  return CONTROLLER.getVariable("contextView") === "course" ? lastResultId(quizid) : "";
}

/** A test of a series, from its list or from the planner. */
export const isScheduled = () => ["TestSeries", "Planner"].includes(CONTROLLER.origin.from) && !isQuizBreak();

/** The test is one of those that the portal analyses. */
export const hasAnalyses = () => isScheduled() || Boolean(CONTROLLER.getVariable("contextView"));

export const isKnownToPortal = (quizid: string) =>
  platform.getNetworkState() && !isTemporary(analysisResultId(quizid));

export const isInTestSeries = (quizid: string) => isScheduled() || (hasAnalyses() && isKnownToPortal(quizid));
