import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show, openChoices } from "../../core/dialogs";
import type { Place } from "../../core/origin";
import { platform } from "../../native";
import type { Item } from "../../services/content/contentfiles";
import { requireInternet } from "../frame/online";
import { WATCH_HOURS_EXCEEDED } from "./watchhours";

// `courseid` is the chapter or the test collection that the download counts for.

/** Offers an item that is not on the device. */
export function showDownloadDialog(text: string, item: Item, courseid: string, place?: Place): void {
  if (WATCH_HOURS_EXCEEDED) return corvane_dialog_show("File not downloaded");
  openChoices(text, {
    Download: () => CONTROLLER.getService("ContentUtils").fileDownload(item, courseid, "", false, place),
    Cancel: () => {},
  });
}

/** For an item that is in the device's memory. */
export function reDownloadAndDeleteDialog(text: string, item: Item, courseid: string): void {
  const contentUtils = CONTROLLER.getService("ContentUtils");
  const remove = () => {
    platform.deleteFileFromInternalMemory(item.nid);
    contentUtils.showDownloadMessage(item.nid);
  };
  openChoices(text, {
    "Re-Download": () => {
      if (!requireInternet()) return;
      // What wouldn't come again stays, and the student reads why.
      if (!contentUtils.downloadRefusal(item, courseid)) remove();
      contentUtils.fileDownload(item, courseid);
    },
    Delete: remove,
    Cancel: () => {},
  });
}

/** For an item that is on its way. */
export function showDownloadActionDialog({ nid, title, type }: Item): void {
  const isPaused = platform.isDownloadPaused(nid);
  const pauseOrResume = () => {
    if (isPaused) platform.resumeDownload(nid);
    else platform.pauseDownload(nid);
    platform.showMessage(`${title} download ${isPaused ? "resumed" : "paused"}`);
  };
  const cancel = () => {
    platform.cancelDownloads(nid);
    // Under this type the native side has noted the request.
    platform.removeObject("resource", nid);
    platform.showMessage(`${title} download deleted`);
    CONTROLLER.getService("ContentUtils").showDownloadMessage(nid);
  };
  openChoices(`${type === "Video" ? "Downloading video." : "Downloading File."}\nWhat do you want to do?`, {
    [isPaused ? "Resume" : "Pause"]: pauseOrResume,
    Delete: cancel,
    Cancel: () => {},
  });
}
