import { INTERNET_ERROR } from "../../config/messages";
import { corvane_dialog_show } from "../../core/dialogs";
import { client, platform } from "../../native";

/** Whether the device is online. Where it isn't, the student reads that what they want needs it. */
export function requireInternet(): boolean {
  const isOnline = platform.getNetworkState();
  if (!isOnline) {
    client.closeProgressBar();
    corvane_dialog_show(INTERNET_ERROR);
  }
  return isOnline;
}
