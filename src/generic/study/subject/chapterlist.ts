import { refuse } from "../../../core/dialogs";
import { platform } from "../../../native";
import type { Chapter } from "../../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../../session/session";
import { askForCard, isOffInsertedCard } from "../../access/card";
import { chapterState } from "../../base/chapterstate";
import type { HeaderOptions } from "../../base/header";
import { forgetScrollPosition } from "../../base/scrollposition";
import { subjectsState } from "../../catalogue/state";
import { CHAPTER_IMAGE_PRESET, OBJECT_CHAPTER, OBJECT_COURSE } from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { downloadAllResourcesDialog } from "../../downloads/dialogs";
import { checkMultipleParentGroups, groupWith } from "../../groups/groups";
import { asInGroup } from "../../groups/product";
import { resetLanguage, withLanguage } from "../language";
import { type ChapterEntry, courses, type ListStyle } from "./chapterlist.templates";

// What the chapters of a subject and the subscribed ones have in common.

interface ListRules extends ListStyle {
  subjectOf(chapter: Chapter): string;
  /** How much of a chapter is viewed, in per cent. */
  completionOf(chapter: Chapter): number;
  /** The word for a chapter in the message that it is empty. */
  word: string;
  /** Offers even the languages in which the chapter doesn't exist. */
  offersAllLanguages?: boolean;
  /** Runs before the chapter opens. */
  enter?(chapter: Chapter): void;
}

/** The chapters in the order given, under the numbers that their screens then bear. */
export function chapterList(chapters: Chapter[], rules: ListRules) {
  resetLanguage();
  forgetScrollPosition();
  chapterState.COURSE_INDEX_MAP = Object.fromEntries(chapters.map(({ nid }, index) => [nid, index + 1]));
  CONTROLLER.prepareView("Course");
  return courses(
    chapters.map((chapter) => asInGroup(groupWith(chapter), () => entryOf(chapter, rules))),
    rules,
  );
}

function entryOf(chapter: Chapter, rules: ListRules): ChapterEntry {
  const { nid, title } = chapter;
  const catid = rules.subjectOf(chapter);
  const course = CONTROLLER.getService("Course");
  const topicscount = course.getChaptersForCourse(nid).topic.length;
  const isEmpty = () =>
    !topicscount && !course.getEbooksForCourse(nid).book.length && !course.getQuizForCourse(nid).quiz.length;
  // A chapter that is on no card opens without one.
  const isDisabled = () =>
    isOffInsertedCard(catid, nid) && CONTROLLER.getService("Toc").getTocSdCardInfo(nid) !== false;
  const inLanguage = (goOn: () => void) => withLanguage(chapter, rules.offersAllLanguages ?? false, goOn);

  const download = () =>
    inLanguage(() => downloadAllResourcesDialog("Choose action", OBJECT_COURSE, nid, catid));
  return {
    nid,
    title,
    topicscount,
    posterpath: CONTROLLER.getService("ContentUtils").pictureOf(chapter, CHAPTER_IMAGE_PRESET),
    percent: rules.completionOf(chapter),
    isDisabled: isDisabled(),
    download: topicscount && USER_PRODUCT_TYPE !== "online" ? download : undefined,
    open(row) {
      // Another card may have been inserted since the list was drawn.
      if (asInGroup(groupWith(chapter), isDisabled)) return askForCard(nid);
      if (isEmpty()) return refuse(`There are no ${topicWord()}s under this ${rules.word}`);
      return inLanguage(() => {
        rules.enter?.(chapter);
        row.classList.add("opening");
        CONTROLLER.loadView("Course", nid);
      });
    },
  };
}

export const topicWord = () => settings.CHAPTER_TITLE || OBJECT_CHAPTER;

/** With a single subject, its chapters take the place of the subjects screen. */
export const isOnlySubject = () => settings.CHECK_CATEGORY_COUNT && subjectsState.hasOneSubject;

export function listHeader(isEmpty: boolean, isOfSubject = false): HeaderOptions {
  const isFirst = isOnlySubject() && !settings.HOME_PAGE_ENABLED;
  const shown = {
    dashboard: isOnlySubject() && settings.DASHBOARD_ENABLE,
    blog: isOnlySubject() && settings.BLOGS_ENABLE,
    webinar: isOfSubject,
    "choose-class": isOfSubject && settings.UNIQUE_GROUPS && checkMultipleParentGroups().length === 2,
  };
  const items = (["dashboard", "blog", "webinar", "choose-class"] as const).filter((item) => shown[item]);
  return {
    back: !isFirst,
    notifications: isFirst && !isEmpty,
    search: !isEmpty,
    sync: !isEmpty,
    rightMenu: { items, notes: !isEmpty, without: isEmpty ? ["blog", "reset-password"] : [] },
  };
}

export function leaveList(): void {
  if (isOnlySubject() && !settings.HOME_PAGE_ENABLED) return platform.closeApplication();
  CONTROLLER.enter({});
  // The subjects screen would lead straight back here.
  CONTROLLER.loadView(isOnlySubject() ? "HomePage" : "AllSubjects");
}
