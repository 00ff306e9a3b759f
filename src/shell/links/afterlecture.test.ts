import { expect, test, vi } from "vitest";
import { CONTROLLER } from "../../core/controller";
import { showTests } from "./afterlecture";

test("from a lecture, which has taken the whole page, the student comes back to where it was chosen", () => {
  const opened: unknown[] = [];
  vi.spyOn(CONTROLLER, "loadView").mockImplementation((...screen) => {
    const hasPage = document.getElementById("content_wrapper") !== null;
    opened.push([...screen, hasPage, CONTROLLER.getVariable("taketest")]);
  });
  CONTROLLER.setVariable("activecourseid", "3121");
  CONTROLLER.setVariable("bookmark_view", "bookmark");
  for (const _ of [1, 2]) {
    document.body.innerHTML = '<div id="wrapper"></div>';
    showTests();
  }
  expect(opened).toEqual([
    ["Bookmarks", true, ""],
    ["Course", "3121", true, "true"],
  ]);
});
