/*
 * Follows shared links through the running app and checks where they lead for a buyer, for a
 * student without the course and for a stranger. Most tests start the app, call follow and then
 * watch the screen, the stored preferences or the recorded page openings. The last two open the
 * preview directly and play the part of its frame by sending window messages. The store address is
 * checked on its own, without the app.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, showScreen, startApp } from "../../../device/app";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "../../../device/screens/places";
import { message } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { navigation } from "../../core/startpage";
import { JEE } from "../../shell/entry/roads.fixture";
import { handleBackClick } from "../../shell/frame/back/back";
import { onLaunchAppByURL } from "../../shell/links/links";
import { getBuyNowUrl } from "./storeaddress";

/**
 * Opening a page for real would take the browser away from the test, so the call is just recorded.
 */
const openPage = vi.spyOn(navigation, "open").mockImplementation(() => {});
const follow = (group = GROUP, chapter = CHAPTER) =>
  onLaunchAppByURL(
    `https://portal.example.com/share/${group}/${SUBJECT}/${chapter}/${TOPIC}/${LECTURE}?uid=9`,
  );
const button = (name: string | RegExp) => page.getByRole("button", { name });

beforeEach(() => {
  openPage.mockClear();
});

// "Class VIII JEE" is read as 8th Class, for which no stream is found, so it gets the first stream
// of the first class, like an empty title.
test.each([
  ["Class XII Premium NEET (Medical)-VER2", "12th Class", "Medical"],
  ["Class XI Premium JEE(Main)", "11th Class", "JEE (Main)"],
  ["Class XII passed JEE", "12th Pass", "JEE (Main)"],
  ["Class X Premium Foundation", "10th Class", "Foundation"],
  ["Class IX", "9th Class", "Foundation"],
  ["Class VIII JEE", "12th Pass", "Medical"],
  ["", "12th Pass", "Medical"],
])("the group %j is bought as %s, %s", (title, ...wanted) => {
  expect([...new URL(getBuyNowUrl(title)).searchParams.values()]).toEqual(wanted);
});

test.each([
  ["who has bought the lecture", () => {}],
  ["the same with a lecture that is new", () => device.platform.removeObject("content", LECTURE)],
  ["the same with a chapter that is new", () => device.platform.removeObject("chapter", CHAPTER)],
])("%s sees it at once, and then the subjects", async (_, prepare) => {
  await startApp({ prepare });
  follow();
  await isOpen("Resource");
  handleBackClick();
  await isOpen("AllSubjects");
});

// One wrong part of the link is enough: the first row changes the group alone, the second the
// chapter alone.
test.each([
  ["another group", "1", CHAPTER],
  ["a chapter that the student hasn't bought", GROUP, "1"],
])("a link into %s offers the course", async (_, group, chapter) => {
  await startApp();
  follow(group, chapter);
  await expect.element(button("Buy Now")).toBeVisible();
});

test("a link into the student's other group comes back after the switch", async () => {
  await startApp({
    prepare: ({ store }) => {
      // The stored user now lists GROUP alone and the JEE group has no record on the device, yet
      // the link must still lead to the switch.
      const user = JSON.parse(store.getObjectProperty("currentuser", "1"));
      store.saveObject("currentuser", "1", "content", JSON.stringify({ ...user, groups: [GROUP] }));
      store.removeObject("group", JEE);
    },
  });
  follow(JEE);
  await expect.poll(() => openPage.mock.calls).toEqual([["index.html?ftl=true"]]);
  expect(device.platform.getPreference("chosenDbGroup")).toBe(JEE);
  // The link has to outlast the restart, so it is kept as a preference.
  expect(device.platform.getPreference("shareddata")).toContain(`/share/${JEE}/`);
});

test.each([
  ["without it", false, ""],
  ["with it, once there is a network", true, `/share/${GROUP}/`],
])("without network the link says so, and the app starts anew %s", async (_, isConnected, link) => {
  await startApp();
  device.setOnline(false);
  follow();
  await expect.poll(message).toContain("Internet is required to play a shared video.");
  // The network changes while the message is still open. What counts is the state when Ok is
  // tapped: the link is kept if there is a connection by then, and the app restarts either way.
  device.setOnline(isConnected);
  await button(/^Ok$/).click();
  expect(openPage).toHaveBeenCalledOnce();
  expect(device.platform.getPreference("shareddata")).toEqual(link && expect.stringContaining(link));
});

test("a stranger watches the preview and comes back to the poster", async () => {
  await startApp({ account: false });
  follow();
  await button(/^Play Coulomb/).click();
  await expect.poll(() => document.querySelector("#unsubscribed_resource")).not.toBeNull();
  handleBackClick();
  await expect.element(button("Sign-up")).toBeVisible();
});

test("a preview that fails while the device turns can be tried again", async () => {
  await startApp({ account: false });
  follow();
  // The next call of setDeviceOrientation takes the single failure set up below, so the poster has
  // to be there first. The second attempt then reaches the real method.
  await expect.element(button(/^Play Coulomb/)).toBeVisible();
  expectError("can't turn");
  expectError("no content was drawn");
  vi.spyOn(device.platform, "setDeviceOrientation").mockImplementationOnce(() => {
    throw new Error("can't turn");
  });
  await button(/^Play Coulomb/).click();
  await button("Try again").click();
  await expect.poll(() => document.querySelector("#unsubscribed_resource")).not.toBeNull();
});

test("only the preview's own frame is heard, and only its first wish", async () => {
  await showScreen("UnsubscribedResource");
  const frame = () => document.querySelector<HTMLIFrameElement>("#unsubscribed_resource")?.contentWindow;
  await expect.poll(() => Boolean(frame())).toBe(true);
  const loadView = vi.spyOn(CONTROLLER, "loadView");
  // The default source is looked up anew at each call, so a message comes from the frame that is
  // on the page at that moment.
  const say = (data: unknown, source = frame()) =>
    window.dispatchEvent(new MessageEvent("message", { data, source }));
  // Right words from the wrong window, then a boolean in place of the string "true", then no data
  // at all: none of them may load a screen or throw.
  say({ buynow: "true" }, window);
  say({ buynow: true });
  say(null);
  say({ buynow: "true", taketest: "true" });
  await isOpen("Course");
  // One call for four messages. The last one holds two wishes, and taketest wins although buynow
  // is written first.
  expect(loadView.mock.calls).toEqual([["Course", CHAPTER, "tests"]]);
});

test("the preview's title goes five seconds after the last tap", async ({ onTestFinished }) => {
  await showScreen("UnsubscribedResource");
  const frame = () => document.querySelector<HTMLIFrameElement>("#unsubscribed_resource")?.contentWindow;
  await expect.poll(() => Boolean(frame())).toBe(true);
  // Faked after the frame has appeared, so that opening the screen still runs on the real clock.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const tap = () =>
    window.dispatchEvent(new MessageEvent("message", { data: { videoclicked: "true" }, source: frame() }));
  const isAwayAfter = (milliseconds: number) => {
    vi.advanceTimersByTime(milliseconds);
    return document.querySelector("#preview .away") !== null;
  };
  expect(isAwayAfter(6000)).toBe(false);
  tap();
  expect(isAwayAfter(3000)).toBe(false);
  tap();
  // The second tap comes 3000 ms after the first, so at 4999 ms more the first wait would be long
  // over. The title is still there, which shows that a tap starts the five seconds again; one more
  // millisecond takes it away.
  expect([isAwayAfter(4999), isAwayAfter(1)]).toEqual([false, true]);
  tap();
  expect(isAwayAfter(0)).toBe(false);
});
