/*
 * Runs the shop's lists and detail screens in a real browser page against a simulated device and
 * portal. The tests tap through the screens as a student would, force single portal paths to fail,
 * and then compare what is shown with what was sent. They cover ticking, sorting, lost networks,
 * the cart button, callback requests and links from outside. A forced answer holds until it is
 * forced anew or lifted, so the order of the steps within a test matters.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { shows } from "../../../../device/sight";
import { device } from "../../../../device/test";
import * as messages from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { callSaveLead } from "../../../services/account/leads";
import { StoreProduct } from "../../../services/store/records";
import { handleBackClick } from "../../../shell/frame/back/back";
import { button, fill, sentTo, tap, textOf } from "../store.fixture";

/**
 * textOf gives back a function, so each total() reads the page as it is at that moment.
 */
const total = textOf(".atc_price");
const tick = (label: string) => page.getByLabelText(label).first().click();
const rows = () =>
  Array.from(document.querySelectorAll(".tick_list small"), ({ textContent }) => textContent);
/**
 * Calls a function that the app has put on window, by its name and with a whole address, of which
 * the query is the part that varies.
 */
const call = (name: string, query = "") =>
  Reflect.get(window, name)(`https://portal.example.com/store?${query}`);

test("ticked modules go into the cart together, and only a real add turns the button", async () => {
  await showScreen("BuynowModulesList");
  // The three prices are the basis for the sums below: 3,000 + 1,200 + 0 makes 4,200, and without
  // Module 2 at 3,000 there remain 1,200.
  expect(rows()).toEqual(["₹ 3,000", "₹ 1,200", "₹ 0"]);
  await tap("ADD TO CART");
  await shows(messages.SELECT_MODULE_ERROR_MESSAGE);
  await tap("Ok");
  await tick("SELECT ALL");
  expect(total()).toBe("₹ 4,200/-");
  await tick("Physics, Module 2");
  expect(total()).toBe("₹ 1,200/-");

  // The first add fails on purpose. The later tap on ADD TO CART finds its button only if the
  // failure has left the label as it was.
  device.portal.force("/api/addtocart", 500);
  await tap("ADD TO CART");
  await shows(messages.ERROR_MESSAGE);
  // Without a status the forced answer is lifted, and the portal replies normally again.
  device.portal.force("/api/addtocart");
  await tap("Ok", "ADD TO CART");
  await expect.poll(textOf("#no_of_items")).toBe("1");
  // Only the module for 1,200 is sent. The one that costs nothing is not in the request, although
  // SELECT ALL was pressed.
  expect(sentTo("/api/addtocart").at(-1)).toEqual([
    { product_nid: "7527260", subscription_type: "75272601" },
  ]);
  await tap("GO TO CART");
  await isOpen("BuyNowCart");
  handleBackClick();
  await isOpen("BuynowModulesList");
});

test("a sort starts the list afresh; a subject is kept across groups, unless it has nothing", async () => {
  await showScreen("BuynowModulesList");
  await tick("SELECT ALL");
  await tap("Sort", "PRICE - LOW TO HIGH");
  // The rows now rise in price, and the empty total shows that the ticks were dropped with the old
  // order.
  expect([rows(), total()]).toEqual([["₹ 0", "₹ 1,200", "₹ 3,000"], ""]);
  await tap("COMBO");
  await shows("Physics and Chemistry");
  await tap("CHEMISTRY");
  await shows("Chemistry, Module 1");
  const other = document.querySelector('.tabs [aria-selected="false"]') as HTMLElement;
  await page.elementLocator(other).click();
  // A tab's id ends in its group's id, so this waits until the tapped group has become the active
  // one.
  await expect.poll(() => `group_${CONTROLLER.getVariable("activegroupid")}`).toBe(other.id);
  device.portal.force("/api/get/product/module", 500);
  await tap("PHYSICS");
  await shows(messages.ERROR_MESSAGE);
  // A forced 200 brings no products here, unlike a lifted answer. So the same tap on PHYSICS is
  // tried once as a failure and once as an empty subject, and CHEMISTRY stays current after both.
  device.portal.force("/api/get/product/module", 200);
  await tap("Ok", "PHYSICS");
  await shows(messages.NO_PRODUCTS_MESSAGE);
  expect(textOf(".subject_column [aria-current]")()).toBe("CHEMISTRY");
});

test("combo modules that didn't come are asked for again, and the ticks stay", async () => {
  await showScreen("BuynowModulesList");
  // The failure is set after the list has loaded, so it hits only the request that follows the
  // sort.
  device.portal.force("/api/get/product/module", 500);
  await tap("Sort", "PRICE - LOW TO HIGH");
  await shows("The combo modules could not be loaded.");
  await tick("SELECT ALL");
  device.portal.force("/api/get/product/module");
  await tap("Try again");
  await shows("COMBO");
  // Waits for the device to finish, so that a late redraw which lost the ticks would still be
  // noticed in the total.
  await expect.poll(() => device.isBusy).toBe(false);
  expect([total(), document.querySelector(".notice")]).toEqual(["₹ 4,200/-", null]);
});

