/*
 * Keeps track of which lectures of a chapter are bookmarked and draws their buttons. The portal is
 * asked once, and the returned function may be called before or after its answer. Both meet in the
 * marks map: drawing reads it, while the answer and the student's clicks write to it and update
 * buttons already on the page.
 */
import { html, type TemplateResult } from "lit-html";
import { OBJECT_CATEGORY } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { Subject } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import { markIcon, setMark } from "./mark";
import { add_bookmark } from "./toggle";

interface Lecture {
  nid: string;
  title: string;
  /** "12:05". */
  length: string;
}

/** Asks for the student's bookmarks in a chapter. The result draws a lecture's button, before or after the answer. */
export function chapterBookmarks(
  { catid, groupid, courseid }: { catid: string; groupid: string; courseid: string },
  life: AbortSignal,
): (lecture: Lecture, chapter_id: string) => TemplateResult {
  // Bookmarks go by the subject's tid, whereas the caller knows its nid. Without a record the id
  // is empty.
  const category_id = readRecord(OBJECT_CATEGORY, catid, Subject)?.tid ?? "";
  const place = { group_id: groupid, category_id, course_id: courseid };
  const marks = new Map<string, boolean>();
  // The mark is noted even when the screen is gone, but the page is then left alone, as its
  // buttons may belong to another screen.
  const show = (nid: string, isMarked: boolean) => {
    marks.set(nid, isMarked);
    if (!life.aborted) setMark(`.bookmark_${CSS.escape(nid)}`, isMarked);
  };

  const query = { ...place, uid: OBJECT_USER_ID, filter: "get_bookmarks" } as const;
  CONTROLLER.getService("Bookmarks").getAllBookmarks(query, (found) => {
    // What the student has changed meanwhile is newer than the answer.
    if (Array.isArray(found)) for (const { nid } of found) show(nid, marks.get(nid) ?? true);
  });

  return ({ nid, title, length: duration }, chapter_id) => {
    // Before the answer a lecture counts as not bookmarked; show corrects the button later.
    const isMarked = marks.get(nid) ?? false;
    const toggle = () =>
      add_bookmark({ ...place, nid, chapter_id, title, duration, global_pin: 0 }, (now) => show(nid, now));
    return html`
      <button type="button" class="icon_button bookmark_wrapper bookmark_${nid}" title="bookmark this video"
        aria-label="Bookmark" aria-pressed=${isMarked} @click=${toggle}>${markIcon(isMarked)}</button>`;
  };
}
