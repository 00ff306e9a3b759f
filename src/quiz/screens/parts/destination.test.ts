/*
 * Checks which screen and parameter `destinationOf` picks for a set of traces, including which
 * trace wins when several are set. What a destination clears is not compared.
 */
import { expect, test } from "vitest";
import { destinationOf, type Traces } from "./destination";

test.each<[Traces, string, string?]>([
  [{}, "Course", "chapter"],
  [{ activecourseid: "" }, "AllSubjects"],
  [{ notificationType: "action", quiz_start_planner: "true" }, "AllSubjects"],
  [{ notificationType: "action", notificationUrlType: "course" }, "Course", "chapter"],
  [{ listallquizzes: "true" }, "ListAllQuizzes"],
  [{ quiz_start_planner: "true", previousView: "TestSeries" }, "Planner"],
  [{ previousView: "AllSubjects" }, "AllSubjects"],
  [{ previousView: "AllSubjects", myactivity: "true" }, "MyActivities"],
  [{ previousView: "AllSubjects", tab_view: "quiz" }, "Course", "chapter"],
  [{ previousView: "TestSeries", activesearchtext: "ohm" }, "TestSeries"],
  [{ previousView: "Category", activesearchtext: "ohm" }, "Search", "ohm"],
  [{ previousView: "Category" }, "Category", "subject"],
])("%o leads back to %s", (traces, ...expected) => {
  // Each row starts with both ids set and may override them, as the row with an empty
  // `activecourseid` does to reach the last fallback.
  const { screen, param } = destinationOf({ activecatid: "subject", activecourseid: "chapter", ...traces });
  // A row without a third entry expects `param` to be undefined.
  expect([screen, param]).toEqual([expected[0], expected[1]]);
});
