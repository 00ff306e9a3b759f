/*
 * Lists the subscribed chapters of all subjects together, using the same chapterList as a single
 * subject's screen. Rendering first records in shared state where the learner is, then settles the
 * group to count in, collects and ranks the chapters, and draws them. As the list belongs to no
 * one subject, a chapter's own group and subject are entered only when it is opened.
 */
import { html } from "lit-html";
import { showProgress } from "../../../core/life/progress";
import { sortByRank } from "../../../core/lists";
import { allRecords } from "../../../core/objectstore";
import { reportState } from "../../../quiz/report/state";
import { Chapter } from "../../../services/catalogue/records";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { chapterState } from "../../base/chapterstate";
import { renderHeader } from "../../base/header";
import { platformView } from "../../base/platformview";
import { COURSE_PAGE_TITLE, OBJECT_COURSE, OBJECT_COURSE_TITLE } from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { groupWith } from "../../groups/groups";
import { isSubscribed } from "../../groups/subjects";
import { viewedCount } from "../../services/history";
import { completedCount, completion } from "../counting";
import { chapterList, leaveList, listHeader } from "./chapterlist";

/** The chapters that the learner has bought, of all subjects in one list. */
export class SubscribedCategoriesView extends platformView<[catid?: string]> {
  override getTitle(): string {
    return COURSE_PAGE_TITLE;
  }

  protected override getHeader() {
    return listHeader(false);
  }

  protected override renderContent(): void {
    using _loading = showProgress("Loading");
    reportState.SUBSCRIBED_CATEGORIES_VIEW_USED = true;
    CONTROLLER.origin = { from: "SubscribedCategories" };
    chapterState.list = "SubscribedCategories";
    // Without this a search from here would keep to the subject that was open last.
    CONTROLLER.enter({});
    const groupid = countedGroup();
    const chapters = sortByRank<Chapter & { rank?: unknown }>(subscribedChapters());
    // The header was first built for a filled list, so an empty one needs it drawn again.
    if (!chapters.length) renderHeader(this.getTitle(), listHeader(true));
    const list = chapterList(chapters, {
      subjectOf,
      // The total is a function, so completion decides whether the resources are counted at all.
      completionOf: ({ nid }) =>
        completion(
          settings.GET_COMPLETED_VIDEOS ? completedCount(groupid, nid) : viewedCount("", [nid], "course"),
          () => CONTROLLER.getService("Course").getResourcesCountByType(nid, ""),
        ),
      word: OBJECT_COURSE_TITLE,
      offersAllLanguages: true,
      // Runs before the chapter's screen loads, which would otherwise start without the group and
      // subject it belongs to.
      enter: (chapter) => CONTROLLER.enter({ groupid: groupWith(chapter), catid: subjectOf(chapter) }),
    });
    this.renderTemplate(html`<main class="page lists">${list}</main>`, "content_wrapper");
  }

  override onBack(): void {
    leaveList();
  }
}

/**
 * A chapter in several subjects goes under its first: ["12", "15"] gives "12", and an empty list
 * gives "".
 */
const subjectOf = ({ subject }: Chapter) => subject[0] ?? "";

/**
 * Under group subscription the learner's first group is returned and the controller stays
 * untouched. Otherwise the current group wins over the first, and the choice is entered in the
 * controller as well.
 */
function countedGroup(): string {
  const [first = ""] = OBJECT_USER_GROUPS;
  if (settings.GROUP_SUBSCRIPTION) return first;
  const groupid = CONTROLLER.place.groupid || first;
  CONTROLLER.enter({ groupid });
  return groupid;
}

/**
 * Group subscription takes the chapters from the learner's groups; without it, all stored chapters
 * are read and checked one by one.
 */
function subscribedChapters(): Chapter[] {
  if (settings.GROUP_SUBSCRIPTION)
    return CONTROLLER.getService("Group").getCoursesForUserGroups(OBJECT_USER_GROUPS).chapter;
  return allRecords(OBJECT_COURSE, Chapter).filter(({ nid }) => isSubscribed("", nid));
}
