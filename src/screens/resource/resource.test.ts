/*
 * Plays lectures in a real browser against a simulated device, and checks the player, the screens
 * and what was written to the device. Before a test, three lecture files are put on the device and
 * the Course screen is shown; play then loads the Resource screen on top. Most expectations poll,
 * because turning, loading and the opening of an entry take time. Viewing entries are read back
 * from the recorded device calls, so their number and order tell which lectures were opened and
 * closed.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { isOpen, showScreen } from "../../../device/app";
import { BOOK } from "../../../device/screens/places";
import { message } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import type { ScreenKey } from "../../core/tables";
import type { Note, ViewHistoryEntry } from "../../native";
import { holdLecture, playTo, secondsPlayed, tapControl } from "../../player/lecture.fixture";
import { PlayerManager } from "../../player/manager";
import { playerState } from "../../player/state";
import { setProductType } from "../../session/session";
import { JEE, MEDICAL, openedPages, press } from "../../shell/entry/roads.fixture";
import { handleBackClick } from "../../shell/frame/back/back";
import { showSolutionDialog } from "../../shell/frame/back/solution";
import { handleNotificationClick } from "../../shell/links/notifications";
import type { ResourceParams } from "../../shell/links/resourceparams";

const place = { catid: "2726", groupid: MEDICAL, courseid: "3121" };
/**
 * The two lectures lie in different topics of one chapter, so a step between them crosses a topic
 * border.
 */
const COULOMB = { ...place, chapterid: "41211", resourceid: "521211" };
const FIELD = { ...place, chapterid: "41212", resourceid: "511212" };

const reaches = (seconds: number) => expect.poll(() => PlayerManager.getTime()).toBeGreaterThan(seconds);
const title = () => document.getElementById("title-overlay-inner")?.textContent;
const isUpright = () => innerWidth < innerHeight;

/** Plays a file of the device, as after a tap; without one the browser refuses to play. */
async function play(params: Partial<ResourceParams> = {}): Promise<void> {
  await userEvent.click(document.body);
  CONTROLLER.loadView("Resource", { ...COULOMB, ...params });
}

/**
 * The device receives JSON text as the first argument of these calls. The results keep the order
 * of the calls, so at(-1) is the latest write.
 */
const sent = <T>(name: string) => device.calls(name).map(({ values }) => JSON.parse(String(values[0])) as T);
const written = () => sent<ViewHistoryEntry>("addOrUpdateVideoViewHistory");
/** The writes that open and close an entry, without those that keep it up. */
const viewings = () => written().filter(({ duration, endtime }) => duration === 0 || endtime !== "0");
/** An entry opens half a second after a lecture. */
const writes = (entries: number) => expect.poll(viewings).toHaveLength(entries);

beforeEach(async () => {
  // The lecture 521212 is left out on purpose of these tests: without a network it can't be
  // opened, which several of them rely on.
  for (const nid of ["511211", "521211", "511212"]) device.files.put(nid, `v1-${nid}`);
  await showScreen("Course");
});

test("whoever leaves while the device still turns ends the loading", async () => {
  // The stub swallows the request to turn, which holds the screen in the stage between that
  // request and the playing.
  const turn = vi.spyOn(device.platform, "setDeviceOrientation").mockImplementation(() => {});
  await play({ chapterid: "41212", resourceid: "521212" });
  const loading = () => PlayerManager.currPlayer?.container.querySelector("video");
  await expect.poll(() => loading()?.buffered.length).toBe(1);
  // The element is kept now, because currPlayer is gone after leaving and the emptied buffer could
  // no longer be read through it.
  const video = loading();
  handleBackClick();
  await isOpen("Course");
  expect(video?.buffered.length).toBe(0);
  expect(PlayerManager.currPlayer).toBeUndefined();
  turn.mockRestore();
});

