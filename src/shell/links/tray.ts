import { CONTROLLER } from "../../core/controller";
import { awaitArrival, beginApproach } from "../../core/life/life";
import { platform, stringify } from "../../native";
import { logError } from "../../native/guard";
import { needsSignin } from "../../session/needssignin";
import { Notification } from "./notification";

/** A tap on a notice in the system's tray, also one that has started the app. */
export function handleAndroidNotificationClick(given: unknown): void {
  const notification = Notification(given) ?? { c_type: "" };
  // The start page takes it up after the sign-in.
  if (needsSignin()) return platform.setPreference("pendingNotification", stringify(notification));
  followNotification(notification, { isFirstScreen: !CONTROLLER.activeView });
}

export function followNotification(notification: Notification, { isFirstScreen = false } = {}): void {
  awaitArrival(open(notification, isFirstScreen));
}

/** Few starts come from a notification, so the code that opens one comes only now. */
async function open(notification: Notification, isFirstScreen: boolean): Promise<void> {
  const approach = beginApproach();
  try {
    const { openNotification } = await import("./notifications");
    if (isFirstScreen || !approach.aborted) openNotification(notification, { isFirstScreen });
  } catch (error) {
    logError("A notification could not be opened: ", error);
    // Left there, it would fail every start.
    platform.deletePreference("pendingNotification");
    if (isFirstScreen) CONTROLLER.showFailure();
  }
}
