/*
 * Checks that the way from a lecture to its chapter's tests restores the page before the Course
 * screen loads, and enters the lecture's course, whether the origin is bookmarks or a search.
 */
import { afterEach, expect, test, vi } from "vitest";
import { CONTROLLER } from "../../core/controller";
import type { Origin } from "../../core/origin";
import { openChapter } from "./afterlecture";

const lecture = { groupid: "7", catid: "2726", courseid: "3121", chapterid: "41211", resourceid: "511211" };

afterEach(() => {
  CONTROLLER.origin = { from: "AllSubjects" };
});

test.each<[Origin, ...screen: string[]]>([
  [{ from: "Bookmarks" }, "Course", "3121", "tests"],
  [{ from: "Search", text: "flux" }, "Course", "3121", "tests"],
])("from a lecture, which has taken the whole page, %j leads on to %s", (origin, ...screen) => {
  const opened: unknown[] = [];
  vi.spyOn(CONTROLLER, "loadView").mockImplementation((...given) => {
    // Looked up during the call: the body set below has no content_wrapper, so true proves that
    // the page was replaced first.
    opened.push([document.getElementById("content_wrapper") !== null, ...given]);
  });
  CONTROLLER.enter({});
  CONTROLLER.origin = origin;
  document.body.innerHTML = '<div id="wrapper"></div>';
  openChapter(lecture, "tests");
  // Nothing is awaited, so the view must load before openChapter returns.
  expect(opened).toEqual([[true, ...screen]]);
  expect(CONTROLLER.place.courseid).toBe(screen[1] ?? "");
});