test("a lecture that is left has an entry with the seconds watched, and goes on shortly before that point", async () => {
  await play();
  await reaches(1);
  expect(isUpright()).toBe(false);
  PlayerManager.pauseVideo();
  // Jumping to 30 while paused sets position and watched time apart: the entry must end with a
  // position past 31, but a duration of just the seconds played.
  PlayerManager.seekVideo(30);
  await playTo(31);
  const watched = secondsPlayed();
  // The device may end the app at any moment, above all while another one is in front.
  expect(written().at(-1)?.lastseentime).toBeGreaterThanOrEqual(30);
  // The page claims to be hidden for a single reading. Dispatching is synchronous, so the write
  // can be read in the next line.
  vi.spyOn(document, "hidden", "get").mockReturnValueOnce(true);
  document.dispatchEvent(new Event("visibilitychange"));
  const noted = written().at(-1);
  expect(noted?.lastseentime).toBeGreaterThan(31);
  // Somebody is impatient.
  handleBackClick();
  handleBackClick();
  await isOpen("Course");
  expect(isUpright()).toBe(true);
  const [opened, closed, ...others] = viewings();
  expect(opened).toMatchObject({ resourceid: "521211", chapterid: "41211", endtime: "0", viewmode: 0 });
  expect(noted).toMatchObject({ session: opened?.session, endtime: "0", lastseentime: expect.any(Number) });
  expect(closed).toMatchObject({ session: opened?.session, endtime: expect.stringMatching(/^\d{10}$/) });
  expect(Math.abs(Number(closed?.duration) - watched)).toBeLessThan(0.8);
  expect(Number(closed?.lastseentime)).toBeGreaterThan(31);
  // Back was pressed twice, yet the entry may be closed only once.
  expect(others).toEqual([]);

  const release = holdLecture();
  await play();
  await reaches(0);
  // A lecture left at 31.4 goes on at 21.4, ten seconds earlier. The precision 0 allows a
  // difference of less than half a second.
  expect(PlayerManager.getTime()).toBeCloseTo(Number(closed?.lastseentime) - 10, 0);
  release();
  await reaches(21);
  expect(document.querySelector(".lastSeenDuration")).not.toBeNull();
  // The first visit left two writes, opening and closing. The third one opens the entry of the
  // second visit, and already carries the resumed position.
  await writes(3);
  expect(viewings().at(-1)?.lastseentime).toBeGreaterThan(21);
});

test("next leads into the next topic; what is refused leaves the lecture as it is", async () => {
  await play();
  await writes(1);
  await tapControl("[aria-label=Next]");
  await expect.poll(title).toBe("Electric Field Lines");
  // One entry opened, closed by the move, and another one opened.
  await writes(3);
  expect(CONTROLLER.getVariable("activechapterid")).toBe("41212");
  expect(viewings().map(({ resourceid, endtime }) => [resourceid, endtime !== "0"])).toEqual([
    ["521211", false],
    ["521211", true],
    ["511212", false],
  ]);
  // The playlist holds the lectures of the neighbouring topics too, so the previous title comes
  // from the topic that was just left.
  expect(
    (["previous_media", "media_title", "next_media"] as const).map((key) =>
      device.platform.getPreference(key),
    ),
  ).toEqual([
    "Coulomb's Law: Solved Examples",
    "Electric Field Lines",
    "Electric Field Lines: Solved Examples",
  ]);

  const { currPlayer } = PlayerManager;
  device.setOnline(false);
  await tapControl("[aria-label=Next]");
  expect(message()).toBe("Internet is required.");
  // The refused move pauses the lecture but neither closes its entry nor opens another, so the
  // count stays at three.
  expect([title(), PlayerManager.isPlaying(), viewings().length]).toEqual(["Electric Field Lines", false, 3]);
  press("Ok");
  PlayerManager.playVideo();
  await expect.poll(() => PlayerManager.isPlaying()).toBe(true);
  // The same object, not just an equal one: openResource gave up before loading a view, so the
  // player was never rebuilt.
  expect(PlayerManager.currPlayer).toBe(currPlayer);

  // The button of the media notification.
  Reflect.get(window, "PlayerManager").prevVideo();
  await expect.poll(title).toBe("Coulomb's Law: Solved Examples");
  expect(CONTROLLER.getVariable("activechapterid")).toBe("41211");
});

