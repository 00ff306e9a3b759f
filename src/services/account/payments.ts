import { dictionary, flag, fromJson, list, number, record, type Shaped, text } from "../../core/shape";
import { platform, stringify } from "../../native";
import { builtGroups, chosenGroup } from "../../session/chosengroup";
import { OBJECT_USER_ID } from "../../session/session";
import { Product } from "../catalogue/records";
import { hasMoreTime, hasNewProducts } from "./newproducts";
import { saveProducts, storedProducts } from "./products";

// A payment is open from the way to where the student pays until the portal lists what was bought, which may be long
// after the student has come back, or has closed the app.

export const OPEN_PAYMENTS = "openpayments" as const;

/** Milliseconds after which nothing is expected any more. */
const PATIENCE = 6 * 7 * 24 * 3600 * 1000;

type Payment = Shaped<typeof Payment>;
const Payment = record({
  since: number,
  /** A cheque may take weeks, in which the student may buy other courses. */
  isByCheque: flag,
  /** The portal lists what was bought, and only the content is still to come. */
  isListed: flag,
  /** Stands for those that have ended, as some of what they were for may still come. */
  isRest: flag,
  /** The portal has reported it as paid, with what follows. */
  isPaid: flag,
  txnid: text,
  /** In rupees, as "500.00". */
  amount: text,
  /** How often the portal was asked in vain. */
  asked: number,
});

const Purchases = record({
  /** What the student has without them. */
  owned: list(Product),
  /** First the one of which nothing was heard, then the others as they were paid. */
  payments: list(Payment),
});

/** The open payments of the signed-in student. */
export function openPayments(): Payment[] {
  const { payments = [] } = purchases()[OBJECT_USER_ID] ?? {};
  return payments.filter(({ since }) => Date.now() - since < PATIENCE);
}

/** The student may pay now: on the payment page, in a shop outside the app, or by cheque. */
export function beginPayment({ isByCheque = false } = {}): void {
  keepPayments([{ ...newPayment(), isByCheque }, ...certainPayments()]);
}

/** The portal names the transaction and the amount, or leaves them out. */
export function reportPaid(txnid = "", amount = ""): void {
  // The enrollment form is for a course that has come.
  platform.setPreference("buynowsuccess", "");
  keepReceipt(txnid, amount);
  const others = certainPayments().filter((payment) => !payment.isPaid || payment.txnid !== txnid);
  keepPayments([...others, { ...newPayment(), isPaid: true, txnid, amount }]);
}

/** The portal lists something new, wherever it was bought: a payment stays open for it until its content is here. */
export function awaitContent(): void {
  const payments = openPayments();
  const last = payments.pop() ?? newPayment();
  keepPayments([...payments, { ...last, since: Date.now(), isListed: true }]);
}

/** The portal was asked once more, and doesn't list the course yet. */
export function noteAsked({ since }: Payment): void {
  const count = (open: Payment) => (open.since === since ? { ...open, asked: open.asked + 1 } : open);
  keepPayments(openPayments().map(count));
}

/** Keeps what the portal lists for the student. An empty list is no reason to forget the earlier one. */
export function storeProducts(products: Product[]): void {
  if (!products.length) return;
  settlePayments(products);
  saveProducts(products);
}

/**
 * Keeps what the portal tells anew of products. One that it no longer lists, or not for all of the same classes, stays
 * beside the others until new content comes, for the classes that the device has. An empty list tells nothing. False
 * where nothing has changed.
 */
export function updateProducts(listed: Product[]): boolean {
  if (!listed.length) return false;
  const known = storedProducts();
  const built = builtGroups();
  // An earlier version may not have noted this one among them.
  const inUse = chosenGroup().split(",");
  const isHere = (group: string) => !built || built.includes(group) || inUse.includes(group);
  const left = known.flatMap((own) => {
    const same = listed.filter(({ nid }) => nid === own.nid);
    // What names no class is for all.
    if (!own.groups.length) return same.length ? [] : own;
    const isListed = (group: string) => same.some(({ groups }) => groups.includes(group));
    const groups = own.groups.filter((group) => isHere(group) && !isListed(group));
    return groups.length ? { ...own, groups } : [];
  });
  const products = [...listed, ...left];
  if (stringify(products) === stringify(known)) return false;
  storeProducts(products);
  return true;
}

/**
 * Ends a payment for each product that is new in the list, or has more time. Which belongs to which isn't told: most
 * courses come at once, so the last payment is the first to end. What has come may be a gift, or bring several at once,
 * and then the course of an ended payment is still to come: the app goes on asking, but promises nothing more. A new
 * course that was paid opens the enrollment form.
 */
function settlePayments(products: Product[]): void {
  const payments = openPayments();
  const last = payments.at(-1);
  if (!last) return;
  const owned = ownedBefore();
  const bought = products.filter((one) => hasNewProducts(owned, [one]) || hasMoreTime(owned, [one]));
  if (!bought.length) return;
  const others = payments.slice(0, -bought.length).filter(isForOneOrder);
  keepPayments([{ ...newPayment(), isRest: true }, ...others], products);
  if (!last.isPaid || !hasNewProducts(owned, bought)) return;
  keepReceipt(last.txnid, last.amount);
  platform.setPreference("buynowsuccess", "true");
}

/** Whether the enrollment form waits, and for this student. */
export function isEnrollmentDue(): boolean {
  if (platform.getPreference("buynowsuccess") !== "true") return false;
  return ["", OBJECT_USER_ID].includes(platform.getPreference("paymet_uid"));
}

/** Where the enrollment form looks for it. Nothing of an earlier one may be left. */
function keepReceipt(txnid: string, amount: string): void {
  platform.setPreference("paymet_uid", OBJECT_USER_ID);
  platform.setPreference("paymet_txnid", txnid);
  platform.setPreference("paymet_amount", amount);
}

function newPayment(): Payment {
  return {
    since: Date.now(),
    isByCheque: false,
    isListed: false,
    isRest: false,
    isPaid: false,
    txnid: "",
    amount: "",
    asked: 0,
  };
}

function isForOneOrder({ isByCheque, isPaid }: Payment): boolean {
  return isByCheque || isPaid;
}

/** All but the one of which nothing was heard. */
function certainPayments(): Payment[] {
  return openPayments().filter((payment) => isForOneOrder(payment) || payment.isListed || payment.isRest);
}

function ownedBefore(): Product[] {
  const known = openPayments().length ? purchases()[OBJECT_USER_ID] : undefined;
  return known?.owned ?? storedProducts();
}

function keepPayments(payments: Payment[], owned = ownedBefore()): void {
  // Whoever buys before signing in gets it with the sign-in.
  if (!OBJECT_USER_ID) return;
  const { [OBJECT_USER_ID]: _, ...others } = purchases();
  const open = payments.length ? { ...others, [OBJECT_USER_ID]: { owned, payments } } : others;
  platform.setPreference(OPEN_PAYMENTS, stringify(open));
}

/** All purchases, by the student's uid. */
function purchases(): Record<string, Shaped<typeof Purchases>> {
  return fromJson(platform.getPreference(OPEN_PAYMENTS), dictionary(Purchases)) ?? {};
}
