/*
 * Drives the home screen and the screens behind its tiles in a browser, with a simulated device
 * and portal. A test starts the app with the settings it needs, taps tiles by their label or opens
 * a screen by its key, and then looks at the active screen, the message or the calls that the
 * device recorded. The last test needs no app and checks the two keyword functions directly.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../device/generic/app";
import type { Launch } from "../../../device/generic/sample";
import { PORTAL } from "../../../device/portal/origin";
import { LECTURE } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import type { platform } from "../../native";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { handleBackClick } from "../../shell/frame/back/back";
import { CONTROLLER } from "../controller";
import { stored, tap } from "../screens.fixture";
import { getCaurouselImagesOnGroups, getUserParentGroupTitle } from "./keyword";

/**
 * The caller's settings are spread last, so a test can replace the first screen too. The rest,
 * such as account or prepare, goes to startApp unchanged.
 */
const startHub = ({ settings, ...how }: Launch = {}) =>
  startApp({ ...how, settings: { FIRST_SCREEN: "HomePage", ...settings } });
const frame = () => document.querySelector("iframe");
/**
 * The frame's address is a redirect that carries the wanted page in its path parameter.
 */
const framedPath = () => new URL(frame()?.src ?? "").searchParams.get("path");

test("without network only some tiles open, and back closes the menu before the app", async () => {
  await startHub();
  device.setOnline(false);
  for (const tile of ["Test Series", "My Activities", "Score Card", "My Badges"]) {
    await tap(tile);
    expect(message()).toBe("Internet is required.");
    await tap("Ok");
  }
  await tap("Menu");
  handleBackClick();
  expect(device.calls("closeApplication")).toEqual([]);
  // Unlike the four tiles in the loop, this one has no guard for the network, so it opens while
  // the device is still offline.
  await tap("My Progress");
  await isOpen("Dashboard");
  handleBackClick();
  await isOpen("HomePage");
  handleBackClick();
  // The back that closed the menu and the one that left the Dashboard added no call, so the total
  // is one.
  expect(device.calls("closeApplication")).toHaveLength(1);
});

test("test series that the device keeps open without network, and the lectures then play from where they lie", async () => {
  await startHub({ account: "card@example.com", settings: { OFFLINE_TEST_SERIES: true } });
  // An imported name follows its module's current value, so the value before the visit has to be
  // copied to be compared with the one after it.
  const product = USER_PRODUCT_TYPE;
  device.setOnline(false);
  await tap("Test Series");
  await isOpen("TestCollection");
  handleBackClick();
  await isOpen("HomePage");
  expect([product, USER_PRODUCT_TYPE]).toEqual(["offline", "offline"]);
});

test.each([true, false])("tests are marked as working without network: %s", async (OFFLINE_TEST_SERIES) => {
  await startHub({ settings: { OFFLINE_TEST_SERIES } });
  await tap("Test Series");
  await page.getByText("Weekly Tests").click();
  await isOpen("TestSeries");
  await shows("Start Test");
  // Comparing with the setting itself lets one assertion cover both rows: the mark is there for
  // true and absent for false.
  expect(document.querySelector(".test_state") !== null).toBe(OFFLINE_TEST_SERIES);
});

test("a learner without subscription finds tiles locked", async () => {
  await startHub({ settings: { DENY_HOMEPAGEDATA_ACCESS: true } });
  // The spy answers false once; later calls reach the real method again.
  vi.spyOn(device.portal.accounts, "hasBought").mockReturnValueOnce(false);
  // The hub that startHub drew came before the spy, so it is opened again to be drawn under the
  // changed answer.
  await open("HomePage");
  await tap("My Progress");
  expect(message()).toContain("You are not subscribed to any chapters");
  // The lock doesn't cover every tile: test series stays open while My Progress is refused.
  expect(document.querySelector("#test_collection .access_disabled")).toBeNull();
});

// openBadges takes 403 for a denial, which ends at the sign-in. Another failure, such as 500, only
// brings a message and leaves the hub in place.
test.each([
  [500, "HomePage"],
  [403, "Signin"],
] as const)("a badge request answered with %i leaves the learner on %s", async (status, screen) => {
  await startHub();
  device.portal.force("/api/getuserbadges", status);
  await tap("My Badges");
  if (status === 500) await shows("Something went wrong");
  await isOpen(screen);
});

