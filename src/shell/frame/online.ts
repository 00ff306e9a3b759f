import { INTERNET_ERROR } from "../../config/messages";
import { refuse } from "../../core/dialogs";
import { platform } from "../../native";

/** Whether the device is online. Where it isn't, the student reads that what they want needs it. */
export function requireInternet(): boolean {
  return platform.getNetworkState() || refuse(INTERNET_ERROR);
}
