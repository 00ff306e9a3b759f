import { CONTROLLER } from "../../core/controller";
import { countsFor } from "../../core/origin";
import { isQuizBreak } from "./area";

// Where a result was opened from.

/** Screens that show the result of an earlier attempt. */
const HOSTS = ["DashBoardQuiz", "TestSeries", "PlannerDialog", "TestSummary", "TestSummaryHub"];

/** The result lies within another screen, whose own way back leads on from it. */
export const isHosted = () => isQuizBreak() || HOSTS.some((key) => key === CONTROLLER.activeViewName);

/** The subject and the chapter of the quiz, and its collection if it is one of their contents. */
export const placeOfQuiz = () => countsFor(CONTROLLER.origin, CONTROLLER.place);

export function chapterTitle(): string {
  const { catid, courseid } = placeOfQuiz();
  return CONTROLLER.getService("Course").getTitle(catid, courseid, CONTROLLER.place.groupid);
}

/** A test of a series, from its list or from the planner. The portal analyses it. */
export const isScheduled = () => ["TestSeries", "Planner"].includes(CONTROLLER.origin.from) && !isQuizBreak();
