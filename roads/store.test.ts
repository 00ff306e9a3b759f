/*
 * Buys courses in two shops: the app's own store, with cart, coupon and enrolment, and the web
 * shop with its shorter payment page. What counts is the student's list of products, checked on
 * screen and, for payments that come to nothing, in the device's storage. The last road delays or
 * breaks the portal's answer about the products, and expects a paid course to turn up after a
 * restart.
 */
import { type App, expect, road } from "./kit";

const COURSE = "Medical, Class XII";

/**
 * The stored content is compared as a whole, so any change to the list would show, not just an
 * added course.
 */
const storedProducts = (app: App) =>
  app.device((device) => device.platform.getObjectProperty("userproducts", "1002", "content"));

road(
  "a student buys a course in the app's store, pays, enrols and finds its subjects",
  async (app) => {
    await app.signIn("online@example.com");
    await expect(app.button("Mathematics")).toBeVisible();
    // Botany belongs to the course about to be bought; its absence here gives the check at the end
    // its meaning.
    await expect(app.button("Botany")).toBeHidden();
    await app.tap(/^Explore$/, "FULL COURSES", COURSE, "ADD TO CART", "GO TO CART");
    await expect(app.text("₹24,500/-")).toBeVisible();
    await app.tap("PLACE ORDER");

    await app.page.getByLabel("Address", { exact: true }).first().fill("12 Park Road");
    await app.page.getByLabel("Pin Code").first().fill("110001");
    await app.page.getByLabel("City").first().fill("New Delhi");
    await app.page.getByLabel("State").first().selectOption("Delhi");
    await app.fill({ "Have a Coupon?": "SAVE500" });
    await app.tap("APPLY COUPON");
    // The coupon takes 500 off 24,500. The same 24,000 must then appear on the payment page and on
    // the receipt, each in its own format.
    await expect(app.text("₹24000.00")).toBeVisible();
    await app.page.getByLabel("I agree").check();
    await app.tap("PLACE ORDER");
    await expect(app.text("To pay: ₹24000.00")).toBeVisible();
    await app.tap("Pay now");

    await expect(app.text("₹ 24,000/-")).toBeVisible();
    await app.tap("Continue", "COMPLETE ENROLLMENT");
    await app.fill({ "Date of Birth (DD-MM-YYYY)*": "2008-05-17" });
    await app.page.getByLabel("I agree").check();
    await app.tap("COMPLETE ENROLLMENT", "BACK TO HOME");
    // Opens the choice of courses under the current one and switches to the new one, whose
    // subjects then show.
    await app.tap(app.text("Premium JEE(Main)"), app.text("Premium AIPMT(Medical)"));
    await expect(app.button("Botany")).toBeVisible();
  },
  { settings: { SSO_ECOMMERCE: false } },
);

road("in the web shop a failed and a cancelled payment change nothing", async (app) => {
  await app.signIn("online@example.com");
  const before = await storedProducts(app);
  // Both endings run in one session, so the second also shows that the first left the shop usable.
  for (const ending of ["Let it fail", "Cancel"]) {
    await app.tap(/^Explore$/, `Buy ${COURSE}`, ending);
    await expect(app.button("Mathematics")).toBeVisible();
    expect(await storedProducts(app)).toBe(before);
    expect(await app.device((device) => device.platform.getPreference("paymet_txnid"))).toBe("");
  }
});

road("whoever has paid gets the course: at once, or as soon as the portal lists it", async (app) => {
  // Makes the portal answer the request for products with the given status. Called without one, it
  // is used to end that before the restart.
  const fail = (status?: number) =>
    app.device(({ portal }, status) => portal.force("/api/getuserproducts", status), status);
  // Looks the course up under the education details and returns to the subjects, where the next
  // purchase can start.
  const isThere = async (course: string) => {
    await app.tap("Continue", app.text("EDUCATION DETAILS"));
    await expect(app.text(course)).toBeVisible();
    await app.back();
    await expect(app.button("Mathematics")).toBeVisible();
  };
  await app.signIn("online@example.com");
  await app.tap(/^Explore$/, `Buy ${COURSE}`, "Pay now");
  await isThere(COURSE);

  await app.tap(/^Explore$/, "Buy Engineering, Class XII", "Pay, with the course a minute later");
  await expect(app.button("Mathematics")).toBeVisible();
  // Moves the clock on by 60,000 milliseconds, the minute by which this course was to come late.
  await app.device((device) => device.setClock(60_000));
  await app.restart();
  await isThere("Engineering, Class XII");

  await app.tap(/^Explore$/, "Buy Medical Crash Course");
  await expect(app.button("Pay now")).toBeVisible();
  // Set after the payment page has opened, so the failure meets the request that follows the
  // payment.
  await fail(500);
  await app.tap("Pay now");
  await expect(app.button("Mathematics")).toBeVisible();
  await fail();
  await app.restart();
  await isThere("Medical Crash Course");
});
