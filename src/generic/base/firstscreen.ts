import { fromJson } from "../../core/shape";
import { platform } from "../../native";
import { Notification } from "../../shell/links/notification";
import { followNotification } from "../../shell/links/tray";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

export * from "../../shell/start/firstscreen";

/** Neither a block nor a forced update holds anybody up here. */
export function lookForHolds(): void {}

export function openSigninScreen(): void {
  CONTROLLER.loadView("Signin");
}

/** A notification that was tapped before the sign-in comes first. */
export function openFirstScreen(): void {
  const notification = fromJson(platform.getPreference("pendingNotification"), Notification);
  if (notification) return followNotification(notification, { isFirstScreen: true });
  CONTROLLER.loadView(settings.FIRST_SCREEN === "HomePage" ? "HomePage" : "AllSubjects");
}
