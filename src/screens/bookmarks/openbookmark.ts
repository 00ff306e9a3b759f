/*
 * Leads from a bookmark to the lecture or page it marks. The bookmark's ids are first turned into
 * a place, and the student is moved there only once the resource has opened.
 */
import { OBJECT_VIDEO } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import type { Bookmark } from "../../services/bookmarks/bookmarks";
import { isAudioSubject } from "../../services/catalogue/audiosubject";
import { Resource } from "../../services/catalogue/records";
import { requireInternet } from "../../shell/frame/online";
import { openResource } from "../resource/openresource";

/** Opens what a bookmark marks, from where back leads to the bookmarks. */
export function openBookmark(bookmark: Bookmark): void {
  if (!requireInternet()) return;
  const { nid: resourceid, group_nid, course_id: courseid, chapter_id: chapterid, duration } = bookmark;
  const { subject } = CONTROLLER.getService("Category").getAllCategories();
  // The bookmark holds the subject's tid, but the place needs its nid, so the subject is looked
  // up. Without it or the resource's record nothing can be opened.
  const section = subject.find(({ tid }) => tid === bookmark.category_id);
  if (!section || !readRecord(OBJECT_VIDEO, resourceid, Resource)) {
    return corvane_dialog_show("File is not available to view the content.");
  }

  // The bookmark of a page has no group.
  const place = { groupid: group_nid || CONTROLLER.place.groupid, catid: section.nid, courseid, chapterid };
  // Stops before the place changes, so a refused resource leaves the student where they were.
  if (!openResource({ ...place, mode: "bookmark", type: "Video", resourceid, duration })) return;
  CONTROLLER.enter(place);
  CONTROLLER.setVariable("audioPrep", isAudioSubject(section));
}
