/*
 * Ties each kind of product to its title and list screen, and opens that screen. The home's tiles
 * and the links from outside both pass through openList, so the lists find the same variables
 * whichever way the student came.
 */
import { NO_PRODUCTS_MESSAGE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { refuse } from "../../../core/dialogs";

/** The kinds of product, each with the title and the screen of its list. */
export const KINDS = {
  full_time_course: { title: "FULL COURSES", list: "BuyNowCourseList" },
  crash_course: { title: "CRASH COURSES", list: "BuyNowCourseList" },
  test_series: { title: "TEST SERIES", list: "BuynowTestseriesList" },
  subject_modules: { title: "SUBJECT MODULES", list: "BuynowModulesList" },
  chapter: { title: "CHAPTERS", list: "BuynowChapterList" },
} as const;

/**
 * Derived from the table, so a new kind added there is at once a valid Kind.
 */
export type Kind = keyof typeof KINDS;

/** The tiles of the store's home. Chapters are reached only by a link. */
export const BUYNOW_COURSES: { id: Kind; description: string; icon: string }[] = [
  { id: "full_time_course", description: "1 & 2 YEAR COURSES", icon: "../images/full_timecourse_banner.png" },
  { id: "crash_course", description: "", icon: "../images/crash_courses_banner.png" },
  {
    id: "test_series",
    description: "Kivro, WEEKLY TESTS, PREVIOUS YEAR PAPERS & MOCK TESTS",
    icon: "../images/test_series_banner.png",
  },
  {
    id: "subject_modules",
    description: "SUBJECT WISE CHAPTER & TESTS",
    icon: "../images/subject_modules_banner.png",
  },
];

/**
 * The variables are set before the view loads, because full and crash courses share
 * BuyNowCourseList: for "crash_course" only coursetype and the title "CRASH COURSES" tell the two
 * apart.
 */
export function openList(kind: Kind): void {
  CONTROLLER.setVariable("coursetype", kind);
  CONTROLLER.setVariable("coursetitle", KINDS[kind].title);
  CONTROLLER.loadView(KINDS[kind].list);
}

export function sayNoProducts(): void {
  refuse(NO_PRODUCTS_MESSAGE);
}
