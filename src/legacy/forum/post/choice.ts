import { sortByRank } from "../../../core/lists";
import { settings } from "../../../generic/config/settings";
import { CONTROLLER } from "../../../generic/controller";
import { getAllCategoriesforUserGroups } from "../../../generic/groups/subjects";
import { chaptersOf } from "../../../services/catalogue/catalogue";
import type { Chapter, Group, Subject } from "../../../services/catalogue/records";
import {
  getUserGroupsToBeShown,
  getUserProductCategories,
  offeredChapters,
  removeCategory,
} from "../../../services/forum/subjects";
import {
  checkMultipleParentGroups,
  getSubscribedGroupsWithCategories,
  getUserGroupsnidInArrayFormat,
} from "../../../services/forum/subscribed";
import { activeChapter } from "../../../shell/forum/forumview";
import { activeBatch, activeGroup, forumGroups, ownGroup } from "../groups";

/** What a question is filed under. */
export interface Choice {
  group: string;
  subjects: Subject[];
  subject?: Subject;
  /** The chapters of the chosen subject. */
  COURSES?: Chapter[];
  COURSEID: string;
}

const userGroups = () => (settings.TAKE_USER_GROUPS ? getUserGroupsnidInArrayFormat() : forumGroups());

const listedGroups = (): Group[] =>
  getUserGroupsToBeShown(
    userGroups().filter((nid) => !settings.SHOW_GROUP_TAB_IN_HOMEPAGE || nid === activeGroup()),
  );

/** The groups on the form's bar; none where it has no bar. */
export function groupTabs(): Group[] {
  const isHidden =
    settings.HIDE_GROUPS_ASK_CREATE ||
    ["barnovel", "felgrove"].includes(settings.PROJECT_TITLE) ||
    (activeChapter() && !settings.ASKAN_EXPERT_TAB_ENABLE);
  const groups = isHidden ? [] : listedGroups();
  return groups.length > 1 ? groups : [];
}

/** The form begins with the group, the subject and the chapter that the learner was browsing. */
export function firstChoice(): Choice {
  // The home page leads here before any class was opened.
  if (!activeGroup()) CONTROLLER.enter({ ...CONTROLLER.place, groupid: forumGroups()[0] });
  const batch = settings.TAKE_USER_GROUPS
    ? userGroups()[0]
    : CONTROLLER.getVariable("activebatches")?.batches[0]?.nid;
  if (batch && !activeBatch()) CONTROLLER.setVariable("activebatchid", batch);
  return callCheckedItems(firstSubjects(activeGroup()));
}

function firstSubjects(group: string): Choice {
  if (settings.UNIQUE_GROUPS) return newChoice(group, getAllCategoriesforUserGroups());
  if (settings.SHOW_UNSUBSCRIBED_CATEGORIES)
    return newChoice(group, getSubscribedGroupsWithCategories(group));
  if (settings.SHOW_USERGROUP_CATEGORIES)
    return newChoice(
      group,
      getUserGroupsnidInArrayFormat().flatMap((nid) => getSubscribedGroupsWithCategories(nid)),
    );
  const listed = settings.SHOW_ONLY_CONTENT_GROUPS ? listedGroups() : [];
  const first = listed.find(({ nid }) => nid === ownGroup()) ?? listed[0];
  return chooseGroup(first?.nid ?? group);
}

/** A single subject is chosen at once, since it gets no picker. */
function newChoice(group: string, offered: Subject[]): Choice {
  const choice = { group, subjects: sortByRank(removeCategory(offered)), COURSEID: "" };
  const [only, second] = choice.subjects;
  return only && !second ? chooseSubject(choice, only) : choice;
}

function callCheckedItems(choice: Choice): Choice {
  const COURSEID = activeChapter();
  if (!COURSEID && !settings.IGNORE_ACTIVE_COURSE_PQ) return choice;
  const subject =
    choice.subject ?? choice.subjects.find(({ nid }) => nid === CONTROLLER.getVariable("activecatid"));
  return subject ? { ...chooseSubject(choice, subject), COURSEID } : choice;
}

export const chooseGroup = (group: string): Choice => newChoice(group, getUserProductCategories(group));

export function chooseSubject(choice: Choice, subject: Subject): Choice {
  const isOverGroups = CONTROLLER.getVariable("globalforum") === "true" || settings.USE_ONLY_COURSES;
  const chapters = isOverGroups
    ? getCoursesforUserGroups(subject.nid, choice.group)
    : getCoursesforCategory(subject.nid, choice.group);
  return { ...choice, subject, COURSES: offeredChapters(subject.nid, chapters), COURSEID: "" };
}

function getCoursesforCategory(catid: string, group: string): Chapter[] {
  return (settings.UNIQUE_GROUPS ? forumGroups() : [group]).flatMap((groupid) => chaptersOf(catid, groupid));
}

function getCoursesforUserGroups(catid: string, group: string): Chapter[] {
  if (checkMultipleParentGroups() > 1) return chaptersOf(catid, group);
  return CONTROLLER.getService("Group").getCoursesForUserGroups(userGroups()).chapter;
}
