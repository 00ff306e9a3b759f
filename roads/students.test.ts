/*
 * Lets two students use one phone in turn, by password, by one-time code and through the sign-on
 * site, and checks by the greeting that each finds their own account. Between them the portal
 * shuts the current student out, which a restart brings to light. The second road ends just the
 * session, with the account left intact, and expects the student to notice nothing.
 */
import { type App, expect, road } from "./kit";

const LECTURE = { course: "3121", category: "41211", catid: "2726", video: "511211" };

/** The portal no longer lets the student in whose session is on the device. */
async function shutOut(app: App, email: string) {
  await app.device((device, email) => {
    const account = device.portal.accounts.named(email);
    if (account) device.portal.accounts.save({ ...account, user_status: "0" });
    device.portal.endSession();
  }, email);
  await app.restart();
  await expect(app.text("Please Signin to continue")).toBeVisible();
}

/** A notice in the system's tray, tapped while nobody is signed in. */
async function tapNotice(app: App) {
  const notice = { c_type: "action", action_type: "video", action_data: LECTURE };
  await app.page.evaluate(`handleAndroidNotificationClick(${JSON.stringify(notice)})`);
}

road("students who share a phone each find their own, whichever way they come in", async (app) => {
  await app.device((device) => device.phone.enableSignOn(false));
  await app.restart();
  await app.tap("SKIP", "Sign in via Email");
  await app.fill({ Email: "student@example.com", Password: "student" });
  await app.tap("SIGN IN");
  await expect(app.text("Hi Asha Verma")).toBeVisible();

  await shutOut(app, "student@example.com");
  await tapNotice(app);
  await app.tap("OTP LOGIN");
  await app.fill({ "Email ID": "online@example.com" });
  await app.tap("Send OTP");
  await app.tap(app.page.getByLabel("Digit 1"));
  // The tap puts the cursor in the first box, and the six digits are then typed in one go, without
  // a tap on the other boxes.
  await app.page.keyboard.type("123456");
  await app.tap("SUBMIT", /^OK$/);
  await expect(app.text("Hi Ravi Nair")).toBeVisible();

  await app.tap("Physics", "Electric Charges and Fields");
  await expect(app.text("Gauss's Law")).toBeVisible();

  await app.device((device) => device.phone.enableSignOn(true));
  await shutOut(app, "online@example.com");
  // Clears what the portal keeps of accounts, so that the first student, shut out earlier, can
  // sign in again.
  await app.device((device) => device.portal.accounts.clear());
  await app.restart();
  await app.fill({ "E-mail": "student@example.com", Password: "student" });
  await app.tap(/^Sign in$/);
  await expect(app.text("Hi Asha Verma")).toBeVisible();
});

road("a student goes on where the portal's session has run out meanwhile", async (app) => {
  await app.signIn();
  await expect(app.text("Hi Asha Verma")).toBeVisible();
  // No restart follows: the app finds out in the middle of its work, on the way to the lecture.
  await app.device((device) => device.portal.endSession());
  await app.tap("Physics", "Electric Charges and Fields", /Gauss's Law/);
  await expect(app.page.locator("video")).toBeVisible();
});
