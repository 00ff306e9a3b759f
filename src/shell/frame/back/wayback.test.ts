/*
 * Checks, row by row, which screen and parameters `wayBack` derives from the traces that a
 * student's path has left.
 */
import { expect, test } from "vitest";
import { type Traces, wayBack } from "./wayback";

/**
 * Rows spread this and add or blank one trace, so each shows which trace wins: the search text
 * outranks the chapter, a bookmark the search, a notification the bookmark.
 */
const chapter: Traces = { previousView: "AllSubjects", activecatid: "2726", activecourseid: "3121" };
/**
 * Lacks `showVideoShare`; with that flag back leads to "VideoShare", without it to "AllSubjects".
 */
const shared = { groupid: "7", subjectid: "2726", chapterid: "3121", topicid: "41211", resourceid: "511211" };

test.each<[from: string, Traces, ...screen: unknown[]]>([
  ["a chapter", chapter, "Course", "3121"],
  ["a subject", { ...chapter, activecourseid: "" }, "Category", "2726"],
  ["nowhere", {}, "AllSubjects"],
  ["the search", { ...chapter, activesearchtext: "flux" }, "Search", "flux"],
  ["a bookmark", { ...chapter, activesearchtext: "flux", bookmark_view: "bookmark" }, "Bookmarks"],
  ["a notification", { ...chapter, bookmark_view: "bookmark", notificationView: "true" }, "Notifications"],
  [
    "a shared link",
    {
      previousView: "VideoShare",
      videoShareParams: { ...shared, showVideoShare: true },
      notificationView: "true",
    },
    "VideoShare",
    { ...shared, showVideoShare: true },
  ],
  [
    "a shared link that was opened at once",
    { previousView: "VideoShare", videoShareParams: shared },
    "AllSubjects",
  ],
])("back leads to %s", (_from, traces, ...screen) => {
  // Compares the whole step, so a surplus parameter fails too.
  expect(wayBack(traces)).toEqual(screen);
});
