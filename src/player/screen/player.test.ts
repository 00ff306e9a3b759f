/*
 * Runs the player in a real browser against a simulated device and portal, and checks what a
 * student would see and what gets counted and reported. Tests mostly start through open(), act
 * through the controls or PlayerManager, and poll, because media events arrive in their own time.
 * PlayerManager, playerState and the clock offset are shared by all tests, so whatever a test
 * changes there has to be put back before the next one.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { PORTAL } from "../../../device/portal/origin";
import { device } from "../../../device/test";
import { SERVICECONFIG } from "../../configurations/app/services";
import { setServerClientOffset } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { playerState } from "../state";
import "../../styles/index.css";
import { holdLecture, secondsPlayed, video } from "../lecture.fixture";
import { PlayerManager } from "../manager";
import { type Lecture, showPlayer } from "./showplayer";

// The services are loaded before a test is registered, since loadBreaks and the test of the breaks
// both ask CONTROLLER for "Resource".
CONTROLLER.loadConfig(SERVICECONFIG, {});
await CONTROLLER.loadServices("Resource");

const streams = Object.fromEntries(
  ["240", "480", "720"].map((format) => [format, `${PORTAL}/stream/getplaylistm3u8?nid=51&format=${format}`]),
);
/**
 * One entry under a joined key: the player has a single address to play, so no choice of
 * resolution is shown for it.
 */
const file = { "240,480,720": "/video/51/v1_480.mp4" };

/** Opens a lecture as a tap does; without one the browser refuses to play. */
async function open(playerUrl: Record<string, string>, time = 0, lecture: Lecture = { nid: "51" }) {
  document.body.innerHTML = '<div class="player" style="position: fixed; inset: 0"></div>';
  await userEvent.click(document.body);
  const container = document.querySelector(".player") as Element;
  return showPlayer(container, lecture, { playerId: "lecture", playerUrl, poster: "" }, time);
}

/**
 * Returns a polling promise, which has to be awaited; the position must pass the value, not just
 * equal it.
 */
const reaches = (seconds: number) => expect.poll(() => PlayerManager.getTime()).toBeGreaterThan(seconds);

afterEach(() => {
  // Disposing also clears PlayerManager.currPlayer, through the handler that followPlayer sets, so
  // the next test starts without a player.
  PlayerManager.currPlayer?.dispose();
  setServerClientOffset(0);
});

test("a stream plays only signed, and a change of its resolution keeps position and speed", async () => {
  // Both addresses refuse a bare request, so the playback that follows can't have come from an
  // unsigned one.
  expect((await fetch("/stream/getplaylistm3u8?format=480")).ok).toBe(false);
  expect((await fetch("/stream/gettsm3u8?format=480")).ok).toBe(false);

  await open(streams, 20);
  await reaches(20.2);
  expect(video().videoHeight).toBe(480);
  // The controls of a lecture that stands still stay.
  PlayerManager.pauseVideo();
  await page.getByLabelText("Speed").selectOptions("2×");
  const position = PlayerManager.getTime() ?? 0;

  const release = holdLecture();
  await page.getByLabelText("Resolution").selectOptions("720p");
  // The position has to match exactly twice, right after the choice and once the 720 picture is
  // there. It may advance only after release().
  expect(PlayerManager.getTime()).toBe(position);
  await expect.poll(() => video().videoHeight).toBe(720);
  expect([PlayerManager.getTime(), video().playbackRate]).toEqual([position, 2]);
  release();
  await reaches(position + 0.5);
  expect(device.platform.getPreference("activeResolution")).toBe("720");
  PlayerManager.pauseVideo();
  PlayerManager.countWatched();
  // The lecture was opened at 20, so that much was never watched. getDuration() rounds to whole
  // seconds, which can use up to 0.5 of the 0.8 allowed: 1.4 watched seconds are reported as 1.
  const watched = (PlayerManager.getTime() ?? 0) - 20;
  expect(Math.abs(PlayerManager.tracker.getDuration() - watched)).toBeLessThan(0.8);
});