test("only the verification's own frame can end it, and a cancelled one stays away", async () => {
  await startHub({
    settings: { SHOW_MOBILE_VERIFICATION: true, VERIFY_MOBILE_NUM_ON_OTP: true },
    prepare() {
      // Bound before the spy takes its place, so that requests other than getuserinfo still get
      // the portal's usual answer.
      const answer = device.portal.answer.bind(device.portal);
      const data = JSON.stringify([{ uid: "1", mobile: "9000012345", mobile_verified: "false" }]);
      vi.spyOn(device.portal, "answer").mockImplementation((url, body) =>
        url.includes("getuserinfo") ? { status: 200, data } : answer(url, body),
      );
    },
  });
  // Sends the success message in the name of a chosen window. The source is all that differs
  // between the two calls below.
  const say = (source: Window | null | undefined) =>
    window.dispatchEvent(
      new MessageEvent("message", { source, data: { message: "OTP Verification Successful" } }),
    );
  await shows("Mobile Number Verification");
  // The app's own window is the wrong sender, so the frame must still be there afterwards.
  say(window);
  expect(framedPath()).toBe("/mobile/verify?dialog=true");
  say(frame()?.contentWindow);
  expect(frame()).toBeNull();

  // Success doesn't set the put-off flag, and the mocked record still says unverified. The layer
  // therefore comes back on this visit and can be cancelled.
  await open("HomePage");
  await tap("Cancel");
  // The number of calls must stay the same too: after a cancel, opening the hub again doesn't even
  // ask for the record.
  const asked = device.calls("makeAsyncTaskCall").length;
  await open("HomePage");
  expect([frame(), device.calls("makeAsyncTaskCall").length]).toEqual([null, asked]);
  vi.mocked(device.portal.answer).mockRestore();
});

test.each(["alone", "as a list", "not at all"])(
  "the home video plays when the store holds it %s",
  async (form) => {
    await startHub({
      settings: {
        HOMEPAGEDATA: { top_content_mode: "video" },
        SHOW_HOMEPAGE_VIDEO: true,
        HOMEPAGE_VIDEO_NID: LECTURE,
      },
    });
    // The form "alone" has no entry here, so held is undefined and the store keeps what it started
    // with. The other two overwrite the record first.
    const held = { "as a list": JSON.stringify([stored("content", LECTURE)]), "not at all": "" }[form];
    if (held !== undefined) device.store.saveObject("content", LECTURE, "content", held);
    await tap("Play the video");
    // Above 0 the element has at least the metadata of its source, which proves more than that a
    // player was drawn.
    await expect.poll(() => document.querySelector("video")?.readyState).toBeGreaterThan(0);
  },
);

test.each([
  ["UserCertificate", "/certification?dialog=true"],
  ["UserFaq", "/faq?dialog=true"],
  ["MyProfile", "/user/profile/settings?dialog=true&api=true"],
] as const)("%s shows its page signed in, by a signed address", async (key, path) => {
  await startApp();
  await open(key);
  // Here the path parameter holds the full portal address, while the verification frame above is
  // given a bare path.
  expect(framedPath()).toBe(PORTAL + path);
  expect(frame()?.src).toMatch(
    /\/api\/login\/redirect\?uid=\d+&auth=true&useractive=true&path=.*&signature=valid$/,
  );
});

test("announcements mark all as read and hide a game, which opens from the whole list", async () => {
  await startApp();
  const notification = [
    {
      nid: "1",
      c_type: "user",
      title: "Fees",
      description: '<a href="example.com/fees" onclick="x()">Pay</a>',
    },
    {
      nid: "2",
      c_type: "general",
      title: "Duel",
      description: "<p>play?action=quiz_game&amp;quiz_id=82121</p>",
    },
  ];
  const table = vi
    .spyOn(window.Platform as typeof platform, "getUserNotification")
    .mockReturnValue(JSON.stringify({ notification }));
  await open("Notifications", "announcements");
  // One is listed, because the game has become an action and this mode shows only the kinds user
  // and general. Both are reported as read, hence 2.
  expect([
    document.querySelectorAll(".notifications_wrapper").length,
    device.calls("updateNotificationReadStatus").length,
  ]).toEqual([1, 2]);
  await page.getByText("Pay").click();
  // The link in the description has no scheme, so http is put in front before the browser gets it.
  expect(device.calls("openBrowser")).toMatchObject([{ values: ["http://example.com/fees"] }]);

  await open("Notifications");
  // The load is stubbed, as only its arguments matter. They show that the quiz opens in game mode,
  // with the number taken from the description.
  const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementationOnce(() => {});
  await tap("Duel");
  expect(loadView).toHaveBeenCalledWith("Certificatequiz", { nid: "82121", embed: false, gamemode: true });
  for (const spy of [table, loadView]) spy.mockRestore();
});

// The second keyword, medical, is the main course and keeps all 7 slides; other keys lose those at
// index 5 and 6, which leaves 5. "Arts and Medical" gives arts, because keywords are tried in
// their own order within a title, but "Medical", "Arts" gives medical, because the first title
// goes first. "Class X" alone matches nothing and falls back to medical.
test.each([
  [["Class X", "Law Evening"], "law", 5],
  [["Bank Exams"], "bank", 5],
  [["Arts and Medical"], "arts", 5],
  [["Medical", "Arts"], "medical", 7],
  [["Class X"], "medical", 7],
])("the groups %j get the slides of %s", (titles, name, count) => {
  const keywords = ["arts", "medical", "law", "bank exams"];
  const slides = Array(7).fill("groupName.png");
  const key = getUserParentGroupTitle(titles, keywords);
  expect(getCaurouselImagesOnGroups(slides, key, keywords)).toEqual(Array(count).fill(`${name}.png`));
});
