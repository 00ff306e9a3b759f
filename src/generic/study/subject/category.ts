/*
 * Draws one subject as a list of chapters below a tab strip, and replaces the list with the
 * subject's description when the info tab is pressed. Rendering enters the subject in the
 * controller, narrows its chapters by subscription, ranks them and passes them to chapterList,
 * which numbers them in that order. The group is read once from the controller and then feeds the
 * chapter lookup, the percentages and the last-seen card alike. The faculty tab bypasses the list
 * and loads a fixed chapter directly.
 */
import { html } from "lit-html";
import { corvane_dialog_show } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { sortByRank } from "../../../core/lists";
import { notice } from "../../../core/markup/notice";
import { safeHtml } from "../../../core/markup/safehtml";
import { dictionary, record, text } from "../../../core/shape";
import type { Chapter } from "../../../services/catalogue/records";
import { OBJECT_USER_DATA } from "../../../session/session";
import { showSolutionDialog } from "../../../shell/frame/back/solution";
import { requireInternet } from "../../../shell/frame/online";
import { openContent } from "../../access/opencontent";
import { getAllCourses } from "../../access/sequence";
import { chapterState } from "../../base/chapterstate";
import { renderHeader } from "../../base/header";
import { platformView } from "../../base/platformview";
import { subjectsState } from "../../catalogue/state";
import { COURSE_PAGE_TITLE, OBJECT_BOOK, OBJECT_COURSE, OBJECT_VIDEO } from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { keepsFiles, resumeDownloadProgress } from "../../downloads/counters";
import { getCoursesOfAllGroups, isSubscribed } from "../../groups/subjects";
import { countInTopics } from "../../services/course";
import { viewedCount } from "../../services/history";
import { lastSeen, lastSeenCard } from "../chapter/lastseen";
import { showSelectedItem, showTabs, type Tab } from "../chapter/tabstrip";
import { completedCount, completion, countedGroups, uncounted, viewedIn } from "../counting";
import { chapterList, isOnlySubject, leaveList, listHeader } from "./chapterlist";
import { FACULTY_NOTES, subjectDetails } from "./subject";

/** A subject: its chapters, and its information. */
export class CategoryView extends platformView<[catid: string]> {
  override readonly isBeginning = isOnlySubject();
  /**
   * Taken when the view is constructed, so a later change of the controller's place doesn't alter
   * what this view counts.
   */
  readonly #groupid = CONTROLLER.place.groupid;

  override getTitle(catid: string): string {
    return subjectsState.hasOneSubject
      ? COURSE_PAGE_TITLE
      : CONTROLLER.getService("Category").getTitle(catid);
  }

  protected override getHeader() {
    return listHeader(false, true);
  }

