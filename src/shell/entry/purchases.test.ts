/*
 * Checks how bought courses reach the device, with a simulated portal whose course list the tests
 * can change or make fail. A test usually alters that list, has it fetched by a start, a return to
 * the app or a direct call, and then looks at the stored products, the open payments and the start
 * pages that were loaded. Content is brought in the background after the call has returned, so a
 * loaded page has to be polled for.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../device/app";
import { newAccount, product } from "../../../device/content/accounts";
import { message } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import type { PageFunctions } from "../../native";
import {
  beginPayment,
  openPayments,
  reportPaid,
  storeProducts,
  updateProducts,
} from "../../services/account/payments";
import { saveProducts, storedProducts } from "../../services/account/products";
import type { Product } from "../../services/catalogue/records";
import {
  OBJECT_USER_DATA,
  restoreSessionUser,
  setProductType,
  setSessionUser,
  USER_PRODUCT_TYPE,
  updateSessionUser,
} from "../../session/session";
import { start } from "../start/start";
import { CONTENT_WATCH_HOURS } from "../student/product";
import { fetchPurchases, lookForPurchases } from "./purchases";
import { JEE, MEDICAL, nextBuild, openedPages } from "./roads.fixture";

const { platform, portal } = device;
const FOUNDATION = "252310";

/** What the portal lists for the student from now on, made from what it listed before. */
function list(change: (products: Product[]) => Product[]) {
  const account = portal.accounts.named("1001") ?? newAccount({ uid: "", email: "", firstname: "" });
  portal.accounts.save({ ...account, products: change(account.products) });
}

const addCourse = () => list((products) => [...products, product("9", "New", "course", [JEE])]);

/** Starts the app for a student who has been on the payment page. */
const startAfter = (payment: () => void) =>
  startApp({
    prepare() {
      restoreSessionUser();
      payment();
    },
  });

/** The payments for which the student still has something to come. */
const unsettled = () => openPayments().filter(({ isPaid, isListed }) => isPaid || isListed);

// Some tests below never start the app, yet ask CONTROLLER for this service.
beforeEach(() => CONTROLLER.loadServices("Settings"));

test.each([
  ["a payment that was reported", () => reportPaid("T1", "500.00"), ["true", "T1", "500.00"]],
  ["a payment of which nothing was heard", beginPayment, ["", "", ""]],
])("after %s the course comes at a start weeks later, and no content is wiped", async (_, pay, receipt) => {
  await startAfter(() => {
    // The argument is worked out while the spy still passes calls through, so it is the real time
    // less 35 days. The clock is put right again before the app starts.
    const clock = vi.spyOn(Date, "now").mockReturnValue(Date.now() - 35 * 24 * 3600 * 1000);
    pay();
    clock.mockRestore();
    platform.setPreference("chosenDbGroup", JEE);
    addCourse();
  });
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect((["buynowsuccess", "paymet_txnid", "paymet_amount"] as const).map(platform.getPreference)).toEqual(
    receipt,
  );
  expect([platform.getPreference("chosenDbGroup"), unsettled()]).toEqual([JEE, []]);
  expect(device.calls("deleteDatabase")).toEqual([]);
});

test("a live course stays paid for until all of its content has come", async () => {
  await startAfter(() => {
    reportPaid("T1", "500.00");
    platform.setPreference("chosenDbGroup", JEE);
    list((products) => [...products, product("504", "Dorvik Live Class XII", "course", [JEE])]);
    // The course itself is listed, but part of its content fails to arrive. That must neither
    // settle the payment nor load the start page.
    portal.force("/api/getallsubjects", 500);
    expectError("did not come");
  });
  await expect.poll(message).toContain("Contact dorvik support");
  expect([unsettled().length, openedPages()]).toEqual([1, []]);
  portal.force("/api/getallsubjects");
  await fetchPurchases();
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(unsettled()).toEqual([]);
});

test("a course that is listed while the student is busy waits for the subjects", async () => {
  await startApp();
  await open("InfoList");
  addCourse();
  // Neither of these two views is a beginning, so reachBeginning sleeps until the view's life ends
  // and looks again. AllSubjects is the first to let it through.
  fetchPurchases();
  await open("Notifications");
  expect(device.calls("showDialog")).toEqual([]);
  await open("AllSubjects");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
});

test("a course from elsewhere that can't be installed is tried again at the next start, not before", async () => {
  await startApp();
  addCourse();
  nextBuild("error");
  // As after a new sign-in.
  await fetchPurchases();
  await expect.poll(message).toContain("The storage is full");
  const covers = device.calls("showDialog").length;
  // The answer is compared with purchaseState.failed here, not with the stored products. It is the
  // list that has just failed, so it holds no news and nobody is interrupted again.
  await lookForPurchases();
  for (const screen of ["InfoList", "AllSubjects"] as const) await open(screen);
  expect([device.calls("showDialog").length, openedPages()]).toEqual([covers, []]);
  // The student is about to buy something else.
  beginPayment();
  // A start compares with the stored products, where the course is still absent, so it counts as
  // new.
  await start();
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(storedProducts()).toHaveLength(2);
});

