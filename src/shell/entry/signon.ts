import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { fromJson, record, text } from "../../core/shape";
import { navigation } from "../../core/startpage";
import { platform } from "../../native";
import { endSignOnSession } from "../../services/account/signonsite";
import { OBJECT_USER_DATA } from "../../session/session";

/** Whether students sign in on the sign-on site. How the session at hand was opened is the preference "ssoLogin". */
export function isSignOnEnabled(): boolean {
  return fromJson(platform.getLocalConfiguration(), record({ enablesso: text }))?.enablesso !== "false";
}

/** Set while the app has left for the sign-on site: only then may somebody come back from there signed in. */
const LEFT_FOR_SIGN_ON = "leftforsignon";

/** The user name on the sign-on site, while the session's record doesn't hold it yet. */
export let OBJECT_SSO_USERNAME = "";

export function setSsoUsername(username: string): void {
  OBJECT_SSO_USERNAME = username;
}

/** The sign-on site's page; it sends the student back to our start page. The site wants the parts as they are. */
function getURLtoLoad(username = "", signUp = false): string {
  const start = `${platform.getLocalServerPath()}/app/Mavrin2/html/index.html`;
  const page = signUp ? settings.SSO_SIGNUP_URL : settings.SSO_URL;
  return `${page}${start}?username=${username}${settings.SSO_URL_PARAMETERS}`;
}

export function leaveForSignOn(username?: string, signUp?: boolean): void {
  platform.setPreference(LEFT_FOR_SIGN_ON, "true");
  navigation.open(getURLtoLoad(username, signUp));
}

/** Whether the app has been waiting for this return; it counts once. */
export function takeSignOnReturn(): boolean {
  const expected = platform.getPreference(LEFT_FOR_SIGN_ON) === "true";
  platform.setPreference(LEFT_FOR_SIGN_ON, "");
  return expected;
}

/**
 * Ends the session on the sign-on site, if there is one that we know of, and goes to its sign-in page. False where
 * the site doesn't end it: the student has been told, and stays.
 */
export async function ssoLogout(username?: string): Promise<boolean> {
  const known = OBJECT_SSO_USERNAME || OBJECT_USER_DATA?.sso_username;
  if (known) {
    using _loading = showProgress();
    const { ok, answer } = await endSignOnSession(known);
    if (!ok) {
      corvane_dialog_show(answer.message ?? ERROR_MESSAGE);
      return false;
    }
  }
  leaveForSignOn(username);
  return true;
}
