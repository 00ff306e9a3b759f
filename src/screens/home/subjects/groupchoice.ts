import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { sortJSONArray } from "../../../core/lists";
import { platform, stringify } from "../../../native";
import { storedProducts } from "../../../services/account/products";
import type { Group } from "../../../services/catalogue/records";
import { chosenGroup } from "../../../session/chosengroup";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { checkWatchedHours } from "../../../shell/access/watchhours";
import { getUserGroups } from "../../../shell/groups/grouprule";
import { replaceLostGroup } from "../../../shell/groups/heldgroups";
import { setUserProductType } from "../../../shell/student/product";
import { homeState } from "../state";

/** The groups that the student may change to: bought, and known to the portal. Without any the app goes on. */
function groupChoices(): Group[] {
  const bought = getUserGroups(storedProducts());
  const groups = CONTROLLER.getService("Group").getPortalGroups();
  if (!groups && !platform.getNetworkState() && !homeState.HAS_TOLD_OF_GROUPS) {
    homeState.HAS_TOLD_OF_GROUPS = true;
    corvane_dialog_show("Internet is required");
  }
  const choices = (groups ?? []).filter(({ nid }) => bought.includes(nid));
  return sortJSONArray(choices, "nid").map(named);
}

/** With the title that students know. */
const named = (group: Group): Group => ({ ...group, title: group.display_name || group.title });

/**
 * The group that shows, and those that the student may change to. From now on the app works with it, and with what the
 * student has bought for it.
 */
export function activateGroup(groups: Group[]): { group: Group; choices: Group[] } {
  const nid = enterGroup(groups);
  checkWatchedHours();
  const choices = groupChoices();
  // Its course may have ended, and then it is no choice.
  const group = [...choices, ...groups.map(named)].find((group) => group.nid === nid);
  return { group: group ?? { nid, title: "" }, choices };
}

function enterGroup(groups: Group[]): string {
  const inUse = chosenGroup();
  const choices = [CONTROLLER.getVariable("chosenClass") ?? "", inUse];
  const held = groups.map(({ nid }) => nid);
  const group = pickGroup(held, choices, CONTROLLER.place.groupid) || inUse;
  replaceLostGroup(groups, group);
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
