/*
 * Checks the profile for a limited and an unlimited account, and that the contact rows reach the
 * device with the numbers and addresses of the settings.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { open, showScreen, startApp } from "../../../../device/app";
import { device } from "../../../../device/test";
import { settings } from "../../../config/settings";
import { isShown } from "../screens.fixture";

test.each([
  ["20260001@students.example.com", "Nikhil Rao", true],
  ["student@example.com", "Asha Verma", false],
])("the profile of %s shows the hours only where they are limited", async (account, name, isLimited) => {
  await startApp({ account });
  await open("UserProfile");
  await expect.element(page.getByLabelText("Full Name")).toHaveValue(name);
  // Read once without waiting, which works because the name awaited above is drawn in the same
  // render.
  expect(document.body.textContent.includes("Valid Till 2030-03-31")).toBe(isLimited);
});

test("the contact screen dials and writes", async () => {
  await showScreen("ContactUs");
  await isShown("+44 770-090-0102");
  await page.getByText("Sales Inquiry").click();
  await page.getByText("Mail ID").click();
  // The lists must match in length too, so a tap that dialled twice would fail.
  expect(device.calls("makeCall")).toMatchObject([{ values: [settings.DORVIK_SUPPORT_NO] }]);
  expect(device.calls("sendMailUsingGmail")).toMatchObject([
    { values: [[settings.CONTACT_US_EMAIL], "Mavrin Support", "", ""] },
  ]);
});
