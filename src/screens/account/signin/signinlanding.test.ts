/*
 * Checks the first screen for those who are not signed in: its help, its back button, and the
 * roads that lead from it to the form, a social network or a web page. What the screen shows
 * depends on the preferences "helpsliderviewed" and "socialLogin", on the stored student and on
 * the error it is opened with, so the tests set these before opening it. The word "or" serves as
 * the sign that the landing page itself is drawn, and not the help or the form.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { isOpen, open } from "../../../../device/app";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";
import { isSocialReturn, onSocialLoginSuccess } from "../../../shell/entry/entry";
import { openedPages } from "../../../shell/entry/roads.fixture";
import { handleBackClick } from "../../../shell/frame/back/back";
import { isShown, returning } from "../screens.fixture";
import type { SigninLandingView } from "./signinlanding";

const { platform } = device;
const tap = (name: string) => userEvent.click(page.getByRole("button", { name, exact: true }));
/**
 * Looks once and doesn't wait, so a change that follows a tap has to be polled for. The plain
 * checks come after such a poll, when the page has already turned.
 */
const isThere = (name: string) => page.getByRole("button", { name, exact: true }).query() !== null;

test("the help of a first visit lasts until it has been left once", async () => {
  platform.setPreference("helpsliderviewed", "");
  await open("SigninLanding");
  await tap("Next");
  await expect.element(page.getByRole("button", { name: "Page 2" })).toHaveAttribute("aria-current");
  await tap("Next");
  await expect.poll(() => isThere("DONE")).toBe(true);
  expect(isThere("SKIP")).toBe(false);
  await tap("Page 1");
  await expect.poll(() => isThere("SKIP")).toBe(true);
  expect(isThere("DONE")).toBe(false);
  await tap("SKIP");
  await isShown("or");
  // The preference isn't set again: leaving the help by SKIP must have been enough to keep it
  // away.
  await open("SigninLanding");
  await isShown("or");
});

test("back closes the terms first, then the app", async () => {
  await open("SigninLanding");
  await tap("Terms and Conditions");
  await isShown("DORVIK MAVRIN TERMS");
  handleBackClick();
  await expect.element(page.getByText("DORVIK MAVRIN TERMS")).not.toBeInTheDocument();
  expect(device.calls("closeApplication")).toHaveLength(0);
  handleBackClick();
  expect(device.calls("closeApplication")).toHaveLength(1);
});

test("a returning student goes on to the form, but not one of a social network, nor past an error", async () => {
  returning({ loginRequiredOnline: true });
  // The word itself is never shown. Any text that isn't empty keeps the student on this screen,
  // where the general message appears.
  await open("SigninLanding", "refused");
  await isShown("Something went wrong, please try again later");
  await open("SigninLanding");
  await isOpen("Signin");
  platform.setPreference("socialLogin", "true");
  await open("SigninLanding");
  await isShown("or");
});

test("a social network asks, and its student gets in, but not to a new account when the portal is silent", async () => {
  await open("SigninLanding");
  await tap("Google");
  expect(device.calls("loginToSocialNetwork")).toMatchObject([{ values: ["google"] }]);
  expect(platform.getPreference("loginsource")).toBe("google");
  device.portal.force("/api/isuserexist", 500);
  onSocialLoginSuccess("student@example.com");
  await isShown("Something went wrong, please try again later");
  // Forcing without a status lifts the 500, so the same student gets in at the second attempt.
  device.portal.force("/api/isuserexist");
  onSocialLoginSuccess("student@example.com");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
});

test("who picks a wrong account of a social network can pick the right one", async () => {
  returning({ loginRequiredOnline: true });
  platform.setPreference("socialLogin", "true");
  onSocialLoginSuccess("another@example.com");
  await isOpen("SigninCompleteProfile");
  handleBackClick();
  // The stored student still has to sign in again, but "socialLogin" keeps needsForm() false.
  // Otherwise the landing page would pass them on to the form, where the name is fixed.
  await isShown("SIGN IN VIA");
});

test("a sign-in on the portal's web page needs the network, and its return is known by the time stamp", async () => {
  await open("SigninLanding");
  const landing = CONTROLLER.activeView as SigninLandingView;
  device.setOnline(false);
  // The method is called directly, as no button leads to it. Offline it shows the message at once
  // and opens nothing, which the single page in the list below confirms.
  landing.signinByFacebook();
  await isShown("Internet is required.");
  device.setOnline(true);
  landing.signinByGmail();
  await expect.poll(openedPages).toEqual([expect.stringContaining("/loginfromgoogle.html?")]);
  const timestamp = new URL(openedPages()[0]).searchParams.get("timestamp") ?? "";
  // The time stamp in the address is the one kept in the preferences, and the return is recognised
  // by comparing the two.
  expect(isSocialReturn({ email: "student@example.com", timestamp })).toBe(true);
});