// Each row gives a list, one path that it loads from, and a text that appears only once loading
// has worked. Some lists stand here twice because they draw on two paths, and a failure of either
// must show.
test.each([
  ["BuyNowCourseList", "/api/get/product/course", "Medical, Class XII"],
  ["BuynowTestseriesList", "/api/get/product/testseries", "MOCK TEST"],
  ["BuynowTestseriesList", "/api/get/product/testcollection", "BUY INDIVIDUAL TESTS"],
  ["BuynowModulesList", "/api/get/product/module", "SELECT ALL"],
  ["BuynowModulesList", "/api/getpublishedproductsforsubjects/count", "SELECT ALL"],
  ["BuynowChapterList", "/api/get/product/chapters", "SELECT ALL"],
  ["BuynowChapterList", "/api/getallsubjects", "SELECT ALL"],
] as const)("%s tells a lost network and a failed %s from an empty list", async (screen, path, text) => {
  await startApp();
  device.setOnline(false);
  await open(screen);
  await shows(messages.INTERNET_ERROR);
  device.setOnline(true);
  device.portal.force(path, 500);
  await tap("Try again");
  await shows(messages.ERROR_MESSAGE);
  // Matches messages for empty lists, such as "No Chapters", which must not appear when the
  // products merely failed to load.
  await expect.element(page.getByText(/^No [A-Z]/)).not.toBeInTheDocument();
  device.portal.force(path);
  await tap("Try again");
  await shows(text);
  await expect.element(button("Try again")).not.toBeInTheDocument();
});

// TABLET is chosen in the list, then ONLINE on the product's own page, and that is the one added.
test("a course opens on the version chosen in the list, and a visit adds one version", async () => {
  await showScreen("BuyNowCourseList");
  await tap("TABLET");
  await shows("₹1,25,000/-");
  await tap("Medical, Class XII");
  await shows("Warranty:");
  await tap("+ MORE", "- LESS", "ONLINE", "ADD TO CART");
  await expect.element(button("GO TO CART")).toBeVisible();
  await tap("CHIP");
  expect(total()).toBe("₹ 24,500/-");
  await tap("GO TO CART");
  await isOpen("BuyNowCart");
  // One request only, for 7013: the later tap on CHIP added nothing, and the button still led to
  // the cart.
  expect(sentTo("/api/addtocart")).toEqual([[{ product_nid: "701", subscription_type: "7013" }]]);
});

// Modules and test series refuse a product at price 0, while a chapter goes into the cart.
test.each([
  ["BuyNowModuledetail", messages.CANNOT_ADD_PRODUCT_TO_CART],
  ["BuyNowTestseriesdetail", messages.CANNOT_ADD_PRODUCT_TO_CART],
  ["BuyNowChapterdetails", "GO TO CART"],
] as const)(
  "on %s a product that costs nothing gets '%s', and its texts run no script",
  async (screen, outcome) => {
    await startApp({ prepare: () => device.portal.force("/api/addtocart", 200) });
    // The handler must be gone from the page, while the bold text itself must stay.
    const markup = '<b onclick="steal()">Bold</b>';
    const product = StoreProduct({
      nid: 1,
      price: 0,
      description: markup,
      features: [markup],
      package_includes: { a: markup },
    });
    // Takes the place of the list, which would otherwise hand over the product; currentProduct
    // throws without it.
    CONTROLLER.setVariable("currentproduct", product as StoreProduct);
    await open(screen);
    // One bold text each from the description, the features and the package.
    expect(document.querySelectorAll(".store b:not([onclick])")).toHaveLength(3);
    await tap("ADD TO CART");
    await shows(outcome);
  },
);

