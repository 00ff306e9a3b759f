/*
 * Works out what the question form has chosen: a group, the subjects that group offers, and the
 * chapters of a chosen subject. Choosing a subject gives back a copy and leaves the old choice
 * alone, so the caller must keep the result. The group is also entered in the controller's place,
 * which other screens read.
 */
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { sortByRank } from "../../../core/lists";
import { chaptersOf } from "../../../services/catalogue/catalogue";
import type { Chapter } from "../../../services/catalogue/records";
import {
  forumGroups,
  getUserProductCategories,
  offeredChapters,
  removeCategory,
} from "../../../services/forum/subjects";
import { activeChapter } from "../../../shell/forum/forumview";
import { type Choice, newChoice } from "../state";

/** The form begins with the group, the subject and the chapter that the student was browsing. */
export function callCheckedItems(): Choice {
  const groups = forumGroups();
  const active = CONTROLLER.place.groupid;
  const COURSEID = activeChapter();
  // An open chapter keeps the active group even when `forumGroups` doesn't list it. In other cases
  // the first group is taken, or an empty one if there are none.
  const keepsGroup = settings.GROUP_SELECTION_TAB && active && (COURSEID || groups.includes(active));
  const choice = chooseGroup(keepsGroup ? active : (groups[0] ?? ""));
  const { catid } = CONTROLLER.place;
  if (!catid && !COURSEID) return choice;
  const { subjects } = choice;
  const subject = subjects.length === 1 ? subjects[0] : subjects.find(({ nid }) => nid === catid);
  // The chapter is put back last because `chooseSubject` empties it.
  return subject ? { ...chooseSubject(choice, subject.tid), COURSEID } : choice;
}

/** The group stays the active one after the form is left. */
export function chooseGroup(group: string): Choice {
  if (group !== CONTROLLER.place.groupid) CONTROLLER.enter({ groupid: group });
  return newChoice(group, sortByRank(removeCategory(getUserProductCategories(group))));
}

/**
 * The old chapter is dropped, as it belonged to the former subject. An empty or unknown `TID`
 * leaves `chapters` undefined, which locks the chapter list.
 */
export function chooseSubject(choice: Choice, TID: string): Choice {
  const subject = TID ? choice.subjects.find(({ tid }) => tid === TID) : undefined;
  return {
    ...choice,
    TID,
    COURSEID: "",
    chapters: subject && getCoursesforCategory(subject.nid, choice.group),
  };
}

function getCoursesforCategory(catid: string, group: string): Chapter[] {
  const chapters =
    CONTROLLER.getVariable("globalforum") === "true"
      ? CONTROLLER.getService("Group").getCoursesForUserGroups(forumGroups()).chapter
      : (settings.UNIQUE_GROUPS ? forumGroups() : [group]).flatMap((groupid) => chaptersOf(catid, groupid));
  return offeredChapters(catid, chapters);
}
