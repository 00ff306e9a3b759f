import { OBJECT_GROUP } from "../../../config/constants";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { sortJSONArray } from "../../../core/lists";
import { readRecord } from "../../../core/objectstore";
import { platform, stringify } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import { Group } from "../../../services/catalogue/records";
import { chooseGroup, chosenGroup } from "../../../session/chosengroup";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { getUserGroups, orderGroups } from "../../../shell/groups/grouprule";
import { setUserProductType } from "../../../shell/student/product";
import { homeState } from "../state";

/** The student's groups that the database in use holds, in the order in which screens offer them. */
export function heldGroups(): Group[] {
  // The app may have ended before the session learnt of the group that was chosen.
  const chosen = boughtGroups().filter((nid) => nid === chosenGroup());
  const nids = [...new Set([...OBJECT_USER_GROUPS, ...chosen])];
  return orderGroups(nids.flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group) ?? []));
}

/** The groups that the student may change to: bought, and known to the portal. Without any the app goes on. */
export function groupChoices(): Group[] {
  const bought = boughtGroups();
  const groups = CONTROLLER.getService("Group").getPortalGroups();
  if (!groups && !platform.getNetworkState() && !homeState.HAS_TOLD_OF_GROUPS) {
    homeState.HAS_TOLD_OF_GROUPS = true;
    corvane_dialog_show("Internet is required");
  }
  const choices = (groups ?? []).filter(({ nid }) => bought.includes(nid));
  return sortJSONArray(choices, "nid").map((group) => ({
    ...group,
    title: group.display_name || group.title,
  }));
}

function boughtGroups(): string[] {
  return getUserGroups(storedProducts());
}

/** The group whose subjects show. From now on the app works with it, and with what the student has bought for it. */
export function activateGroup(groups: Group[]): string {
  const inUse = chosenGroup();
  const choices = [CONTROLLER.getVariable("chosenClass") ?? "", inUse];
  const held = groups.map(({ nid }) => nid);
  const group = pickGroup(held, choices, CONTROLLER.place.groupid) || inUse;
  // An earlier version may have left one whose content never came, or "null".
  if (group && !inUse.split(",").some((nid) => held.includes(nid))) chooseGroup(group);
  setUserProductType();
  platform.setPreference("userGroups", stringify(OBJECT_USER_GROUPS));
  if (!platform.getPreference("bootstrappedDbGroups")) {
    platform.setPreference("bootstrappedDbGroups", stringify(OBJECT_USER_GROUPS));
  }
  CONTROLLER.enter({ groupid: group });
  return group;
}

/**
 * The first choice that is on the device, else the first group. A choice may stand for two groups, joined by a
 * comma: then the active one of them stays.
 */
function pickGroup(held: readonly string[], choices: readonly string[], active = ""): string {
  const chosen = choices.map((choice) => choice.split(",").filter((nid) => held.includes(nid)));
  const groups = chosen.find(({ length }) => length) ?? held.slice(0, 1);
  return groups.includes(active) ? active : (groups[0] ?? "");
}
