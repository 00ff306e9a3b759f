/*
 * Checks the rules for watched hours, updates and incomplete records by themselves, and then the
 * dialogs they lead to in a started app. The tests change the simulated device and its portal to
 * bring about each case.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { open, startApp } from "../../../../device/app";
import { device } from "../../../../device/test";
import { VALID_EMAIL, VALID_MOB_NUM } from "../../../config/messages";
import { OBJECT_USER_DATA, updateSessionUser } from "../../../session/session";
import { handleBackClick } from "../../../shell/frame/back/back";
import { showAttributeForm } from "../../../shell/student/attributes";
import { isUpdateOffered, refreshedMembers, watchedDuration } from "./rules";

const { platform } = device;
const button = (name: string) => page.getByRole("button", { name });
const shows = (text: string) => expect.element(page.getByText(text)).toBeVisible();
/**
 * The outer call fixes the value of force, the inner one sets the spy when the start runs its
 * prepare step.
 */
const withUpdate = (force: string | boolean) => () =>
  vi
    .spyOn(platform, "isUpdateAvailable")
    .mockReturnValue(
      JSON.stringify({ force, title: "Version 5", description: "Faster", message_cycle: "3" }),
    );

afterEach(() => vi.restoreAllMocks());

// The last two rows lie on either side of the cutoff. Of 2 hours, or 120 minutes, the warning
// begins at 108, which is 6480 seconds; one second less still reads 1 hr 47 min.
test.each([
  [3725, "50", "1 hr 2 min", false],
  [6479, "2", "1 hr 47 min", false],
  [6480, "2", "1 hr 48 min", true],
])("%i seconds of %s hours read %s", (seconds, hours, watched, isEnding) => {
  expect(watchedDuration(seconds, hours)).toEqual({ watched, quota: `/ ${hours} Hours`, isEnding });
});

// An offer needs a remainder of 0: start 3 in a cycle of 3 has it, start 2 doesn't. A cycle of 0
// and an empty count both give NaN, and so no offer.
test.each([
  ["0", "3", true],
  ["2", "3", false],
  ["3", "3", true],
  ["0", "0", false],
  ["", "3", false],
])("start %j in a cycle of %j offers the update: %s", (starts, cycle, isOffered) => {
  expect(isUpdateOffered(starts, cycle)).toBe(isOffered);
});

test("an update that may wait is offered once", async () => {
  await startApp({ prepare: withUpdate("false") });
  await button("LATER").click();
  // Opening the subjects again must bring no second offer, as showUpdateDialog makes one only
  // while its count is 0.
  await open("AllSubjects");
  expect(document.getElementById("alert_dialog")).toBeNull();
});

test.each(["true", true])("an update forced by %j outlasts its button and the back key", async (force) => {
  await startApp({ prepare: withUpdate(force) });
  await button("UPDATE NOW").click();
  handleBackClick();
  await shows("Version 5");
  // The back key must not get round a forced update by closing the app either.
  expect(device.calls("closeApplication")).toEqual([]);
});

test("a student who gets blocked is told so, from then on also without network", async () => {
  await startApp();
  const account = device.portal.accounts.named("1001");
  if (account) device.portal.accounts.save({ ...account, user_status: "0" });
  await open("AllSubjects");
  handleBackClick();
  await button("GET IT NOW").click();
  expect(device.calls("openBrowser")).toHaveLength(1);

  // Neither the button nor the back key closes this dialog, so the test takes it out by hand. The
  // one that comes next, offline, has to rest on what the device remembers.
  document.querySelector(".block_user_dialog")?.parentElement?.remove();
  device.setOnline(false);
  await open("AllSubjects");
  await button("GET IT NOW").click();
  handleBackClick();
  await shows("Your access has ended.");
  await shows("Internet is required");
});

test("an incomplete record is completed, and loses nothing", async () => {
  await startApp();
  // The missing firstname makes the record incomplete. The address has to survive, because what
  // the portal leaves out keeps its stored value.
  updateSessionUser({ firstname: undefined, address: "12 Park Road" });
  await open("AllSubjects");
  await shows("Hi Asha Verma");
  expect(OBJECT_USER_DATA).toMatchObject({ firstname: "Asha", address: "12 Park Road" });
  // The given "b" replaces "a", and the mobile number that wasn't given stays. The status must
  // remain undefined and not become "", since an empty one would ask for a roll number.
  expect(refreshedMembers({ mobile: "9", email: "a" }, { email: "b" })).toMatchObject({
    mobile: "9",
    email: "b",
    rollno_status: undefined,
  });
});

test("the form for a student's details stays until the portal has taken them", async () => {
  await startApp();
  showAttributeForm();
  const submit = async (email: string, mobile: string) => {
    await page.getByLabelText("E-mail address").fill(email);
    await page.getByLabelText("Mobile number").fill(mobile);
    await button("Submit").click();
  };
  // The number is a digit short as well, but the address is reported first.
  await submit("abc", "900000001");
  await shows(VALID_EMAIL);
  await submit("asha@example.com", "900000001");
  await shows(VALID_MOB_NUM);
  await expect.element(page.getByLabelText("Mobile number")).toHaveValue("");
  device.portal.force("/api/setuser/attributes", 200);
  await submit("asha@example.com", "9000000011");
  // The form goes away only after a successful save, so its absence shows that the values were
  // taken.
  await expect.element(button("Submit")).not.toBeInTheDocument();
  expect(platform.getPreference("isEmailAttributeSet")).toBe("true");
});
