/*
 * Lists the extra videos and documents of a chapter, topic by topic, and opens the one that is
 * tapped. The records come from the Chapter service, and videos among them are marked as seen from
 * the stored viewings. After an item has opened, the scroll position goes into studyState, where
 * the next rendering picks it up.
 */
import { OBJECT_COURSE, OBJECT_SUPPORT_DOCS } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { scroller, scrollPage } from "../../core/dom/page";
import { notice } from "../../core/markup/notice";
import type { Resource, Topic } from "../../services/catalogue/records";
import { viewingsBelow } from "../../services/catalogue/viewings";
import { passesGate } from "../../shell/access/mayopen";
import { hasPages } from "../../shell/documents/file";
import { downloadControl } from "../../shell/downloads/control";
import { supportdocs, type TopicDocuments } from "../../widgets/lists/documentlists";
import { openResource } from "../resource/openresource";
import { studyState } from "../study/state";
import { ChapterListView } from "./chapterlist";

/** The videos and documents that the portal hangs on a chapter's topics beside their lectures. */
export class SupportDocsListView extends ChapterListView {
  /**
   * The place is read once, when the view is built. Opening an item changes CONTROLLER.place, and
   * these fields don't follow it.
   */
  readonly #catid = CONTROLLER.place.catid;
  readonly #groupid = CONTROLLER.place.groupid;
  readonly #courseid = CONTROLLER.place.courseid;

  protected override renderContent(): void {
    const topics = this.readTopics();
    const list = supportdocs(
      topics,
      (item, topic) => this.openItem(item, topic),
      (nid) => downloadControl("supportdocs", nid),
    );
    const items = topics.flatMap((topic) => topic.supportdocs);
    // A chapter without lectures, books and tests opens with this list.
    const none = notice("book", `There is nothing under this ${OBJECT_COURSE} yet`);
    this.renderList(items.length ? list : none, "supportdocs", items);
    // The position is used once and then cleared, so a later visit without a stored position
    // starts at the top. Scrolling has to follow renderList, since an empty page has nothing to
    // scroll.
    scrollPage(studyState.SCROLL_POSITION || 0);
    studyState.SCROLL_POSITION = undefined;
  }

  private readTopics(): TopicDocuments[] {
    const course = CONTROLLER.getService("Course");
    const chapter = course.getOffsetForCourse(this.#catid, this.#courseid, this.#groupid);
    // Fetched once for the whole chapter, then matched by topic and item together: a video listed
    // under two topics counts as seen only under the one where it was watched.
    const viewings = viewingsBelow(this.#courseid, "course", this.#groupid);
    return course.getChaptersForCourse(this.#courseid).topic.map((topic) => ({
      ...topic,
      courseoffset: chapter && chapter.offset,
      supportdocs: CONTROLLER.getService("Chapter")
        .getSupportDocsForChapter(topic.nid)
        .supportdocs.map((item) => ({
          ...item,
          seen:
            item.type === "Video" &&
            viewings.some(({ chapterid, resourceid }) => chapterid === topic.nid && resourceid === item.nid)
              ? "completed"
              : "false",
        })),
    }));
  }

  private openItem(item: Resource, { nid: chapterid }: Topic): void {
    const [catid, groupid, courseid] = [this.#catid, this.#groupid, this.#courseid];
    CONTROLLER.enter({ ...CONTROLLER.place, chapterid });
    if (item.type === "Video") {
      // A refused item returns early here and in the document branch, so no scroll position is
      // stored for a screen that wasn't left.
      if (!openResource({ catid, groupid, courseid, chapterid, resourceid: item.nid, supportdoc: true }))
        return;
    } else {
      if (!passesGate(item.nid, courseid, OBJECT_SUPPORT_DOCS, catid)) return;
      if (!hasPages(item, courseid, { offersOffline: true })) return;
      CONTROLLER.loadView("BookItem", item);
    }
    studyState.SCROLL_POSITION = scroller()?.scrollTop;
  }
}
