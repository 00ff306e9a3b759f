import { settings } from "../../config/settings";
import { generateSeverClientOffset } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { onAcknowledge, replacePageBoxes } from "../../core/dialogs";
import { disableZoom, replaceWrappers } from "../../core/dom/page";
import { guardTaps } from "../../core/dom/taps";
import { extractQueryParam } from "../../core/markup/text";
import { RETRY_PAUSE } from "../../core/time/pause";
import { client, deploymentSettings, platform, stringify } from "../../native";
import { logError } from "../../native/guard";
import { openPayments } from "../../services/account/payments";
import { chosenGroup } from "../../session/chosengroup";
import { needsSignin } from "../../session/needssignin";
import {
  OBJECT_USER_DATA,
  OBJECT_USER_GROUPS,
  restoreSessionUser,
  type UserRecord,
} from "../../session/session";
import { signinState } from "../../session/signinstate";
import { onAccessDenied } from "../entry/denied";
import {
  isSignOnReturn,
  isSocialReturn,
  onSignOnReturn,
  onSocialLoginSuccess,
  type StartQuery,
} from "../entry/entry";
import { fetchPurchases } from "../entry/purchases";
import { getSubjectsWithChapters } from "../groups/groups";
import { heldGroups, replaceLostGroup } from "../groups/heldgroups";
import { acknowledgeMessage } from "../links/leavenotification";
import { onLaunchAppByURL } from "../links/links";
import { setUserProductType } from "../student/product";
import { lookForHolds, openFirstScreen, openSigninScreen } from "./firstscreen";
import { publishPageFunctions } from "./pagefunctions";
import { safeguards } from "./safeguards";
import { noteAppUpdate } from "./update";

/** What every page does first. */
export async function preparePage(): Promise<void> {
  CONTROLLER.safeguards = safeguards;
  platform.setDeviceOrientation("portrait");
  disableZoom();
  replaceWrappers();
  guardTaps();
  replacePageBoxes({ keepConfirm: signinState.NETWORK_BOOTSTRAP });
  onAcknowledge(acknowledgeMessage);
  publishPageFunctions();
  restoreSessionUser();
  await CONTROLLER.loadServices("User", "Settings", "ContentUtils");
  // The page before this one may have left it open, and it blocks every tap.
  client.removeDialog();
}

/** The start page: finds out who is signed in and opens the first screen. */
export async function start(): Promise<void> {
  try {
    await preparePage();
    warnOfUnknownSettings();
    generateSeverClientOffset();
    // Before that the store gives none of the student's content.
    if (OBJECT_USER_DATA && !needsSignin()) platform.initializeUser(stringify(OBJECT_USER_DATA));
    mendSession();
    if (await isDownloadCutOff()) {
      if (platform.getNetworkState()) return resumeBootstrap();
      resumeOnceOnline();
    }
    if (!onLaunchAppByURL()) {
      const query = extractQueryParam();
      if (OBJECT_USER_DATA && !needsSignin()) openContent(OBJECT_USER_DATA, query);
      else await signIn(query);
    }
  } catch (error) {
    logError("The start has failed: ", error);
    return CONTROLLER.showFailure();
  }
  noteAppUpdate();
  lookForHolds();
}

/** A session that was cut off before it had groups needs another sign-in, unless the student has subjects all the same. */
function mendSession(): void {
  if (needsSignin() || OBJECT_USER_GROUPS.length || getSubjectsWithChapters(chosenGroup()).length) return;
  // Not the session: who has just come by the portal's own sign-on has no groups yet, and goes on with theirs.
  platform.setBootstrapStatus("failed");
}

/** A misspelt key leaves the default in force. */
function warnOfUnknownSettings(): void {
  const unknown = Object.keys(deploymentSettings()).filter((key) => !(key in settings));
  if (unknown.length) console.warn(`config/settings.js: there is no setting ${unknown.join(", ")}`);
}

/** Whether the app ended while its pages were fetching the student's first content. */
async function isDownloadCutOff(): Promise<boolean> {
  if (platform.getBootstrapStatus() !== "started" || needsSignin()) return false;
  await CONTROLLER.loadServices("Bootstrap");
  // What the native side fetches goes on by itself, and no group is noted for it.
  return OBJECT_USER_GROUPS.some((nid) => CONTROLLER.getService("Bootstrap").getGroupStatus(nid) !== "ready");
}

function resumeBootstrap(): void {
  client.showDialog();
  CONTROLLER.loadView("Bootstrap");
}

/** Until then the student has what has come. Nobody is taken away from it who has opened something. */
function resumeOnceOnline(): void {
  const timer = setInterval(() => {
    if (!CONTROLLER.activeView?.isBeginning || !platform.getNetworkState()) return;
    clearInterval(timer);
    resumeBootstrap();
  }, RETRY_PAUSE);
}

async function signIn(query: StartQuery): Promise<void> {
  if (isSocialReturn(query)) onSocialLoginSuccess(query.email ?? "");
  else if (isSignOnReturn(query) && CONTROLLER.hasView("SigninRedirect")) await onSignOnReturn(query);
  else openSigninScreen();
}

function openContent(user: UserRecord, { ftl }: StartQuery): void {
  // What starts the app may open a lecture before the subjects have shown.
  if (chosenGroup()) replaceLostGroup(heldGroups());
  setUserProductType();
  // A student who has just signed in needs no second session on the portal.
  if (ftl !== "true" && platform.getNetworkState()) renewPortalSession(user);
  openFirstScreen();
}

async function renewPortalSession({ email }: UserRecord): Promise<void> {
  if ((await CONTROLLER.getService("User").loginUserAsync(email)) === 403) onAccessDenied();
  else if (openPayments().length) fetchPurchases();
}
