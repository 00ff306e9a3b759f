import { paidWithoutCourse } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { currentLife, whenSettled } from "../../core/life/life";
import { reloadStartPage } from "../../core/startpage";
import { platform } from "../../native";
import { hasNewProducts } from "../../services/account/newproducts";
import { awaitContent, noteAsked, openPayments, updateProducts } from "../../services/account/payments";
import { storedProducts } from "../../services/account/products";
import type { Product } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import { bindMakeCallClick } from "../frame/menus/support";
import { setUserProductType } from "../student/product";
import { renewContent } from "./groupcontent";
import { purchaseState } from "./state";

/** After so many starts without the course, a student who has paid is told where to turn. */
const VAIN_STARTS = 4;

/** After a start or a sign-in: asks the portal in the background what the student has bought meanwhile. */
export async function fetchPurchases(): Promise<void> {
  const products = await askForProducts();
  if (products === undefined) return;
  if (Array.isArray(products) && takeProducts(products)) return;
  await noteVainStart();
}

/** The app is on display again, perhaps after a visit to the web shop, which opens outside it. */
export async function lookForPurchases(): Promise<void> {
  if (!openPayments().length) return;
  await CONTROLLER.loadServices("User", "Settings");
  const products = await askForProducts();
  if (Array.isArray(products) && hasNewProducts(purchaseState.failed, products)) takeProducts(products);
}

/** Nothing without an answer, or when the student is another by then. */
async function askForProducts() {
  const student = OBJECT_USER_ID;
  const products = await CONTROLLER.getService("User").downloadUserProductsAsync();
  return OBJECT_USER_ID === student ? products : undefined;
}

/** New products bring content; what has only become longer counts at once. False where nothing is new. */
function takeProducts(products: Product[]): boolean {
  if (hasNewProducts(storedProducts(), products)) {
    awaitContent();
    bringContent(products);
    return true;
  }
  // A shared lecture may be about to open, which is streamed whatever was bought. An answer without news leaves it so.
  if (updateProducts(products)) {
    setUserProductType(CONTROLLER.getVariable("activeProductType") === "test-series");
  }
  return false;
}

/** Set from the news of new products until their content is there, which may first wait for the student. */
let isBringing = false;

async function bringContent(products: Product[]): Promise<void> {
  if (isBringing) return;
  isBringing = true;
  try {
    if (!(await reachBeginning()) || !platform.getNetworkState()) return;
    if (await renewContent(products)) reloadStartPage({ ftl: "true" });
    else purchaseState.failed = products;
  } finally {
    isBringing = false;
  }
}

async function noteVainStart(): Promise<void> {
  const payment = openPayments().find(
    ({ isPaid, isListed, asked }) => isPaid && !isListed && asked < VAIN_STARTS,
  );
  if (!payment) return;
  const isLast = payment.asked + 1 === VAIN_STARTS;
  // It counts only once the student can be told: the app may end before.
  if (isLast && !(await reachBeginning())) return;
  // Its course may have been listed meanwhile.
  if (!openPayments().some(({ since }) => since === payment.since)) return;
  noteAsked(payment);
  if (!isLast) return;
  corvane_dialog_show(paidWithoutCourse(payment));
  bindMakeCallClick();
}

/**
 * Waits until the student is back at the beginning, where an interruption costs no lecture and no test. False when the
 * student is another by then.
 */
async function reachBeginning(): Promise<boolean> {
  const student = OBJECT_USER_ID;
  for (;;) {
    await new Promise<void>(whenSettled);
    if (OBJECT_USER_ID !== student) return false;
    if (CONTROLLER.activeView?.isBeginning) return true;
    const life = currentLife();
    await new Promise((end) => life.addEventListener("abort", end, { once: true }));
  }
}