test("a lecture waits while another class is fetched, goes on without it, and is closed when that class has come", async () => {
  const follow = () =>
    Reflect.get(window, "handleAndroidNotificationClick")({ c_type: "general", group: JEE });
  const playedOn = vi.fn();
  // Notes whether the lecture plays at the moment of the fetch, then lets the fetch fail.
  const build = vi.spyOn(device.platform, "bootstrapUser").mockImplementation(() => {
    playedOn(PlayerManager.isPlaying());
    return JSON.stringify({ bootstrap_status: "error", bootstrap_message: "The storage is full" });
  });
  // Without its stored object the class has to be fetched before the notification can lead there.
  device.platform.removeObject("group", JEE);
  await play();
  await writes(1);
  for (const wasPlaying of [true, false]) {
    if (!wasPlaying) PlayerManager.pauseVideo();
    follow();
    await expect.poll(message).toContain("The storage is full");
    // During the fetch the lecture stands still in both rounds. Afterwards it is as before:
    // playing in the first round, paused in the second.
    expect([playedOn.mock.lastCall, PlayerManager.isPlaying()]).toEqual([[false], wasPlaying]);
    press("Ok");
  }
  build.mockRestore();
  PlayerManager.playVideo();
  follow();
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  // The test page itself stays, so the event that a real change of page brings is sent by hand. It
  // has to stop the lecture and close its entry.
  dispatchEvent(new Event("pagehide"));
  expect(PlayerManager.isPlaying()).toBe(false);
  expect(viewings().at(-1)).toMatchObject({
    resourceid: "521211",
    endtime: expect.stringMatching(/^\d{10}$/),
  });
});

test("the word that a lecture is the first goes when the media notification leads on", async () => {
  // This is the first lecture of the first topic listed, so a step back finds nothing in the
  // playlist and brings up the message.
  await play({ resourceid: "511211" });
  await tapControl("[aria-label=Previous]");
  expect(message()).toContain("first");
  Reflect.get(window, "PlayerManager").nextVideo();
  await expect.poll(title).toBe("Coulomb's Law: Solved Examples");
  expect(document.getElementById("alert_dialog")).toBeNull();
});

test("notes on one second stay together, and one opens the lecture there", async () => {
  const release = holdLecture();
  await play({ mode: "notes", duration: "00:30m" });
  // The time of a note is text here, and "00:30m" has to arrive at second 30.
  await expect.poll(() => PlayerManager.getTime()).toBe(30);
  release();
  await writes(1);
  for (const text of ["Unit: coulomb", "1.6e-19"]) {
    PlayerManager.pauseVideo();
    // The fraction is dropped: 40.2 is stored as "40", which is also the end of the note's nid.
    // Both rounds therefore write to one note, and the second text is added on a new line.
    PlayerManager.seekVideo(40.2);
    document.getElementById("video-menu-icon")?.click();
    press("Take Notes");
    press("Done");
    // Also in the second round, where a note already exists for this second: the field starts
    // empty, and an empty one is refused.
    expect(message()).toBe("Please enter some notes");
    press("Ok");
    await userEvent.keyboard(text);
    press("Done");
    expect(PlayerManager.isPlaying()).toBe(true);
  }
  expect(sent<Note>("addOrUpdateNotes").at(-1)).toEqual({
    uid: "1001",
    duration: "40",
    note: "Unit: coulomb\n1.6e-19",
    resourceid: "521211",
    nid: "temp_notes_521211_40",
    delete: "0",
  });
});

test("a menu that is opened before the lecture plays offers notes as soon as it does", async () => {
  // With play doing nothing and readyState at 0, the lecture looks as if no data had arrived,
  // however fast the file loads.
  const held = vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  const loading = vi.spyOn(HTMLMediaElement.prototype, "readyState", "get").mockReturnValue(0);
  await play({ mode: "bookmark" });
  await userEvent.click(page.getByLabelText("More"));
  await expect.element(page.getByText("Take Notes")).toBeDisabled();
  loading.mockRestore();
  held.mockRestore();
  PlayerManager.currPlayer?.play();
  await userEvent.click(page.getByText("Take Notes"));
  await expect.element(page.getByLabelText("Note", { exact: true })).toBeVisible();
});

