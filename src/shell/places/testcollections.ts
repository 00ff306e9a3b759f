import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { beginApproach } from "../../core/life/life";
import { showProgress } from "../../core/life/progress";
import { hasId } from "../../core/lists";
import type { TestCollection } from "../../services/quiz/collection";
import { chosenGroup } from "../../session/chosengroup";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { showUserSubscriptionError } from "../access/subscription";
import { onAccessDenied } from "../entry/denied";
import { switchGroup } from "../entry/groupswitch";
import { requireInternet } from "../frame/online";

declare module "../../core/variables" {
  interface Variables {
    /** The active group's collections, handed to the screen that lists them. */
    testCollectiondata: TestCollection[];
  }
}

/** Opens the test collections once they have come, from the portal or without network from the device; after a refusal the student stays where they are. */
export async function loadTestCollections(onOpen = () => {}, choosesGroup = () => false): Promise<void> {
  if (!canListCollections()) return;
  const approach = beginApproach();
  using _loading = showProgress("Loading", approach);
  const collections = await askForCollections(activeGroup(), approach);
  if (!collections) return;
  if (choosesGroup()) return CONTROLLER.loadView("ChooseClass");
  CONTROLLER.setVariable("testCollectiondata", collections);
  onOpen();
  CONTROLLER.loadView("TestCollection");
}

/** For a notification: opens one among `all` the collections of the student's one or two groups, in the group that it belongs to. */
export async function openCollection(
  nid: string | undefined,
  all: TestCollection[],
  approach: AbortSignal,
): Promise<void> {
  const other = OBJECT_USER_GROUPS.find((group) => group !== activeGroup());
  const own = other ? await askForCollections(activeGroup(), approach) : all;
  if (!own) return;
  const open = () => {
    CONTROLLER.origin = { from: "Notifications" };
    CONTROLLER.loadView("TestCollection", nid);
  };
  if (other && nid && hasId(all, nid) && !hasId(own, nid)) return switchGroup(other, { open });
  CONTROLLER.setVariable("testCollectiondata", own);
  open();
}

/** Returns nothing after a refusal, or once the student has turned away. */
export async function askForCollections(
  groups: string | readonly string[],
  approach: AbortSignal,
): Promise<TestCollection[] | undefined> {
  await CONTROLLER.loadServices("Quiz");
  CONTROLLER.prepareView("TestCollection");
  const result = await new Promise<TestCollection[] | string | number>((answer) =>
    CONTROLLER.getService("Quiz").getTestCollection(groups, answer),
  );
  return !approach.aborted && isGranted(result) ? result : undefined;
}

const activeGroup = () => CONTROLLER.place.groupid || chosenGroup();

export const canListCollections = () => settings.OFFLINE_TEST_SERIES || requireInternet();

/** Whether the portal has answered a question about tests. Where it hasn't, the student has been told why. */
export function isGranted<T>(result: T): result is Exclude<T, string | number | undefined> {
  if (typeof result === "object" || typeof result === "boolean") return true;
  if (result === 401) showUserSubscriptionError();
  else if (result === 403) onAccessDenied();
  else if (requireInternet()) corvane_dialog_show(ERROR_MESSAGE);
  return false;
}
