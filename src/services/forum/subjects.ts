import { OBJECT_GROUP } from "../../config/constants";
import { settings } from "../../config/settings";
import { LEARN_MORE_CATID } from "../../config/subjects";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { chosenGroup } from "../../session/chosengroup";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { storedProducts } from "../account/products";
import { chaptersOf } from "../catalogue/catalogue";
import { titleAmong } from "../catalogue/grouptitles";
import { type Chapter, Group, Product, type Subject } from "../catalogue/records";
import { forumSubjectsState } from "./state";

const readGroup = (nid: string) => readRecord(OBJECT_GROUP, nid, Group);

/** The groups that the forum shows: those of the chosen class, else all of the student's. */
export function forumGroups(): string[] {
  const chosen = CONTROLLER.getVariable("chosenClass") || chosenGroup();
  return orderUserGroups(chosen ? chosen.split(",") : OBJECT_USER_GROUPS);
}

/** The final class gives way to the one after it. */
function orderUserGroups(groups: readonly string[]): string[] {
  const [first, second, ...rest] = groups;
  if (!first || !second || !/Class (XII|12)/.test(readGroup(first)?.title ?? "")) return [...groups];
  return [second, first, ...rest];
}

export function getUserGroupsToBeShown(groups: readonly string[]): Group[] {
  const shown = groups
    .flatMap((nid) => readGroup(nid) ?? [])
    .filter(({ type }) => !settings.SHOW_ONLY_CONTENT_GROUPS || type !== "user");
  return shown.map((group) => ({
    ...group,
    title: (settings.SHOW_GROUP_DISPLAY_NAME && group.display_name) || titleAmong(shown, group),
  }));
}

/** The group's subjects that the student may ask about; all of them for a student without products. */
export function getUserProductCategories(groupid: string): Subject[] {
  const { subject } = CONTROLLER.getService("Category").getCategoriesForGroup(groupid);
  forumSubjectsState.CATEGORIES_OBJECT = subject;
  const products = storedProducts();
  if (!products.length) return subject;
  // A product that names no group holds in every one, and so does one that the portal has sent by itself, not in a list.
  const isAlone = readRecord("userproducts", OBJECT_USER_ID, Product) !== undefined;
  const counted = products.filter(({ groups }) => isAlone || !groups.length || groups.includes(groupid));
  return subject.filter(
    ({ nid }) =>
      counted.some((product) => product.subject?.includes(nid) ?? true) && chaptersOf(nid, groupid).length,
  );
}

export function removeCategory(subjects: Subject[]): Subject[] {
  return subjects.filter(({ nid }) => nid !== LEARN_MORE_CATID);
}

/** Each once, and only those that the student holds where chapters are sold one by one. */
export function offeredChapters(catid: string, chapters: Chapter[]): Chapter[] {
  const isHeld = ({ nid }: Chapter) =>
    !settings.SUBSCRIBED_COURSE ||
    CONTROLLER.getService("Settings").getUserSubscriptions(OBJECT_USER_ID, catid, nid);
  return [...new Map(chapters.map((chapter) => [chapter.nid, chapter])).values()].filter(isHeld);
}

/** Questions a day, or "". Only the first product is asked. */
export function allowedNoOfQuestions(): string {
  return storedProducts()[0]?.allowed_no_of_questions ?? "";
}

export function isPostingBarred(): boolean {
  return allowedNoOfQuestions() === "0";
}