test("a note can be taken on a lecture that stands still where a bookmark has opened it", async () => {
  // Here only play is held back, while the data loads as usual. Standing still alone must not
  // disable the notes, unlike having nothing loaded.
  const held = vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  await play({ mode: "bookmark", duration: 30 });
  await userEvent.click(page.getByLabelText("More"));
  await expect.element(page.getByText("Take Notes")).toBeEnabled();
  held.mockRestore();
});

test("after a preview the student hears how to get the rest, then what to do next", async () => {
  CONTROLLER.setVariable("showpopup_for_unsubscribed_video", "true");
  // Starting at 59 brings the end of the lecture within moments. Other tests here use the same
  // trick.
  await play({ duration: 59 });
  await expect.poll(message).toContain("Watch all videos");
  handleBackClick();
  // A search of the whole subject leaves it so.
  CONTROLLER.setVariable("activecourseid", undefined);
  await userEvent.click(page.getByText("TAKE TEST"));
  await isOpen("Course");
  // The course was cleared above, so the way to the test has to restore it from the lecture's own
  // params.
  expect(CONTROLLER.getVariable("activecourseid")).toBe("3121");
  expect(isUpright()).toBe(true);
  await expect.poll(() => document.querySelector("[aria-selected=true]")?.id).toBe("quiz_tab");
});

test("with text twice as large the card after a lecture keeps its Close in reach", async () => {
  await play({ duration: 59.5 });
  await expect.element(page.getByText("TAKE TEST")).toBeVisible();
  const card = document.getElementById("video_interest_wrapper") as HTMLElement;
  // Enlarges the text on the card itself, through the variable and the font size, so no other part
  // of the page changes.
  card.style.cssText = "--text-2: 34px; font-size: 30px";
  const { top, bottom } = card.getBoundingClientRect();
  expect([top >= 0, bottom <= innerHeight]).toEqual([true, true]);
  await userEvent.click(page.getByLabelText("Close"));
  expect(card.isConnected).toBe(false);
});

test("a solution over a lecture gives it back, with its entry", async () => {
  await play();
  await writes(1);
  const { currPlayer } = PlayerManager;
  // Kept by reference, since the lecture has to come back with the very same player and entry, not
  // with new ones.
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  showSolutionDialog("content");
  await play({ ...FIELD, solution_embed: true, solutionDuration: 59 });
  await expect.poll(() => PlayerManager.currPlayer).not.toBe(currPlayer);
  expect(document.querySelector(".solution_embed_wrapper video")).not.toBeNull();
  await expect.poll(() => PlayerManager.currPlayer).toBe(currPlayer);
  expect(document.querySelector(".solution_embed_wrapper")).toBeNull();
  // Three writes: the lecture's opening, and the solution's opening and closing. The lecture's own
  // entry is still open.
  expect([playerState.OBJECT_VIDEO_DETAILS, viewings().length]).toEqual([viewing, 3]);
  expect(isUpright()).toBe(false);
  PlayerManager.playVideo();
  await reaches(0.8);
});

test("a solution that can't play leaves nothing over the quiz but the reason", async () => {
  // The online product without a network is the combination that refuses here, although the file
  // lies on the device.
  setProductType("online");
  device.setOnline(false);
  showSolutionDialog("content");
  await play({ solution_embed: true, solutionDuration: 5 });
  await expect.poll(message).toBe("Internet connectivity is required to view this content");
  expect(document.querySelector(".solution_embed_wrapper")).toBeNull();
  expect(CONTROLLER.activeViewName).toBe("Course");
});

const DOCUMENT = { nid: BOOK, title: "", youtube_id: "v", duration: "24" };

