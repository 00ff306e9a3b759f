/*
 * Tests the bar through its page elements, over a fake Flash video whose time the tests set by
 * hand. showBar starts the video and builds a bar of three pages of 30 seconds. The helpers then
 * move the video, drag a slider or tap buttons, and run the fake clock far enough for the bar to
 * react.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { type FakeComponent, loadFlash, usePortalPage } from "../kit.fixture";
import { pageGlobals } from "../page/globals";
import { KitManager } from "../player/manager";
import { PlayerBarManager } from "./bar";
import { type ButtonModes, titleConfig } from "./config";

/**
 * The keys are written with a decimal point, so they aren't integer keys, which JavaScript would
 * sort; the order stays as written.
 */
const PAGES = { "0.0": { end: 30 }, "30.0": { end: 60 }, "60.0": { end: 90 } };

let video: FakeComponent;
usePortalPage();
beforeEach(() => void vi.useFakeTimers());

function showBar(modes: ButtonModes = {}) {
  document.body.insertAdjacentHTML("beforeend", '<div id="playerbar"></div><p></p>');
  video = loadFlash();
  video.begin();
  PlayerBarManager.init("playerbar", modes, PAGES, [1, 2, 3], titleConfig, part("p"));
}

const part = (selector: string) => document.querySelector(selector) as HTMLInputElement;
const text = (selector: string) => part(selector).textContent?.trim();

/**
 * 400 milliseconds cover two of the bar's ticks, which come every 200.
 */
function playTo(time: number) {
  video.time = time;
  vi.advanceTimersByTime(400);
}

/**
 * input stands for the dragging and change for the release. The volume slider listens to change
 * only.
 */
function slide(selector: string, value: number) {
  part(selector).value = String(value);
  for (const event of ["input", "change"]) part(selector).dispatchEvent(new Event(event));
}

/**
 * The taps come without any time between them, and then the 500 milliseconds run out after which
 * the bar turns the page.
 */
function turn(...buttons: string[]) {
  for (const button of buttons) part(button).click();
  vi.advanceTimersByTime(500);
}

test("the video waits at the end of a page until the learner goes on", () => {
  showBar();
  playTo(12);
  expect([text(".page-count-text"), text(".player-duration"), part(".player-slider").value]).toEqual([
    "Page 1 of 3",
    "00:12",
    "60",
  ]);
  expect(part(".prev").disabled).toBe(true);

  PlayerBarManager.hidePlayerBar();
  // 30.2 rounds to 30, which isn't past the page's end for the bar's own tick, so the stop comes
  // from the callback registered for the end. The hidden bar reappears with it.
  playTo(30.2);
  expect([KitManager.isPlaying(), PlayerBarManager.isPlayerbarHidden()]).toEqual([false, false]);
  expect([text(".player-duration"), part(".play-toggle").disabled]).toEqual(["00:30", true]);
  expect(part(".next").classList).toContain("flickercolor");

  turn(".next");
  // The first page's end still covers 30.3, but the second page has run for less than a second, so
  // the bar ignores it.
  playTo(30.3);
  expect([text(".page-count-text"), KitManager.isPlaying()]).toEqual(["Page 2 of 3", true]);
  // Page two runs from 30 to 60 seconds, at five steps a second.
  expect([part(".player-slider").min, part(".player-slider").max]).toEqual(["150", "300"]);

  turn(".next");
  playTo(90);
  expect([KitManager.isPlaying(), part(".next").disabled, part(".flickercolor")]).toEqual([
    false,
    true,
    null,
  ]);
  part(".play-again").click();
  expect([video.time, KitManager.isPlaying()]).toEqual([60, true]);
});

test("quick taps add up, and previous and next live on over a player that reports no seeks", () => {
  showBar();
  const seek = vi.spyOn(video, "seek");
  turn(".next", ".next");
  turn(".prev");
  turn(".prev", ".prev");
  // Two taps on next make one seek to page three. Of the last two taps on previous the second has
  // no page to go to and isn't counted.
  expect(seek.mock.calls).toEqual([[60], [30], [0]]);
});

test("after a slider release the bar runs on, and the page ends again", () => {
  showBar();
  playTo(30);
  // 100 steps are 20 seconds. As the page had ended, the release also starts the video again.
  slide(".player-slider", 100);
  expect([video.time, KitManager.isPlaying()]).toEqual([20, true]);
  playTo(22);
  expect(text(".player-duration")).toBe("00:22");
  playTo(30);
  expect(KitManager.isPlaying()).toBe(false);
});

test("the page list and a jump from outside lead into a page", () => {
  showBar();
  part(".page-count-text").click();
  expect(part(".page-index-display").hidden).toBe(false);
  part(".page-index-element-2").click();
  expect([video.time, part(".page-index-display").hidden, text(".page-index-current")]).toEqual([
    60,
    true,
    "Page 3",
  ]);
  // This seek doesn't come from the bar, which has to find the page itself: 40 lies in page two,
  // and 41 is 11 seconds into it.
  KitManager.seekVideo(40);
  playTo(41);
  expect([text(".page-count-text"), text(".player-duration")]).toEqual(["Page 2 of 3", "00:11"]);
});

test("sound and transcript are switched", () => {
  showBar();
  part(".mute-toggle").click();
  expect(part(".volume-slider").value).toBe("0");
  part(".mute-toggle").click();
  expect(part(".volume-slider").value).toBe("80");
  slide(".volume-slider", 0);
  slide(".volume-slider", 40);
  // The first two calls come from the button, the others from the slider reaching 0 and leaving
  // it.
  expect([video.volume(), video.setMuted.mock.calls.flat()]).toEqual([40, [true, false, true, false]]);

  expect(part("p").hidden).toBe(true);
  part(".transcript").click();
  expect(part("p").hidden).toBe(false);
});

test("buttons are left out or disabled as the page says, and a second call builds nothing", () => {
  pageGlobals.halvorne_browser = true;
  showBar({ mute: "hide", controlbar: "disable" });
  // Empty modes would bring the mute button back if this call built a bar.
  PlayerBarManager.init("playerbar", {}, PAGES, [], titleConfig);
  turn(".next");
  expect([part(".mute-toggle"), part(".volume-slider").disabled]).toEqual([null, false]);
  expect([part(".player-slider").disabled, part(".fullscreen-toggle").disabled]).toEqual([true, true]);
  // The globals are shared with other tests, so the flag is taken back.
  pageGlobals.halvorne_browser = undefined;
});