test("a file plays on through a turn of the device; skips and speed count what was watched", async () => {
  // Supplies the ids that the reports are expected to carry. It is shared state, hence the reset
  // at the end of the test.
  playerState.OBJECT_VIDEO_DETAILS = {
    resourceid: "51",
    groupid: "7",
    categoryid: "1",
    courseid: "2",
    chapterid: "3",
  } as typeof playerState.OBJECT_VIDEO_DETAILS;
  await open(file);
  expect(page.getByLabelText("Resolution").query()).toBeNull();
  await reaches(0.5);
  device.platform.setDeviceOrientation("landscape");
  await expect.poll(() => video().clientWidth).toBe(740);
  video().playbackRate = 2;
  // Each pair names a button and the position to pass afterwards. From just over 0.5 a skip lands
  // beyond 10.5 and plays past 11; the next goes from there past 22, and the way back lands beyond
  // 12 and plays past 13.
  for (const [way, second] of [
    ["Forward", 11],
    ["Forward", 22],
    ["Back", 13],
  ] as const) {
    PlayerManager.pauseVideo();
    await userEvent.click(page.getByLabelText(`${way} 10 seconds`));
    PlayerManager.playVideo();
    await reaches(second);
  }
  device.platform.setDeviceOrientation("portrait");

  // Nothing has been watched twice.
  PlayerManager.pauseVideo();
  PlayerManager.countWatched();
  // The three skips add up to 10 seconds forward, so a lecture that ends past 13 has played a
  // little over 3 seconds.
  expect(secondsPlayed()).toBeGreaterThan(2.5);
  expect(Math.abs(PlayerManager.tracker.getDuration() - secondsPlayed())).toBeLessThan(0.8);
  const reports = device.calls("updateVVHDuration").map(({ values }) => JSON.parse(String(values[0])));
  const place = { resource_id: "51", group_id: "7", subject_id: "1", course_id: "2", chapter_id: "3" };
  // Only the last report is compared; its duration must be a string, whatever its value.
  expect(reports.at(-1)).toMatchObject({ ...place, duration: expect.any(String) });
  playerState.OBJECT_VIDEO_DETAILS = undefined;
});

test("a knob that is let go where it was taken follows the lecture again", async () => {
  await open(file, 20);
  await reaches(20.1);
  PlayerManager.pauseVideo();
  const knob = page.getByLabelText("Position").element() as HTMLInputElement;
  for (const second of ["40", "20"]) {
    knob.value = second;
    knob.dispatchEvent(new Event("input"));
  }
  knob.dispatchEvent(new PointerEvent("pointerup"));
  // The lecture was paused beyond 20.1, so exactly 20 shows that letting go applied the knob's
  // value, although the knob ended where it had been taken.
  expect(PlayerManager.getTime()).toBe(20);
  PlayerManager.playVideo();
  await expect.poll(() => knob.valueAsNumber).toBeGreaterThan(20);
});

test("a tap on the picture sends the controls away; another one, or any key, brings them back", async () => {
  await open(file);
  await reaches(0.1);
  // Left alone, the controls come and go by themselves.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Registered at once, so that the real timers return even when an expectation below fails.
  onTestFinished(() => void vi.useRealTimers());
  // The key press makes sure that the controls are shown before the first tap is meant to hide
  // them.
  await userEvent.keyboard("x");
  const controls = document.querySelector(".player_controls") as Element;
  const isShown = () => expect.poll(() => controls.checkVisibility({ visibilityProperty: true }));
  // The event goes to whichever element is topmost at that point and carries the pointer type of a
  // touch.
  const tap = () =>
    document.elementFromPoint(20, 200)?.dispatchEvent(new PointerEvent("click", { pointerType: "touch" }));
  // Each round hides the controls with a tap and brings them back in one of the two ways.
  for (const wake of [tap, () => userEvent.keyboard("x")]) {
    tap();
    await isShown().toBe(false);
    await wake();
    await isShown().toBe(true);
  }
  expect(PlayerManager.isPlaying()).toBe(true);
});

test("a file that can't be played says so, and one paused before it began stays paused", async () => {
  const broken = await open({ 480: "data:video/mp4,nothing" });
  await expect.element(page.getByText("Tap to retry")).toBeVisible();
  // The same container is used again below, so the broken player has to leave it first.
  broken.dispose();

  showPlayer(broken.container, { nid: "51" }, { playerId: "lecture", playerUrl: file, poster: "" }, 20);
  // Pausing in the same task as showPlayer comes before any media event can be handled. The file
  // must still load fully without starting, and keep its place at 20.
  PlayerManager.pauseVideo();
  await expect.poll(() => video().readyState).toBe(video().HAVE_ENOUGH_DATA);
  expect([video().paused, PlayerManager.getTime()]).toEqual([true, 20]);
});

test("a lecture on the device that stumbles is tried again without network", async () => {
  await open(file, 20);
  await reaches(20.1);
  device.setOnline(false);
  PlayerManager.pauseVideo();
  // The error is only dispatched; the file itself is intact, so the retry can succeed while the
  // device is offline.
  video().dispatchEvent(new Event("error"));
  await expect.element(page.getByText("Tap to retry")).toBeVisible();
  expect(page.getByText("check your internet").query()).toBeNull();
  await userEvent.click(page.getByText("Tap to retry"));
  await reaches(20.5);
  expect(page.getByText("Tap to retry").query()).toBeNull();
});

