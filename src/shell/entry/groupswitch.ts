// The generic build has a twin in place of this file: src/generic/links/groupswitch.ts.

import { OBJECT_GROUP } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { reloadStartPage } from "../../core/startpage";
import { type PreferenceName, platform } from "../../native";
import { resetAllCachedConstants } from "../../services/catalogue/cache";
import { Group } from "../../services/catalogue/records";
import { builtGroups, chooseGroup } from "../../session/chosengroup";
import { OBJECT_USER_DATA, OBJECT_USER_GROUPS, type UserRecord } from "../../session/session";
import { switchStep } from "../groups/grouprule";
import { setUserProductType } from "../student/product";
import { changeContent, fetchGroup } from "./groupcontent";
import { buildDatabase, buildFailure, openDatabase } from "./install";

interface SwitchOptions {
  /** Goes on where the group's content is at hand without the start page; the subjects screen unless given. */
  open?: () => void;
  /** Preferences that tell the app where to go on once the start page has loaded again. */
  handOff?: Partial<Record<PreferenceName, string>>;
  /** Runs when it is sure that the start page loads again. */
  onReload?: () => void;
  /** The institute's name as the screen spells it in the message of a failure. */
  institute?: "Dorvik" | "dorvik";
}

/** Changes to another of the student's groups. A switch that fails leaves everything as it was. */
export async function switchGroup(
  group: string,
  {
    open = () => CONTROLLER.loadView("AllSubjects"),
    handOff = {},
    onReload,
    institute = "Dorvik",
  }: SwitchOptions = {},
): Promise<void> {
  const step = switchStep(group, {
    built: builtGroups() ?? OBJECT_USER_GROUPS,
    isOpen: readRecord(OBJECT_GROUP, group, Group) !== undefined,
    isOnline: platform.getNetworkState(),
  });
  if (step === "offline") return corvane_dialog_show("Internet is required");
  if (step === "open") {
    // The session names only the groups that came last, although the store may hold earlier ones too.
    if (OBJECT_USER_DATA && !OBJECT_USER_GROUPS.includes(group)) openDatabase(OBJECT_USER_DATA, [group]);
    else chooseGroup(group);
    // A class chosen earlier would go on counting.
    CONTROLLER.setVariable("chosenClass", undefined);
    resetAllCachedConstants();
    setUserProductType();
    return open();
  }

  const isThere = await (step === "rebuild"
    ? changeContent((user) => rebuild(user, group, institute))
    : fetchGroup(group));
  if (!isThere) return;
  for (const [key, value = ""] of Object.entries(handOff))
    platform.setPreference(key as PreferenceName, value);
  onReload?.();
  reloadStartPage({ ftl: "true" });
}

/** Builds the group's content from what is on the device, which needs no network. */
function rebuild(user: UserRecord, group: string, institute: string): boolean {
  const problem = buildDatabase(user, [group]);
  if (problem === undefined) {
    openDatabase(user, [group]);
    return true;
  }
  corvane_dialog_show(buildFailure(problem, institute));
  return false;
}