test("what is bought in the web shop, out of the app's sight, comes when the student is back", async () => {
  const resume = () => (window as unknown as PageFunctions).onAppResume();
  await startApp();
  addCourse();
  // The course is listed already, but no payment is open, so lookForPurchases returns without
  // asking the portal. The visit to the shop changes that.
  resume();
  await page.getByRole("button", { name: "Explore", exact: true }).click();
  await expect.poll(() => device.calls("openBrowser")).toHaveLength(1);
  await isOpen("AllSubjects");
  expect(openedPages()).toEqual([]);
  // Both returns may bring the news. While the first is at work isBringing turns the second away,
  // so one page is loaded and not two.
  for (let times = 0; times < 2; times++) resume();
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);

  // Another one from the same visit, which the portal lists only now.
  list((products) => [...products, product("10", "Late", "course", [JEE])]);
  await start();
  await expect.poll(openedPages).toHaveLength(2);
  expect(storedProducts()).toHaveLength(3);
});

test("an answer that comes after the student has changed says nothing about the next one", async () => {
  await startApp();
  // askForProducts notes the student before its first wait, so this answer belongs to 1001
  // although the session changes on the next line.
  const answer = fetchPurchases();
  if (OBJECT_USER_DATA) setSessionUser({ ...OBJECT_USER_DATA, uid: "1009" });
  const own = [...(portal.accounts.named("1001")?.products ?? []), product("9", "New", "course", [JEE])];
  storeProducts(own);
  await answer;
  expect(storedProducts()).toHaveLength(own.length);
});

test("more hours count at once, and settle the payment", async () => {
  const allow = (watch_hours: string) => list((products) => products.map((one) => ({ ...one, watch_hours })));
  await startApp();
  for (const hours of ["50", "200"]) {
    allow(hours);
    await fetchPurchases();
    // No product is new, so takeProducts merely updates the stored ones. The live import gives the
    // value of the moment: 50, then 200. The payment reported after the first round is settled by
    // the second.
    expect([CONTENT_WATCH_HOURS, unsettled(), openedPages()]).toEqual([hours, [], []]);
    reportPaid("T1", "500.00");
  }
});

test.each([
  ["has ended", []],
  ["was changed to another class on another device", [product("8", "First", "course", [JEE])]],
])("the class in use keeps its subjects when its course %s", async (_, changed) => {
  await startAfter(() => {
    const other = product("9", "Second", "course", [JEE]);
    const neverOpened = product("7", "Third", "course", [FOUNDATION]);
    // One stored course for each outcome: 8 holds the class in use and must keep its subjects, 9
    // is still listed and gets 200 hours, 7 is for a class never opened and goes.
    saveProducts([product("8", "First", "course", [MEDICAL]), other, neverOpened]);
    beginPayment();
    list(() => [...changed, { ...other, watch_hours: "200" }]);
  });
  await fetchPurchases();
  expect(storedProducts()).toContainEqual(expect.objectContaining({ nid: "9", watch_hours: "200" }));
  expect(storedProducts()).not.toContainEqual(expect.objectContaining({ nid: "7" }));
  await open("AllSubjects");
  await expect.element(page.getByRole("button", { name: "Botany" })).toBeVisible();
  // The same answer once more must change nothing. Otherwise a kept course that the portal no
  // longer lists could cause a write at each start.
  const writes = device.calls("saveObject").length;
  await fetchPurchases();
  expect([device.calls("saveObject").length, openedPages()]).toEqual([writes, []]);
});

test("a course that has ended stays for the classes that the device has, also where the session names none", () => {
  device.signIn();
  restoreSessionUser();
  updateSessionUser({ groups: [] });
  platform.setPreference("bootstrappedDbGroups", JSON.stringify([JEE]));
  const ended = product("8", "First", "course", [MEDICAL, JEE, FOUNDATION]);
  const other = product("9", "Second", "course", [JEE]);
  saveProducts([ended, other]);
  expect(updateProducts([other])).toBe(true);
  // The listed course comes first, then the ended one, cut down to the classes on the device: of
  // MEDICAL, JEE and FOUNDATION the last is dropped.
  expect(storedProducts()).toEqual([other, { ...ended, groups: [MEDICAL, JEE] }]);
  expect(updateProducts([other])).toBe(false);
});

test("an empty list takes away no class, not even one that was never opened", async () => {
  await startApp();
  const bought = [...storedProducts(), product("7", "Third", "course", [FOUNDATION])];
  saveProducts(bought);
  // An empty array is still an answer, unlike undefined, so it does reach updateProducts. Course 7
  // would go if others were listed; with none listed, all stay.
  vi.spyOn(CONTROLLER.getService("User"), "downloadUserProductsAsync").mockResolvedValueOnce([]);
  await fetchPurchases();
  expect(storedProducts()).toEqual(bought);
});

