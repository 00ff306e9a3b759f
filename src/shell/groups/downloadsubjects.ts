import { CONTROLLER } from "../../core/controller";
import { corvane_confirm_dialog_show } from "../../core/dialogs";
import { client } from "../../native";

const RETRY_QUESTION = "Unable to continue after multiple attempts to connect, do you want to retry again?";

/** Brings a group's subjects from the portal, behind the native dialog. True once all has come. */
export function downloadSubjects(groupid: string) {
  client.showMessage("Initializing content");
  return CONTROLLER.getService("Bootstrap").downloadAllCategories(groupid, wantsToRetry);
}

/** Only "Ok" is a yes; the question may also be closed with the back key. */
export function wantsToRetry(): Promise<boolean> {
  client.removeDialog();
  return new Promise((answer) => {
    corvane_confirm_dialog_show(RETRY_QUESTION, () => {
      client.showDialog();
      answer(true);
    });
    document
      .getElementById("alert_dialog")
      ?.addEventListener("dialogclose", () => setTimeout(answer, 0, false));
  });
}
