import { saveRecord } from "../../core/objectstore";
import { dictionary, flag, fromJson, list, number, record, type Shaped, text } from "../../core/shape";
import { platform, stringify } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { Product } from "../catalogue/records";
import { hasMoreTime, hasNewProducts } from "./newproducts";
import { storedProducts } from "./products";

// A payment is open from the way to the payment page until the portal lists what was bought, which may be long after
// the student has come back, or has closed the app.

export const OPEN_PAYMENTS = "openpayments";

/** Milliseconds after which nothing is expected any more. */
const PATIENCE = 6 * 7 * 24 * 3600 * 1000;

type OpenPayment = Shaped<typeof OpenPayment>;
const OpenPayment = record({
  since: number,
  /** What the student had before. */
  owned: list(Product),
  /** The portal has reported it as paid, with what follows. */
  isPaid: flag,
  txnid: text,
  /** In rupees, as "500.00". */
  amount: text,
  /** How often the portal was asked in vain, and whether the student knows. */
  asked: number,
  isTold: flag,
});

/** That of the signed-in student. */
export function openPayment(): OpenPayment | undefined {
  const payment = openPayments()[OBJECT_USER_ID];
  return payment && Date.now() - payment.since < PATIENCE ? payment : undefined;
}

/** The student is on the way to the payment page. */
export function beginPayment(): void {
  updatePayment({ since: Date.now() });
}

/** The portal names the transaction and the amount, or leaves them out. */
export function reportPaid(txnid = "", amount = ""): void {
  // The enrollment form is for a course that has come.
  platform.setPreference("buynowsuccess", "");
  keepReceipt(txnid, amount);
  updatePayment({ since: Date.now(), isPaid: true, txnid, amount, asked: 0, isTold: false });
}

/** The payment has failed, or the student has given it up. One that was paid before may still be open. */
export function dropPayment(): void {
  if (!openPayment()?.isPaid) keepPayment(undefined);
}

export function updatePayment(changes: Partial<OpenPayment>): void {
  const begun: OpenPayment = {
    since: Date.now(),
    owned: storedProducts(),
    isPaid: false,
    txnid: "",
    amount: "",
    asked: 0,
    isTold: false,
  };
  keepPayment({ ...(openPayment() ?? begun), ...changes });
}

/** Keeps what the portal lists for the student. An empty list is no reason to forget the earlier one. */
export function storeProducts(products: Product[]): void {
  if (!products.length) return;
  settlePayment(products);
  saveRecord("userproducts", OBJECT_USER_ID, products);
}

/** Ends the payment if the list holds what it was for. A new course that was paid opens the enrollment form. */
function settlePayment(products: Product[]): void {
  const payment = openPayment();
  if (!payment) return;
  const isNew = hasNewProducts(payment.owned, products);
  if (!isNew && !hasMoreTime(payment.owned, products)) return;
  keepPayment(undefined);
  if (!isNew || !payment.isPaid) return;
  keepReceipt(payment.txnid, payment.amount);
  platform.setPreference("buynowsuccess", "true");
}

/** Whether the enrollment form waits, and for this student. */
export function isEnrollmentDue(): boolean {
  const payer = platform.getPreference("paymet_uid");
  return platform.getPreference("buynowsuccess") === "true" && (!payer || payer === OBJECT_USER_ID);
}

/** Where the enrollment form looks for it. */
function keepReceipt(txnid: string, amount: string): void {
  platform.setPreference("paymet_uid", OBJECT_USER_ID);
  if (txnid) platform.setPreference("paymet_txnid", txnid);
  if (amount) platform.setPreference("paymet_amount", amount);
}

/** By the student's uid. */
function openPayments(): Record<string, OpenPayment> {
  return fromJson(platform.getPreference(OPEN_PAYMENTS), dictionary(OpenPayment)) ?? {};
}

function keepPayment(payment: OpenPayment | undefined): void {
  const { [OBJECT_USER_ID]: _, ...others } = openPayments();
  const open = payment ? { ...others, [OBJECT_USER_ID]: payment } : others;
  platform.setPreference(OPEN_PAYMENTS, stringify(open));
}
