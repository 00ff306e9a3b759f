/*
 * Drives the Flash, YouTube and HTML5 players through `KitManager` and checks which events reach
 * the kit's listeners, and in what order. The Flash tests play the plug-in's part themselves: they
 * call `begin` and the clip's `events`, and set its time by hand. The YouTube and offline tests
 * let a video run and poll until it has reached a position.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { PlayerManager } from "../../../player/manager";
import { heard, loadFlash, UPLOAD, usePortalPage } from "../kit.fixture";
import { initPlayerInOfflineMode, showvideo } from "../offline";
import { pageGlobals } from "../page/globals";
import { YoutubePlayerConfig } from "../youtube/youtubeplayer";
import { KitManager } from "./manager";
import { constants, type PlayerParams } from "./params";

usePortalPage();

/**
 * The outer keys are start times in milliseconds, and -1 is the end of the video, which the tests
 * meet as 90000. The inner key is the id of the break, under which `breakdata` holds its record.
 */
const BREAKS = { breaks: { 5000: { 1: -1 }, "-1": { 2: -1 } } };
const reaches = (seconds: number) => expect.poll(() => KitManager.getTime()).toBeGreaterThan(seconds);

test("Flash: the quality menu lists what has an address, also after a live video", () => {
  const live = loadFlash({ activePlayer: "live", playerUrl: { rtmp: "rtmp://host/now" } });
  expect(live.configuration.clip).toMatchObject({ provider: "rtmplive", live: true, bitrates: [] });
  // The same file stands here twice: under "auto" with its address as it is, under "720" with the
  // address escaped.
  expect(loadFlash().configuration.clip.bitrates).toEqual([
    { label: "auto", bitrate: 0, url: "http://host/c.mp4", isDefault: true },
    { label: "480", bitrate: 1200, url: "http%3A//host/a%20b.mp4" },
    { label: "720", bitrate: 1600, url: "http%3A//host/c.mp4" },
  ]);
  // Loading the second video must also take down the first player, so that one element with the id
  // is left.
  expect(live.unload).toHaveBeenCalled();
  expect(document.querySelectorAll("#lecture")).toHaveLength(1);
});

test("Flash: it waits at a resume point, hands on its cues and fills the page for them", () => {
  const events = heard("start", "breakpoint", "fullscreen", "fullscreenexit", "finish");
  const video = loadFlash({ time: "12" }, BREAKS);
  video.begin();
  expect([video.time, video.state(), video.cuePoints]).toEqual([12, "paused", [5000, 90_000]]);
  video.events.cuePoint(5000);
  // The repeated cue adds no second "breakpoint": `takeCue` refuses a time equal to the last one
  // it handled.
  video.events.cuePoint(5000);
  expect(PlayerManager.lastBreak?.breakId).toBe("1");
  // The answer `false` holds back the plug-in's own full screen. The kit fills the page instead,
  // where a break can lie above the player.
  expect(video.events.beforeFullScreen()).toBe(false);
  // Key 27 is Escape, which has to bring "fullscreenexit" before the video finishes.
  video.events.key(27);
  video.events.finish();
  video.begin();
  expect(events).toEqual(["start", "breakpoint", "fullscreen", "fullscreenexit", "finish", "start"]);
});

test("Flash: an advert is neither the video's start nor its end", () => {
  constants.noAds = false;
  onTestFinished(() => void Object.assign(constants, { noAds: true }));
  const events = heard("vastadstart", "vastadfinish", "start", "finish");
  const video = loadFlash({ adSettings: "default" });
  // This first start and the finish after it belong to the advert. Only the second `begin` is the
  // video's own start, so "finish" must be absent from the list.
  video.begin();
  video.events.finish();
  video.begin();
  expect(events).toEqual(["vastadstart", "vastadfinish", "start"]);
});

test("a panel stops the video at its cue, and leaves the controls and the page's links as they were", async () => {
  const content = '<a id="continue-video">Go on</a>';
  Object.assign(KitManager, { breakdata: { 1: { type: "html", content, modal: "1" } } });
  const video = loadFlash({ controlbar: 0 }, BREAKS);
  video.begin();
  // The player's clock counts in seconds, its cues in milliseconds.
  video.time = 5;
  video.events.cuePoint(5000);
  await expect.element(page.getByText("Go on")).toBeVisible();
  expect(video.state()).toBe("paused");
  await page.getByText("Go on").click();
  // The bar was off before the break, so the last call that restores the controls must still pass
  // `all: false`.
  expect([video.state(), video.enableControls.mock.lastCall]).toEqual(["playing", [{ all: false }]]);

  const area = document.body.appendChild(document.createElement("span"));
  area.setAttribute("href", "#notes");
  // `dispatchEvent` gives false once a listener has prevented the default. True shows that a click
  // outside a break dialog is left to the page.
  expect(area.dispatchEvent(new Event("click", { bubbles: true, cancelable: true }))).toBe(true);
});

test("a question is asked by the portal's page, never by a foreign one, and can always be closed", async () => {
  const question = (src: string) => ({ type: "question", content: `<iframe src="${src}?nid=551"></iframe>` });
  // Break 1 names a page of this origin and break 2 a foreign one. `shownOnPortal` drops the
  // second record, so the cue at 90000 opens no frame.
  const breakdata = { 1: question("/website/question"), 2: question("https://example.com/question") };
  Object.assign(KitManager, { breakdata });
  const video = loadFlash({}, BREAKS);
  video.begin();
  // The break manager is imported only after the breaks are handed over. A cue fired before that
  // would not open its break at once, so the test waits for the button.
  await expect.poll(() => document.querySelector(".question-break-button")).not.toBeNull();
  video.events.cuePoint(5000);
  expect([video.state(), frame()?.getAttribute("src")]).toEqual(["paused", "/website/question?nid=551"]);
  // The records above don't ask for a way out; `shownOnPortal` adds `enableClose` to them.
  await page.getByRole("button", { name: "Close" }).click();
  expect(video.state()).toBe("playing");
  video.events.cuePoint(90_000);
  expect(frame()).toBeNull();
});

