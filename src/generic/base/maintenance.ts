/*
 * Carries out the menu's account actions: reset, batch refresh, upgrade and password reset. Those
 * that need consent ask through `confirm` first. Reset and upgrade share one path: send the
 * history, forget the learner, then go to the sign-in. Refresh and upgrade both ask the portal for
 * products through `productsOnPortal`, but only refresh stores them.
 */
import { corvane_confirm_dialog_show, corvane_dialog_show } from "../../core/dialogs";
import { replaceWrappers } from "../../core/dom/page";
import { PAGE_LIFE } from "../../core/life/life";
import { reloadStartPage } from "../../core/startpage";
import { client, platform } from "../../native";
import { guard } from "../../native/guard";
import { storeProducts } from "../../services/account/payments";
import { storedProducts } from "../../services/account/products";
import { sendHistory, wipeDevice } from "../../services/account/wipe";
import { resetAllCachedConstants } from "../../services/catalogue/cache";
import type { Product } from "../../services/catalogue/records";
import { OBJECT_USER_DATA, setSessionUser, updateSessionUser } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { onAccessDenied } from "../../shell/entry/denied";
import { coverPage, showLoading } from "../../shell/frame/cover";
import { requireInternet } from "../../shell/frame/online";
import { wantsToRetry } from "../../shell/groups/downloadsubjects";
import { ERROR_MESSAGE } from "../config/messages";
import { CONTROLLER } from "../controller";
import { upgradeQuestion } from "./upgraderule";

// What the right-hand menu does to the account and to the content on the device.

const UPGRADE_FAILURE = "Something went wrong while checking for upgrade. Please try again later.";

export function resetApp(): void {
  confirm("Do you want to reset app?", async () => {
    // The network may have gone meanwhile, and without it nobody gets in again.
    if (!requireInternet()) return;
    // Back leads to another screen meanwhile, but doesn't call it off.
    using _loading = await showLoading("Loading", { life: PAGE_LIFE });
    // The history goes out first, while the learner is still set; `forgetLearner` clears the
    // session.
    await sendHistory();
    CONTROLLER.getService("User").logout();
    forgetLearner();
    // From the error screen the whole start page is loaded again instead of just the sign-in view.
    if (CONTROLLER.getVariable("previousView") === "Error") reloadStartPage();
    else openSignin();
  });
}

export const refreshBatch = guard("refreshBatch", async () => {
  using _loading = await showLoading("Loading");
  platform.updateSubscriptionFromServer();
  await CONTROLLER.loadServices("Bootstrap");
  const isComplete = await CONTROLLER.getService("User").downloadUserGroups(wantsToRetry);
  // If the groups didn't all arrive, `products` is false and nothing is stored, so the earlier
  // products stay.
  const products = isComplete && productsOnPortal();
  if (Array.isArray(products)) storeProducts(products);
  client.removeDialog();
  CONTROLLER.loadView("AllSubjects");
  // The subjects open in either case; the message tells that the refresh was only partial.
  if (!isComplete) corvane_dialog_show(ERROR_MESSAGE);
});

export const onUserUpgradeClick = guard("onUserUpgradeClick", async () => {
  using _loading = await showLoading("Loading");
  if (!requireInternet()) return;
  const [stored] = storedProducts();
  const products = productsOnPortal();
  // A string is an answer without products. This one means denied access; others fall through to
  // an empty list and so to the failure message.
  if (products === "access forbidden") return void onAccessDenied();
  const [offered] = Array.isArray(products) ? products : [];
  if (!offered) return corvane_dialog_show(UPGRADE_FAILURE);
  // Only the first stored and the first offered product are compared; `stored` may be undefined.
  const question = upgradeQuestion(stored, offered);
  if (question) confirm(question, upgradeUser);
  else corvane_dialog_show("No new upgrades");
});

/** The next sign-in fetches products and content afresh. */
async function upgradeUser(): Promise<void> {
  if (!requireInternet()) return;
  await coverPage("Upgrading user");
  await sendHistory();
  forgetLearner();
  openSignin();
  client.removeDialog();
}

export function onResetPasswordClick(): void {
  if (!OBJECT_USER_DATA) return;
  const { email, username } = OBJECT_USER_DATA;
  confirm("Are you sure, you want to reset your password?", async () => {
    using _loading = await showLoading("Loading");
    const answer = CONTROLLER.getService("User").resetPassword({ email, username });
    // Success is the string "true", not a boolean; any other answer is shown to the learner as it
    // came.
    if (answer !== "true") return corvane_dialog_show(answer);
    // Without this the device would go on asking for the old password, and refuse the new one.
    updateSessionUser({ loginRequiredOnline: true });
    platform.showMessage("Your password has been reset.");
    openSignin();
  });
}

/** Asks without storing the answer: the device keeps the products that its content belongs to. */
function productsOnPortal(): Product[] | string | undefined {
  // The flag is false just for this call and then gets its former value back, whether that was
  // true or false. Nothing is awaited in between, so no other task sees the change.
  const before = signinState.DATABASE_DOWNLOADED;
  signinState.DATABASE_DOWNLOADED = false;
  const products = CONTROLLER.getService("User").downloadUserProducts();
  signinState.DATABASE_DOWNLOADED = before;
  return products;
}

/**
 * Clears the device, the session and the cached constants together, so that nothing of the last
 * learner is met at the next sign-in. Both callers send the history beforehand.
 */
function forgetLearner(): void {
  wipeDevice();
  setSessionUser(undefined);
  resetAllCachedConstants();
}

/**
 * The page's wrappers are replaced before the view loads, because it draws into them.
 */
function openSignin(): void {
  replaceWrappers();
  CONTROLLER.loadView("Signin");
}

/**
 * Hides the browser's own `confirm` within this module. The question also serves as the name under
 * which `run` is guarded.
 */
function confirm(question: string, run: () => Promise<void>): void {
  corvane_confirm_dialog_show(question, guard(question, run));
}
