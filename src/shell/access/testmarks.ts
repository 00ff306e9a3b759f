import { CONTROLLER } from "../../core/controller";
import { type CollectionParams, testState } from "./teststate";

// Quizzes and results find their way back by these marks. One that is left over leads a later quiz astray, so they are
// set only here, only when the next screen is sure to open, and every landing screen takes them away.

export function markSeries(collection: CollectionParams): void {
  clearPlannerMarks();
  testState.TEST_COLL_ID = collection;
  CONTROLLER.setVariable("previousView", "TestSeries");
  CONTROLLER.setVariable("listallquizzes", "");
}

/** For a test that starts, or a result that opens. */
export function markPlanner(title: string): void {
  CONTROLLER.setVariable("preView", "Planner");
  CONTROLLER.setVariable("previousView", "");
  CONTROLLER.setVariable("notificationType", "");
  CONTROLLER.setVariable("quiz_title", title);
  CONTROLLER.setVariable("quiz_start_planner", "true");
  CONTROLLER.setVariable("quizPlannerView", "true");
  CONTROLLER.setVariable("planner_view_report_load", "true");
  CONTROLLER.setVariable("listallquizzes", "");
}

export function markPlannerDetour(mark: "planner_question_paper" | "planner_buy_now"): void {
  CONTROLLER.setVariable(mark, "true");
}

/** All but `planner_buy_now`, which the store and the subjects take away. */
export function clearTestMarks(): void {
  clearPlannerMarks();
  testState.TEST_COLL_ID = "";
  CONTROLLER.setVariable("quizType", "");
  for (const name of ["previousView", "activeParentView"] as const) {
    if (CONTROLLER.getVariable(name) === "TestSeries") CONTROLLER.setVariable(name, "");
  }
}

function clearPlannerMarks(): void {
  CONTROLLER.setVariable("preView", "");
  CONTROLLER.setVariable("quiz_title", "");
  CONTROLLER.setVariable("quiz_start_planner", "");
  CONTROLLER.setVariable("quizPlannerView", "");
  CONTROLLER.setVariable("planner_view_report_load", "");
  CONTROLLER.setVariable("planner_question_paper", "");
}
