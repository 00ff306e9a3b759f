import { CONTROLLER } from "../../core/controller";
import { fromJson } from "../../core/shape";
import { platform } from "../../native";
import { isEnrollmentDue } from "../../services/account/payments";
import { isSignOnEnabled } from "../entry/signon";
import { Notification } from "../links/notification";
import { followNotification } from "../links/tray";

/** Where somebody begins who has to sign in. */
export function openSigninScreen(): void {
  CONTROLLER.loadView(isSignOnEnabled() ? "SigninRedirect" : "SigninLanding");
}

/** Where a signed-in student begins: what waits for them comes before the subjects. */
export function openFirstScreen(): void {
  const notification = fromJson(platform.getPreference("pendingNotification"), Notification);
  if (notification) return void followNotification(notification, { isFirstScreen: true });
  if (isEnrollmentDue()) return CONTROLLER.loadView("BuyNowEnrollment");
  if (platform.getProperty("todays_test_object")) {
    platform.setProperty("todays_test_object", "");
    return CONTROLLER.loadView("TestCollection", "true");
  }
  CONTROLLER.loadView("AllSubjects");
}
