import { corvane_dialog_show, refuse } from "../../../core/dialogs";
import { platform } from "../../../native";
import { guard } from "../../../native/guard";
import { storedProducts } from "../../../services/account/products";
import { USER_PRODUCT_TYPE } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { listQuizzes } from "../../../shell/links/listquizzes";
import { askForCard, isOffInsertedCard } from "../../access/card";
import { OBJECT_COURSE, OBJECT_QUIZ } from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import type { ChapterPlace } from "./downloads";
import { TAB_LABELS, type TabId } from "./tabrule";
import { showSelectedItem } from "./tabstrip";

/** The tabs for which the chapter has something, or may have, in the order of the strip. */
export function countLength(courseid: string, hasTopics: boolean): TabId[] {
  const course = CONTROLLER.getService("Course");
  const has: Record<TabId, unknown> = {
    videos: hasTopics,
    ebooks: course.getEbooksForCourse(courseid).book.length,
    quiz_tab: settings.SHOW_QUIZ && settings.SHOW_QUIZ_TAB && course.getQuizForCourse(courseid).quiz.length,
    test_tab: course.getSupportDocsCount(courseid),
    task_tab: settings.TASK_ENABLED && settings.ENABLE_TASK_AT_COURSE_LEVEL,
    // Only the portal knows; the chapter opens without waiting for it.
    assignment_tab: settings.SHOW_ASSIGNMENT_TAB && platform.getNetworkState(),
    forum: settings.FORUM_ENABLE,
  };
  return (Object.keys(TAB_LABELS) as TabId[]).filter((tab) => has[tab]);
}

const SCREENS = {
  test_tab: "SupportDocsList",
  task_tab: "ListTask",
  assignment_tab: "Assignment",
  forum: "ForumTopics",
} as const;

/** What opens from now on leads back to this tab. */
function enterTab(tab: TabId): void {
  showSelectedItem(tab);
  CONTROLLER.origin = { from: "Course", tab };
}

/** A lone e-book opens at once, but only on a tap: a swipe or the way back from it shows the list. */
export const openTab = guard(
  "openTab",
  (tab: TabId, place: ChapterPlace, life: AbortSignal, isTapped: boolean) => {
    if (tab === "videos") CONTROLLER.loadView("Course", place.courseid);
    else if (tab === "ebooks") onEbookClick(place, isTapped);
    else if (tab === "quiz_tab") onQuizClick(place, life);
    else if (tab === "test_tab" || requireInternet()) {
      enterTab(tab);
      CONTROLLER.loadView(SCREENS[tab]);
    }
  },
);

function onEbookClick({ catid, courseid }: ChapterPlace, isTapped: boolean): unknown {
  if (USER_PRODUCT_TYPE === "online" && !platform.getNetworkState())
    return refuse("Internet is required to view ebooks");
  const [book, second] = CONTROLLER.getService("Course").getEbooksForCourse(courseid).book;
  if (!book) return refuse(noEbooks());
  if (isOffInsertedCard(catid, courseid)) return askForCard(courseid);

  const files = CONTROLLER.getService("ContentUtils");
  const isAtHand = USER_PRODUCT_TYPE === "online" || files.checkResourceDownloadStatus(book, courseid) === 1;
  enterTab("ebooks");
  if (second || !isAtHand || !isTapped) return CONTROLLER.loadView("EbookList", courseid);
  return CONTROLLER.loadView("BookItem", { ...book, updateVideoViewHistory: "false" });
}

function noEbooks(): string {
  const [product] = storedProducts();
  return product?.title.includes("Classic")
    ? `You have enrolled for Classic Program which does not include eBooks. Please contact ${settings.PROJECT_TITLE} support for further assistance`
    : `There are no eBooks under this ${OBJECT_COURSE}`;
}

const onQuizClick = guard(
  "onQuizClick",
  async ({ catid, courseid }: ChapterPlace, life: AbortSignal): Promise<unknown> => {
    if (USER_PRODUCT_TYPE === "online" && !requireInternet()) return;
    if (isOffInsertedCard(catid, courseid)) return askForCard(courseid);
    const { failure, ...quizzes } = await listQuizzes(courseid, life);
    if (life.aborted) return;
    if (!quizzes.practice.length && !quizzes.certificate.length)
      return refuse(failure || `There are no ${OBJECT_QUIZ} under this ${OBJECT_COURSE}`);

    enterTab("quiz_tab");
    CONTROLLER.loadView("QuizList", quizzes);
    if (failure) corvane_dialog_show(failure);
  },
);
