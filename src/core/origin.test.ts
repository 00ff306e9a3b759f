/*
 * Checks where back leads for each kind of origin, place and opened thing. A table covers the
 * screens that can be written as words; the shared page, whose parameter is an object, has a test
 * of its own.
 */
import { expect, test } from "vitest";
import { type Origin, wayBack } from "./origin";

const place = { catid: "2726", courseid: "3121" };
const subject = { catid: "2726", courseid: "" };
const nowhere = { catid: "", courseid: "" };
const link = { groupid: "7", subjectid: "2726", chapterid: "3121", topicid: "41211", resourceid: "511211" };
/**
 * Only this flag makes the way back lead to the shared page; the plain link leads to the subjects.
 */
const landingPage = { ...link, showVideoShare: true };
const collection = { nid: "9", title: "Weekly", subscription: "1", syllabus: "", available_offline: "1" };
/**
 * Its ids differ from those of the place, so that a result shows which of the two was used.
 */
const quiz = { groupid: "7", catid: "1", courseid: "2", chapterid: "3", resourceid: "4" };

/**
 * The order matches the last four columns of the table.
 */
const ASKED = ["lecture", "exercise", "test", "report"] as const;

test.each<[string, Origin, typeof place, lecture: string, exercise: string, test: string, report: string]>([
  ["a chapter", { from: "Course" }, place, "Course 3121", ...triple("Course 3121 tests")],
  [
    "a chapter's tasks",
    { from: "Course", tab: "tasks" },
    place,
    "Course 3121 tasks",
    ...triple("Course 3121 tasks"),
  ],
  ["a subject", { from: "Category" }, subject, "Category 2726", ...triple("Category 2726")],
  ["a subject's last lecture", { from: "Category" }, place, "Category 2726", ...triple("Category 2726")],
  ["the subjects", { from: "AllSubjects" }, nowhere, "AllSubjects", ...triple("AllSubjects")],
  ["the search", { from: "Search", text: "flux" }, place, "Search flux", ...triple("Search flux")],
  ["the bookmarks", { from: "Bookmarks" }, place, "Bookmarks", ...triple("Bookmarks")],
  [
    "a series",
    { from: "TestSeries", collection },
    nowhere,
    "TestSeries",
    "TestSeries",
    "TestSeries",
    "TestSummary",
  ],
  ["the planner", { from: "Planner", title: "Mock Exam" }, nowhere, "Planner", ...triple("Planner")],
  [
    "a notification",
    { from: "Notifications" },
    place,
    "Notifications",
    "Notifications",
    "AllSubjects",
    "AllSubjects",
  ],
  [
    "a lecture that was shared and bought",
    { from: "VideoShare", link },
    place,
    "AllSubjects",
    ...triple("AllSubjects"),
  ],
  ["the activities", { from: "MyActivities" }, place, "MyActivities", ...triple("MyActivities")],
  ["the list of quizzes", { from: "ListAllQuizzes" }, place, "ListAllQuizzes", ...triple("ListAllQuizzes")],
  ["the contents of another chapter", { from: "Course", quiz }, place, "Course 2", ...triple("Course 2")],
])("back leads to %s", (_, origin, at, ...screens) => {
  // Key and parameters are joined for comparison: ["Course", "3121", "tests"] reads "Course 3121
  // tests".
  expect(ASKED.map((opened) => wayBack(origin, at, opened).join(" "))).toEqual(screens);
});

test("back from a shared lecture leads to its page, where there was one", () => {
  const origin = { from: "VideoShare", link: landingPage } as const;
  expect(wayBack(origin, place, "lecture")).toEqual(["VideoShare", landingPage]);
});

/**
 * Fills the columns for exercise, test and report when all three lead to the same screen.
 */
function triple(screen: string): [string, string, string] {
  return [screen, screen, screen];
}
