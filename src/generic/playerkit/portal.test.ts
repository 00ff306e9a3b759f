/*
 * Works the portal's widgets in a browser page as a visitor would, and checks what they show, send
 * and do to the player. `showActions` draws the buttons, `tap` and `shows` use them, and `sent`
 * reads the latest request from the spy. Answers are prepared for one request at a time, so each
 * has to be set up just before the tap that uses it. Requests without one go on to the fetch that
 * the spy wraps.
 */
import { beforeEach, expect, type MockInstance, test, vi } from "vitest";
import { page } from "vitest/browser";
import { VideoActionsManager } from "./actions/actions";
import { OnCreatePlaylist } from "./actions/playlists";
import { AudioPlayerManager } from "./audioplayer";
import { IndexItemManager, TranscriptItemManager } from "./items/admin";
import { VideoIndex } from "./items/videoindex";
import { loadFlash, usePortalPage } from "./kit.fixture";
import { KitManager } from "./player/manager";
import "./kit.css";

let requests: MockInstance<typeof fetch>;
let alerts: MockInstance<typeof alert>;
usePortalPage();
beforeEach(() => {
  requests = vi.spyOn(window, "fetch");
  // A real alert would hold up the page until someone closed it.
  alerts = vi.spyOn(window, "alert").mockReturnValue();
  signIn("12");
});

/**
 * With an empty id the cookie stays but has no value, which has to count as signed out.
 */
const signIn = (uid: string) => Reflect.set(document, "cookie", `lid=${uid}; path=/`);
/**
 * Without `exact`, a name would also match longer names that contain it.
 */
const tap = (name: string) => page.getByRole("button", { name, exact: true }).click();
const shows = (text: string) => expect.element(page.getByText(text)).toBeVisible();
/**
 * The page's address is the base, because the requests may be relative.
 */
const sent = () =>
  Object.fromEntries(new URL(String(requests.mock.lastCall?.[0]), location.href).searchParams);
const fail = () => requests.mockResolvedValueOnce(new Response("", { status: 500 }));

/**
 * The title holds an unclosed tag, which the question before deleting has to show as plain
 * letters. The tests take an empty `#lists` for a closed dialog.
 */
function showActions() {
  document.body.innerHTML = `<div id="video-actions">
    <button class="playlist-icon" songid="51" ref="lists">Add</button>
    <button class="report-video" youtube_id="v1" nid="51">Report</button></div><div id="lists"></div>
    <button class="playlist-delete" nid="3" node_title="<b>Mine">Delete</button>`;
  VideoActionsManager.initialize();
}

test("a new playlist needs a name, which arrives whole; a failure is not confirmed", async () => {
  showActions();
  await tap("Add");
  await tap("New playlist");
  await tap("Save");
  expect(alerts).toHaveBeenLastCalledWith("Enter a name for the playlist!");
  // Unescaped, the ampersand would cut the name short in the address, and the tag would vanish
  // from the confirmation.
  await page.getByLabelText("Name").fill("Q&A <i>");
  fail();
  await tap("Save");
  // The first alert asked for a name, and the second tells of the failure. The form is still open,
  // so Save can be tapped again.
  await expect.poll(() => alerts.mock.calls.length).toBe(2);
  await tap("Save");
  await shows("The video has been added to the playlist Q&A <i>");
  expect(sent()).toEqual({ songid: "51", playlist: "Q&A <i>", privacy: "0", uid: "12" });
  await tap("Ok");
  expect(document.querySelector("body > #lists:empty")).not.toBeNull();

  await tap("Delete");
  await shows("Are you sure you want to delete the playlist <b>Mine?");
  fail();
  await tap("Yes");
  expect(requests.mock.lastCall?.[0]).toBe("/playlist/delete?playlist_id=3");
});

