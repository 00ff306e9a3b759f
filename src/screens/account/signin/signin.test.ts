/*
 * Plays the form sign-in and its short cuts in a browser, on a simulated device with a simulated
 * portal. Most tests first set what the device and the session hold, then open "Signin", since the
 * view reads session, vouching and preferences once, when it draws, to choose between the form and
 * a road without it. The end is read from the opened pages, the stored record and the text on the
 * screen. "index.html?ftl=true" stands for a start page that fetches content, plain "index.html"
 * for the offline road, and "AllSubjects" with no opened page for a student whose content was
 * already there.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open } from "../../../../device/app";
import { product } from "../../../../device/content/accounts";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { pause } from "../../../core/time/pause";
import { needsSignin } from "../../../session/needssignin";
import { OBJECT_USER_DATA, setSessionUser, updateSessionUser } from "../../../session/session";
import { onAccessDenied } from "../../../shell/entry/denied";
import { vouchForSignin } from "../../../shell/entry/entry";
import { JEE, MEDICAL, openedPages, press, stored } from "../../../shell/entry/roads.fixture";
import { handleBackClick } from "../../../shell/frame/back/back";
import { setUserData } from "../../../shell/student/userdata";
import { isShown, returning, submit } from "../screens.fixture";

const { platform } = device;
const student = "student@example.com";
const signIn = (Email: string, Password: string) => submit({ Email, Password }, "SIGN IN");

test("from an empty device to the start page", async () => {
  // The preference alone doesn't skip the form: each road without it also asks for a user in the
  // session, and an empty device has none.
  platform.setPreference("ssoLogin", "true");
  await open("Signin");
  await signIn(student, "student");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(stored("currentuser", "1")).toMatchObject({ email: student });
  expect(platform.getPreference("ssoLogin"), "the last student's way in").toBe("");
});

test("a blank that the keyboard adds to a name doesn't count, but one in a password does", async () => {
  await open("Signin");
  await signIn(` ${student} `, "student ");
  await isShown("Your user ID and password do not match");
  // Only the password is typed again. The failure is shown on the same form, so the name from the
  // first attempt has to be still in its field.
  await submit({ Password: "student" }, "SIGN IN");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
});

test("a second tap signs nobody in twice, and who goes back at once isn't kept waiting", async () => {
  const answered = vi.spyOn(CONTROLLER.getService("User"), "loginUser");
  await open("SigninLanding");
  await open("Signin");
  await page.getByLabelText("Email").fill(student);
  await page.getByLabelText("Password").fill("wrong");
  // The two presses follow each other with no wait between them, so the second comes before the
  // first is answered.
  press("SIGN IN");
  press("SIGN IN");
  await isShown("Your user ID and password do not match");
  // A second sign-in would start late. Without this pause the count could be taken before it
  // happened, and the test would pass for nothing.
  await pause(400);
  expect(answered).toHaveBeenCalledOnce();

  press("SIGN IN");
  // No student is stored, so needsForm() is false and back loads the landing screen after 200 ms.
  // The sign-in that has just been started must not leave its loading sign there.
  handleBackClick();
  await isOpen("SigninLanding");
  await expect.element(page.getByText("Loading...")).not.toBeInTheDocument();
});

// The fourth and fifth rows fail alike with a wrong password. Only the mail domain of the fifth
// makes loginFailure() replace the plain text by the one that names the support.
test.each([
  ["", "", "Please enter all the details"],
  ["", "student", "Email field cannot be blank"],
  [student, "", "Password field cannot be blank"],
  [student, "wrong", "Your user ID and password do not match"],
  ["status-401@students.example.com", "wrong", /does not match. Kindly contact/],
  ["nobody", "student", /you have not registered yet/],
  ["blocked@example.com", "student", /Your account has been blocked/],
  ["status-500@example.com", "student", /some problem while logging in/],
  ["noproducts@example.com", "student", /issue with the class and stream/],
])("%s with %j reads why not", async (name, password, text) => {
  await open("Signin");
  await signIn(name, password);
  await isShown(text);
  expect(openedPages()).toEqual([]);
});

test.each([student, `${student} `])(
  "who is stored as %j gets in offline by the password that the device knows",
  async (name) => {
    // Only the offline flag is set. With loginRequiredOnline the device would not be allowed to
    // check the password itself, and without a network the student could not get in.
    returning({ loginRequiredOffline: true, username: name, email: name });
    device.setOnline(false);
    await open("Signin");
    await expect.element(page.getByLabelText("Email")).toHaveAttribute("readonly");
    await expect.element(page.getByText("REGISTER")).not.toBeInTheDocument();
    await submit({ Password: "wrong" }, "SIGN IN");
    await isShown("Your user ID and password do not match");
    await submit({ Password: "student" }, "SIGN IN");
    // The address has no "ftl=true": a password that the device accepts leads through
    // reloadStartPage(), past enter() and its loading of content.
    await expect.poll(openedPages).toEqual(["index.html"]);
    expect(stored("currentuser", "1")).toMatchObject({ loginRequiredOffline: false });
  },
);

test.each(["loginRequiredOnline", "loginRequiredOffline"])(
  "who has to sign in again comes back to the subjects with the password of today: %s",
  async (flag) => {
    // Both flags end at the portal, by different ways. The online flag skips the check on the
    // device; with the offline flag that check runs, fails against this old digest, and goes on to
    // the portal because there is a network.
    returning({ [flag]: true, password: "digest of the old one" });
    platform.setPreference("socialLogin", "true");
    await open("Signin");
    await submit({ Password: "student" }, "SIGN IN");
    await isOpen("AllSubjects");
    const { password, ...session } = stored("currentuser", "1") as { password: string };
    // enter() keeps the stored record and changes only the password and the two flags, so the next
    // offline check works with the password typed now.
    expect(password).toBe(platform.getMD5String("student"));
    expect(session).toMatchObject({ email: student, groups: ["233758", "218151"], [flag]: false });
    expect(openedPages()).toEqual([]);
  },
);

test("whom the portal shuts out can use the form at once, and leave it by the way they came", async () => {
  // The stored student has no flag yet. That back closes the app below shows that the refusal has
  // set one, because needsForm() depends on it.
  returning({});
  onAccessDenied();
  await isShown("LOGIN");
  await expect.element(page.getByText("Loading...")).not.toBeInTheDocument();
  handleBackClick();
  expect(device.calls("closeApplication")).toHaveLength(1);

  // Nothing but this preference changes, and needsForm() turns false: the same back press now
  // leads to the landing screen, and the count of closings stays at one.
  platform.setPreference("socialLogin", "true");
  handleBackClick();
  await isOpen("SigninLanding");
  expect(device.calls("closeApplication")).toHaveLength(1);
});

test("what was bought elsewhere comes with the next sign-in", async () => {
  returning({ loginRequiredOnline: true });
  const account = device.portal.accounts.named(student);
  // The check is there for the type. Were the account missing, nothing would be added and the wait
  // for the start page below would fail.
  if (account) {
    const products = [...account.products, product("9", "New", "course", [JEE])];
    device.portal.accounts.save({ ...account, products });
  }
  await open("Signin");
  await submit({ Password: "student" }, "SIGN IN");
  // The same sign-in without a new product ends on "AllSubjects" and opens no page, as tested
  // above. The start page is opened here because of the purchase.
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(stored("userproducts", "1001")).toHaveLength(2);
});

test("who has been checked elsewhere needs no form, once", async () => {
  returning({ loginRequiredOnline: true });
  // Vouching needs a user in the session as well; without one the view would draw the form.
  setUserData(student);
  vouchForSignin();
  await open("Signin");
  await isOpen("AllSubjects");
  // The state is the same as before the first opening, except that the vouching has been used up.
  // So the form has to appear.
  returning({ loginRequiredOnline: true });
  await open("Signin");
  await expect.element(page.getByLabelText("Password")).toBeVisible();
});

test.each([
  ["before it was kept", () => platform.removeObject("currentuser", 1)],
  ["before it had groups", () => returning({ groups: [] })],
])("a session that was cut off %s becomes whole with the next sign-in", async (_, cutOff) => {
  returning({});
  cutOff();
  const kept = stored("currentuser", "1");
  setUserData(student);
  // The portal says meanwhile that the student isn't blocked.
  updateSessionUser({ user_status: "1" });
  // The update may change the session in memory only. Writing it would leave a record that looks
  // complete on a device where the sign-in never finished.
  expect(stored("currentuser", "1"), "only a whole session is stored").toEqual(kept);
  vouchForSignin();
  await open("Signin");
  // In the first row there is no stored record, in the second its groups have length 0. Either is
  // enough for enter() to refuse the short way and load the content anew.
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(stored("currentuser", "1")).toMatchObject({ email: student, groups: [MEDICAL, JEE] });
});

test("who has been checked elsewhere gets their own content on the device of another student", async () => {
  // The stored student and the one in the session differ in uid, so enter() must not open the
  // content that lies on the device, although it is complete.
  returning({ loginRequiredOnline: true }, "card@example.com");
  setUserData("online@example.com");
  vouchForSignin();
  await open("Signin");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(stored("currentuser", "1")).toMatchObject({ email: "online@example.com", groups: [JEE] });
});

test("a registration that broke off on another student's device goes on to the new one's own content", async () => {
  returning({}, "card@example.com");
  platform.setPreference("pendingNotification", "{}");
  const user = CONTROLLER.getService("User");
  user.createUser({ username: "Nila", email: "nila@example.com", phone: "9111111111", password: "secret" });
  expect([needsSignin(), platform.getPreference("pendingNotification")]).toEqual([true, ""]);
  await open("Signin");
  // No name is typed: the record that createUser() left fills the field. Its student has no
  // products, so the content of the earlier student must not count as theirs, and the sign-in ends
  // in the message.
  await submit({ Password: "secret" }, "SIGN IN");
  await isShown(/issue with the class and stream/);
});

test("after a purchase the student of the session comes back without the form", async () => {
  returning({});
  // This empties the store but not OBJECT_USER_DATA, from which upgrade() takes the name and the
  // password.
  platform.deleteDatabase();
  platform.setPreference("upgradeuser", "true");
  await open("Signin");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(OBJECT_USER_DATA).toMatchObject({ email: student });

  platform.setPreference("upgradeuser", "true");
  // Without a user in the session the purchase can't bring anybody back. The preference is cleared
  // all the same, before the road is chosen, so it can't take effect at a later opening.
  setSessionUser(undefined);
  await open("Signin");
  await expect.element(page.getByLabelText("Password")).toBeVisible();
  expect(platform.getPreference("upgradeuser")).toBe("");
});

test.each([
  [200, "AllSubjects"],
  [403, "SigninRedirect"],
] as const)("the portal answers %d for a student of the sign-on site: %s", async (status, screen) => {
  // The flag makes returningUser() find the student. Without it renew() would not ask the portal
  // at all, and the 403 would change nothing.
  returning({ loginRequiredOnline: true });
  platform.setPreference("ssoLogin", "true");
  device.portal.force("/api/login/redirect", status);
  await open("Signin");
  await isOpen(screen);
});
