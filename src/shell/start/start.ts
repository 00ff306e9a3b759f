import { generateSeverClientOffset } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { onAcknowledge, replacePageBoxes } from "../../core/dialogs";
import { disableZoom, replaceWrappers } from "../../core/dom/page";
import { guardTaps } from "../../core/dom/taps";
import { extractQueryParam } from "../../core/markup/text";
import { client, platform, stringify } from "../../native";
import { logError } from "../../native/guard";
import { openPayments } from "../../services/account/payments";
import { needsSignin } from "../../session/needssignin";
import { OBJECT_USER_DATA, restoreSessionUser, type UserRecord } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { onAccessDenied } from "../entry/denied";
import { isSocialReturn, onSignOnReturn, onSocialLoginSuccess, type StartQuery } from "../entry/entry";
import { fetchPurchases } from "../entry/purchases";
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
    generateSeverClientOffset();
    if (await resumeBootstrap()) return;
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

/**
 * Goes on where the app ended while it was fetching the student's first content by itself; else gives false. Without
 * network, what has come is there.
 */
export async function resumeBootstrap(): Promise<boolean> {
  const isCutOff = platform.getBootstrapStatus() === "started" && platform.getNetworkState();
  if (!OBJECT_USER_DATA || !isCutOff) return false;
  await CONTROLLER.loadServices("Bootstrap");
  // Of what the native side fetches, no group is noted.
  const isNoted = (nid: string) => CONTROLLER.getService("Bootstrap").getGroupStatus(nid) !== "ready";
  if (!OBJECT_USER_DATA.groups.some(isNoted)) return false;
  client.showDialog();
  CONTROLLER.loadView("Bootstrap");
  return true;
}

async function signIn(query: StartQuery): Promise<void> {
  if (isSocialReturn(query)) onSocialLoginSuccess(query.email ?? "");
  else if (query.uemail !== undefined && CONTROLLER.hasView("SigninRedirect")) await onSignOnReturn(query);
  else openSigninScreen();
}

function openContent(user: UserRecord, { ftl }: StartQuery): void {
  platform.initializeUser(stringify(user));
  setUserProductType();
  // A student who has just signed in needs no second session on the portal.
  if (ftl !== "true" && platform.getNetworkState()) renewPortalSession(user);
  openFirstScreen();
}

async function renewPortalSession({ email }: UserRecord): Promise<void> {
  if ((await CONTROLLER.getService("User").loginUserAsync(email)) === 403) onAccessDenied();
  else if (openPayments().length) fetchPurchases();
}
