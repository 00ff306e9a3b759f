import { sortByRank } from "../../core/lists";
import { platform, stringify } from "../../native";
import { chaptersOf } from "../../services/catalogue/catalogue";
import type { Chapter } from "../../services/catalogue/records";
import type { Seen } from "../../services/progress/shares";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { OBJECT_CATEGORY, OBJECT_CHAPTER, OBJECT_COURSE, OBJECT_VIDEO } from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { eachOnce } from "../groups/grouprule";
import { getContentGroupsForVideViedwedHistory } from "../groups/groups";
import type { ListedSubject } from "../groups/subjects";
import { viewedCount } from "../services/history";
import { completedCount, groupsOfBatch, quoted, uncounted } from "../study/counting";

// What the dashboards count, and for which groups, is decided by the build's switches.

const course = () => CONTROLLER.getService("Course");
const contentGroups = () => quoted(getContentGroupsForVideViedwedHistory());
const excluded = () => stringify([uncounted() ?? []].flat());
const spansGroups = () => settings.UNIQUE_GROUPS || settings.SHOW_UNIQUE_GROUP_DATA;

export function getCompletionBySubject({ nid, batchid = "" }: ListedSubject, groups: string): Seen {
  const chapters = settings.CHECK_SUBSCRIBED_COURSES
    ? quoted(chaptersIn(nid, OBJECT_USER_GROUPS).map((chapter) => chapter.nid))
    : undefined;
  const total = resourcesOfSubject(nid, groups, chapters);
  if (!total) return { seen: 0, total };
  if (!settings.GET_COMPLETED_VIDEOS) return { seen: viewedCount("", [nid], "subject", uncounted()), total };
  if (settings.USERGROUP_SPECIFIC_VVH)
    return { seen: getCompletedVideosOfSubjectCount(groupsOfBatch(batchid), nid), total };
  const group = spansGroups() ? "" : groups;
  if (chapters === undefined) return { seen: getCompletedVideosOfSubjectCount(group, nid), total };
  return {
    seen: chapters ? course().getCompletedVideosOfCourseCount(group, chapters, uncounted()) : 0,
    total,
  };
}

export function getCompletionByChapter(groupid: string, ids: readonly string[]): Seen {
  const chapters = quoted(ids);
  const group = settings.SHOW_ALL_USERCONTENT_GROUPS_COUNT ? contentGroups() : groupid;
  const total = chapters ? course().getResourcesCountByType(chapters, group, uncounted()) : 0;
  if (!total) return { seen: 0, total };
  if (!settings.GET_COMPLETED_VIDEOS) return { seen: viewedCount("", ids, "course", uncounted()), total };
  return { seen: completedCount(group, chapters, uncounted()), total };
}

export function listedChapters(catid: string, groupid: string): Chapter[] {
  // Between main classes the active one goes first, and the others have what that one lacks.
  const isFound = () => settings.MAIN_GROUPS.length > 0 && chaptersOf(catid, groupid).length > 0;
  const groups = spansGroups() && !isFound() ? OBJECT_USER_GROUPS : [groupid];
  return sortByRank<Chapter & { rank?: unknown }>(chaptersIn(catid, groups));
}

function chaptersIn(catid: string, groups: readonly string[]): Chapter[] {
  const isSubscribed = ({ nid }: Chapter) =>
    CONTROLLER.getService("Settings").getUserSubscriptions(OBJECT_USER_ID, catid, nid) !== undefined;
  const chapters = eachOnce(groups.flatMap((groupid) => chaptersOf(catid, groupid)));
  return settings.CHECK_SUBSCRIBED_COURSES ? chapters.filter(isSubscribed) : chapters;
}

function resourcesOfSubject(catid: string, groups: string, chapters?: string): number {
  const path = stringify(
    [OBJECT_COURSE, OBJECT_CHAPTER, OBJECT_VIDEO].map((object_type) => ({ object_type })),
  );
  const countIn = (group: string) =>
    platform.getRelationObjectCount(group, OBJECT_CATEGORY, catid, path, excluded());
  if (settings.SHOW_ALL_USERCONTENT_GROUPS_COUNT) return countIn(contentGroups());
  if (chapters === undefined) return countIn(groups);
  return chapters ? course().getResourcesCountByType(chapters, groups, uncounted()) : 0;
}

function getCompletedVideosOfSubjectCount(group: string, catid: string): number {
  return platform.getVideoViewHistoryCompletedCountByType(
    OBJECT_USER_ID,
    group,
    catid,
    "subject",
    excluded(),
  );
}
