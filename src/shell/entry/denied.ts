import { INTERNET_ERROR, USER_LOGOUT_ERROR } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { replaceWrappers } from "../../core/dom/page";
import { platform } from "../../native";
import { whenAccessDenied } from "../../session/denial";
import { OBJECT_USER_DATA, updateSessionUser } from "../../session/session";
import { testState } from "../student/teststate";
import { ssoLogout } from "./signon";

whenAccessDenied(onAccessDenied);

/**
 * The portal has refused the session: the student signs in again, the way they did before. Several refusals
 * may come at once; the first one tells the student.
 */
export function onAccessDenied(): false | typeof INTERNET_ERROR {
  if (!platform.getNetworkState()) return INTERNET_ERROR;
  if (OBJECT_USER_DATA?.loginRequiredOnline) return false;
  clearInterval(testState.QUIZ_TIMER);
  updateSessionUser({ loginRequiredOnline: true });
  CONTROLLER.setVariable("APP_USER_GROUPS", []);
  platform.showMessage(USER_LOGOUT_ERROR);
  replaceWrappers();
  turnTo("portrait", openSignin);
  return false;
}

async function openSignin(): Promise<void> {
  if (platform.getPreference("socialLogin") === "true") CONTROLLER.loadView("SigninLanding");
  else if (platform.getPreference("ssoLogin") !== "true") CONTROLLER.loadView("Signin");
  // The page is empty by now: who can't leave it needs a screen to try again from.
  else if (!(await ssoLogout())) CONTROLLER.loadView("SigninRedirect", { error_msg: USER_LOGOUT_ERROR });
}
