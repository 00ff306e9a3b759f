import { keptWhileOpening } from "../../core/life/kept";
import { readRecord } from "../../core/objectstore";
import { titleAmong } from "../../services/catalogue/grouptitles";
import { type Chapter, Group, type Resource } from "../../services/catalogue/records";
import { OBJECT_USER_DATA, OBJECT_USER_GROUPS, setSessionUser } from "../../session/session";
import { OBJECT_GROUP } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { displayTitle, eachOnce, isSecondFirst } from "./grouprule";

const records = keptWhileOpening(() => new Map<string, Group | undefined>());

function groupOf(nid = ""): Group | undefined {
  const known = records();
  if (!known.has(nid)) known.set(nid, readRecord(OBJECT_GROUP, nid, Group));
  return known.get(nid);
}

/** The groups that the device holds, under the titles that screens show. */
export function getUserGroupsToBeShown(groupids: readonly string[]): Group[] {
  const hidesUserGroups = settings.SHOW_ONLY_CONTENT_GROUPS && !settings.MAIN_GROUPS.length;
  const groups = groupids
    .flatMap((nid) => groupOf(nid) ?? [])
    .filter(({ type }) => !hidesUserGroups || type !== "user");
  return groups.map((group) => ({ ...group, title: titleAmong(groups, group, displayTitle) }));
}

export const labelOf = ({ title, display_name }: Group) => display_name || title;

/** Puts the session's groups in order for the rest of the run. */
export function orderUserGroups(): string[] {
  const [first = "", second = "", ...others] = OBJECT_USER_GROUPS;
  if (OBJECT_USER_DATA && isSecondFirst(groupOf(first), groupOf(second))) {
    setSessionUser({ ...OBJECT_USER_DATA, groups: [second, first, ...others] });
  }
  return OBJECT_USER_GROUPS;
}

/** The learner's group that has the chapter: the open one before others. */
export function groupWith({ group }: Pick<Chapter, "group">, open = CONTROLLER.place.groupid): string {
  return [open, ...OBJECT_USER_GROUPS].find((nid) => group.includes(nid)) ?? open;
}

/** The learner's active groups right below that one. */
export function getUserActiveGroupsofGroup(groupid: string): string[] {
  return OBJECT_USER_GROUPS.filter((nid) => {
    const group = groupOf(nid);
    return group?.parent === groupid && group.status !== "0";
  });
}

/** The learner's main groups. With exactly two, the right-hand menu offers the choice. */
export function checkMultipleParentGroups(): string[] {
  return settings.MAIN_GROUPS.map(({ nid }) => nid).filter((nid) => OBJECT_USER_GROUPS.includes(nid));
}

export function setActiveGroupidFromMainGroups(): void {
  const main = checkMultipleParentGroups();
  if (main.length > 1 && main.includes(CONTROLLER.place.groupid)) return;
  CONTROLLER.enter({ ...CONTROLLER.place, groupid: main[0] ?? OBJECT_USER_GROUPS[0] });
}

/** The ids of the learner's groups that hold content. */
export function getContentGroupsForVideViedwedHistory(): string[] {
  if (!CONTROLLER.getVariable("contentGroups")) CONTROLLER.getService("User").getUserGroupsData();
  return (CONTROLLER.getVariable("contentGroups") ?? []).map(({ nid }) => nid);
}

function getResourcesForChapterByGroups(chapterid: string): Resource[] {
  const topics = CONTROLLER.getService("Chapter");
  const groups = getContentGroupsForVideViedwedHistory();
  return eachOnce(groups.flatMap((groupid) => topics.getResourcesForChapter(chapterid, groupid).content));
}

/** A topic's contents, as far as the build limits them to the learner's groups. */
export function contentsOfTopic(chapterid: string): Resource[] {
  if (settings.CHECK_CONTENT_BELONGS_TO_USERGROUPS) return getResourcesForChapterByGroups(chapterid);
  return CONTROLLER.getService("Chapter").getResourcesForChapter(chapterid).content;
}
