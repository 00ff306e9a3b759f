import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen } from "../../../device/app";
import { message } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { isShown, returning, submit } from "../../screens/account/screens.fixture";
import { OBJECT_USER_DATA } from "../../session/session";
import { JEE, openedPages, press } from "../entry/roads.fixture";
import { handleBackClick } from "../frame/back/back";
import { onLaunchAppByURL } from "../links/links";
import { start } from "./start";

const { platform } = device;
const closings = () => device.calls("closeApplication").length;
/**
 * Written as JSON to the preference that openFirstScreen reads, so it has to be there before
 * start().
 */
const waits = (notification: object) =>
  platform.setPreference("pendingNotification", JSON.stringify(notification));

// The controller is shared by the tests of this file. A screen left from an earlier one would
// still count as active, and the back key would go to it instead of closing the app.
beforeEach(() => {
  CONTROLLER.activeView = undefined;
  CONTROLLER.activeViewName = undefined;
});

/** The operation throws until the result is called. */
function breakDevice(operation: "getRelatedObjects" | "initializeUser"): () => void {
  // Also those that follow from it.
  expectError("");
  const spy = vi.spyOn(platform, operation).mockImplementation(() => {
    throw new Error("broken");
  });
  // Restores the operation even where a test doesn't call the result, or fails before it gets
  // there.
  onTestFinished(() => spy.mockRestore());
  return () => spy.mockRestore();
}

// Each row holds a screen, the way to it from the sign-in and the way out of it.
test.each([
  ["ForgotPassword", () => press("FORGOT PASSWORD?"), handleBackClick],
  [
    "VideoShare",
    () => onLaunchAppByURL("https://portal.example.com/share/1/2/3/4/5"),
    () => page.getByRole("button", { name: "Login" }).click(),
  ],
] as const)("%s leads a student who is shut out to the sign-in again", async (screen, open, leave) => {
  returning({ loginRequiredOnline: true });
  await start();
  await isOpen("Signin");
  open();
  await isOpen(screen);
  await leave();
  await isOpen("Signin");
  // Nothing of the content may have been read from the store for a student who is shut out.
  expect(device.calls("getRelatedObjects")).toEqual([]);
});

test("a screen that was on its way when the sign-in fell due doesn't open", async () => {
  returning({});
  await start();
  await isOpen("AllSubjects");
  CONTROLLER.loadView("Category", "2726");
  // Category has been asked for but not awaited, so the session changes while that screen is still
  // on its way.
  returning({ loginRequiredOffline: true });
  await isOpen("Signin");
});

// The video of the second row can't be opened, so the student ends in the list of notifications
// with a message that says why.
test.each([
  [{ action_type: "forum", action_data: "?ftid=1" }, "ForumTopics", undefined],
  [
    { action_type: "video", action_data: { course: "3121", category: "41211", video: "9" } },
    "Notifications",
    "File is not available to view the content.",
  ],
] as const)("a restored sign-in opens the notification that waits: %o", async (target, screen, text) => {
  returning({ loginRequiredOnline: true });
  waits({ c_type: "action", ...target });
  await start();
  await submit({ Password: "student" }, "SIGN IN");
  await expect.poll(() => [CONTROLLER.activeViewName, message()]).toEqual([screen, text]);
  // Emptied once it has been followed, or the next start would open it again.
  expect(platform.getPreference("pendingNotification")).toBe("");
});

test.each(["general", "action"])(
  "offline, %s of a group that isn't built leaves the list",
  async (c_type) => {
    returning({});
    // Both the group's record and the list of built groups are cleared, so opening the
    // notification would need the network, which is then switched off.
    platform.removeObject("group", JEE);
    platform.setPreference("bootstrappedDbGroups", "[]");
    device.setOnline(false);
    waits({ c_type, group: JEE });
    await start();
    await isOpen("Notifications");
    expect(message()).toBe("Internet is required");
  },
);

test("a notification that starts the app doesn't lead past a forced update", async () => {
  returning({});
  waits({ c_type: "general" });
  const update = { force: "true", title: "Version 5", description: "Faster", message_cycle: "3" };
  vi.spyOn(platform, "isUpdateAvailable").mockReturnValueOnce(JSON.stringify(update));
  await start();
  await isShown("Version 5");
  // Taken out by hand, so that the dialog doesn't cover the page in the tests that follow.
  document.querySelector(".forced_update")?.parentElement?.remove();
});

// With 500 the user info doesn't come, and the kept status "0" goes on counting. With undefined
// nothing is forced: the portal answers "1", which replaces the kept value.
test.each([
  ["a silent portal doesn't lift", 500, "0"],
  ["the portal lifts", undefined, "1"],
])("%s the block that the device knows, whatever opens first", async (_, status, user_status) => {
  returning({ user_status: "0", block_user_description: '<a href="sms:1">Text the office</a>' });
  // Its text is then the one that the device has kept.
  device.portal.force(new URL(settings.BLOCK_USER_JSON_URL).pathname, 500);
  device.portal.force("/api/getuserinfo", status);
  waits({ c_type: "general" });
  await start();
  await isOpen("Notifications");
  if (status) {
    // The link leads to an sms: address, which must not be opened. The empty list of openBrowser
    // calls at the end proves it.
    await page.getByText("Text the office").click();
    // Removed here so that the last line can expect null for both rows. Where the portal lifts the
    // block, no notice may have appeared at all.
    document.querySelector(".block_user_dialog")?.parentElement?.remove();
  }
  await expect.poll(() => OBJECT_USER_DATA?.user_status).toBe(user_status);
  expect([device.calls("openBrowser"), document.querySelector(".block_user_dialog")]).toEqual([[], null]);
});

test("a screen that fails can be tried again, or left for the subjects", async () => {
  returning({});
  await start();
  await isOpen("AllSubjects");
  const mend = breakDevice("getRelatedObjects");
  CONTROLLER.loadView("Course", "3121");
  await isShown(ERROR_MESSAGE);
  handleBackClick();
  await isOpen("AllSubjects");

  CONTROLLER.loadView("Course", "3121");
  await isShown(ERROR_MESSAGE);
  // Has to come before the press, since the retry loads the same screen again and would meet the
  // same error.
  mend();
  press("Try again");
  await isOpen("Course");
});

test("back without a screen closes the app", () => {
  handleBackClick();
  expect(closings()).toBe(1);
});

test("a start that fails can be tried again, and back closes the app", async () => {
  returning({});
  breakDevice("initializeUser");
  await start();
  await isShown(ERROR_MESSAGE);
  press("Try again");
  handleBackClick();
  // A start that fails has no screen to load again, so the retry opens index.html. For the same
  // reason back closes the app instead of leading to the subjects.
  expect([openedPages(), closings()]).toEqual([["index.html"], 1]);
});
