/*
 * Plays the student on the screens that send and take a one-time code, in a browser page. A test
 * either goes through SendOtp with an address or opens a later screen at once with showScreen,
 * then types into the six boxes. The outcome is judged by the text on the page, by the requests
 * that sentTo lists, and by the user and preferences left in storage.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../../device/app";
import { device } from "../../../../device/test";
import { updateSessionUser } from "../../../session/session";
import { MEDICAL, openedPages, press, stored } from "../../../shell/entry/roads.fixture";
import { handleBackClick } from "../../../shell/frame/back/back";
import { enterCode, isShown, sentTo, submit, tap } from "../screens.fixture";

const boxes = () => [...document.querySelectorAll<HTMLInputElement>(".otp_boxes input")];
const typed = () => boxes().map(({ value }) => value);
const resend = page.getByRole("button", { name: "Resend OTP" });

async function askForCode(email = "student@example.com"): Promise<void> {
  await open("SendOtp");
  await submit({ "Email ID": email }, "Send OTP");
}

// Runs after a failed test too, so the faked interval functions of the countdown test don't reach
// the next one.
afterEach(() => void vi.useRealTimers());

test("a wrong code empties the boxes, and the right one signs in", async () => {
  // Set before the sign-in, so that the empty value at the end proves the sign-in cleared it.
  device.platform.setPreference("ssoLogin", "true");
  await askForCode();
  await isShown("OTP has been sent to : xxxx-xxx-001");
  await enterCode("654321");
  await isShown(/The OTP you have entered is not correct/);
  // display_login_error shows the message and empties the boxes in one go, so the boxes can be
  // read as soon as the message is there.
  expect(typed().join("")).toBe("");
  await enterCode("123456");
  await tap("OK");
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect(stored("currentuser", "1")).toMatchObject({ email: "student@example.com" });
  expect(device.platform.getPreference("ssoLogin"), "the last student's way in").toBe("");
});

test.each([
  ["nobody@example.com", /does not exist/],
  ["blocked@example.com", /account is blocked/],
  ["status-405@example.com", /mobile no is not verified/],
  ["status-409@example.com", /linked with some other account/],
  ["status-500@example.com", /Something went wrong/],
])("%s gets no code", async (email, text) => {
  await askForCode(email);
  await isShown(text);
  await expect.element(page.getByLabelText("Email ID")).toHaveValue(email);
});

// The first code leaves the sixth box empty, so enteredCode returns undefined; the second fills
// all six but fails the number pattern.
test.each([
  ["12345", "Please enter all the details"],
  ["12345x", "Please enter only numbers"],
])("%s doesn't go to the portal", async (code, text) => {
  await showScreen("VerifyOtp");
  await enterCode(code);
  await isShown(text);
  expect(sentTo("/api/validate/otp")).toEqual([]);
});

test("deleting walks back through the boxes", async () => {
  await showScreen("VerifyOtp");
  await page.getByLabelText("Digit 1").click();
  // The first Backspace empties box 6, the second clears box 5 and goes there, the third does the
  // same with box 4. The 9 then lands in box 4 and moves the focus to box 5, which has index 4.
  await userEvent.keyboard("123456{Backspace}{Backspace}{Backspace}9");
  expect(typed()).toEqual(["1", "2", "3", "9", "", ""]);
  expect(document.activeElement).toBe(boxes()[4]);
});

test("a new code can be asked for every 46 seconds", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  await showScreen("VerifyOtp");
  // After 45 of the 46 ticks one second is left and the button is still locked; the next tick
  // reaches 0 and unlocks it.
  vi.advanceTimersByTime(45_000);
  expect(document.getElementById("countdown")?.textContent).toBe("00 : 01");
  expect(resend.element()).toBeDisabled();
  vi.advanceTimersByTime(1000);
  // Two presses with no wait between them must make a single request, and the new countdown locks
  // the button again.
  press("Resend OTP");
  press("Resend OTP");
  await expect.element(resend).toBeDisabled();
  expect(sentTo("/api/generate/otp")).toEqual([{ email: "student@example.com" }]);
});

test("back from the thanks gives up the sign-in", async () => {
  await showScreen("VerifyOtp");
  await enterCode("123456");
  await isShown(/Thank you for verifying/);
  // Back closes the popup without OK, so isConfirmed is still false and the screen's onBack runs
  // instead of onVerified.
  handleBackClick();
  await isOpen("SendOtp");
});

// Only an accepted request changes USER_MOBILE_NO, and that is the number saved after the code.
// After a refusal the account's earlier number is confirmed.
test.each([
  ["accepted", "9222222222", /xxxx-xxx-222/, "9222222222"],
  ["refused", "9000000002", /already exists/, "9000000001"],
])("the number that is saved after a new one was %s", async (_, number, text, mobile) => {
  await showScreen("GenerateOtp");
  await tap("Get OTP on Phone");
  await submit({ "Phone Number": number }, "UPDATE");
  await isShown(text);
  await enterCode("123456");
  await tap("OK");
  await isOpen("AllSubjects");
  expect(stored("currentuser", "1")).toMatchObject({ mobile, mobile_verified: "1" });
});

test("a classroom student who puts the verification off comes to the tests, and isn't asked again", async () => {
  await showScreen("HomePage");
  const group = { ...stored("group", MEDICAL), title: "Classroom XII" };
  device.store.saveObject("group", MEDICAL, "content", JSON.stringify(group));
  updateSessionUser({ mobile_verified: "0" });
  await open("HomePage");
  await isOpen("GenerateOtp");
  handleBackClick();
  await isOpen("TestCollection");
  // GenerateOtpView turned required_mob_verification to "false" when it was drawn, so this second
  // visit has to stay on the tests.
  await open("HomePage");
  await tap("BUY NOW");
  await isOpen("UserProfile");
});
