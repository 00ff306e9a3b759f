import { ERROR_MESSAGE, INCOMPLETE_SITE_ACCOUNT, USER_EXIST_CHECK_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { platform, stringify } from "../../native";
import { signinState } from "../../session/signinstate";
import { showLoading } from "../frame/cover";
import { setUserData } from "../student/userdata";
import { generatedPassword } from "./password";
import { setSsoUsername, takeSignOnReturn } from "./signon";
import { noteWayIn, type Site } from "./wayin";

// Students who come in without a password of ours: somebody else has checked who they are.

/** Set when such a student has just been let in: the sign-in screen finishes that one sign-in without a form. */
let isVouchedFor = false;

export function vouchForSignin(): void {
  isVouchedFor = true;
}

export function takeVouchedSignin(): boolean {
  const was = isVouchedFor;
  isVouchedFor = false;
  return was;
}

/** What the start page's address may hold. */
export type StartQuery = Partial<Record<string, string>>;

/** The native part has signed the student in at a social network. */
export function onSocialLoginSuccess(email: string): void {
  using _loading = showProgress();
  if (!platform.getNetworkState()) {
    CONTROLLER.loadView("SigninLanding", ERROR_MESSAGE);
  } else {
    platform.setPreference("emailid", email);
    const isKnown = hasAccount(email);
    if (isKnown === false) CONTROLLER.loadView("SigninCompleteProfile");
    else if (!isKnown || !enterVouchedFor(email, "socialLogin"))
      CONTROLLER.loadView("SigninLanding", ERROR_MESSAGE);
  }
}

export function onSocialLoginFailed(text: string): void {
  corvane_dialog_show(text);
}

/** The social network's web page sends the student back with the time stamp that we gave it, once. */
export function isSocialReturn({ email, timestamp }: StartQuery): boolean {
  const sent = platform.getPreference("senttimestamp");
  platform.setPreference("senttimestamp", "");
  return Boolean(email && timestamp && timestamp === sent);
}

/** The sign-on site leaves out what it doesn't know: any of its keys tells that the student comes from there. */
export function isSignOnReturn(query: StartQuery): boolean {
  return ["username", "uemail", "umobile", "first_name", "upsid"].some((key) => query[key] !== undefined);
}

/** The sign-on site has sent the student back, known there under these names. */
export async function onSignOnReturn({ uemail, umobile, username, first_name }: StartQuery): Promise<void> {
  if (!takeSignOnReturn() || !platform.getNetworkState()) return CONTROLLER.loadView("SigninRedirect");
  setSsoUsername(username || uemail || "");
  // The site would send them straight back: they have to read why, and may take another account there.
  if (!uemail || !umobile || !username)
    return CONTROLLER.loadView("SigninRedirect", { error_msg: INCOMPLETE_SITE_ACCOUNT });
  using _loading = await showLoading();
  platform.setProperty("sso_username", username);
  const isKnown = hasAccount(uemail);
  if (isKnown !== false) {
    if (!isKnown || !enterVouchedFor(uemail, "ssoLogin"))
      CONTROLLER.loadView("SigninRedirect", { error_msg: ERROR_MESSAGE });
    return;
  }

  const registration = {
    username: first_name ?? "",
    email: uemail,
    phone: umobile,
    mobile_verified: "true",
    password: generatedPassword(),
    sso_username: username,
  };
  CONTROLLER.setVariable("userJson", stringify(registration));
  signinState.USER_OTP = settings.PLACEHOLDER_OTP;
  CONTROLLER.loadView("Class");
}

/** Returns nothing when the portal doesn't tell: a student with an account must not be led to register again. */
function hasAccount(email: string): boolean | undefined {
  const user = { username: email, ignore_phone_number: "true" } as const;
  const answer = CONTROLLER.getService("User").doesUserExist(user);
  return answer === undefined || answer === USER_EXIST_CHECK_ERROR ? undefined : answer !== "false";
}

/** Opens the session on the portal and takes the student as ours; the sign-in screen does the rest. */
export function enterVouchedFor(email: string, site?: Site): boolean {
  if (CONTROLLER.getService("User").loginRedirect(email) !== true || !setUserData(email)) return false;
  noteWayIn(site);
  vouchForSignin();
  CONTROLLER.loadView("Signin");
  return true;
}
