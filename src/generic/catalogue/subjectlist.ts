import { chapterCount } from "../../services/catalogue/catalogue";
import type { Group } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { OBJECT_PRESET } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { getUserGroupsToBeShown, orderUserGroups, setActiveGroupidFromMainGroups } from "../groups/groups";
import {
  getAllCategoriesforUserGroups,
  getGroupsWithCategories,
  getSubscribedGroupsWithCategories,
  type ListedSubject,
} from "../groups/subjects";
import { subjectsState } from "./state";

export interface Tile extends ListedSubject {
  posterpath: string;
  courseslength: number;
  isLocked: boolean;
}

/** The active group. This chooses it at the first drawing, and when the learner has lost the one that was. */
export function activeGroup(): string {
  const groups = orderUserGroups();
  if (!groups.includes(CONTROLLER.place.groupid)) {
    const shown = settings.SHOW_ONLY_CONTENT_GROUPS ? getUserGroupsToBeShown(groups)[0]?.nid : undefined;
    if (settings.MAIN_GROUPS.length) setActiveGroupidFromMainGroups();
    else CONTROLLER.enter({ ...CONTROLLER.place, groupid: shown ?? groups[0] });
  }
  return CONTROLLER.place.groupid;
}

/** The subject that is the learner's only one. Its chapters may take the place of the list. */
export function onlySubject([first, second]: Tile[]): Tile | undefined {
  subjectsState.hasOneSubject = !!first && !second && getUserGroupsToBeShown(OBJECT_USER_GROUPS).length < 2;
  return subjectsState.hasOneSubject && settings.CHECK_CATEGORY_COUNT ? first : undefined;
}

/** The tiles of the subjects screen, and the groups for its tabs. */
export function listSubjects(groupid: string, isOfAllGroups = false): { tiles: Tile[]; groups: Group[] } {
  const { subject, groups = [] } = source(groupid, isOfAllGroups);
  return { tiles: subject.map((each) => getAllCategoryInfo(each, groupid)), groups };
}

function source(groupid: string, isOfAllGroups: boolean): { subject: ListedSubject[]; groups?: Group[] } {
  if (isOfAllGroups || settings.UNIQUE_GROUPS) return { subject: getAllCategoriesforUserGroups() };
  if (settings.SHOW_UNSUBSCRIBED_CATEGORIES) return { subject: getSubscribedGroupsWithCategories(groupid) };
  if (!settings.SHOW_USERGROUP_CATEGORIES) return getGroupsWithCategories(groupid);
  const { batches } =
    CONTROLLER.getVariable("activebatches") ?? CONTROLLER.getService("User").getUserGroupsData();
  const ofBatch = ({ nid }: Group) =>
    getSubscribedGroupsWithCategories(nid).map((each) => ({ ...each, batchid: nid }));
  return { subject: batches.flatMap(ofBatch) };
}

function getAllCategoryInfo(subject: ListedSubject, groupid: string): Tile {
  return {
    ...subject,
    posterpath: CONTROLLER.getService("ContentUtils").pictureOf(subject, OBJECT_PRESET),
    courseslength: subject.courseslength ?? chapterCount(subject.nid, groupid),
    isLocked: settings.SHOW_UNSUBSCRIBED_CATEGORIES && !settings.UNIQUE_GROUPS && !subject.subscribed,
  };
}
