/*
 * Checks the store's landing screen along both of its ways: the hand-over to the web shop in the
 * browser, and the tiles that lead to the product lists. The sign-on site is played by a replaced
 * fetch, while the portal's answers are forced on the test device. Most hand-over tests look at
 * two things, the address that reached the browser and the screen that the student is left on.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { isOpen, open, showScreen, startApp } from "../../../../device/app";
import { GROUP, LECTURE, SUBJECT, TOPIC } from "../../../../device/screens/places";
import { sampleEvent } from "../../../../device/screens/tests";
import { shows } from "../../../../device/sight";
import { device } from "../../../../device/test";
import { ERROR_MESSAGE, NO_PRODUCTS_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { updateSessionUser } from "../../../session/session";
import { handleBackClick } from "../../../shell/frame/back/back";
import { onLaunchAppByURL } from "../../../shell/links/links";
import { visits } from "../../../shell/places/visits";
import { tap } from "../store.fixture";

const SIGNED = "https://shop.example.com/signed";
/**
 * The address is the first value of each recorded call, so an empty list means that the browser
 * was never opened.
 */
const browsed = () => device.calls("openBrowser").map(({ values }) => values[0]);

/**
 * The app starts before fetch is replaced, so the mock sees only what comes after the start. Each
 * call gets a new Response, because a body can be read only once.
 */
async function startWithSite(status: number, body: string, sso_username = "asha") {
  await startApp();
  updateSessionUser({ sso_username });
  const site = vi.spyOn(window, "fetch").mockImplementation(async () => new Response(body, { status }));
  onTestFinished(() => site.mockRestore());
  return site;
}

test("a student of the sign-on site gets a signed address, and is back where they were", async () => {
  const site = await startWithSite(200, JSON.stringify({ url: SIGNED }));
  await tap("Explore");
  await expect.poll(browsed).toEqual([SIGNED]);
  // The list must match in length too, so this also proves that the site was asked only once.
  expect(site.mock.calls).toMatchObject([
    [settings.SSO_AUTHORIZATION_URL, { body: '{"username":"asha","redirect_destination":""}' }],
  ]);
  await isOpen("AllSubjects");
  // The store has left no entry of its own in the history.
  expect(visits.HISTORY).toEqual(["AllSubjects"]);
});

const SHARED = { groupid: "", subjectid: "", chapterid: "", topicid: "", resourceid: "1" };

// An answer that succeeds but has no url still leads back, with the general message. A failed one
// stays on the store with the failure notice, which takes the site's own message where there is
// one.
test.each([
  [200, "{}", ERROR_MESSAGE, "AllSubjects"],
  [403, '{"message":"<b>Closed</b>"}', "<b>Closed</b>", "BuyNow"],
  [502, "<html>", ERROR_MESSAGE, "BuyNow"],
] as const)("the site's %i with %s is told as '%s', on %s", async (status, body, message, screen) => {
  await startWithSite(status, body);
  await open("BuyNow");
  await shows(message);
  await isOpen(screen);
  // No address was opened, and the progress display is gone after the failure as well.
  expect([browsed(), device.isBusy]).toEqual([[], false]);
});

// The first row has neither a username nor a shared address, so the default address is expected.
// The second has both, and the lecture's address wins over asking the site.
test.each([
  ["the shop's search", "", undefined],
  ["the address of a shared lecture", "asha", "https://shop.example.com/class"],
])("%s opens without asking the site", async (_, username, buyNowUrl) => {
  const site = await startWithSite(200, "{}", username);
  // The origin must be set before the view loads, since the hand-over reads it while rendering.
  CONTROLLER.origin = { from: "VideoShare", link: { ...SHARED, buyNowUrl } };
  CONTROLLER.loadView("BuyNow");
  await expect.poll(browsed).toEqual([buyNowUrl ?? settings.SSO_BUY_NOW_DEFAULT_URL]);
  await isOpen("AllSubjects");
  expect(site).not.toHaveBeenCalled();
});

test("from a shared lecture the shop opens at its class, over the lecture's poster", async () => {
  await startApp();
  onLaunchAppByURL(`https://portal.example.com/share/${GROUP}/${SUBJECT}/1/${TOPIC}/${LECTURE}`);
  await tap("Buy Now");
  await expect.poll(browsed).toEqual([expect.stringContaining("12th")]);
  await isOpen("VideoShare");
  await shows("Buy the course");
  expect(device.isBusy).toBe(false);
});

test("from a test of the planner the shop opens over the planner", async () => {
  await startApp();
  await tap("Planner");
  await isOpen("Planner");
  await open("PlannerDialog", sampleEvent("9380004", { subscription: false }));
  await tap("Buy now");
  await expect.poll(browsed).toEqual([settings.SSO_BUY_NOW_DEFAULT_URL]);
  await isOpen("Planner");
  handleBackClick();
  await isOpen("AllSubjects");
});

// With loadView replaced, the store stays on display, so one screen can be sent back three times,
// each time from another origin.
test("back leads to the planner, or the shared lecture, that opened the store", async () => {
  await showScreen("BuyNow");
  const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});
  onTestFinished(() => loadView.mockRestore());
  // Without showVideoShare, onBack would not return to the lecture.
  const link = { ...SHARED, showVideoShare: true };
  for (const origin of [
    { from: "Planner", title: "" },
    { from: "AllSubjects" },
    { from: "VideoShare", link },
  ] as const) {
    CONTROLLER.origin = origin;
    handleBackClick();
  }
  expect(loadView.mock.calls).toEqual([["Planner"], ["AllSubjects"], ["VideoShare", link]]);
});

// Three answers follow one another for the same tile: a failure, a success without products, and,
// with the status left out, the portal's usual products. Only the last may open the list.
test.each([
  [/^CRASH/, "/api/get/product/crashcourse", "BuyNowCourseList"],
  [/^TEST SERIES/, "/api/get/product/testseries", "BuynowTestseriesList"],
] as const)("the tile %s opens its list only where there are products", async (tile, path, list) => {
  await showScreen("BuyNow");
  device.portal.force(path, 500);
  await tap(tile);
  await shows(ERROR_MESSAGE);
  device.portal.force(path, 200);
  await tap("Ok", tile);
  await shows(NO_PRODUCTS_MESSAGE);
  device.portal.force(path);
  await tap("Ok", tile);
  await isOpen(list);
});

test("a session that the cart refuses must sign in again", async () => {
  // This comes before the screen is shown, because the cart is asked for while the tiles are
  // rendered.
  device.portal.force("/api/user/cart/contents", 403);
  await showScreen("BuyNow");
  await isOpen("Signin");
});
