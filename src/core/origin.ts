import type { ScreenKey, ScreenParams } from "./tables";

/** A test collection, as the screens of its tests hand it on. */
export interface CollectionParams {
  nid: string;
  title: string;
  subscription: string;
  syllabus: string;
  available_offline: string;
  /** The screen that started today's test. */
  preview?: string;
  /** Back leads from its tests to the subjects, not to the other collections. */
  isNotified?: boolean;
}

/** A shared link: its ids, and what the screen that shows it adds. */
export interface VideoShareParams {
  groupid: string;
  subjectid: string;
  chapterid: string;
  topicid: string;
  resourceid: string;
  buyNowUrl?: string;
  showVideoShare?: boolean;
}

/** Where the student is in the catalogue; "" where nothing is open. Ids are the portal's. */
export interface Place {
  groupid: string;
  /** The subject. */
  catid: string;
  /** The chapter. */
  courseid: string;
  /** The topic. */
  chapterid: string;
}

/** Where a quiz lies that is one of a chapter's contents. */
interface QuizResource extends Place {
  resourceid: string;
  type?: string;
  /** The test collection that it belongs to. */
  url?: string;
}

/**
 * Where something was opened from: the key of that screen, and what it needs to show the same again. Whoever opens
 * something replaces it whole, once the way is free, so that nothing is left over from before.
 */
export type Origin = Readonly<
  (
    | { from: "Search"; text: string }
    | { from: "TestSeries"; collection: CollectionParams; tab?: TestState }
    | { from: "Planner"; title: string }
    | { from: "VideoShare"; link: VideoShareParams }
    /** The tab is that of the chapter, unless it is its contents. */
    | { from: "Course"; tab?: string }
    | { from: Landing | Form | "Category" | "Notifications" | "Bookmarks" }
    | { from: GenericList }
  ) & { quiz?: QuizResource }
>;

/** The states of tests, each with a list of its own. */
export type TestState = "active" | "upcoming" | "attempted" | "missed";
type Landing = "AllSubjects" | "HomePage" | "TestCollection" | "ChooseClass" | "Error";
type Form = "SigninLanding" | "Signin" | "DorvikStudent" | "SigninCompleteProfile";

/** A screen's key and parameters. */
export type Step =
  | { [K in ScreenKey]: readonly [screen: K, ...params: ScreenParams<K>] }[ScreenKey]
  | readonly [screen: GenericList]
  | readonly [screen: "Course", courseid: string, tab: string];

/** Only the generic configuration has these lists, and more tabs in a chapter. */
type GenericList = "ListAllQuizzes" | "MyActivities" | "SubscribedCategories";

/** A "lecture" stands for any document too, and a "report" for that of any quiz. */
export type Opened = "lecture" | "exercise" | "test" | "report";

type OpenChapter = Pick<Place, "catid" | "courseid">;

/** Where back leads from what was opened there. */
export function wayBack(origin: Origin, place: OpenChapter, opened: Opened): Step {
  switch (origin.from) {
    case "Search":
      return ["Search", origin.text];
    case "VideoShare":
      return origin.link.showVideoShare ? ["VideoShare", origin.link] : ["AllSubjects"];
    case "Notifications":
      return opened === "lecture" || opened === "exercise" ? ["Notifications"] : ["AllSubjects"];
    case "TestSeries":
      return opened === "report" ? ["TestSummary"] : ["TestSeries"];
    case "Planner":
    case "Bookmarks":
    case "ListAllQuizzes":
    case "MyActivities":
      return [origin.from];
  }
  const { catid, courseid } = countsFor(origin, place);
  if (!catid) return ["AllSubjects"];
  if (!courseid || origin.from === "Category") return ["Category", catid];
  if (origin.from === "Course" && origin.tab) return ["Course", courseid, origin.tab];
  return opened === "lecture" || origin.quiz ? ["Course", courseid] : ["Course", courseid, "tests"];
}

/** The chapter that an attempt or a viewing counts for, and the test collection if there is one. */
export function countsFor({ quiz }: Origin, place: OpenChapter): OpenChapter & { collection?: string } {
  return quiz ? { catid: quiz.catid, courseid: quiz.courseid, collection: quiz.url } : place;
}

/** The collection whose tests the student has before them. */
export const openCollection = (origin: Origin) =>
  origin.from === "TestSeries" ? origin.collection : undefined;
