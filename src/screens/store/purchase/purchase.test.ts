import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { Call } from "../../../../device";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { fillCart } from "../../../../device/screens/store";
import { shows } from "../../../../device/sight";
import { device } from "../../../../device/test";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../../config/messages";
import { handleBackClick } from "../../../shell/frame/back/back";
import { button, fill, sentTo, tap, textOf } from "../store.fixture";

type Item = [nid: string, plan: string];
const CHIP: Item = ["701", "7012"];
const TABLET: Item = ["701", "7011"];
const WEEKLY: Item = ["731", "7311"];
const MOCK: Item = ["732", "7321"];

const ADDRESS = {
  shipping_address: "12 Park Road",
  shipping_pincode: "110001",
  shipping_city: "Delhi",
  shipping_state: "Delhi",
};
const agree = () => page.getByLabelText("I agree").click();
const inputValue = (id: string) => (document.getElementById(id) as HTMLInputElement).value;

const isCheckout = ({ values }: Call) => String(values[0]).includes("/api/cartitemcheckout");

async function openCart(...items: Item[]) {
  await startApp({ settings: { SSO_ECOMMERCE: false }, prepare: (device) => fillCart(device, ...items) });
  await open("BuyNowCart");
}

async function goToBilling() {
  await tap("PLACE ORDER");
  await isOpen("BuyNowBilling");
  await fill(ADDRESS);
  await agree();
}

async function applyCoupon(coupon_code: string) {
  await fill({ coupon_code });
  await tap("APPLY COUPON");
  await expect.poll(textOf("#coupon_errmsg")).not.toBe("");
}

test.each<[Item[], string, string, string[], string, string]>([
  [[WEEKLY, MOCK], "", "3,499", [], "0", "3,499"],
  [[WEEKLY, CHIP], "SAVE500", "25,999", ["1,500", "24,499"], "500", "25499.00"],
  [[TABLET, WEEKLY], "TENTH", "1,26,499", ["1,500", "1,24,999"], "12649.9", "113849.00"],
  [[MOCK], "FREE", "2,000", [], "1000000", "0.00"],
  [[MOCK], "WELCOME", "2,000", [], "0", "2,000"],
  [[CHIP], "WRONG", "24,500", ["1,500", "23,000"], "0", "24,500"],
])(
  "cart, billing and payment agree on %j with the coupon '%s'",
  async (items, coupon, total, parts, discount, payable) => {
    await openCart(...items);
    expect(textOf(".payable dd")()).toBe(`₹${total}/-`);
    await goToBilling();
    if (coupon) await applyCoupon(coupon);
    const amounts = Array.from(document.querySelectorAll(".figures dd"), ({ textContent }) => textContent);
    expect(amounts).toEqual([total, ...parts, discount, payable].map((amount) => `₹${amount}`));

    await tap("PLACE ORDER");
    await expect.poll(() => device.calls("navigate")).toHaveLength(1);
    const { pathname, searchParams } = new URL(String(device.calls("navigate")[0]?.values[0]));
    const asked = new URL(searchParams.get("path") ?? "", location.href).searchParams.get("amount");
    expect([pathname, searchParams.get("uid"), Number(asked)]).toEqual([
      "/api/login/redirect",
      "1001",
      Number(payable.replaceAll(",", "")),
    ]);
  },
);

test("one wish is one order: whoever taps again, or comes back to the same form, gets that one", async () => {
  const orders = () => sentTo("/api/cartitembilling").length;
  await openCart(MOCK);
  const order = button("PLACE ORDER").element() as HTMLElement;
  for (let taps = 0; taps < 2; taps++) order.click();
  await isOpen("BuyNowBilling");
  await fill(ADDRESS);
  await agree();
  expect(device.calls("makeHttpGetCall").filter(isCheckout)).toHaveLength(1);

  await tap("PLACE ORDER");
  await expect.poll(() => device.calls("navigate")).toHaveLength(1);
  await tap("PLACE ORDER");
  await expect.poll(() => device.calls("navigate")).toHaveLength(2);
  const [first, second] = device.calls("navigate");
  expect([orders(), second]).toEqual([1, first]);
  expect(JSON.parse(device.platform.getPreference("openpayments"))).toHaveProperty("1001");

  await page.getByLabelText("Pay Offline").click();
  await tap("PLACE ORDER");
  await shows("Step 1");
  handleBackClick();
  await tap("PLACE ORDER", "Ok, Got It");
  handleBackClick();
  await tap("PLACE ORDER");
  await shows("Step 1");
  expect(orders()).toBe(2);
});

test("a discount goes when its code is changed, and what was typed stays", async () => {
  await openCart(MOCK);
  await goToBilling();
  await applyCoupon("SAVE500");
  await fill({ coupon_code: "SAVE5" });
  expect([textOf("#p_cr_pr")(), inputValue("shipping_state"), inputValue("shipping_city")]).toEqual([
    "₹2,000",
    "Delhi",
    "Delhi",
  ]);
});

