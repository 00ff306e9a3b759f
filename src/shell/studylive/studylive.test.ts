/*
 * Checks the live study screen's two ways on, a call to the institute and a purchase on the
 * portal, against a simulated device.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showScreen } from "../../../device/app";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import type { StudyLiveView } from "./studylive";

/**
 * Looks up the active view at each call, so a test must have shown the screen first.
 */
const buy = () => (CONTROLLER.activeView as StudyLiveView).handleBuyNowClick();

test("without network the institute can be called, but nothing be bought", async () => {
  await showScreen("StudyLive");
  device.setOnline(false);
  await page.getByRole("button", { name: "KNOW MORE" }).click();
  expect(device.calls("makeCall").map(({ values }) => values)).toEqual([[settings.STUDY_LIVE_NUMBER]]);
  buy();
  // The empty list shows that buying stopped before any navigation.
  expect([message(), device.calls("navigate")]).toEqual(["Internet is required.", []]);
});

test("buying signs the student in on the portal, which goes on to its courses", async () => {
  await showScreen("StudyLive");
  const navigate = vi.spyOn(device.platform, "navigate").mockImplementationOnce(() => {});
  buy();
  const { origin, pathname, searchParams } = new URL(String(navigate.mock.lastCall?.[0]));
  // Spreading the parameters gives decoded name and value pairs in order, so their order is tested
  // too.
  expect([pathname, ...searchParams]).toEqual([
    "/api/login/redirect",
    ["uid", "1001"],
    ["auth", "true"],
    ["login_history_update", "false"],
    ["useractive", "true"],
    ["path", `${origin}/buynow/course?app=true`],
  ]);
});
