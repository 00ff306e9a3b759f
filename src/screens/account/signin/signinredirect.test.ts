/*
 * Follows students who sign in on a separate site: the screen opens the site's page, and
 * onSignOnReturn() plays the return with the values that the site hands over. The list of opened
 * pages keeps its order, so each visit to the site and each start page is counted. An error, a
 * lost network or missing values must hold the student on the screen until SIGN-IN is pressed. The
 * name kept for the site and window.SETTINGS outlive a test, so they are set anew before each one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open } from "../../../../device/app";
import { PORTAL } from "../../../../device/portal/origin";
import { message } from "../../../../device/sight";
import { device } from "../../../../device/test";
import {
  INCOMPLETE_SITE_ACCOUNT,
  MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE,
  NO_USER_GROUPS,
} from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { onAccessDenied } from "../../../shell/entry/denied";
import { onSignOnReturn } from "../../../shell/entry/entry";
import { openedPages, press, stored } from "../../../shell/entry/roads.fixture";
import { setSsoUsername } from "../../../shell/entry/signon";
import { isShown, returning, submit } from "../screens.fixture";

const { platform } = device;
const uemail = "student@example.com";
const student = { uemail, upsid: "1001", umobile: "9000000001", username: uemail, first_name: "Asha" };
/**
 * "username=&" means that the name is sent empty: the site must not be opened with the name of an
 * earlier student.
 */
const site = expect.stringMatching(/\/user\/login\?.*username=&/);

beforeEach(() => {
  setSsoUsername("");
  window.SETTINGS = { SSO_DOMAIN: PORTAL };
  // Vitest runs a function returned from beforeEach after the test, so the settings don't reach
  // the next one.
  return () => {
    window.SETTINGS = {};
  };
});

test("the student leaves for the sign-on site, comes back and gets in, once", async () => {
  await open("SigninRedirect");
  expect(openedPages()).toEqual([site]);
  onSignOnReturn(student);
  await expect.poll(openedPages).toEqual([site, "index.html?ftl=true"]);
  // The same values a second time don't sign in again. The student is sent back to the site, which
  // is the third page in the list.
  onSignOnReturn(student);
  await expect.poll(openedPages).toEqual([site, "index.html?ftl=true", site]);
});

test("who comes back without a value that the app needs reads so, and can choose another account", async () => {
  // The spy only records; the requests still reach the simulated portal.
  const fetch = vi.spyOn(window, "fetch");
  await open("SigninRedirect");
  onSignOnReturn({ ...student, umobile: "" });
  await isShown(INCOMPLETE_SITE_ACCOUNT);
  expect(openedPages()).toEqual([site]);
  press("SIGN-IN");
  await expect.poll(openedPages).toEqual([site, site]);
  // Opening the site again is not enough to choose another account: the sign-out is requested too,
  // or the site could go on with the same one.
  expect(fetch.mock.lastCall).toMatchObject([expect.stringContaining("/api/cognitologout"), {}]);
  // A missing upsid doesn't hold the student up, unlike the empty umobile above.
  onSignOnReturn({ ...student, upsid: undefined });
  await expect.poll(openedPages).toEqual([site, site, "index.html?ftl=true"]);
});

test("a new student whose number is taken signs in to the account that has it, not to the last student's", async () => {
  returning({ loginRequiredOnline: true });
  platform.setPreference("ssoLogin", "true");
  setSsoUsername("newcomer");
  // Marks a registration under way. The form then ignores the stored student, whose flag would
  // otherwise fill the name and make it read-only.
  CONTROLLER.setVariable("userJson", "{}");
  await open("SigninRedirect", { error_msg: MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE });
  press("login");
  await isOpen("Signin");
  await expect.element(page.getByLabelText("Email")).toHaveValue("");
  await expect.element(page.getByLabelText("Email")).not.toHaveAttribute("readonly");

  const email = "online@example.com";
  await submit({ Email: email, Password: "student" }, "SIGN IN");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  // The sign-on name is that of the account signed in to, and "newcomer", set above, must not
  // stick to it.
  expect(stored("currentuser", "1")).toMatchObject({ email, sso_username: email });
});

test("a student who comes back while the portal is silent is not led to register again", async () => {
  await open("SigninRedirect");
  device.portal.force("/api/isuserexist", 500);
  onSignOnReturn(student);
  // A portal that fails has not said that the student is unknown, so the screen shows an error
  // instead of starting a registration.
  await isShown("Something went wrong, please try again later");
});

test("who wants to sign up comes to that page", async () => {
  await open("SigninRedirect", { showSignUp: true });
  expect(openedPages()).toEqual([expect.stringContaining("/user/register?")]);
});

test("why a sign-in failed stands there until the student goes on, also after the help", async () => {
  platform.setPreference("helpsliderviewed", "");
  await open("SigninRedirect", { error_msg: NO_USER_GROUPS });
  // The help is drawn first, and the reason has to be still there once it is left.
  press("SKIP");
  await isShown(/issue with the class and stream/);
  press("support");
  expect(device.calls("makeCall")).toHaveLength(1);
  // With a reason to read, the screen doesn't leave for the site by itself; only SIGN-IN does
  // that.
  expect(openedPages()).toEqual([]);
  press("SIGN-IN");
  await expect.poll(openedPages).toEqual([site]);
});

test("whom the portal has shut out can try again where the site doesn't answer", async () => {
  returning({ sso_username: "asha" });
  platform.setPreference("ssoLogin", "true");
  // Only the first request fails, in the way fetch reports a network error. The next press
  // therefore gets through to the site.
  vi.spyOn(window, "fetch").mockRejectedValueOnce(new TypeError("Failed to fetch"));
  onAccessDenied();
  await isShown("SIGN-IN");
  expect(message()).toBe("Something went wrong, please try again later");
  press("SIGN-IN");
  await expect.poll(openedPages).toEqual([site]);
});

test("offline the student reads what is missing", async () => {
  device.setOnline(false);
  await open("SigninRedirect");
  await isShown("You need Internet to Sign-in");
  press("SIGN-IN");
  // The message is read without waiting, so the press has to show it at once.
  expect(message()).toBe("Internet is required.");
  expect(openedPages()).toEqual([]);
});

test("a registration that was given up ends on the site before another begins", async () => {
  const fetch = vi.spyOn(window, "fetch");
  platform.setProperty("registration", "started");
  platform.setProperty("sso_username", "anita");
  await open("SigninRedirect");
  await expect.poll(openedPages).toEqual([site]);
  // Arrays have to agree in length here, so exactly one request is made: the sign-out of the name
  // left over from the registration.
  expect(fetch.mock.calls).toMatchObject([
    [expect.stringContaining("/api/cognitologout"), { body: '{"username":"anita"}' }],
  ]);
  // The mark is cleared, so the next opening doesn't end the same registration again.
  expect(platform.getProperty("registration")).toBe("");
});
