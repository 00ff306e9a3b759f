import { refuse } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { guard } from "../../../native/guard";
import { quizState } from "../../../quiz/place/state";
import { openContent } from "../../access/opencontent";
import { platformView } from "../../base/platformview";
import { keepScrollPosition, restoreScrollPosition } from "../../base/scrollposition";
import { OBJECT_COURSE } from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { keepsFiles } from "../../downloads/counters";
import { enterGroup } from "../../groups/product";
import { contentViewings } from "../../services/history";
import { topicWord } from "../subject/chapterlist";
import { chapterNumber, FACULTY_NOTES, subjectDetails } from "../subject/subject";
import { countLength, openTab } from "./chaptertabs";
import { chapter } from "./course.templates";
import { type ChapterPlace, contentDownload, showContentDownloads } from "./downloads";
import { lastSeen, lastSeenCard } from "./lastseen";
import { leaveChapter } from "./leave";
import { startingTab, TAB_LABELS } from "./tabrule";
import { showSelectedItem, showTabs } from "./tabstrip";
import { getResourcesWithChapter, type ListedTopic } from "./topics";

/** A chapter: its contents by topic, and tabs for all else that it has. */
export class CourseView extends platformView<[courseid: string, wanted?: string]> {
  override getTitle(courseid: string): string {
    const { catid, groupid } = placeOf(courseid);
    const title = CONTROLLER.getService("Course").getCourseById(courseid)?.title ?? "";
    const number = !subjectDetails(catid).hidesLabels && chapterNumber(catid, courseid, groupid);
    return number ? `${number}. ${title}` : title;
  }

  protected override getHeader() {
    return { sync: true };
  }

  protected override renderContent(courseid: string, wanted?: string): void {
    using _loading = showProgress();
    const place = placeOf(courseid);
    quizState.QUIZ_EMBED = false;
    enterGroup({ catid: CONTROLLER.place.catid, courseid });
    CONTROLLER.origin = { from: "Course" };
    const { topics, removedUnscheduledChapters } = getResourcesWithChapter(courseid, place.groupid);
    const tabs = countLength(courseid, topics.length > 0);
    const emptyText = `There are no ${topicWord()}s ${removedUnscheduledChapters ? `scheduled in this ${OBJECT_COURSE}.` : "with content"}`;
    if (!topics.length && !tabs.length) {
      refuse(emptyText);
      return this.onBack();
    }

    this.renderTemplate(
      chapter({
        topics,
        card: settings.HIDE_LAST_SEEN_CONTENT ? undefined : this.#showVideoImage(place, topics),
        isNumbered: !subjectDetails(place.catid).hidesLabels,
        emptyText,
        open: (content, topic, button) => this.#open(place, topic.nid, content.nid, button),
        download: (content, topic) => contentDownload(content, place, topic.nid),
      }),
      "content_wrapper",
    );
    if (keepsFiles()) showContentDownloads(topics.flatMap(({ content }) => content));
    showTabs(
      tabs.map((id) => ({
        id,
        label: TAB_LABELS[id],
        open: (isSwiped) => openTab(id, place, this.life, !isSwiped),
        hasContent:
          id === "assignment_tab" ? CONTROLLER.getService("Course").hasAssignments(courseid) : undefined,
      })),
      this.life,
    );
    showSelectedItem("videos");
    const first = startingTab(tabs, wanted);
    if (first && first !== "videos") openTab(first, place, this.life, false);
    this.after(300, () => CONTROLLER.prepareView("Resource"));
  }

  protected override setCustomStyles(): void {
    restoreScrollPosition();
  }

  override onBack(): void {
    leaveChapter();
  }

  /** A failure costs only the card. */
  readonly #showVideoImage = guard("showVideoImage", (place: ChapterPlace, [first]: ListedTopic[]) => {
    const { courseid } = place;
    const last =
      first && lastSeen(contentViewings("", courseid, "course").at(-1), { courseid, chapterid: first.nid });
    if (!last) return undefined;
    const { content, chapterid } = last;
    return lastSeenCard(last, {
      title: content.title,
      download: contentDownload(content, place, chapterid),
      open: (button) => this.#open(place, chapterid, content.nid, button),
    });
  });

  #open(place: ChapterPlace, chapterid: string, resourceid: string, button: Element): void {
    CONTROLLER.enter({ ...CONTROLLER.place, chapterid });
    CONTROLLER.setVariable("activeresourceid", resourceid);
    button.classList.add("opening");
    this.after(0, () => {
      if (!openContent({ ...place, chapterid, resourceid })) return button.classList.remove("opening");
      keepScrollPosition();
    });
  }
}

function placeOf(courseid: string): ChapterPlace {
  const isFacultyNotes =
    settings.PROJECT_TITLE === FACULTY_NOTES.project && courseid === FACULTY_NOTES.courseid;
  return {
    catid: isFacultyNotes ? FACULTY_NOTES.catid : (CONTROLLER.getVariable("activecatid") ?? ""),
    groupid: CONTROLLER.getVariable("activegroupid") ?? "",
    courseid,
  };
}
