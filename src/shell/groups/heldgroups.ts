import { OBJECT_GROUP } from "../../config/constants";
import { readRecord } from "../../core/objectstore";
import { storedProducts } from "../../services/account/products";
import { Group } from "../../services/catalogue/records";
import { chooseGroup, chosenGroup } from "../../session/chosengroup";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { getUserGroups, orderGroups } from "./grouprule";

/** The student's groups that the database in use holds, in the order in which screens offer them. */
export function heldGroups(): Group[] {
  // The app may have ended before the session learnt of the group that was chosen.
  const chosen = getUserGroups(storedProducts()).filter((nid) => nid === chosenGroup());
  const nids = [...new Set([...OBJECT_USER_GROUPS, ...chosen])];
  return orderGroups(nids.flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group) ?? []));
}

/** An earlier version may have left a group whose content never came, or "null". This one takes its place. */
export function replaceLostGroup(held: readonly Group[], group = held[0]?.nid): void {
  const inUse = chosenGroup().split(",");
  if (group && !held.some(({ nid }) => inUse.includes(nid))) chooseGroup(group);
}
