import { OBJECT_USER_GROUPS } from "../../session/session";
import { getGroupInfo, getSubjectsWithChapters } from "./groups";

/** The subjects to show for a group, and the groups to choose from for a student who has several. */
export function getGroupsWithCategories(groupid: string) {
  const subject = getSubjectsWithChapters(groupid);
  return OBJECT_USER_GROUPS.length > 1 ? { subject, groups: getGroupInfo(OBJECT_USER_GROUPS) } : { subject };
}
