import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { isOpen } from "../../../../device/app";
import { product } from "../../../../device/content/accounts";
import { device, expectError } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { saveRecord } from "../../../core/objectstore";
import { navigation } from "../../../core/startpage";
import type { PreferenceName } from "../../../native";
import { beginPayment } from "../../../services/account/payments";
import type { Product } from "../../../services/catalogue/records";
import { restoreSessionUser } from "../../../session/session";
import { returnFromPayment } from "./paymentreturn";

const { platform, portal } = device;
const JEE = "218151";
const PAID = "?status=success&amount=500.00&txnid=T%201";
const openPage = vi.spyOn(navigation, "open").mockImplementation(() => {});

const stored = (type: string, id: string) => platform.getObjectProperty(type, id, "content");
const openPayments = () => JSON.parse(platform.getPreference("openpayments") || "{}")["1001"]?.payments ?? [];
const unsettled = () => openPayments().filter(({ isPaid }: { isPaid: boolean }) => isPaid);
const preferences = (...keys: PreferenceName[]) => keys.map((key) => platform.getPreference(key));

function list(change: (products: Product[], groups: string[]) => Product[]) {
  const account = portal.accounts.named("1001");
  if (!account) return;
  portal.accounts.save({ ...account, products: change(account.products, account.groups) });
}

const buy = () => list((products, groups) => [...products, product("9", "New", "course", groups)]);

beforeEach(() => {
  openPage.mockClear();
  device.signIn();
  buy();
});

test.each<[string, string, () => void, string]>([
  ["a failure", "?status=failure&amount=5&txnid=T", () => {}, ""],
  ["a payment that Failed", "?status=Failed&amount=5&txnid=T", () => {}, ""],
  ["a CANCELLED payment", "?status=CANCELLED&amount=5&txnid=T", () => {}, ""],
  ["no status", "?amount=5&txnid=T", () => {}, ""],
  ["a key that only ends like the status", "?oldstatus=success&txnid=T", () => {}, ""],
  ["no new product", PAID, () => portal.clear(), "T 1"],
  ["no network", PAID, () => device.setOnline(false), "T 1"],
  ["no subscription", PAID, () => portal.force("/api/getuserproducts", 401), "T 1"],
  ["a portal that fails", PAID, () => portal.force("/api/getuserproducts", 500), "T 1"],
  ["an empty answer", PAID, () => portal.force("/api/getuserproducts", 200), "T 1"],
])("%s leaves the device as it is, and a payment open that was made", async (_, query, arrange, txnid) => {
  arrange();
  const before = [stored("userproducts", "1001"), stored("currentuser", "1")];
  await returnFromPayment(query);
  expect(device.calls("deleteDatabase")).toEqual([]);
  expect([stored("userproducts", "1001"), stored("currentuser", "1")]).toEqual(before);
  expect(preferences("paymet_txnid", "buynowsuccess", "upgradeuser")).toEqual([txnid, "", ""]);
  expect(openPayments()[0]?.txnid ?? "").toBe(txnid);
  expect(openPage.mock.calls).toEqual([["index.html"]]);
});

test("a payment that is reported as failed stays open, as the money may be taken after all", async () => {
  restoreSessionUser();
  beginPayment();
  await returnFromPayment("?status=failure&amount=5&txnid=T");
  expect(openPayments()).toMatchObject([{ isPaid: false }]);
});

test("a receipt shows nothing of an earlier payment", async () => {
  portal.clear();
  for (const query of [PAID, "?status=success&txnid=T2"]) await returnFromPayment(query);
  expect(preferences("paymet_txnid", "paymet_amount")).toEqual(["T2", ""]);
});

test("a payment while nobody is signed in ends on the start page", async () => {
  platform.removeObject("currentuser", 1);
  await returnFromPayment(PAID);
  expect([device.calls("deleteDatabase"), openPage.mock.calls]).toEqual([[], [["index.html"]]]);
});

