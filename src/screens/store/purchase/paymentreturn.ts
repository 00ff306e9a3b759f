import { USER_LOGOUT_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { extractQueryParam } from "../../../core/markup/text";
import { reloadStartPage } from "../../../core/startpage";
import { pause } from "../../../core/time/pause";
import { client, type PreferenceName, platform } from "../../../native";
import { logError } from "../../../native/guard";
import { hasNewProducts } from "../../../services/account/newproducts";
import { reportPaid, updateProducts } from "../../../services/account/payments";
import { storedProducts } from "../../../services/account/products";
import { sendHistory, wipeDevice } from "../../../services/account/wipe";
import {
  OBJECT_USER_DATA,
  setSessionUser,
  type UserRecord,
  updateSessionUser,
} from "../../../session/session";
import { signinState } from "../../../session/signinstate";
import { preparePage } from "../../../shell/start/start";

/** The preferences that outlive the wipe: the receipt, and how the student signs in. */
const CARRIED: PreferenceName[] = [
  "paymet_txnid",
  "paymet_amount",
  "paymet_uid",
  "chosenDbGroup",
  "useremail",
  "socialLogin",
  "ssoLogin",
  "samlLogin",
  "emailid",
  "loginsource",
];

/**
 * The page that the portal opens when a payment has ended. New products need a new database, and so a new sign-in.
 * Those that don't come here are looked for at the next starts.
 */
export async function returnFromPayment(url = location.href): Promise<void> {
  try {
    await preparePage();
    client.showDialog();
    const isNew = notePayment(url) && OBJECT_USER_DATA && (await hasBought(OBJECT_USER_DATA));
    // Without the wipe the course comes with the next start.
    if (isNew && (await sendHistory())) return upgradeUser();
  } catch (error) {
    logError("The return from a payment has failed: ", error);
  }
  client.removeDialog();
  reloadStartPage();
}

/**
 * False for a payment that has failed, or that the student has given up. The money may be taken after all: the app goes
 * on asking for the course.
 */
function notePayment(url: string): boolean {
  const { status = "null", amount, txnid } = extractQueryParam(url);
  const isPaid = !/^(null|fail|cancel)/i.test(status);
  if (isPaid) reportPaid(txnid, amount);
  return isPaid;
}

async function hasBought(user: UserRecord): Promise<boolean> {
  renewSession(user);
  await pause(400);
  // The stored products stay as they are, or a purchase that is cut short here would never be noticed.
  signinState.DATABASE_DOWNLOADED = false;
  const products = CONTROLLER.getService("User").downloadUserProducts();
  if (products === "access forbidden") {
    updateSessionUser({ loginRequiredOnline: true });
    platform.showMessage(USER_LOGOUT_ERROR);
  }
  if (!Array.isArray(products)) return false;
  const isNew = hasNewProducts(storedProducts(), products);
  if (!isNew) updateProducts(products);
  return isNew;
}

/** Whether it has worked shows when the products are asked for. */
function renewSession(user: UserRecord): void {
  const { username, email, password, groups } = user;
  const service = CONTROLLER.getService("User");
  if (password) service.loginUser({ username, email, password, hash: true });
  else service.loginRedirect(email);
  setSessionUser({ ...user, ...OBJECT_USER_DATA, groups });
}

/** The session stays in memory, which is all that the sign-in screen needs. */
function upgradeUser(): void {
  platform.showMessage("Upgrading user");
  wipeDevice(...CARRIED);
  platform.setPreference("buynowsuccess", "true");
  platform.setPreference("upgradeuser", "true");
  // It would hide the form that a failed sign-in leaves.
  client.removeDialog();
  CONTROLLER.loadView("Signin");
}
