import { sortByRank } from "../../core/lists";
import { allRecords, readRecord } from "../../core/objectstore";
import { storedProducts } from "../../services/account/products";
import { chaptersOf, listBelow } from "../../services/catalogue/catalogue";
import { Chapter, type Group, Subject } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { OBJECT_CATEGORY, OBJECT_COURSE, OBJECT_GROUP } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { coveredSubjects, eachOnce, productsOf } from "./grouprule";
import { checkMultipleParentGroups, getUserGroupsToBeShown } from "./groups";

export interface ListedSubject extends Subject {
  /** Bought by itself, or with one of its chapters. */
  subscribed?: boolean;
  subscription_type?: "course";
  /** Its chapters, where they were counted over several groups. */
  courseslength?: number;
  /** The batch that it was listed for. */
  batchid?: string;
}

const subjectsOf = (groupid: string) => listBelow(OBJECT_GROUP, groupid, OBJECT_CATEGORY).subject;
export const isSubscribed = (subject: string, chapter = "") =>
  CONTROLLER.getService("Settings").getUserSubscriptions(OBJECT_USER_ID, subject, chapter) !== undefined;

/** The group's subjects that the learner's products cover. */
export function getUserProductCategories(groupid: string): Subject[] {
  return coveredSubjects(subjectsOf(groupid), productsOf(groupid, storedProducts()));
}

/** The same, with the groups to choose from for a learner who has several. */
export function getGroupsWithCategories(groupid: string): { subject: Subject[]; groups?: Group[] } {
  const subject = getUserProductCategories(groupid);
  return OBJECT_USER_GROUPS.length > 1
    ? { subject, groups: getUserGroupsToBeShown(OBJECT_USER_GROUPS) }
    : { subject };
}

/**
 * The groups whose chapters a subject lists. Where a build has one list of subjects for all groups, these are all the
 * learner's; between two main classes the active one goes first, and the other has what that one lacks.
 */
export function groupsListing(catid: string, groupid: string): readonly string[] {
  const isFound = () => checkMultipleParentGroups().length > 1 && chaptersOf(catid, groupid).length > 0;
  return !settings.UNIQUE_GROUPS || isFound() ? [groupid] : OBJECT_USER_GROUPS;
}

export function getCoursesOfAllGroups(catid: string, groupid: string): Chapter[] {
  return eachOnce(groupsListing(catid, groupid).flatMap((group) => chaptersOf(catid, group)));
}

/** The subjects of all the learner's groups, each once. A chapter counts for the first subject that has it. */
export function getAllCategoriesforUserGroups(): ListedSubject[] {
  const counted = new Set<string>();
  const merged = new Map<string, ListedSubject>();
  for (const groupid of OBJECT_USER_GROUPS) {
    for (const subject of getUserProductCategories(groupid)) {
      const chapters = chaptersOf(subject.nid, groupid).filter(
        ({ nid }) =>
          !counted.has(nid) && (!settings.CHECK_SUBSCRIBED_COURSES || isSubscribed(subject.nid, nid)),
      );
      for (const { nid } of chapters) counted.add(nid);
      const courseslength = (merged.get(subject.nid)?.courseslength ?? 0) + chapters.length;
      merged.set(subject.nid, { ...subject, courseslength });
    }
  }
  return [...merged.values()];
}

/** What the learner may open, in that group or in all: the subscribed subjects first, each half by rank. */
export function getSubscribedGroupsWithCategories(groupid?: string): ListedSubject[] {
  // The native side knows no subscription to one group: any subscription opens them all.
  const showsGroups = settings.SHOW_UNSUBSCRIBED_CATEGORIES || isSubscribed("");
  const listed = eachOnce<ListedSubject>([
    ...getSubscribedCategories(groupid),
    ...(settings.PRODUCT_SUBSCRIPTION ? getSubscribedCourseCategories() : []),
    ...(showsGroups ? (groupid ? [groupid] : OBJECT_USER_GROUPS).flatMap(subjectsOf) : []),
  ]);
  return sortByRank(listed).sort((a, b) => Number(!a.subscribed) - Number(!b.subscribed));
}

function getSubscribedCategories(groupid?: string): ListedSubject[] {
  return (groupid ? subjectsOf(groupid) : allRecords(OBJECT_CATEGORY, Subject))
    .filter(({ tid }) => isSubscribed(tid))
    .map((subject) => ({ ...subject, subscribed: true }));
}

function getSubscribedCourseCategories(): ListedSubject[] {
  if (!storedProducts().length) return [];
  const chapters = allRecords(OBJECT_COURSE, Chapter).filter(({ nid }) => isSubscribed("", nid));
  return [...new Set(chapters.flatMap(({ subject }) => subject))]
    .flatMap((nid) => readRecord(OBJECT_CATEGORY, nid, Subject) ?? [])
    .map((subject) => ({ ...subject, subscribed: true, subscription_type: "course" }));
}