test("a course that was renewed lasts longer at once, without a new sign-in, and one that has ended stays", async () => {
  const renewed = { expiry: "2031-03-31 00:00:00", watch_hours: "200" };
  portal.clear();
  const ended = product("8", "Ended", "course", [JEE]);
  const known = JSON.parse(stored("userproducts", "1001"));
  saveRecord("userproducts", "1001", [ended, ...known]);
  list((products) => products.map((one) => ({ ...one, ...renewed })));
  await returnFromPayment(PAID);
  expect(JSON.parse(stored("userproducts", "1001"))).toMatchObject([renewed, ended]);
  expect([device.calls("deleteDatabase"), unsettled()]).toEqual([[], []]);
});

test("an error on the way wipes nothing and ends on the start page", async () => {
  expectError("The return from a payment has failed");
  vi.spyOn(CONTROLLER, "getService").mockImplementationOnce(() => {
    throw new Error("broken");
  });
  await returnFromPayment(PAID);
  expect([device.calls("deleteDatabase"), openPage.mock.calls]).toEqual([[], [["index.html"]]]);
});

test("a student whom the portal refuses keeps the content and must sign in again", async () => {
  portal.force("/api/getuserproducts", 403);
  await returnFromPayment(PAID);
  for (const record of [stored("currentuser", "1"), stored("user", "1001")]) {
    expect(JSON.parse(record)).toMatchObject({ loginRequiredOnline: true, groups: ["233758", "218151"] });
  }
  expect([device.calls("deleteDatabase"), openPage.mock.calls]).toEqual([[], [["index.html"]]]);
});

test.each([
  ["a password", {}, true],
  ["the sign-on site", { ssoLogin: "true", samlLogin: "true", loginsource: "site" }, false],
  ["a social network", { socialLogin: "true", emailid: "student@example.com" }, false],
])(
  "after a purchase a student of %s is signed in anew, with the new product",
  async (_, way, hasPassword) => {
    const { password, ...user } = JSON.parse(stored("currentuser", "1"));
    if (!hasPassword) platform.saveObject("currentuser", 1, "content", JSON.stringify(user) as never);
    for (const [key, value] of Object.entries({ ...way, lang: "old" })) {
      platform.setPreference(key as PreferenceName, value);
    }

    platform.setPreference("chosenDbGroup", JEE);
    await returnFromPayment(PAID);
    await expect.poll(() => openPage.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(stored("userproducts", "1001")).toContain('"New"');
    expect([platform.getPreference("chosenDbGroup"), unsettled()]).toEqual([JEE, []]);
    expect(preferences(...(Object.keys(way) as PreferenceName[]))).toEqual(Object.values(way));
    expect(preferences("buynowsuccess", "paymet_amount", "paymet_txnid", "upgradeuser", "lang")).toEqual([
      "true",
      "500.00",
      "T 1",
      "",
      "",
    ]);
    expect(JSON.stringify(device.calls("setPreference"))).not.toContain(password);
  },
);

test("a test that the portal doesn't take is not wiped, and the course is still to come", async () => {
  const attempt = { result_id: "temp_quiz_82121_1", nid: "82121", uid: "1001", is_evaluated: 1 };
  saveRecord("quiz_result", attempt.result_id, attempt);
  portal.force("/api/quiz/upload", 500);
  vi.useFakeTimers({ toFake: ["setTimeout", "Date"], shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const returned = returnFromPayment(PAID);
  await expect.poll(() => device.calls("uploadQuiz")).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(5500);
  await returned;
  expect([device.calls("deleteDatabase"), openPage.mock.calls]).toEqual([[], [["index.html"]]]);
  expect(unsettled()).toHaveLength(1);
});

test("a sign-in that fails after the wipe leaves the form, and the enrollment still to come", async () => {
  portal.force("/api/login/user", 500);
  await returnFromPayment(PAID);
  await isOpen("Signin");
  await expect.poll(() => document.getElementById("userid")).not.toBeNull();
  expect(
    device
      .calls()
      .filter(({ name }) => name.endsWith("Dialog"))
      .at(-1)?.name,
  ).toBe("removeDialog");
  expect(preferences("buynowsuccess")).toEqual(["true"]);
});
