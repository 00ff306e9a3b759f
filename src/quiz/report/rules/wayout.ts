/*
 * Chooses the screen after a report from the variables left behind on the way to the quiz. Several
 * traces can be set at once, so the order of the checks is the ranking between them, and the first
 * match wins. Each destination but the last also names the variables to change along with it, so
 * that a used trace doesn't steer a later report.
 */
import type { Variables } from "../../../core/variables";
import type { Destination } from "../../screens/parts/destination";

/** What tells where a quiz was opened from. */
export const TRACES = [
  "certified",
  "quiz_start_planner",
  "previousView",
  "tab_view",
  "myactivity",
  "listallquizzes",
  "activesearchtext",
] as const;

export type Traces = Partial<Pick<Variables, (typeof TRACES)[number]>> & {
  catid: string;
  courseid: string;
  hasSubscribedCategories?: boolean;
};

/** The screen that follows a report. Unlike the back key's way, it also knows the pass text and the analyses. */
export function wayOut(traces: Traces): Destination {
  const { previousView, activesearchtext, catid, courseid } = traces;
  // A quiz opened from the subjects' quiz tab doesn't count as coming from the subjects.
  const isFromSubjects = previousView === "AllSubjects" && traces.tab_view !== "quiz";
  if (traces.certified === "true") {
    if (traces.hasSubscribedCategories) return { screen: "SubscribedCategories", clears: { certified: "" } };
    return { screen: "Category", param: catid, clears: { certified: "", previousView: "" } };
  }
  if (traces.quiz_start_planner === "true") {
    return { screen: "Planner", clears: { quiz_start_planner: "false", preView: "" } };
  }
  // This has to precede the plain check for the subjects below, which would otherwise take these
  // cases too.
  if (isFromSubjects && traces.myactivity === "true")
    return { screen: "MyActivities", clears: { myactivity: "" } };
  if (traces.listallquizzes === "true") return { screen: "ListAllQuizzes", clears: { listallquizzes: "" } };
  if (isFromSubjects) return { screen: "AllSubjects", clears: { previousView: "" } };
  if (previousView === "TestSeries") return { screen: "TestSummary", clears: { previousView: "" } };
  // The search text is both the trace and the parameter that reopens the search.
  if (activesearchtext)
    return { screen: "Search", param: activesearchtext, clears: { activesearchtext: "" } };
  if (previousView === "Category") return { screen: "Category", param: catid, clears: { previousView: "" } };
  // With no trace left, the quiz's course is the way out, or the subjects if there is no course.
  // `clears` carries a value to set here, not an empty one.
  return courseid
    ? { screen: "Course", param: courseid, clears: { taketest: "true" } }
    : { screen: "AllSubjects" };
}