  protected override renderContent(catid: string): void {
    // Disposed when the method is left, even by an exception, so the progress display can't
    // outlive the rendering.
    using _loading = showProgress("Loading");
    CONTROLLER.enter({ catid });
    CONTROLLER.origin = { from: "Category" };
    const source = getCoursesOfAllGroups(catid, this.#groupid);
    // With the setting off every chapter passes. The filter makes a new array, so ranking it below
    // leaves the order of source untouched.
    const chapters = source.filter(
      ({ nid }) => !settings.CHECK_SUBSCRIBED_COURSES || isSubscribed(catid, nid),
    );
    // The result is dropped, so this step relies on the array being sorted in place.
    sortByRank<Chapter & { rank?: unknown }>(chapters);
    getAllCourses(catid, chapters);
    // getHeader has to assume a filled list, because it doesn't know the chapters; once none are
    // left, the header is drawn again without search, sync and notes.
    if (!chapters.length) renderHeader(this.getTitle(catid), listHeader(true, true));

    const groups = countedGroups({ catid, groupid: this.#groupid });
    const list = chapterList(chapters, {
      subjectOf: () => catid,
      completionOf: ({ nid }) => showCompletionByChapter(nid, groups),
      word: OBJECT_COURSE,
      hidesCounts: subjectDetails(catid).hidesLabels,
      hasRings: settings.SHOW_VIDEO_AT_COURSE_PAGE,
    });
    // Gets source rather than chapters, so the card's fallback is the first chapter before
    // filtering and ranking.
    const card = settings.SHOW_VIDEO_AT_COURSE_PAGE ? this.#lastSeen(catid, source) : undefined;
    // onCourseInfoClick draws into the element with this id, so the two names must change
    // together.
    this.renderTemplate(
      html`<main id="category_content_wrapper" class="page lists">${card} ${list}</main>`,
      "content_wrapper",
    );
    showTabs(
      tabsOf(catid, () => this.onCourseInfoClick(catid)),
      this.life,
    );
    showSelectedItem("chapters");
    if (keepsFiles()) resumeDownloadProgress(OBJECT_COURSE);
  }

  override onBack(): void {
    leaveList();
  }

  /**
   * A description that embeds a PDF opens as a document over the screen, and the early return
   * leaves the tab selection as it was. Other descriptions take the place of the chapter list.
   */
  onCourseInfoClick(catid: string): void {
    const { description } = subjectDetails(catid);
    // Matches the first iframe with a double-quoted src that begins with plain http; without a
    // match the address is undefined and the description is drawn in the page.
    const address = /<iframe[^>]*\ssrc="(http:\/\/[^"]*)"/i.exec(description)?.[1];
    if (address?.includes(".pdf")) return showCourseInfoDialog(address);
    showSelectedItem("course_info");
    this.renderTemplate(courseInfo(description), "category_content_wrapper");
  }

  #lastSeen(catid: string, [first]: Chapter[]) {
    const course = CONTROLLER.getService("Course");
    // The first topic of the first chapter is the starting point for a learner with no usable
    // viewing. A subject without chapters, or whose first chapter has no topics, gets no card.
    const [topic] = first ? course.getChaptersForCourse(first.nid).topic : [];
    if (!first || !topic) return undefined;
    const viewing = CONTROLLER.getService("User").getLastViewedVideoOfSubject(viewedIn(this.#groupid), catid);
    // A viewing whose chapter can no longer be found is dropped, which leaves lastSeen with the
    // starting point alone.
    const usable = viewing && course.getCourseById(viewing.courseid) ? viewing : undefined;
    const last = lastSeen(usable, { courseid: first.nid, chapterid: topic.nid });
    if (!last) return undefined;
    const { content, courseid, chapterid } = last;
    return lastSeenCard(last, {
      title: course.getCourseById(courseid)?.title ?? "",
      unit: "m",
      open: (button) => {
        const place = { catid, groupid: this.#groupid, courseid, chapterid, resourceid: content.nid };
        // The button is marked as opening only if openContent reports success; otherwise it keeps
        // its normal look.
        if (!openContent(place)) return;
        button.classList.add("opening");
      },
    });
  }
}

/**
 * The same groups and uncounted() go into the viewed count and the total, so both measure the same
 * set of videos. The total is passed as a function, which lets completion decide whether to
 * compute it.
 */
function showCompletionByChapter(courseid: string, groups: string): number {
  const viewed = settings.GET_COMPLETED_VIDEOS
    ? completedCount(groups, courseid, uncounted())
    : viewedCount(viewedIn(groups), [courseid], "course", uncounted());
  return completion(viewed, () => countInTopics(courseid, OBJECT_VIDEO, groups, uncounted()));
}

const Roles = record({ roles: dictionary(text) });

/**
 * The chapters tab reloads the whole view, since the info tab may have overwritten the list.
 */
function tabsOf(catid: string, showInfo: () => void): Tab[] {
  const tabs = [
    { id: "course_info", label: "Course Info", open: showInfo },
    { id: "chapters", label: COURSE_PAGE_TITLE, open: () => CONTROLLER.loadView("Category", catid) },
  ];
  // Compares the values of the roles, not their keys: an entry "7" with the value "Trainer"
  // counts. User data that doesn't yield roles means no trainer.
  const isTrainer = Object.values(Roles(OBJECT_USER_DATA)?.roles ?? {}).includes("Trainer");
  if (!isTrainer || settings.PROJECT_TITLE !== FACULTY_NOTES.project) return tabs;
  return [...tabs, { id: "facultyNotes", label: "Faculty Notes", open: () => onFacultyNotesClick(catid) }];
}

function onFacultyNotesClick(catid: string): void {
  if (catid !== FACULTY_NOTES.shownIn) return corvane_dialog_show(`No ${OBJECT_VIDEO} to display`);
  showSelectedItem("facultyNotes");
  // The list doesn't number this chapter, and chapterNumber looks in this map first, so the entry
  // makes it chapter 1 without an offset lookup.
  chapterState.COURSE_INDEX_MAP[FACULTY_NOTES.courseid] = 1;
  CONTROLLER.loadView("Course", FACULTY_NOTES.courseid);
}

/** A document opens over the screen. */
function showCourseInfoDialog(address: string): void {
  if (!requireInternet()) return;
  showSolutionDialog(OBJECT_BOOK);
  // Escapes characters such as spaces but keeps the address's separators: "my notes.pdf" becomes
  // "my%20notes.pdf".
  const path = encodeURI(address);
  CONTROLLER.loadView("BookItem", {
    solution_embed: true,
    pdftype: "link",
    updateVideoViewHistory: "false",
    path,
  });
}

/**
 * A description of nothing but whitespace counts as missing and gives the notice.
 */
const courseInfo = (description: string) =>
  description.trim()
    ? html`<article class="card course_info_container">${safeHtml(description, "framed")}</article>`
    : notice("info", "There is no information on this course yet.");
