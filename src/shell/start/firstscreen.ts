// The generic build has a twin in place of this file: src/generic/base/firstscreen.ts.

import { CONTROLLER } from "../../core/controller";
import { whenSettled } from "../../core/life/life";
import { fromJson } from "../../core/shape";
import { platform } from "../../native";
import { isEnrollmentDue } from "../../services/account/payments";
import { needsSignin } from "../../session/needssignin";
import { showForcedUpdate } from "../../widgets/popups/updatedialog";
import { isSignOnEnabled } from "../entry/signon";
import { Notification } from "../links/notification";
import { followNotification } from "../links/tray";
import { blockUser } from "./blockuser";

/** Where somebody begins who has to sign in. */
export function openSigninScreen(): void {
  CONTROLLER.loadView(isSignOnEnabled() ? "SigninRedirect" : "SigninLanding");
}

/** A link or a notification that starts the app doesn't lead past a block or a forced update. */
export function lookForHolds(): void {
  whenSettled(() => {
    // The subjects screen looks for both by itself, whenever it opens.
    if (CONTROLLER.activeViewName === "AllSubjects") return;
    if (!needsSignin()) blockUser();
    showForcedUpdate();
  });
}

/** Where a signed-in student begins: what waits for them comes before the subjects. */
export function openFirstScreen(): void {
  const notification = fromJson(platform.getPreference("pendingNotification"), Notification);
  if (notification) return followNotification(notification, { isFirstScreen: true });
  if (isEnrollmentDue()) return CONTROLLER.loadView("BuyNowEnrollment");
  if (platform.getProperty("todays_test_object")) {
    platform.setProperty("todays_test_object", "");
    return CONTROLLER.loadView("TestCollection", "true");
  }
  CONTROLLER.loadView("AllSubjects");
}
