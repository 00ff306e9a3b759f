/*
 * Drives the registration screens in a browser against a simulated device and portal, from the
 * first form to the created account. The tests look at three things: what is shown, which requests
 * reached the portal, and what state is left behind. Besides the full path they cover refusals,
 * going back, the verified address and an arrival without network.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open } from "../../../../device/app";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { stringify } from "../../../native";
import { signinState } from "../../../session/signinstate";
import { openedPages, press, reports } from "../../../shell/entry/roads.fixture";
import { handleBackClick } from "../../../shell/frame/back/back";
import { enterCode, isShown, sentTo, submit, tap } from "../screens.fixture";

const { platform } = device;
/**
 * The keys are the form's labels, in the order of its inputs, because a later test compares
 * Object.values with the inputs on the page. The spaces around the name are deliberate: they stay
 * in the input, but the created account must hold "Isha Sen".
 */
const ISHA = { Name: " Isha Sen ", Email: "isha@example.com", "Mobile Number": "9111111111", Password: "x" };

test("the account is created once, with all that the steps have gathered and nothing of the last student", async () => {
  // Leftovers of an earlier student: this variable must not affect the new account, and the
  // preferences below must be cleared only when the account exists.
  CONTROLLER.setVariable("dorvikstudent", "true");
  const ways = ["socialLogin", "ssoLogin"] as const;
  for (const key of ways) platform.setPreference(key, "true");
  platform.setPreference("loginsource", "google");
  await open("Register");
  await submit(ISHA, "REGISTER");
  // A second press right after the first must not request a second code; the count of requests is
  // checked at the end.
  press("REGISTER");
  await enterCode("123456");
  await tap("OK");
  await tap("12th Class");
  await tap("Board");
  // The code is confirmed and the class chosen, but no account exists yet, so the earlier
  // student's preferences must still be there.
  expect(ways.map(platform.getPreference), "who gives up leaves the last student theirs").toEqual([
    "true",
    "true",
  ]);

  // Submitting with nothing chosen must show the message about the reasons and leave the survey
  // usable.
  await tap("Submit");
  await isShown("Please choose at least one of the reasons.");
  await tap("Ok");
  await page.getByLabelText("Just exploring the app").click();
  await page.getByLabelText("Test", { exact: true }).click();
  // Pressed twice to show that the account is created only once.
  press("Submit");
  press("Submit");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);

  expect(sentTo("/api/generate/otp")).toHaveLength(1);
  // Anything beyond the first request lands in again, which must be empty.
  const [account, ...again] = sentTo("/api/createuser");
  expect(again).toEqual([]);
  expect(account).not.toHaveProperty("email_verified");
  expect(account).not.toHaveProperty("login_source");
  expect(ways.map(platform.getPreference)).toEqual(["", ""]);
  // The survey sends places counted from 0: "Just exploring the app" is third, hence "2", and
  // "Test" is second, hence "1".
  expect(account).toMatchObject({
    username: "Isha Sen",
    phone: "9111111111",
    class: "12th Class",
    groups: "Class XII Premium Board",
    survey: ["2"],
    user_preference: "1",
  });
});

test.each<[string, object, () => void, RegExp]>([
  ["a taken address", { Email: "online@example.com" }, () => {}, /Email ID entered already exists/],
  ["a taken number", { "Mobile Number": "9000000001" }, () => {}, /Phone number entered already exists/],
  ["a failed check", {}, () => device.portal.force("/api/isuserexist", 500), /problem while registering/],
  ["a refused code", {}, () => device.portal.force("/api/generate/otp", 401), /account is blocked/],
  ["no network", {}, () => device.setOnline(false), /Internet is required/],
])("%s is told, and what was typed stays", async (kind, changes, prepare, text) => {
  await open("Register");
  // Runs after the screen has opened, so the trouble strikes the submission and not the loading.
  prepare();
  const entries = { ...ISHA, ...changes };
  await submit(entries, "REGISTER");
  await isShown(text);
  const typed = [...document.querySelectorAll<HTMLInputElement>("form input")].map(({ value }) => value);
  // Overriding a key by spreading keeps its position, so the order still matches the form.
  expect(typed).toEqual(Object.values(entries));
  expect(reports()).toHaveLength(kind === "a failed check" ? 1 : 0);
});

// Register reads the entries back from accountState, which holds no password, so that field must
// come up empty.
test("back from the class fills the form in again, but for the password", async () => {
  await open("Register");
  await submit(ISHA, "REGISTER");
  await isOpen("VerifyOtp");
  await open("Class");
  handleBackClick();
  await expect.element(page.getByLabelText("Email")).toHaveValue(ISHA.Email);
  await expect.element(page.getByLabelText("Password")).toHaveValue("");
});

test.each([
  ["the social account's", "isha@example.com", true],
  ["a typed one", "", false],
])("an address counts as verified when it is %s: %j, %s", async (_, emailid, isVerified) => {
  platform.setPreference("emailid", emailid);
  await open("SigninCompleteProfile");
  // With a stored address the field is fixed and isn't filled in; without one the address is
  // typed, and it differs from the empty stored value.
  await submit({ Name: "Isha", ...(!emailid && { Email: ISHA.Email }), Mobile: "9111111111" }, "SIGN IN");
  await isOpen("VerifyOtp");
  expect(signinState.EMAIL_VERIFIED).toBe(isVerified);
  handleBackClick();
  await isOpen("SigninCompleteProfile");
});

test("who comes from the sign-on site without network gets its screen, not an empty page", async () => {
  CONTROLLER.setVariable("userJson", stringify({ sso_username: "isha" }));
  device.setOnline(false);
  await open("Class");
  await isOpen("SigninRedirect");
  await isShown("You need Internet to Sign-in");
});
