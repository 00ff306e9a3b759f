/*
 * Decides which screen a quiz leads back to, from the traces left when it was opened. The checks
 * run in order and the first match wins, so moving one changes the outcome when several traces are
 * set. The function changes nothing itself: it returns the traces to reset in `clears`.
 */
import type { Variables } from "../../../core/variables";

/** What tells where a quiz was opened from. */
export const TRACES = [
  "tab_view",
  "notificationType",
  "notificationUrlType",
  "listallquizzes",
  "quiz_start_planner",
  "previousView",
  "myactivity",
  "activesearchtext",
  "activecatid",
  "activecourseid",
] as const;

/**
 * Derived from `TRACES`, so a key added there must also exist in `Variables`.
 */
export type Traces = Partial<Pick<Variables, (typeof TRACES)[number]>>;

export interface Destination {
  /** A screen's key; not every configuration has them all. */
  screen: string;
  param?: string;
  /** The traces that are used up by going there. */
  clears?: Partial<Variables>;
}

export function destinationOf(traces: Traces): Destination {
  const { previousView, activesearchtext } = traces;
  if (traces.notificationType === "action" && traces.notificationUrlType !== "course") {
    return { screen: "AllSubjects", clears: { notificationType: "", notificationView: "false" } };
  }
  if (traces.listallquizzes === "true") return { screen: "ListAllQuizzes", clears: { listallquizzes: "" } };
  if (traces.quiz_start_planner === "true") {
    return { screen: "Planner", clears: { quiz_start_planner: "false", preView: "" } };
  }
  // With `tab_view` at "quiz" this is passed over, and the search text or the course decides.
  if (previousView === "AllSubjects" && traces.tab_view !== "quiz") {
    if (traces.myactivity === "true") return { screen: "MyActivities", clears: { myactivity: "" } };
    return { screen: "AllSubjects", clears: { previousView: "" } };
  }
  // Stands before the search, so a test series wins even when a search text is left over.
  if (previousView === "TestSeries") return { screen: "TestSeries", clears: { previousView: "" } };
  if (activesearchtext)
    return { screen: "Search", param: activesearchtext, clears: { activesearchtext: "" } };
  if (previousView === "Category") {
    return { screen: "Category", param: traces.activecatid, clears: { previousView: "" } };
  }
  // An empty course id counts as none.
  return traces.activecourseid
    ? { screen: "Course", param: traces.activecourseid }
    : { screen: "AllSubjects" };
}
