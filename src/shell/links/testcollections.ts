import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { hasId } from "../../core/lists";
import { client, platform } from "../../native";
import type { TestCollection } from "../../services/quiz/collection";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { showUserSubscriptionError } from "../access/subscription";
import { requireInternet } from "../frame/online";
import { switchGroup } from "../groups/groupswitch";
import { onAccessDenied } from "../student/denied";

declare module "../../core/variables" {
  interface Variables {
    /** The active group's collections, handed to the screen that lists them. */
    testCollectiondata: TestCollection[] | "";
  }
}

/** Opens the test collections once the portal has given them; after a refusal the student stays where they are. */
export async function loadTestCollections(onOpen = () => {}, choosesGroup = () => false): Promise<void> {
  const asker = CONTROLLER.activeView;
  const collections = canListCollections() && (await askForCollections(activeGroup()));
  if (!collections) return;
  if (CONTROLLER.activeView !== asker) return client.closeProgressBar();
  if (choosesGroup()) {
    client.closeProgressBar();
    return CONTROLLER.loadView("ChooseClass");
  }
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
  const own = other ? await askForCollections(activeGroup()) : all;
  if (!own) return;
  if (approach.aborted) return client.closeProgressBar();
  const open = () => {
    CONTROLLER.origin = { from: "Notifications" };
    CONTROLLER.loadView("TestCollection", nid);
  };
  if (other && nid && hasId(all, nid) && !hasId(own, nid)) {
    client.closeProgressBar();
    return switchGroup(other, { open });
  }
  CONTROLLER.setVariable("testCollectiondata", own);
  open();
}

/** Nothing after a refusal. With a list, the progress indicator stays for the screen that follows. */
export async function askForCollections(
  groups: string | readonly string[],
): Promise<TestCollection[] | undefined> {
  client.showProgressBar("Loading");
  await CONTROLLER.loadServices("Quiz");
  CONTROLLER.prepareView("TestCollection");
  const result = await new Promise<TestCollection[] | string | number>((answer) =>
    CONTROLLER.getService("Quiz").getTestCollection(groups, answer),
  );
  return isGranted(result) ? result : undefined;
}

const activeGroup = () => CONTROLLER.place.groupid || platform.getPreference("chosenDbGroup");

export const canListCollections = () => settings.OFFLINE_TEST_SERIES || requireInternet();

/** Whether the portal has answered a question about tests. Where it hasn't, the student has been told why. */
export function isGranted<T>(result: T): result is Exclude<T, string | number | undefined> {
  if (typeof result === "object" || typeof result === "boolean") return true;
  client.closeProgressBar();
  if (result === 401) showUserSubscriptionError();
  else if (result === 403) onAccessDenied();
  else if (requireInternet()) corvane_dialog_show(ERROR_MESSAGE);
  return false;
}