test("without Flash the player's error shows", () => {
  KitManager.embedVideo("lecture", '<div id="lecture"></div>', 0, 0, "false", "rtmp");
  // An `activePlayer` that begins with "rtmp" makes `createAdapter` take the Flash player,
  // whatever kind was noted before.
  KitManager.load({ ...UPLOAD, activePlayer: "rtmp", playVideo: 1 });
  expect(document.querySelector("#player_error_overlay")).not.toBeNull();
  expect(KitManager.isPlaying()).toBe(false);
});

function loadYoutube(params: Partial<PlayerParams> = {}, breaks = {}) {
  const before = window.SETTINGS;
  // The frames come from the test's own origin instead of YouTube. "advert" is the id by which the
  // playlist test recognises an advert.
  window.SETTINGS = { YOUTUBE_DOMAIN: `${location.origin}/website`, YOUTUBE_AD_ID: "advert" };
  onTestFinished(() => void Object.assign(window, { SETTINGS: before }));
  KitManager.load({ source: "youtube", playerId: "lecture", playerUrl: "abc", ...params }, breaks);
}
const frame = () => document.querySelector("iframe");

test("YouTube: a preview seeks in its own video only, and its cue is found", async () => {
  const events = heard("start", "breakpoint");
  loadYoutube({}, { breaks: { 5000: { 1: -1 }, 6000: { 2: -1 } } });
  KitManager.seekBreak(4.5);
  await expect.poll(() => events.slice(0, 2)).toEqual(["start", "breakpoint"]);

  const began = performance.now();
  loadYoutube();
  await reaches(0);
  // Had the preview's seek been carried over, this video would begin near 4.5 seconds. Starting
  // from 0, it can't be further than the time that has really passed, with one second of
  // tolerance.
  const passed = (performance.now() - began) / 1000;
  expect(KitManager.getTime()).toBeLessThan(passed + 1);
});

test("YouTube: at twice the speed each break opens, and only once", async () => {
  const events = heard("breakpoint");
  const starts = [2000, 3000, 4000, 5000];
  loadYoutube(
    { playerUrl: "fast" },
    { breaks: Object.fromEntries(starts.map((start) => [start, { 1: -1 }])) },
  );
  // The last cue is at 5 seconds. Running on to 8 gives a repeated event time to show before the
  // count.
  await reaches(8);
  expect(events).toHaveLength(starts.length);
});

test("YouTube: nothing loads under the cover, only the frame is believed, and its errors show", async () => {
  document.body.insertAdjacentHTML("beforeend", '<img id="yt_cover_image" alt="">');
  const events = heard("error");
  const log = vi.spyOn(console, "error").mockReturnValue();
  loadYoutube({ playerUrl: "gone" });
  expect(frame()).toBeNull();
  document.getElementById("yt_cover_image")?.click();
  const data = JSON.stringify({ event: "onError" });
  // This message has the right origin but comes from the wrong window; the next has the right
  // window but a foreign origin. Neither may raise "error", which has to wait for the frame's own
  // message.
  dispatchEvent(new MessageEvent("message", { data, origin: location.origin, source: window }));
  dispatchEvent(
    new MessageEvent("message", { data, origin: "https://else.test", source: frame()?.contentWindow }),
  );
  expect(events).toEqual([]);
  await expect.poll(() => events).toEqual(["error"]);
  expect(log.mock.lastCall?.[0]).toMatch(/code 100$/);
});

test("YouTube: an advert comes once before every other video of a playlist", () => {
  document.body.insertAdjacentHTML(
    "beforeend",
    '<ul id="list"><li nid="4"></li><li id="playlist_video_5"></li></ul>',
  );
  // The two items name their videos differently, one by `nid` and one by the number in its id. The
  // page starts at 5 and must end at 4.
  Object.assign(pageGlobals, { curr_carousel: "list", curr_nid: "5" });
  YoutubePlayerConfig.initialize({ enableYtAd: true });
  // Index 1 is loaded twice: the first time gives the advert, the second the video that it came
  // before. Index 2 then plays without one.
  const played = [0, 1, 1, 2].map((index) => {
    loadYoutube({ index });
    return /embed\/(\w+)/.exec(frame()?.src ?? "")?.[1];
  });
  expect([played, pageGlobals.curr_nid]).toEqual([["abc", "advert", "abc", "abc"], "4"]);
});

test("the offline page plays its file, and another resolution goes on from the same place", async () => {
  // Browsers may refuse to start a video with sound until the user has acted on the page.
  await userEvent.click(document.body);
  pageGlobals.RESOURCE_PATH = "/video/51/v1_480.mp4";
  initPlayerInOfflineMode();
  showvideo();
  KitManager.seekVideo(20);
  await reaches(20);

  // The reply has white space around the address, and the file must load all the same.
  const asked = vi.spyOn(window, "fetch").mockResolvedValue(new Response(" /video/51/v1_240.mp4\n"));
  const list = Object.assign(document.createElement("select"), {
    innerHTML: '<option value="240" nid="51">',
  });
  await KitManager.onResolutionChange(list);
  expect(asked.mock.lastCall?.[0]).toBe("/get/stream/url?nid=51&format=240&regions=&access=&wurl=&source=");
  // The height shows that the new file is the one playing; the position after it shows that it
  // went on from about 20 seconds.
  await expect.poll(() => document.querySelector("video")?.videoHeight).toBe(240);
  await reaches(20.5);
});