test("a request for a call is checked, sent, and leaves a lead whose log holds no token", async () => {
  // The lead goes out through window.fetch, which is replaced so that nothing leaves the browser
  // and the body can be read. It is restored after the test, even a failed one.
  const lead = vi.spyOn(window, "fetch").mockImplementation(async () => new Response("{}"));
  onTestFinished(() => lead.mockRestore());
  window.SETTINGS = { SAVE_LEADS_ACCESS_TOKEN: "secret" };
  await showScreen("BuyNowCourseList");
  await tap("TABLET", "REQUEST A CALLBACK");
  // In turn: nothing but a space, a number without a name, and a number that is one digit short.
  for (const [full_name, mobile, message] of [
    [" ", "", messages.ENTER_ALL_FIELDS],
    ["", "9000000001", messages.FULL_NAME],
    ["Asha", "900000000", messages.VALID_PHONE_NUM],
  ] as const) {
    await fill({ full_name, mobile });
    await tap("SUBMIT");
    await shows(message);
  }
  // Only the number is filled in. The name from the last round is still there, since a wrong
  // number clears just its own field.
  await fill({ mobile: "9000000007" });
  await tap("SUBMIT");
  await shows("THANKS!");
  expect(sentTo("/api/zoho")).toEqual([{ full_name: "Asha", mobile: "9000000007", id: "APP-RCBlisting" }]);
  const sent = JSON.parse(String(lead.mock.calls[0]?.[1]?.body));
  // TABLET was tapped, yet the lead carries the chip version with plan 7012, as leadVersion has
  // chosen it.
  expect(sent).toMatchObject({
    SKUID: 701,
    CourseType: "chip",
    SubScriptionID: "7012",
    sku: "SKU-7012",
    AccessToken: "secret",
  });
  // The token belongs in the request's body, but not in what callSaveLead gives back.
  expect(JSON.stringify(await callSaveLead("Asha", "9000000007"))).not.toContain("secret");

  device.portal.force("/api/zoho", 500);
  // Nothing is typed this time: the values with which the form opens pass the checks, so the
  // forced failure is reached.
  await tap("OK", "REQUEST A CALLBACK", "SUBMIT");
  await shows(messages.REQUEST_CALLBACK_MESSAGE);
});

// Rows hold a window function, its query, the screen it ends on and a text there. A known product
// with an unknown plan, sub_type=9, ends on the list, but a missing sub_type or tid ends on
// AllSubjects with a message. Product 721 opens as a test series even through the function for
// collections.
test.each([
  ["loadBuynowCourselisting", "", "BuyNowCourseList", "Engineering, Class XII"],
  ["loadBuynowCourseDetails", "pid=701&sub_type=7013", "BuyNowProductdetails", "₹ 24,500/-"],
  ["loadBuynowCourseDetails", "pid=701&sub_type=9", "BuyNowCourseList", "Medical, Class XII"],
  ["loadBuynowCourseDetails", "pid=701", "AllSubjects", messages.PRODUCT_OR_SUBSCRIPTION_TYPE_ERROR],
  ["loadBuynowCrashCourselisting", "", "BuyNowCourseList", "CRASH COURSES"],
  ["loadBuynowCrashCourseDetails", "pid=711&sub_type=7113", "BuyNowProductdetails", "Medical Crash Course"],
  ["loadBuynowModulelisting", "gid=218151&tid=2715", "BuynowModulesList", "Mathematics, Module 1"],
  ["loadBuynowModulelisting", "gid=1&tid=2727", "BuynowModulesList", "Physics, Module 1"],
  ["loadBuynowModulelisting", "gid=218151", "AllSubjects", messages.GROUP_OR_CATEGORY_INFO_ERROR],
  [
    "loadBuynowModulelDetails",
    "gid=233758&tid=2727&pid=7527271&sub_type=75272711",
    "BuyNowModuledetail",
    "Chemistry, Module 2",
  ],
  ["loadBuynowChapterlisting", "gid=233758&tid=2726", "BuynowChapterList", "Electric Charges and Fields"],
  [
    "loadBuynowChapterDetails",
    "gid=233758&tid=2726&pid=763121&sub_type=7631211",
    "BuyNowChapterdetails",
    "Subject: Physics",
  ],
  ["loadBuynowTestseriesOrTestcollectionlisting", "", "BuynowTestseriesList", "30+"],
  ["loadBuynowTestseriesionDetails", "pid=721&sub_type=7211", "BuyNowTestseriesdetail", "1500+"],
  [
    "loadBuynowTestcollectionDetails",
    "pid=731&sub_type=7311",
    "BuyNowTestseriesdetail",
    "TEST COLLECTION DETAIL",
  ],
  [
    "loadBuynowTestcollectionDetails",
    "pid=721&sub_type=7211",
    "BuyNowTestseriesdetail",
    "TEST SERIES DETAIL",
  ],
] as const)("%s with '%s' ends on %s", async (name, query, screen, text) => {
  await startApp();
  await call(name, query);
  await isOpen(screen);
  await shows(text);
});

test("a linked product opens once, and without network only back leads on, past the web shop", async () => {
  await startApp();
  await call("loadBuynowCourseDetails", "pid=701&sub_type=7012");
  await isOpen("BuyNowProductdetails");
  handleBackClick();
  // Sorting draws the list again. If the link were still remembered, this would open the product a
  // second time.
  await tap("Sort", "WHAT’S NEW");
  expect(textOf(".product_card h2")()).toBe("Engineering, Class XII");

  device.setOnline(false);
  // Both ways forward are refused with a message, and the student stays on the list.
  for (const leave of [() => tap("Medical, Class XII"), () => tap("Cart")]) {
    await leave();
    await shows(messages.INTERNET_ERROR);
    await tap("Ok");
  }
  expect(CONTROLLER.activeViewName).toBe("BuyNowCourseList");
  handleBackClick();
  await isOpen("AllSubjects");
});