test.each([
  ["Resource", (solution_embed) => CONTROLLER.loadView("Resource", { ...COULOMB, solution_embed })],
  ["BookItem", (solution_embed) => CONTROLLER.loadView("BookItem", { ...DOCUMENT, solution_embed })],
] as [ScreenKey, (solution_embed: boolean) => void][])(
  "%s can be tried again after a failure, and as a solution leaves the screen beneath",
  async (key, load) => {
    expectError("can't turn");
    // Only the next turn fails, so a second attempt with the same screen can succeed.
    const fail = () =>
      vi.spyOn(device.platform, "setDeviceOrientation").mockImplementationOnce(() => {
        throw new Error("can't turn");
      });
    const beneath = CONTROLLER.activeView;
    showSolutionDialog("content");
    fail();
    load(true);
    await expect.poll(message).toBe(ERROR_MESSAGE);
    expect(document.querySelector(".solution_embed_wrapper")).toBeNull();
    // The screen beneath must be the same view and still alive: an aborted life would have ended
    // its listeners.
    expect([CONTROLLER.activeView === beneath, beneath?.life.aborted]).toEqual([true, false]);
    await page.getByRole("button", { name: "Ok", exact: true }).click();

    expectError("no content was drawn");
    fail();
    // Loaded as a screen of its own, the failure can't fall back on a screen beneath, so the
    // student is offered another try.
    load(false);
    await page.getByRole("button", { name: "Try again" }).click();
    await isOpen(key);
  },
);

test("an audio lesson that is bookmarked ends among the bookmarks", async () => {
  // From a bookmark any move leads back, so the automatic step to the next lesson ends at this
  // origin instead of in the playlist.
  CONTROLLER.origin = { from: "Bookmarks" };
  CONTROLLER.setVariable("audioPrep", true);
  await play({ mode: "bookmark", duration: 59 });
  await isOpen("Bookmarks");
  expect(CONTROLLER.getVariable("audioPrep")).toBe(false);
  expect(CONTROLLER.getVariable("audioprep_next")).toBe(false);
});

test("audio lessons that end with the network say why", async () => {
  CONTROLLER.setVariable("audioPrep", true);
  device.setOnline(false);
  // This lecture has a file and plays offline, but the one after it has none, so the automatic
  // step is refused.
  await play({ ...FIELD, duration: 59 });
  // Course is already open at the start, so without this wait the next line could pass before the
  // lecture had begun.
  await isOpen("Resource");
  await isOpen("Course");
  expect(message()).toBe("Internet is required.");
});

test("a notification takes over from a lecture", async () => {
  await play();
  await writes(1);
  handleNotificationClick({ c_type: "news" });
  await isOpen("Notifications");
  // Two writes mean that the one entry was opened and also closed by the change of screen.
  expect([isUpright(), document.querySelector("video"), viewings().length]).toEqual([true, null, 2]);
  expect(document.querySelector("#header h1")).not.toBeNull();
});

test("a notification closes the entry of a lecture, and that of the solution over it", async () => {
  await play();
  await writes(1);
  showSolutionDialog("content");
  await play({ ...FIELD, solution_embed: true });
  await writes(2);
  handleNotificationClick({ c_type: "news" });
  await isOpen("Notifications");
  expect(document.querySelector("video, [role=dialog]")).toBeNull();
  const closed = viewings().filter(({ endtime }) => endtime !== "0");
  // The order of closing matters: the solution ends first and gives the lecture's entry back,
  // which can then be closed in its turn.
  expect(closed.map(({ resourceid }) => resourceid)).toEqual(["511212", "521211"]);
});

test("a scanned address plays once in a frame, in the place of the lecture", async () => {
  CONTROLLER.setVariable("QRcontent", "https://video.example.com/embed/1");
  await play();
  await expect.poll(() => document.querySelector("iframe")?.src).toBe("https://video.example.com/embed/1");
  await page.getByRole("button", { name: "Back" }).click();
  await isOpen("Course");
  // The same call as before now plays the lecture itself, which shows that the scanned address was
  // used up by the first.
  await play();
  await reaches(0);
});
