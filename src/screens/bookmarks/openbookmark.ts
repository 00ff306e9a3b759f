import { OBJECT_VIDEO } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import type { Bookmark } from "../../services/bookmarks/bookmarks";
import { Resource } from "../../services/catalogue/records";
import { requireInternet } from "../../shell/frame/online";
import { openResource } from "../study/chapter/lecture";

/** Opens what a bookmark marks, from where back leads to the bookmarks. */
export function openBookmark(bookmark: Bookmark): void {
  if (!requireInternet()) return;
  const { nid: resourceid, group_nid, course_id: courseid, chapter_id: chapterid, duration } = bookmark;
  const { subject } = CONTROLLER.getService("Category").getAllCategories();
  const catid = subject.find(({ tid }) => tid === bookmark.category_id)?.nid;
  if (!catid || !readRecord(OBJECT_VIDEO, resourceid, Resource)) {
    return corvane_dialog_show("File is not available to view the content.");
  }

  // The bookmark of a page has no group.
  const groupid = group_nid || (CONTROLLER.getVariable("activegroupid") ?? "");
  const isAudio = CONTROLLER.getVariable("audioPrep") === true;
  CONTROLLER.setVariable("activegroupid", groupid);
  CONTROLLER.setVariable("activecatid", catid);
  CONTROLLER.setVariable("activecourseid", courseid);
  CONTROLLER.setVariable("bookmark_view", "bookmark");
  const isOpening = openResource({
    catid,
    groupid,
    courseid,
    chapterid,
    resourceid,
    duration,
    mode: "bookmark",
    type: "Video",
  });
  CONTROLLER.setVariable("bookmark_sdcard_error", "false");
  if (isOpening) return;
  CONTROLLER.setVariable("bookmark_view", "");
  CONTROLLER.setVariable("audioPrep", isAudio);
}
