import type { Place } from "../../core/origin";
import type { Exclusion } from "../../native";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { getContentGroupsForVideViedwedHistory } from "../groups/groups";
import { groupsListing } from "../groups/subjects";

/** Several ids as the native side takes them. They go into its query as they stand, so only numbers pass. */
export function quoted(ids: readonly string[]): string {
  return ids.flatMap((id) => (/^\d+$/.test(id) ? `"${id}"` : [])).join(",");
}

/** The groups in which a subject's contents are counted. */
export function countedGroups({ catid, groupid }: Pick<Place, "catid" | "groupid">): string {
  const groups = settings.SHOW_ALL_USERCONTENT_GROUPS_COUNT
    ? getContentGroupsForVideViedwedHistory()
    : groupsListing(catid, groupid);
  return groups.length > 1 ? quoted(groups) : (groups[0] ?? "");
}

/** Under which groups the viewings of these are entered: a build may keep them by batch. */
export function viewedIn(groups: string): string {
  return settings.USERGROUP_SPECIFIC_VVH ? groupsOfBatch() : groups;
}

/** A batch's viewings: those of tests and Flash are entered under the learner's class. Without a batch, all count. */
export function groupsOfBatch(batchid = CONTROLLER.getVariable("activebatchid")): string {
  return batchid ? quoted([batchid, ...getContentGroupsForVideViedwedHistory()]) : "";
}

export function uncounted(): Exclusion | undefined {
  return settings.IGNORE_PARAMS_IN_SHOWING_PROGRESS ? { filetype: "pdf", type: "Document" } : undefined;
}

export function completedCount(groupid: string, courseid: string, without?: Exclusion): number {
  const course = CONTROLLER.getService("Course");
  return course.getCompletedVideosOfCourseCount(viewedIn(groupid), courseid, without);
}

/** The share viewed, in per cent. The total costs a native call, which only a chapter that is begun needs. */
export function completion(viewed: number, total: () => number): number {
  return viewed ? Math.min(100, Math.round((100 * viewed) / total())) : 0;
}
