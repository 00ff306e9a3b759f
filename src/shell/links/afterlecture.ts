import { CONTROLLER } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { replaceBody } from "../../core/dom/page";
import { platform } from "../../native";
import { forgetMedia } from "../frame/back/back";
import { forgetTraces } from "../frame/back/wayback";

// Ways on from a lecture, which fills the turned device.

/** Back to where the student chose it. */
function loadCourseView(): void {
  leaveLecture(() => {
    const isBookmark = CONTROLLER.getVariable("bookmark_view") === "bookmark";
    forgetTraces();
    if (!isBookmark) return CONTROLLER.loadView("Course", CONTROLLER.getVariable("activecourseid") ?? "");
    // Else the next chapter, however much later, would open what was asked for here.
    for (const wish of ["AskAnExpert", "taketest"] as const) CONTROLLER.setVariable(wish, "");
    CONTROLLER.loadView("Bookmarks");
  });
}

export function showAskAnExpert(): void {
  CONTROLLER.setVariable("AskAnExpert", "true");
  loadCourseView();
}

export function showTests(): void {
  CONTROLLER.setVariable("taketest", "true");
  loadCourseView();
}

export function leaveLecture(open: () => void): void {
  giveBackDevice();
  replaceBody();
  turnTo("portrait", open);
}

/** Upright, with its bars, and without the media notification. */
export function giveBackDevice(): void {
  forgetMedia();
  platform.cancelNotification();
  platform.keepScreenOff();
  platform.setStatusAndNavigationBar(true);
  platform.setDeviceOrientation("portrait");
}
