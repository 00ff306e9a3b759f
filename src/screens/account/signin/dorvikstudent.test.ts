/*
 * Tests signing in with a roll number and what follows from it: the requests sent, the page
 * reopened, the scheduled update and the state left after a failure. The portal and device are
 * simulated, and most tests go through the real form. The failure test depends on the order of its
 * steps, because the view counts each message it shows.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open } from "../../../../device/app";
import { device } from "../../../../device/test";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { setSessionUser } from "../../../session/session";
import { signinState } from "../../../session/signinstate";
import { nextBuild, openedPages } from "../../../shell/entry/roads.fixture";
import { isShown, sentTo, submit, tap } from "../screens.fixture";

/**
 * Password is capitalised because the shorthand property doubles as the field's label.
 */
const signIn = (id: string, Password: string) => submit({ "PS ID": id, Password }, "SIGN IN");

test("a roll number signs in, and the content is kept up to date from then on", async () => {
  const last = { uid: "1001", username: "asha", email: "student@example.com", groups: [] };
  // Somebody else was signed in last. As the usernames differ, that student's address must not be
  // sent, and the roll number appears as both username and email.
  setSessionUser({ ...last, loginRequiredOnline: true });
  device.platform.setPreference("socialLogin", "true");
  await open("DorvikStudent");
  await signIn("20260001", "student");
  await expect.poll(openedPages).toEqual(["index.html"]);
  expect(device.platform.getPreference("socialLogin"), "the last student's way in").toBe("");
  expect(sentTo("/api/login/user")).toMatchObject([{ username: "20260001", email: "20260001" }]);
  expect(JSON.parse(String(device.calls("bootstrapUser")[0].values[0]))).toMatchObject({ groups: "" });
  expect(device.platform.getAllCronJobs()).toContain("objectsmodified-Class%20XII%20%26");
});

test("a student whose content the page fetches is left to that", async () => {
  await open("DorvikStudent");
  // Set before submitting, because the view reads the flag just before it finishes the sign-in.
  signinState.NETWORK_BOOTSTRAP = true;
  // Placed after the screen is open, so the one replaced call is the one for "Bootstrap", which is
  // recorded but not carried out.
  const opened = vi.spyOn(CONTROLLER, "loadView").mockImplementationOnce(() => {});
  await signIn("20260001", "student");
  await expect.poll(() => opened.mock.calls).toEqual([["Bootstrap"]]);
  // The view must not reload the start page itself when the content is fetched elsewhere.
  expect(openedPages()).toEqual([]);
});

test("the third failure gives a number to call", async () => {
  await open("DorvikStudent");
  await signIn("20260001", "wrong");
  await isShown("Your user ID and password do not match");
  await expect.element(page.getByLabelText("Password")).toHaveValue("");
  // A blank password counts as the second failure although no request is made, so the wrong one
  // after it is the third.
  await signIn("20260001", "");
  await isShown("Password field cannot be blank");
  await signIn("20260001@students.example.com", "wrong");
  await isShown(/Kindly contact our support team/);
  // A fourth failure must still show the number and leave it working.
  await signIn("", "");
  await tap(settings.DORVIK_CONTACT_NO);
  expect(device.calls("makeCall")).toMatchObject([{ values: [settings.DORVIK_CONTACT_NO] }]);
});

test("a sign-in that fails late leaves no class change pending", async () => {
  await open("DorvikStudent");
  // The failure comes after the portal has accepted the student, at a point where dorvikstudent
  // may already be set.
  nextBuild("error");
  await signIn("20260001", "student");
  await isShown(/^The storage is full. Contact dorvik support with/);
  expect(CONTROLLER.getVariable("dorvikstudent")).toBeUndefined();
});

test("a forgotten password is asked for by the roll number", async () => {
  await open("DorvikStudent");
  await tap("FORGOT PASSWORD?");
  await isOpen("ForgotPassword");
  // The unknown number leaves the form open, so the next submission uses the same screen.
  await submit({ "PS ID": "404" }, "SUBMIT");
  await isShown(/you have not registered yet/);
  await submit({ "PS ID": "20260001" }, "SUBMIT");
  await isOpen("SigninLanding");
  await isShown(/Further instructions have been sent/);
  // The roll number travels in the property named email.
  expect(sentTo("/api/forgot/password")).toEqual([{ email: "404" }, { email: "20260001" }]);
});
