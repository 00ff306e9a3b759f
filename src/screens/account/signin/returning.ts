import { LOGIN_FAILURE, YELV_USER_LOGIN_FAILURE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { platform } from "../../../native";
import type { UserRecord } from "../../../session/session";

/** The student of this device, where they have to sign in again before the app opens. */
export function returningUser(): UserRecord | undefined {
  const user = CONTROLLER.getService("Settings").getLastLoggedinUser();
  return user && (user.loginRequiredOnline || user.loginRequiredOffline) ? user : undefined;
}

/** Whether that student has only the form. Who came through a social network comes back by the same button. */
export function needsForm(): boolean {
  return returningUser() !== undefined && platform.getPreference("socialLogin") !== "true";
}

/** The name by which that student signs in. */
export function signinName({ username, email }: UserRecord): string {
  return isInstitutesName(username) ? username : email || username;
}

/** The institute's own students are sent to its support when their password is wrong. */
export function loginFailure(answer: string, name: string): string {
  return answer === LOGIN_FAILURE && isInstitutesName(name) ? YELV_USER_LOGIN_FAILURE : answer;
}

/** Whether the name is one that the institute gives its own students. */
function isInstitutesName(name: string): boolean {
  return name.includes(`@${settings.STUDENT_MAIL_DOMAIN}`);
}
