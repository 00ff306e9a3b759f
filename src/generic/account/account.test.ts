/*
 * Drives the real screens in a browser against a simulated device and portal, and checks how a
 * learner gets in, registers and uses the menu. A test usually starts the app with a prepared
 * record, acts through labels and buttons, then reads what the device has stored, which native
 * calls were made and which pages were loaded. Pages are watched before the step that loads one,
 * and the expected address tells the outcomes apart: "index.html?ftl=true" follows content fetched
 * for a learner, plain "index.html" a resumed or network bootstrap. Failures are forced on the
 * portal by address or on the native side by a spy.
 */
import { describe, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { product } from "../../../device/content/accounts";
import { isOpen, open, startApp } from "../../../device/generic/app";
import type { Launch } from "../../../device/generic/sample";
import { GROUP, SUBJECT } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { openPayments, reportPaid } from "../../services/account/payments";
import { wipeDevice } from "../../services/account/wipe";
import type { Product } from "../../services/catalogue/records";
import { restoreSessionUser } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { fetchPurchases, lookForPurchases } from "../../shell/entry/purchases";
import { start } from "../../shell/start/start";
import { handleBuyNowClick } from "../access/buynow";
import { upgradeQuestion } from "../base/upgraderule";
import { CONTROLLER } from "../controller";
import { buy, change, stored, tap, watchPages } from "../screens.fixture";

/**
 * Fills the fields one after another in the order of the entries, which counts where one field's
 * content changes the form. The label has to match exactly, so "Email" can't hit a longer label
 * that contains it.
 */
async function fill(entries: Record<string, string>) {
  for (const [label, text] of Object.entries(entries))
    await page.getByLabelText(label, { exact: true }).fill(text);
}

/**
 * The parameters are capitalised because the shorthand object turns their names into the labels of
 * the fields.
 */
async function signIn(Email: string, Password: string) {
  await fill({ Email, Password });
  await tap("Sign In");
}

/**
 * MEDICAL is the same group as GROUP, so tests that prepare a record with GROUP and tests that
 * list MEDICAL speak of one class.
 */
const [MEDICAL, JEE, FOUNDATION] = [GROUP, "218151", "252310"];

/** From now on the portal lists these for the learner. */
function list(groups: string[], ...products: Product[]) {
  // Changes the portal's account alone and keeps its other fields; the device learns of the new
  // groups and products when it next asks. Without such an account nothing happens.
  const account = device.portal.accounts.named("student@example.com");
  if (account) device.portal.accounts.save({ ...account, groups, products });
}

/** The learner's groups that the session and the device both have. */
const heldGroups = () =>
  stored("currentuser", "1").groups.filter((nid: string) => stored("group", nid)?.nid === nid);

/** The next content doesn't fit on the device. */
function fillStorage(): void {
  // Only one call gets this answer. The spy then falls through to the platform's own method, so a
  // second try in the same test succeeds without any clearing up.
  const full = JSON.stringify({ bootstrap_status: "error", bootstrap_message: "The storage is full" });
  vi.spyOn(device.platform, "bootstrapUser").mockReturnValueOnce(full);
}

/**
 * Starts with no learner on the device, so each test has to sign in or register by itself.
 */
async function signedOut(settings?: Launch["settings"]) {
  await startApp({ account: false, settings });
  await open("Signin");
}

describe("signing in", () => {
  // Two empty fields have a message of their own; with one of them filled, the message names the
  // other. The last two rows pass the checks of the form and are refused for the account itself.
  test.each([
    ["", "", "Please enter all the fields"],
    ["", "x", "Email field cannot be left empty"],
    ["a", "x", "Invalid Email Address"],
    ["student@example.com", "", "Password field cannot be left empty"],
    ["student@example.com", "wrong", "The email and password do not match"],
    ["blocked@example.com", "student", "We are sorry, your account is blocked."],
  ])('"%s" with "%s": %s', async (name, password, text) => {
    await signedOut();
    await signIn(name, password);
    await shows(text);
    // The password is emptied after every refusal, whichever check it came from.
    await expect.element(page.getByLabelText("Password")).toHaveValue("");
  });

  // The three steps are the groups, the products and the content on the device. Whichever breaks,
  // no learner may stay stored, or the next start would find a session without its content.
  test.each([
    ["/api/getgroupsforuser", "Error while getting user groups"],
    ["/api/getuserproducts", "Installation cannot be completed."],
    ["bootstrapUser", "The storage is full. Contact Mavrin support"],
  ])("a failure of %s leaves nobody signed in, and the next try works", async (step, text) => {
    const pages = watchPages();
    await signedOut({ DOWNLOAD_DATABASE: false });
    // This step is a native method and not an address of the portal, so it is broken by the spy
    // and not by a forced status.
    if (step === "bootstrapUser") fillStorage();
    else device.portal.force(step, 500);
    await signIn("student@example.com", "student");
    await shows(text);
    expect(stored("currentuser", "1")).toBeNull();

    // Without a status the forced answer is lifted. For the native step the spy has already used
    // up its one failure.
    device.portal.force(step);
    await signIn("student@example.com", "student");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    const { groups } = stored("currentuser", "1");
    expect(groups).toHaveLength(2);
    // The record may name only groups whose content is stored, so each id is looked up and
    // compared with the nid found there.
    expect(groups.map((nid: string) => stored("group", nid)?.nid)).toEqual(groups);
  });

  test("a learner with two products gets the content of all their groups", async () => {
    const pages = watchPages();
    await signedOut();
    // The first product names "7", which is none of the learner's groups, and the second names
    // MEDICAL alone. JEE has to come all the same, because the groups count and not the products.
    list(
      [MEDICAL, JEE],
      product("1", "Crash Course", "course", ["7"]),
      product("2", "Medical", "course", [MEDICAL]),
    );
    await signIn("student@example.com", "student");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(heldGroups()).toEqual([MEDICAL, JEE]);
  });

  test("a late course brings its class beside the others, and a failure leaves these as they were", async () => {
    const pages = watchPages();
    const bought = product("1", "Both", "course", [MEDICAL, JEE]);
    await startApp({
      // The payment is reported for the restored learner, and the portal lists one class more than
      // the device holds. The full storage then breaks the first attempt to fetch it.
      prepare() {
        restoreSessionUser();
        reportPaid("T1", "500.00");
        list([MEDICAL, JEE, FOUNDATION], bought, product("2", "Foundation", "course", [FOUNDATION]));
        fillStorage();
      },
    });
    await shows("The storage is full. Contact Mavrin support");
    // After the failure the two earlier groups are still held with their content, and no page was
    // loaded.
    expect([heldGroups(), pages.mock.calls]).toEqual([[MEDICAL, JEE], []]);
    await fetchPurchases();
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(heldGroups()).toEqual([MEDICAL, JEE, FOUNDATION]);
    // The payment stays in the list but no longer counts as paid, now that its course has come.
    expect(openPayments()).toMatchObject([{ isPaid: false }]);
  });

  test("a late course comes too where the chapters of the only subject take the place of the subjects", async () => {
    const pages = watchPages();
    const bought = { ...product("1", "Physics", "course", [MEDICAL]), subject: [SUBJECT] };
    // One group and a product with one subject leave the learner a single subject, so its chapters
    // open in place of the subject screen. The look for purchases must not depend on that screen.
    await startApp({
      settings: { CHECK_CATEGORY_COUNT: true },
      prepare() {
        change("currentuser", "1", { groups: [MEDICAL] });
        buy(bought);
        restoreSessionUser();
        reportPaid("T1", "500.00");
        list([MEDICAL, JEE], bought, product("2", "Engineering", "course", [JEE]));
      },
    });
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
  });

  test("a course from the portal's shop comes although the learner has never come back from its payment", async () => {
    const pages = watchPages();
    await startApp();
    buy({ type: "course", subject: ["1"] });
    // Opens the shop without reporting any payment. That the shop was opened has to be enough for
    // the next start to ask the portal for new products.
    handleBuyNowClick();
    list([MEDICAL, JEE, FOUNDATION], product("2", "Foundation", "course", [FOUNDATION]));
    // The app was closed on the payment page.
    await start();
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(heldGroups()).toEqual([MEDICAL, JEE, FOUNDATION]);
  });

  test("a learner whom the portal signed out comes back with the password of today", async () => {
    // The device holds another password than the portal, so checking against the stored one would
    // refuse the learner.
    const prepare = () =>
      change("currentuser", "1", { loginRequiredOnline: true, password: "old", groups: [GROUP] });
    await startApp({ prepare });
    // The address is fixed to the stored learner, which is why only the password is filled in
    // below.
    await expect.element(page.getByLabelText("Email")).toHaveAttribute("readonly");
    await fill({ Password: "student" });
    await tap("Sign In");
    await isOpen("AllSubjects");
    // The device keeps the MD5 string of the password, so the new one is compared in that form.
    // The groups stay as they were and the login flag is cleared.
    const password = device.platform.getMD5String("student");
    expect(stored("currentuser", "1")).toMatchObject({
      password,
      groups: [GROUP],
      loginRequiredOnline: false,
    });
    expect(device.calls("initializeUser")).toHaveLength(1);
  });

  test("a session that was cut off before it had groups becomes whole with the next sign-in", async () => {
    const pages = watchPages();
    // An empty list of groups marks the session as incomplete. The sign-in therefore fetches the
    // content as for a new learner, where a complete session would go straight to AllSubjects.
    await startApp({ prepare: () => change("currentuser", "1", { groups: [], loginRequiredOnline: true }) });
    await fill({ Password: "student" });
    await tap("Sign In");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(heldGroups()).toEqual([MEDICAL, JEE]);
  });

  test("a learner who has another address by now isn't held to the earlier one", async () => {
    await startApp({
      prepare: () => change("currentuser", "1", { loginRequiredOnline: true, email: "earlier@example.com" }),
    });
    await fill({ Password: "student" });
    await tap("Sign In");
    // The portal doesn't know the stored address. Once it has said so, the field has to accept
    // another one, or the learner could never get in.
    await shows("User is not registered");
    await signIn("student@example.com", "student");
    await isOpen("AllSubjects");
    expect(stored("currentuser", "1").email).toBe("student@example.com");
  });

  test("after a refused session without an address another learner gets content of their own", async () => {
    const pages = watchPages();
    await startApp({
      // With an empty address there is nobody to hold the form to. The uid left in the record must
      // not make the next learner pass for the earlier one.
      prepare: () => change("currentuser", "1", { loginRequiredOnline: true, email: "", uid: "1" }),
    });
    await signIn("online@example.com", "student");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(stored("currentuser", "1").email).toBe("online@example.com");
  });

  test("with network the portal checks the password, which may have changed since", async () => {
    await startApp({
      // The stored password is wrong on purpose: only a check by the portal can let "student" in.
      // Success also clears the offline flag.
      prepare: () => change("currentuser", "1", { loginRequiredOffline: true, password: "old" }),
    });
    await fill({ Password: "student" });
    await tap("Sign In");
    await isOpen("AllSubjects");
    expect(stored("currentuser", "1").loginRequiredOffline).toBe(false);
  });

  test("a download that was broken off goes on at the next start", async () => {
    const pages = watchPages();
    await startApp({
      prepare() {
        // Both the device as a whole and the one group are marked as started, which is the state
        // that an interrupted download leaves behind. The start has to bring the device's status
        // to "completed".
        device.platform.setBootstrapStatus("started");
        const group = { nid: GROUP, title: "Class XI", bootstrapStatus: "started" };
        device.store.saveObject("group_bootstrap", GROUP, "content", JSON.stringify(group));
      },
    });
    await expect.poll(() => pages.mock.calls).toEqual([["index.html"]]);
    expect(device.platform.getBootstrapStatus()).toBe("completed");
  });

  test("without network the device checks the password", async () => {
    const pages = watchPages();
    await startApp({ prepare: () => change("currentuser", "1", { loginRequiredOffline: true }) });
    // The network goes only after the start, so the form is already open when the check falls to
    // the device. The stored password is left unchanged here and matches.
    device.setOnline(false);
    await fill({ Password: "student" });
    await tap("Sign In");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
  });

  test("a network bootstrap brings languages, subjects and quizzes", async () => {
    const pages = watchPages();
    await signedOut();
    // Chooses the bootstrap over the network for the sign-in that follows. One language and one
    // subject are then looked up as samples of what it stored.
    signinState.NETWORK_BOOTSTRAP = true;
    await signIn("online@example.com", "student");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html"]]);
    expect([stored("lang", "843").name, stored("subject", "2726").title]).toEqual(["English", "Physics"]);
    expect(device.platform.getBootstrapStatus()).toBe("completed");
  });

  test("an address of the sign-on domain leaves for the portal; another opens the password", async () => {
    const pages = watchPages();
    await signedOut({ SAML_LOGIN: true });
    // With the blank that keyboards add to a suggestion.
    await fill({ Email: "a@example.com ", Password: "x" });
    // Changing the address alone is enough to leave; nothing is tapped. The first address kept the
    // learner on the form, since its password field could be filled, and the single recorded page
    // shows that it led nowhere.
    await fill({ Email: "a@sso.example.com " });
    await expect.poll(() => pages.mock.calls).toHaveLength(1);
    const address = new URL(pages.mock.calls[0][0]);
    expect(address.pathname).toMatch(/\/login\/quillet$/);
    // The portal gets the app's own page as the way back, with samlLogin=true added so that the
    // return can be recognised.
    const back = new URL(address.searchParams.get("redirect") ?? "");
    expect([back.pathname, back.searchParams.get("samlLogin")]).toEqual([location.pathname, "true"]);
  });

  test("who comes back from the single sign-on gets their content", async () => {
    const pages = watchPages();
    await startApp({ account: false, settings: { SAML_LOGIN: true } });
    // The native part has kept this record; the groups come with the content.
    change("currentuser", "1", { uid: "1001", username: "asha", email: "student@example.com" });
    // This preference marks the return from the sign-on. The second start reads it and fetches the
    // content for the record above, which has no groups of its own yet.
    device.platform.setPreference("samlLogin", "true");
    await start();
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(heldGroups()).toEqual([MEDICAL, JEE]);
  });

  test("a refused learner of the single sign-on is led back there, and asked for no password", async () => {
    const pages = watchPages();
    await startApp({
      settings: { SAML_LOGIN: true },
      prepare: () => change("currentuser", "1", { loginRequiredOnline: true, email: "a@sso.example.com" }),
    });
    // The stored address belongs to the sign-on domain, so the screen has no field at all, only
    // the button that leads to the portal.
    expect(document.querySelector("input")).toBeNull();
    await tap("Sign In");
    await expect.poll(() => pages.mock.calls[0]?.[0]).toMatch(/login\/quillet/);
  });

  test("a forgotten password is asked for by name", async () => {
    await signedOut({ ENABLE_FORGOT_PASSWORD: true, SIGNIN_PLACEHOLDER: "Roll" });
    // The first tap opens the form and the second sends it empty. The placeholder "Roll" serves as
    // the label and also begins the error message.
    await tap("Forgot Password?", "E-mail new password");
    await shows("Roll field cannot be left empty");
    await fill({ Roll: "student@example.com" });
    await tap("E-mail new password");
    // The sign-in screen opens beneath the message, so both can be checked at once.
    await isOpen("Signin");
    expect(message()).toContain("An email has been sent");
  });
});

describe("registering", () => {
  // Goes from the sign-in to the form and sends it, which ends on the choice of class. The first
  // "Register" opens the form, the second submits it.
  async function register(Email: string) {
    await signedOut();
    await tap("Register");
    await fill({ Name: "Asha", Email, "Mobile Number": "9000012345", Password: "secret1" });
    await tap("Register");
  }

  test("a class of one stream registers in its own groups", async () => {
    await register("asha@example.com");
    // The last learner on this device has left it.
    device.platform.setPreference("samlLogin", "true");
    // This class has one stream, so the tap registers at once and no choice of stream comes
    // between.
    await tap("Class X");
    await isOpen("BuyNow");
    // A mark left by the learner before would send the new one to the single sign-on, though they
    // have a password.
    expect(device.platform.getPreference("samlLogin")).toBe("");
    expect(stored("currentuser", "1").groups).toEqual(["252310"]);
    expect(device.calls("registerCronJob")).toHaveLength(1);
    const sent = device.calls("makeHttpPostCall").map(({ values }) => String(values[1]));
    expect(sent.filter((body) => body.includes("email_verified"))).toEqual([]);
    // The details from the form, password included, must not stay in the controller once the
    // account is made.
    expect(CONTROLLER.getVariable("userJson")).toBeUndefined();
  });

  test("a new learner comes back by password even if they were never signed in", async () => {
    await register("asha@example.com");
    device.platform.setPreference("samlLogin", "true");
    // The account is made but the sign-in after it fails. The mark has to be gone even then, or
    // the learner would be led to the single sign-on next time.
    device.portal.force("/api/login/user", 500);
    await tap("Class X");
    await expect.poll(message).toBeDefined();
    expect(device.platform.getPreference("samlLogin")).toBe("");
  });

  test.each([
    ["after a reset", wipeDevice, { Email: "asha@example.com", Password: "secret1" }],
    ["on another learner's device", () => {}, { Password: "secret1" }],
  ])("a registration that broke off %s goes on to its own content", async (_, prepare, entries) => {
    const pages = watchPages();
    await startApp();
    // The device is wiped before the account is made, so the wipe can't take away what the
    // registration leaves behind.
    prepare();
    const described = { username: "Asha", email: "asha@example.com", phone: "9000012345" };
    const groups = "Class X Premium Foundation";
    CONTROLLER.getService("User").createUser({ ...described, password: "secret1", groups });
    await start();
    // The second case fills in only the password, so the address of the new learner has to be in
    // the form already.
    await fill(entries);
    await tap("Sign In");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    // Only the group of the new account may be held, none of those that the device had for the
    // learner before.
    expect(heldGroups()).toEqual([FOUNDATION]);
  });

  test("what is bought right after it is awaited until its content is there", async () => {
    await register("asha@example.com");
    await tap("Class X", "Buy Now");
    const account = device.portal.accounts.named("asha@example.com");
    if (account)
      device.portal.accounts.save({ ...account, products: [product("2", "New", "course", [JEE])] });
    // The look finds the new product, but its content can't be stored. The payment then counts as
    // listed and stays open, so that a later fetch tries again.
    fillStorage();
    await lookForPurchases();
    await open("AllSubjects");
    await shows("The storage is full. Contact Mavrin support");
    expect(openPayments()).toMatchObject([{ isListed: true }]);
    const pages = watchPages();
    await fetchPurchases();
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
  });

  test("somebody else's account stays shut", async () => {
    // The address already has an account with another password, so the registration can't sign in
    // with "secret1". Class XII has several streams, hence the second tap.
    await register("student@example.com");
    await tap("Class XII", "Medical");
    await shows("The email and password do not match");
    expect(stored("currentuser", "1")).toBeNull();
  });

  test("without the list of classes the form comes back, filled in", async () => {
    // Forced before registering, because the class screen asks for the list as soon as it opens.
    device.portal.force("/static/mobiledata/class.json", 404);
    await register("asha@example.com");
    await tap("Ok");
    await expect.element(page.getByLabelText("Email")).toHaveValue("asha@example.com");
  });
});

describe("the menu", () => {
  // Hides the imported start within this block: here it launches the app with the three extra
  // entries in the menu.
  const start = () =>
    startApp({ settings: { MENU_ITEMS: ["reset-password", "upgrade-user", "refreshBatch"] } });

  /** What was handed in has to be sent while the portal still knows the learner. */
  const wipeSteps = () =>
    device.calls().flatMap(({ name, values }) => {
      // The logout is known by the address in its first value, the other two steps by the name of
      // the call. Everything else drops out and the order is kept, as in uploadQuiz, logout,
      // deleteDatabase.
      if (String(values[0]).includes("/api/logout")) return "logout";
      return ["uploadQuiz", "deleteDatabase"].includes(name) ? name : [];
    });

  test("Reset App needs the network, and ends on an empty sign-in that still awaits what was paid", async () => {
    await start();
    reportPaid("T1", "500.00");
    device.setOnline(false);
    await tap("More", "Reset App");
    await shows("Internet is required.");
    device.setOnline(true);
    await tap("Ok", "More", "Reset App");
    // The network is checked again after the confirmation, since it can go while the question is
    // open. Nothing may be deleted in that case.
    device.setOnline(false);
    await tap("Ok");
    await shows("Internet is required.");
    expect(device.calls("deleteDatabase")).toEqual([]);
    device.setOnline(true);
    await tap("Ok", "More", "Reset App", "Ok");
    await isOpen("Signin");
    expect(stored("currentuser", "1")).toBeNull();
    expect(wipeSteps()).toEqual(["uploadQuiz", "logout", "deleteDatabase"]);

    const pages = watchPages();
    await signIn("student@example.com", "student");
    await expect.poll(() => pages.mock.calls).toEqual([["index.html?ftl=true"]]);
    expect(stored("group", GROUP)).not.toBeNull();
    // The wipe removes the learner and the content but not the open payment, which is still known
    // after the new sign-in.
    expect(openPayments()).toHaveLength(1);
  });

  test("after a reset of the password only the portal can check it", async () => {
    await start();
    await tap("More", "Reset Password", "Ok");
    await isOpen("Signin");
    expect(stored("currentuser", "1").loginRequiredOnline).toBe(true);
  });

  test("an upgrade is offered only for another product, and the check stores none", async () => {
    await start();
    await tap("More", "Upgrade");
    await shows("No new upgrades");
    const { uid } = stored("currentuser", "1");
    // Puts another product on the device than the portal lists, so that the same menu entry now
    // has an upgrade to offer.
    device.store.saveObject("userproducts", uid, "content", JSON.stringify([{ nid: "1", title: "Old" }]));
    signinState.DATABASE_DOWNLOADED = true;
    await tap("Ok", "More", "Upgrade", "Cancel");
    // Cancelling leaves the stored product and the download flag as they were, so asking the
    // portal has no effect on the device.
    expect([stored("userproducts", uid)[0].nid, signinState.DATABASE_DOWNLOADED]).toEqual(["1", true]);
    await tap("More", "Upgrade", "Ok");
    await isOpen("Signin");
    // Unlike Reset App, an upgrade wipes the device without a logout at the portal.
    expect(wipeSteps()).toEqual(["uploadQuiz", "deleteDatabase"]);
  });

  test("a refreshed batch brings the groups that the portal lists, and what was bought for them", async () => {
    await start();
    // The device starts with one group fewer than the portal lists; the refresh has to bring the
    // count to two.
    change("currentuser", "1", { groups: [GROUP] });
    buy({ type: "course", subject: ["1"] });
    await tap("More", "Refresh Batch");
    await expect.poll(() => stored("currentuser", "1").groups).toHaveLength(2);
    // The group that was active is none of them.
    CONTROLLER.enter({ groupid: "1" });
    await open("AllSubjects");
    await shows("Physics");
  });

  // Neither value decides alone: MEMCARD needs a card for a course but not for the internal type,
  // and the model "online" needs one for a learning-course.
  test.each([
    ["internal", "MEMCARD", false],
    ["learning-course", "online", true],
    ["course", "online-memcard", false],
    ["course", "MEMCARD", true],
  ])("a product of type %s and model %s needs a card: %s", (type, model, needsCard) => {
    // Without any question the result would be undefined, which equals neither true nor false, so
    // each row also proves that an upgrade is offered.
    expect(upgradeQuestion(undefined, { nid: "1", title: "", type, model })?.includes("SD card")).toBe(
      needsCard,
    );
  });
});