test("on a slow network a double tap sends once, and a form that comes after Close stays away", async () => {
  // `delay` puts the resolver of the pending request here, so the test picks the moment of the
  // answer.
  let answer = (_: Response) => {};
  // Clearing the calls lets the count below start from 0.
  const delay = () =>
    requests.mockClear().mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
  showActions();
  await tap("Report");
  await shows("What is wrong?");
  delay();
  await tap("Send");
  await tap("Send");
  expect(requests).toHaveBeenCalledOnce();
  answer(new Response(""));

  await tap("Add");
  await shows("New playlist");
  delay();
  // Called directly, because its promise tells when the late form has been dealt with.
  const coming = OnCreatePlaylist(page.getByText("New playlist").element());
  await tap("Close");
  answer(new Response("<p>Late</p>"));
  await coming;
  expect(document.querySelector("body > #lists:empty")).not.toBeNull();
});

test("signed out, a playlist asks for the login and a report goes as user 0", async () => {
  signIn("");
  showActions();
  await tap("Add");
  await shows("Login Form");
  await tap("Close");
  await tap("Report");
  await page.getByLabelText("What is wrong?").fill("No sound");
  await tap("Send");
  expect(sent()).toEqual({ youtube_id: "v1", desc: `${navigator.userAgent};;No sound`, uid: "0", nid: "51" });
  // Polled, since the dialog may outlast the tap.
  await expect.poll(() => document.getElementById("report-video-dialog")).toBeNull();
});

// The second value is the number of entries expected in a container 230 pixels high.
test.each([
  [null, 3],
  ["Horizontal", 3],
  ["VERTICAL", 3],
  ["normal", 2],
])("a %s index pauses while it is open, and plays only its items", async (alignment, entries) => {
  // Starts come as text and ends as numbers. The items cover 10 to 20, 30 to 40 and 50 to 60, with
  // gaps that playback has to jump over.
  const items = [10, 30, 50].map((start) => ({
    title: `<i>${start}`,
    startduration: `${start}.0`,
    endduration: start + 10,
  }));
  requests.mockResolvedValueOnce(new Response(JSON.stringify(items)));
  const container = document.body.appendChild(document.createElement("div"));
  container.style.height = "230px";
  const video = loadFlash();
  video.begin();
  video.time = 1;
  await VideoIndex(container, "7", alignment && "index", alignment);
  expect(container.querySelectorAll(".index_list > div")).toHaveLength(entries);

  await tap("Index");
  expect(KitManager.isPlaying()).toBe(false);
  await tap("<i>30");
  expect([video.time, KitManager.isPlaying()]).toEqual([30, true]);
  // 40 ends the second item, so playback goes on at 50. 60 ends the last one, so it pauses.
  video.time = 40;
  await expect.poll(() => video.time).toBe(50);
  video.time = 60;
  await expect.poll(KitManager.isPlaying).toBe(false);
});

test("adding pauses at a whole second, importing doesn't, and removing needs an item", async () => {
  const form = () => document.querySelector("#item_add")?.getAttribute("src");
  const video = loadFlash();
  video.begin();
  // Has to arrive as 12 in the address; rounding would give 13.
  video.time = 12.9;
  // Importing is tried first, while the video plays, because adding pauses it.
  TranscriptItemManager.importItem("8");
  expect([form(), video.state()]).toEqual(["/reviewer/transcriptitem/import?id=8&dialog=true", "playing"]);
  TranscriptItemManager.addItem("8");
  expect([form(), video.state()]).toEqual([
    "/node/add/video-index-item?type=transcript&indexid=8&videoDuration=12&dialog=true",
    "paused",
  ]);
  await tap("Close");
  await IndexItemManager.removeItem("");
  expect(alerts).toHaveBeenCalledWith("Please Select a Index Item to Remove");
});

test("a sound is played by its place in the list", () => {
  const log = vi.spyOn(console, "log").mockReturnValue();
  // Nothing is really played; the spy's contexts keep the element that each call was made on.
  const play = vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  AudioPlayerManager.initialize(
    ["a", "b"].map((classname) => ({ classname, src: "/device/media/audio.mp4" })),
  );
  // Two sounds have the places 0 and 1. So 1 plays the second, while 2 and -1 lie just outside and
  // are only logged.
  for (const index of [1, 2, -1]) AudioPlayerManager.playIndex(index);
  expect(play.mock.contexts).toEqual([document.querySelector("#audio1.b")]);
  expect(log.mock.calls.flat()).toEqual(["Wrong audio index", "Wrong audio index"]);
});