test.each([
  ["SAVE500", "₹1500.00", "SAVE500"],
  ["WRONG", "₹2,000", ""],
])("the code %s, typed but not applied, shows %s before the order goes", async (typed, payable, sent) => {
  await openCart(MOCK);
  await goToBilling();
  await fill({ coupon_code: typed });
  await tap("PLACE ORDER");
  await expect.poll(textOf("#coupon_errmsg")).not.toBe("");
  expect([textOf("#p_cr_pr")(), sentTo("/api/cartitembilling")]).toEqual([payable, []]);
  await tap("PLACE ORDER");
  await expect.poll(() => sentTo("/api/cartitembilling")).toMatchObject([{ coupon_code: sent }]);
});

test("a refused removal is told, and a removed course takes its charges along", async () => {
  await openCart(CHIP, MOCK);
  await tap("PLACE ORDER");
  await isOpen("BuyNowBilling");
  handleBackClick();
  device.portal.force("/api/removecartitems", 500);
  await tap(/^Remove Medical/);
  await shows(ERROR_MESSAGE);
  device.portal.force("/api/removecartitems");
  await tap("Ok", /^Remove Medical/);
  await expect.poll(textOf("#no_of_items")).toBe("1");
  await tap("PLACE ORDER");
  await isOpen("BuyNowBilling");
  expect([textOf("#tot_pr")(), document.getElementById("subtot_info")]).toEqual(["₹2,000", null]);
});

test.each([
  ["/api/getcartitems", "BuyNowCart"],
  ["/api/cartitemcheckout", "BuyNowBilling"],
] as const)("where %s fails, %s says so and takes no order", async (path, screen) => {
  await openCart(MOCK);
  device.portal.force(path, 500);
  await open(screen);
  await shows(ERROR_MESSAGE);
  expect([document.body.textContent?.includes("PLACE ORDER"), device.isBusy]).toEqual([false, false]);
});

test("the instructions for paying offline come only for an order that was saved", async () => {
  await openCart(MOCK);
  await goToBilling();
  await page.getByLabelText("Pay Offline").click();
  device.portal.force("/api/cartitembilling", 500);
  await tap("PLACE ORDER");
  await shows(ERROR_MESSAGE);
  device.setOnline(false);
  await tap("Ok", "PLACE ORDER");
  await shows(INTERNET_ERROR);
  await expect.element(button("Ok, Got It")).not.toBeInTheDocument();

  device.setOnline(true);
  device.portal.force("/api/cartitembilling");
  await tap("Ok", "PLACE ORDER", "Ok, Got It", "Access Learning Portal");
  await isOpen("AllSubjects");
  const order = { ...ADDRESS, billing_country: "India", payment_method: "offline" };
  expect(sentTo("/api/cartitembilling"), "the refused one, and the one that was saved").toMatchObject([
    order,
    order,
  ]);
  expect([device.calls("navigate"), document.querySelector(".store_popup")]).toEqual([[], null]);
  // The course comes once the cheque has.
  const { payments } = JSON.parse(device.platform.getPreference("openpayments"))["1001"];
  expect(payments).toMatchObject([{ isByCheque: true }]);
});

test("a billing address of its own has the states of its own country", async () => {
  await openCart(MOCK);
  await goToBilling();
  await page.getByLabelText("My Billing address").click();
  await fill({ billing_address: "1 Hill Road", billing_pincode: "012345" });
  await tap("PLACE ORDER");
  await shows("Please enter valid pin code");
  expect(inputValue("billing_pincode")).toBe("");
  await fill({
    billing_pincode: "446000",
    billing_city: "Ottawa",
    billing_country: "Canada",
    billing_state: "Ontario",
  });
  await tap("PLACE ORDER");
  await expect
    .poll(() => sentTo("/api/cartitembilling"))
    .toMatchObject([
      {
        shipping_state: "Delhi",
        billing_country: "Canada",
        billing_state: "Ontario",
        correspondence_address: "off",
      },
    ]);
});

test("the enrollment is offered once, survives a failed save and ends on the confirmation", async () => {
  device.platform.setPreference("buynowsuccess", "true");
  await showScreen("BuyNowEnrollment");
  await shows("₹ 1,50,000/-");
  expect(device.platform.getPreference("buynowsuccess")).toBe("");
  await tap("Continue", "COMPLETE ENROLLMENT");
  await shows("Please enter date of birth");
  const address_1 = 'Flat "A"\nPark Road';
  await fill({
    student_dob: "2008-05-17",
    address_1,
    state_1: "Goa",
    student_class: "12th Class",
    user_stream: "JEE (Main & Adv)",
  });
  for (const source of ["Website", "Newspaper"]) await page.getByLabelText(source).click();
  await agree();

  device.portal.force("/api/userenrollment", 500);
  await tap("COMPLETE ENROLLMENT");
  await shows(ERROR_MESSAGE);
  device.portal.force("/api/userenrollment");
  await tap("Ok");
  await fill({ student_class: "11th Class" });
  await tap("COMPLETE ENROLLMENT");
  await isOpen("BuyNowConfiramation");
  await shows("9000000001");

  const typed = {
    package: "0",
    student_name: "Asha",
    student_dob: "17-05-2008",
    student_gender: "male",
    address_1,
    state_1: "Goa",
    know_abt_dorvik: "newspaper,website",
  };
  const sent = sentTo("/api/userenrollment");
  expect(sent).toMatchObject([
    { ...typed, student_class: "2", user_stream: "JEE (Main & Adv)" },
    { ...typed, student_class: "3", user_stream: "0" },
  ]);
  expect(Object.keys(sent[0] as object)).toHaveLength(27);
});
