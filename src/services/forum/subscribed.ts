/*
 * Works out which subjects a student holds by subscription, and which batches and main groups the
 * student is in. Three lists of subjects, from the subject itself, its chapters and its group, are
 * gathered through the Category service, with `holds` asking Settings about subscriptions, and
 * then joined without repeats.
 */
import { OBJECT_COURSE } from "../../config/constants";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { allRecords } from "../../core/objectstore";
import { OBJECT_USER_DATA, OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { storedProducts } from "../account/products";
import { Chapter, type Subject } from "../catalogue/records";

// These rules are for institutes that sell by subscription, or teach in batches.

type Subscribed = Subject & { subscribed?: "true"; subscription_type?: "course" };

/**
 * Whatever answer isn't undefined counts as held. Callers fill in the subject's tid or the
 * chapter's nid, not both.
 */
const holds = (tid: string, courseid: string) =>
  CONTROLLER.getService("Settings").getUserSubscriptions(OBJECT_USER_ID, tid, courseid) !== undefined;

function subjectsOf(groupid?: string): Subject[] {
  const service = CONTROLLER.getService("Category");
  return (groupid ? service.getCategoriesForGroup(groupid) : service.getAllCategories()).subject;
}

/** Subjects held by themselves, through a chapter, or with their group: each once, in that order. */
export function getSubscribedGroupsWithCategories(groupid?: string): Subscribed[] {
  // The setting comes first, so the subscription isn't looked up when it is on.
  const holdsGroups = settings.SHOW_UNSUBSCRIBED_CATEGORIES || holds("", "");
  // The order decides which marks survive: a subject held both by itself and through a chapter
  // keeps the first entry, without a subscription_type.
  const all = [
    ...getSubscribedCategories(groupid),
    ...(settings.PRODUCT_SUBSCRIPTION ? getSubscribedCourseCategories() : []),
    ...(holdsGroups ? (groupid ? [groupid] : OBJECT_USER_GROUPS).flatMap(subjectsOf) : []),
  ];
  return all.filter((subject) => subject === all.find(({ nid }) => nid === subject.nid));
}

function getSubscribedCategories(groupid?: string): Subscribed[] {
  // Subscriptions go by tid, while repeats are found by nid.
  return subjectsOf(groupid)
    .filter(({ tid }) => holds(tid, ""))
    .map((subject) => ({ ...subject, subscribed: "true" }));
}

function getSubscribedCourseCategories(): Subscribed[] {
  if (!storedProducts().length) return [];
  const chapters = allRecords(OBJECT_COURSE, Chapter).filter(({ nid }) => holds("", nid));
  const subjects = subjectsOf();
  // The Set drops repeated subject ids but keeps the order in which the chapters first name them.
  // An id that matches no subject adds nothing.
  return [...new Set(chapters.flatMap(({ subject }) => subject))]
    .flatMap((catid) => subjects.filter(({ nid }) => nid === catid))
    .map((subject) => ({ ...subject, subscription_type: "course", subscribed: "true" }));
}

/** The student's batches. */
export function getUserGroupsnidInArrayFormat(): string[] {
  // User is asked only while the variable is null or undefined; an empty list of batches in it
  // stands.
  const { batches } =
    CONTROLLER.getVariable("activebatches") ?? CONTROLLER.getService("User").getUserGroupsData();
  return batches.map(({ nid }) => nid);
}

/** Counts the main groups that the student is in. */
export function checkMultipleParentGroups(): number {
  // Without user data no group passes, so the count is 0.
  return settings.MAIN_GROUPS.filter(({ nid }) => OBJECT_USER_DATA && OBJECT_USER_DATA.groups.includes(nid))
    .length;
}