test("a lecture survives a lost network and a clock that is wrong", async () => {
  const failure = page.getByText("Tap to retry");
  const resumed = vi.fn();
  await open(streams);
  PlayerManager.addEvent("resume", resumed);
  await reaches(0.2);

  device.setOnline(false);
  PlayerManager.seekVideo(50);
  await expect.element(failure).toBeVisible();
  // A retry without network must end in the same message again.
  await userEvent.click(failure);
  await expect.element(failure).toBeVisible();
  device.setOnline(true);
  // Nobody taps this time: the return of the network alone has to bring the lecture back and
  // remove the message.
  await reaches(50.1);
  expect(failure.query()).toBeNull();
  // Counted over the failed retry as well as the recovery, so listeners hear of a single resume.
  expect(resumed).toHaveBeenCalledOnce();
  PlayerManager.pauseVideo();
  const position = PlayerManager.getTime() ?? 0;

  setServerClientOffset(3_600_000);
  // Another resolution makes the player ask for a stream while the clock is off, and that request
  // fails.
  await page.getByLabelText("Resolution").selectOptions("240p");
  await expect.element(failure).toBeVisible();
  // The stream is tried all the same when the portal doesn't tell the time.
  const unanswered = vi.spyOn(device.platform, "makeAsyncTaskCall").mockReturnValue();
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  await userEvent.click(failure);
  expect(failure.query()).toBeNull();
  // The message went away with the tap. Five seconds of faked time let the attempt go ahead
  // without an answer, and it fails again because the offset is still wrong.
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  await expect.element(failure).toBeVisible();
  unanswered.mockRestore();

  const release = holdLecture();
  // With the call restored, the same retry gets the 240 picture, at the position held before the
  // clock went wrong.
  await userEvent.click(failure);
  await expect.poll(() => video().videoHeight).toBe(240);
  expect(PlayerManager.getTime()).toBe(position);
  release();
  await reaches(position);
});

test("a student who waits for an answer sees that the lecture loads", async () => {
  // This promise never settles, so the stream stays unanswered and readyState remains 0, while the
  // controls already offer "Pause".
  const unanswered = vi.spyOn(window, "fetch").mockReturnValue(new Promise(() => {}));
  onTestFinished(() => unanswered.mockRestore());
  await open(streams);
  await expect.element(page.getByLabelText("Pause")).toBeVisible();
  expect(document.querySelector(".player_controls.waiting")).not.toBeNull();
  expect(video().readyState).toBe(0);
});

test("breaks are offered in their time, hold the lecture, and the end is told", async () => {
  vi.spyOn(CONTROLLER.getService("Resource"), "getBreaksDataForResource").mockReturnValue({
    1: { breakId: "1", breakPos: "mid", type: "quiz", duration: "1000" },
    2: { breakId: "2", breakPos: "post", type: "skip", duration: "-1" },
  });
  const offered: unknown[] = [];
  const finished = vi.fn(() => PlayerManager.currPlayer?.dispose());
  // Starting at 0.5 leaves the first break, at 1000 milliseconds, still ahead. Its 50 000 is where
  // its time ends: the jump to second 50 below takes the button away. The break under -1 is
  // offered at the end.
  await open(file, 0.5, { nid: "51", breaks: { 1000: { 1: 50_000 }, "-1": { 2: -1 } } });
  const button = page.getByText("Quiz");
  PlayerManager.addEvent("breakpoint", () => offered.push(PlayerManager.dueBreak?.breakId));
  PlayerManager.addEvent("finish", finished);

  await expect.element(button).toBeVisible();
  // Pauses by the system and by the student are kept apart. Neither playVideo() after a system
  // pause nor systemPlayVideo() after the student's own pause may set the lecture going.
  PlayerManager.systemPauseVideo();
  PlayerManager.playVideo();
  expect(PlayerManager.isPlaying()).toBe(false);
  PlayerManager.pauseVideo();
  PlayerManager.systemPlayVideo();
  expect(PlayerManager.isPlaying()).toBe(false);
  PlayerManager.playVideo();
  PlayerManager.seekVideo(50);
  await expect.element(button).not.toBeVisible();

  PlayerManager.seekVideo(59.5);
  await expect.poll(() => finished).toHaveBeenCalledOnce();
  expect(offered).toEqual(["1", "2"]);
});

test("a solution plays over a lecture, which then goes on where it was", async () => {
  const lecture = await open(file, 30);
  const container = document.body.appendChild(document.createElement("div"));
  const finished = vi.fn();
  PlayerManager.addEvent("finish", finished);
  await reaches(30.2);
  PlayerManager.pauseVideo();
  const position = PlayerManager.getTime();

  // The lecture keeps its player while the solution takes over as the current one. giveBack()
  // comes after the solution's dispose(), which leaves no current player and hence no time.
  const giveBack = PlayerManager.setAside();
  const solution = showPlayer(
    container,
    { nid: "52" },
    { playerId: "solution", playerUrl: file, poster: "" },
    59.8,
  );
  await new Promise<void>((ended) => solution.on("ended", ended));
  solution.dispose();
  expect(PlayerManager.getTime()).toBeUndefined();
  giveBack();
  expect([PlayerManager.currPlayer, PlayerManager.getTime()]).toEqual([lecture, position]);
  // This listener belongs to the lecture, so the end of the solution must not reach it.
  expect(finished).not.toHaveBeenCalled();
  PlayerManager.playVideo();
  await reaches(30.4);
});
