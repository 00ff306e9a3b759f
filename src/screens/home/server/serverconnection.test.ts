/*
 * Checks the screen for the server link: how reports from the device change its text, when new
 * attempts are made and where Cancel leads. Reports are sent by hand through the function that the
 * screen publishes on the window, so the screen has to be open first.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../../device/app";
import { CHAPTER, SUBJECT } from "../../../../device/screens/places";
import { device } from "../../../../device/test";
import { CONTROLLER } from "../../../core/controller";

const tap = (name: string) => page.getByRole("button", { name, exact: true }).click();
const status = () => document.querySelector(".server_connection_status")?.textContent;
const report = (type: string, value: string) => Reflect.get(window, "onAsyncTaskCompleted")(type, value);

afterEach(() => vi.useRealTimers());

test("the menu leads to the link, and each failure brings one more attempt", async () => {
  await startApp({ settings: { ENABLE_SMARTBOX: true } });
  await open("Category", SUBJECT);
  await tap("More");
  await page.getByText("Sync", { exact: true }).click();
  await expect.poll(status).toBe("Successfully connected to the server.");
  await expect.element(page.getByText("Planner")).not.toBeVisible();

  // Has to come before the failures, or their delays would run on the real clock.
  vi.useFakeTimers();
  report("smartapp", "failed");
  report("other", "Failed");
  expect([status(), page.getByRole("button", { name: "Retry" }).query()]).toEqual([
    "Successfully connected to the server.",
    null,
  ]);
  // Each failure sets its own delay. After 9,999 ms there is still just the call from the opening;
  // one more millisecond adds two, and Retry makes four.
  report("smartapp", "Failed");
  report("smartapp", "Failed");
  vi.advanceTimersByTime(9999);
  expect([status(), device.calls("connectToServer").length]).toEqual(["Connecting to the server failed.", 1]);
  vi.advanceTimersByTime(1);
  vi.useRealTimers();
  await tap("Retry");
  expect(device.calls("connectToServer")).toHaveLength(4);
});

test.each([
  ["", CHAPTER, "AllSubjects"],
  [SUBJECT, "", "Category"],
  [SUBJECT, CHAPTER, "Course"],
] as const)("in subject '%s' and chapter '%s', Cancel leads to %s", async (catid, courseid, key) => {
  await startApp();
  await open("ServerConnection");
  // Set after the screen has opened, so the way back must be worked out at the tap.
  CONTROLLER.setVariable("activecatid", catid);
  CONTROLLER.setVariable("activecourseid", courseid);
  await tap("Cancel");
  await isOpen(key);
});
