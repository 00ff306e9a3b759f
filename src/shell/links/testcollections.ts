import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { client } from "../../native";
import type { TestCollection } from "../../services/quiz/collection";
import { showUserSubscriptionError } from "../access/subscription";
import { requireInternet } from "../frame/online";
import { onAccessDenied } from "../student/denied";

declare module "../../core/variables" {
  interface Variables {
    /** The active group's collections, handed to the screen that lists them. */
    testCollectiondata: TestCollection[] | "";
  }
}

/** Opens the test collections once the portal has given them; after a refusal the student stays where they are. */
export async function loadTestCollections(onOpen: () => void): Promise<void> {
  if (!canListCollections()) return;
  client.showProgressBar("Loading");
  await CONTROLLER.loadServices("Quiz");
  CONTROLLER.prepareView("TestCollection");
  const asker = CONTROLLER.activeView;
  CONTROLLER.getService("Quiz").getTestCollection(CONTROLLER.getVariable("activegroupid") ?? "", (result) => {
    if (CONTROLLER.activeView !== asker) return client.closeProgressBar();
    if (!isGranted(result)) return;
    CONTROLLER.setVariable("testCollectiondata", result);
    onOpen();
    CONTROLLER.loadView("TestCollection");
  });
}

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
