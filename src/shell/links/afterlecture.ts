import { CONTROLLER } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { replaceBody } from "../../core/dom/page";
import { platform } from "../../native";
import { forgetMedia } from "../frame/back/back";
import type { ResourceParams } from "./resourceparams";

// Ways on from a lecture, which fills the turned device.

/** Leads to the chapter's tests or its forum. */
export function openChapter({ groupid, catid, courseid }: ResourceParams, list: "tests" | "forum"): void {
  leaveLecture(() => {
    // A lecture that was found by a search, or is bookmarked, plays while another chapter is open, or none.
    CONTROLLER.enter({ groupid, catid, courseid });
    CONTROLLER.loadView("Course", courseid, list);
  });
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
