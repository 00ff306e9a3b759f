import {
  INTERNET_ERROR,
  LOGIN_ERROR_DOWNLOAD,
  LOGIN_ERROR_INSTALLATION,
  LOGIN_ERROR_NO_GROUPS,
  LOGIN_ERROR_NO_PRODUCTS,
  REGISTRATION_ERROR_DOWNLOAD,
  REGISTRATION_ERROR_INSTALLATION,
  REGISTRATION_ERROR_NO_PRODUCTS,
} from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show, type Text } from "../../core/dialogs";
import { reloadStartPage } from "../../core/startpage";
import { client, platform } from "../../native";
import { logError } from "../../native/guard";
import { OBJECT_USER_ID, setSessionUser } from "../../session/session";
import { bindMakeCallClick } from "../frame/menus/support";
import { loginOrRegisterErrorMail } from "./errormail";
import { InstallFailure, type InstallOptions, installContent } from "./install";
import { restoreWayIn } from "./wayin";

interface LoginOptions extends InstallOptions {
  /** False where something is left to do before the start page loads again. */
  reload?: boolean;
  /** Where a failure is shown; a form has a place for it. */
  showError?: (text: Text) => void;
  /** Failures of which the institute wants no report. */
  unreported?: InstallFailure["step"][];
}

/** The subjects of the reports, for a sign-in and for a new student. */
const SUBJECTS = {
  products: [LOGIN_ERROR_NO_PRODUCTS, REGISTRATION_ERROR_NO_PRODUCTS],
  groups: [LOGIN_ERROR_NO_GROUPS, LOGIN_ERROR_NO_GROUPS],
  download: [LOGIN_ERROR_DOWNLOAD, REGISTRATION_ERROR_DOWNLOAD],
  installation: [LOGIN_ERROR_INSTALLATION, REGISTRATION_ERROR_INSTALLATION],
} as const;

/**
 * The end of every road into the app: brings the signed-in student's content onto the device and begins anew on
 * the start page. False after a failure, of which the student has been told. It ends the session, but a switch
 * to another group leaves it as it is.
 */
export async function loginSuccess({
  reload = true,
  showError = showEntryError,
  unreported = [],
  ...options
}: LoginOptions = {}): Promise<boolean> {
  try {
    await CONTROLLER.loadServices("Bootstrap", "Group", "Settings", "User");
    const isInstalled = await installContent(options);
    if (isInstalled && reload) reloadStartPage({ ftl: "true" });
    return true;
  } catch (error) {
    const failure = error instanceof InstallFailure ? error : new InstallFailure("installation");
    if (failure !== error) logError("function : loginSuccess\n message:", error);
    // A network that is too weak for an answer counts as none.
    const isOnline = platform.getNetworkState() && failure.step !== "network";
    client.removeDialog();
    showError(isOnline ? failure.text : INTERNET_ERROR);
    bindMakeCallClick();
    if (isOnline && !unreported.includes(failure.step)) {
      loginOrRegisterErrorMail(SUBJECTS[failure.step][options.isNew ? 1 : 0], failure.text);
    }
    if (!options.group) endSession(isOnline && failure.step === "products");
    return false;
  }
}

/** Shows an error where the screen has no place for it. Under single sign-on the way to that site has one. */
export function showEntryError(text: Text): void {
  if (platform.getPreference("ssoLogin") === "true") {
    CONTROLLER.loadView("SigninRedirect", { error_msg: text });
  } else {
    corvane_dialog_show(text);
  }
}

/** A student without products is not let in at the next start either; the one before them still is. */
function endSession(hasNoProducts: boolean): void {
  const last = CONTROLLER.getService("Settings").getLastLoggedinUser();
  if (last && last.uid !== OBJECT_USER_ID) {
    restoreWayIn();
  } else if (hasNoProducts) {
    platform.removeObject("currentuser", 1);
    platform.removeObject("user", OBJECT_USER_ID);
  }
  setSessionUser(undefined);
  CONTROLLER.setVariable("dorvikstudent", undefined);
  CONTROLLER.setVariable("APP_USER_GROUPS", []);
}
