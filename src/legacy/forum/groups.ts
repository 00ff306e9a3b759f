import { settings } from "../../generic/config/settings";
import { CONTROLLER } from "../../generic/controller";
import { getUserActiveGroupsofGroup, orderUserGroups } from "../../generic/groups/groups";
import { getUserGroupsnidInArrayFormat } from "../../services/forum/subscribed";
import { OBJECT_USER_ID } from "../../session/session";

export const activeGroup = () => CONTROLLER.getVariable("activegroupid") ?? "";
export const activeBatch = () => CONTROLLER.getVariable("activebatchid") ?? "";

/** The groups of the chosen class, else all of the learner's. */
export function forumGroups(): string[] {
  const chosen = CONTROLLER.getVariable("chosenClass");
  return chosen ? chosen.split(",") : orderUserGroups();
}

/** The groups whose questions are listed. */
export function listedGroups(): string[] {
  if (settings.TAKE_USER_GROUPS) return getUserGroupsnidInArrayFormat();
  return settings.GROUP_SPECIFIC_DATA ? [activeGroup()] : forumGroups();
}

/** The group, or the batch, in which the learner is. */
export const ownGroup = () => (settings.TAKE_USER_GROUPS ? activeBatch() : activeGroup());

/** The groups that a new question for `group` goes to, joined by commas. */
export function questionGroups(group: string): string {
  const active = settings.TAKE_USER_GROUPS ? activeGroup() : group;
  if (settings.USE_ONLY_COURSES)
    return settings.GET_ACTIVE_GROUPS_OF_GROUP ? activeGroups(active).join(",") : "";
  return settings.UNIQUE_GROUPS ? activeGroups(active).join(",") : group;
}

function activeGroups(active: string): string[] {
  if (settings.GET_ACTIVE_GROUPS_OF_GROUP) return getUserActiveGroupsofGroup(active);
  const groups = CONTROLLER.getService("User").getGroupsForUser(OBJECT_USER_ID);
  const others = (Array.isArray(groups) ? groups : []).filter(
    ({ nid, status, type }) =>
      status === "1" && nid !== active && (settings.GET_ALL_STATUS_ACTIVE_GROUPS || type === "user"),
  );
  return [active, ...others.map(({ nid }) => nid)];
}