test.each([
  ["the class in use", [[JEE], [MEDICAL]], MEDICAL],
  ["the first class that is listed where the one in use isn't", [[], [JEE, FOUNDATION]], JEE],
  ["the class in use where none is listed", [[]], MEDICAL],
])("a new course brings the content of %s", async (_, classes, group) => {
  await startAfter(() => {
    beginPayment();
    // These courses replace the student's whole list. In the first case JEE is listed before
    // MEDICAL, and MEDICAL still wins as the class in use.
    list(() => classes.map((groups, index) => product(`${index}`, `New ${index}`, "course", groups)));
  });
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  const built = device.calls("bootstrapUser").map(({ values: [user] }) => JSON.parse(String(user)).groups);
  expect([built, platform.getPreference("chosenDbGroup")]).toEqual([[group], group]);
});

test("a shared lecture that opens while the portal is asked doesn't call for a memory card", async () => {
  await startApp({ account: "card@example.com" });
  beginPayment();
  const answer = lookForPurchases();
  setProductType("hybrid");
  // Without news updateProducts returns false and setUserProductType isn't called, which could
  // otherwise replace the type that was set during the wait.
  await answer;
  expect(USER_PRODUCT_TYPE).toBe("hybrid");
});

test("of two payments each brings its course, whichever is listed first", async () => {
  await startAfter(() => {
    reportPaid("T1", "500.00");
    beginPayment();
    reportPaid("T2", "900.00");
  });
  const open = () => unsettled().map(({ txnid }) => txnid);
  const own = product("501", "Medical and Engineering, Class XII", "course", [JEE]);
  const [early, late] = [product("8", "Early", "course", [JEE]), product("9", "Late", "course", [JEE])];
  const steps = [[own], [own, early], [own, early], [own, early, late]].map((products) => {
    storeProducts(products);
    return [...open(), platform.getPreference("paymet_txnid")];
  });
  // A row holds the open payments and, at its end, the receipt in the preferences. Listing course
  // 8 settles T2 and leaves T1 open; the same list again settles nothing; course 9 settles T1,
  // whose receipt then takes the place of T2's.
  expect(steps).toEqual([["T1", "T2", "T2"], ["T1", "T2"], ["T1", "T2"], ["T1"]]);
});

test.each([
  ["a gift", ["T1"], ["7"]],
  ["a cart of two courses", ["T1", "T2"], ["7", "8"]],
])("%s that comes first doesn't end the wait for a course that was paid", (_, txnids, first) => {
  device.signIn();
  restoreSessionUser();
  for (const txnid of txnids) reportPaid(txnid, "500.00");
  const listed = CONTROLLER.getService("Settings").getUserProducts("1001") ?? [];
  // The rounds add to one growing list, for the cart 7 and 8, then nothing, then 9. One payment
  // must stay marked isRest throughout, although beginPayment starts another in each round.
  const counts = [first, [], ["9"]].map((nids) => {
    listed.push(...nids.map((nid) => product(nid, `Course ${nid}`, "course", [JEE])));
    storeProducts([...listed]);
    // The student is about to buy another one.
    beginPayment();
    return openPayments().filter(({ isRest }) => isRest).length;
  });
  expect(counts).toEqual([1, 1, 1]);
});

test("a course that is paid by cheque stays awaited when another one is paid, and the portal tells no more", () => {
  device.signIn();
  restoreSessionUser();
  beginPayment({ isByCheque: true });
  beginPayment();
  // The report names no payment. It has to go to the one begun last and leave the cheque alone.
  reportPaid();
  expect(openPayments()).toMatchObject([{ isByCheque: true }, { isPaid: true }]);
});

test.each([
  ["500.00", "T1", "Your payment of ₹ 500.00 (Txn ID: T1) was successful"],
  ["", "", "Your payment was successful"],
])(
  'a student who has paid "%s", and gets no course, is told once where to turn',
  async (amount, txnid, text) => {
    await startApp();
    reportPaid(txnid, amount);
    const messages = [];
    // The fourth of these five starts reaches VAIN_STARTS and shows the message. Refusals with 500
    // and 403 count like an answer without the course. At the fifth the payment is passed over.
    for (const status of [undefined, 500, 403, undefined, undefined]) {
      portal.force("/api/getuserproducts", status);
      await fetchPurchases();
      messages.push(message());
      closeDialog();
    }
    expect(messages).toEqual([undefined, undefined, undefined, expect.stringContaining(text), undefined]);
  },
);

test("a student whose course is listed before they are back at the subjects reads nothing of its being late", async () => {
  await startApp();
  reportPaid("T1", "500.00");
  // Three vain starts bring the count to 3, so the next is the one that would tell the student.
  for (let starts = 0; starts < 3; starts++) await fetchPurchases();
  await open("InfoList");
  const late = fetchPurchases();
  // By then the first answer has come.
  await CONTROLLER.getService("User").downloadUserProductsAsync();
  addCourse();
  await fetchPurchases();
  // This ends the wait of both calls. noteVainStart then looks for the payment among the open ones
  // again and says nothing where it is gone.
  await open("AllSubjects");
  await late;
  expect(message()).toBeUndefined();
});
