import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { isOpen, open, startApp } from "../../../../device/generic/app";
import { MIXED, nidOf } from "../../../../device/generic/kinds";
import type { Launch } from "../../../../device/generic/sample";
import { TEST } from "../../../../device/screens/places";
import { message } from "../../../../device/sight";
import { device, expectError } from "../../../../device/test";
import type { ViewHistoryEntry } from "../../../native";
import { holdLecture } from "../../../player/lecture.fixture";
import { PlayerManager } from "../../../player/manager";
import { OBJECT_USER_ID } from "../../../session/session";
import { handleBackClick } from "../../../shell/frame/back/back";
import { showSolutionDialog } from "../../../shell/frame/back/solution";
import { openContent } from "../../access/opencontent";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../controller";
import { change, stored, tap } from "../../screens.fixture";
import type { Opening } from "./scene";

type Kind = Parameters<typeof nidOf>[0];

async function start(downloaded: Kind[] = [], how: Launch = {}) {
  await startApp(how);
  for (const kind of downloaded) device.files.put(nidOf(kind), `v1-${nidOf(kind)}`);
  // Without a tap the browser refuses to play.
  await userEvent.click(document.body, { position: { x: 1, y: 1 } });
}

const show = (kind: Kind, more: Partial<Opening> = {}) =>
  open("Resource", { ...MIXED, resourceid: nidOf(kind), ...more });
const titled = (title: string) =>
  expect.poll(() => document.getElementById("title-overlay-inner")?.textContent).toBe(title);
const reaches = (seconds: number) => expect.poll(() => PlayerManager.getTime()).toBeGreaterThan(seconds);
const move = (way: "prev" | "next") => document.getElementById(`res-${way}-icon`)?.click();
const frame = () => document.querySelector<HTMLIFrameElement>("#flash_iframe");
const written = (kind: Kind) =>
  device
    .calls("addOrUpdateVideoViewHistory")
    .map(({ values }) => JSON.parse(String(values[0])) as ViewHistoryEntry)
    .filter(({ resourceid }) => resourceid === nidOf(kind));
const closed = (kind: Kind) => written(kind).filter(({ endtime }) => endtime !== "0");

test("a video starts at its note, is refused at the topic's start, and hands nothing on to its neighbours", async () => {
  await start(["video"]);
  await show("video", { mode: "notes", duration: "00:30m" });
  await reaches(31);
  move("prev");
  expect([message(), PlayerManager.isPlaying(), closed("video")]).toEqual([
    "This is the first content of the topic",
    false,
    [],
  ]);
  await tap("Ok");
  await expect.poll(() => PlayerManager.isPlaying()).toBe(true);

  move("next");
  await titled("A Page to Read");
  const [entry, ...others] = closed("video");
  expect([entry?.totalduration, Number(entry?.duration), others]).toEqual(["60", entry?.lastseentime, []]);
  expect(written("inline")).toMatchObject([
    { duration: 1, totalduration: 1, endtime: "0", chapterid: MIXED.chapterid },
  ]);

  const release = holdLecture();
  move("prev");
  await titled("A Video");
  await reaches(0);
  expect(PlayerManager.getTime()).toBe(Math.round(Number(entry?.lastseentime)) - 10);
  release();
  expect(closed("inline")).toHaveLength(1);
  await reaches(Number(entry?.lastseentime) - 9);
  PlayerManager.seekVideo(59.5);
  await titled("A Page to Read");
});

test("a note is filed under the video on display; back closes its panel and leaves the video paused", async () => {
  await start(["video"]);
  await show("video");
  await expect.poll(() => written("video")).not.toEqual([]);
  const takeNotes = async () => {
    document.getElementById("video-menu-icon")?.click();
    await tap("Take Notes");
  };
  await takeNotes();
  handleBackClick();
  expect([CONTROLLER.activeViewName, PlayerManager.isPlaying()]).toEqual(["Resource", false]);
  await takeNotes();
  await page.getByRole("textbox", { name: "Note" }).fill("Cells divide.");
  await tap("Done");
  const [note] = device.calls("addOrUpdateNotes").map(({ values }) => JSON.parse(String(values[0])));
  expect(note).toMatchObject({ resourceid: nidOf("video"), note: "Cells divide." });
  await expect.poll(() => PlayerManager.isPlaying()).toBe(true);
});

test("in a topic that is taken in order, a video can't be skipped, and its viewing goes on after the refusal", async () => {
  await start(["video"], {
    settings: { SEQUENTIAL_LEARNING_ENABLED: true },
    prepare: () => change("topic", MIXED.chapterid, { learning_flow: "1" }),
  });
  await show("video");
  await expect.poll(() => written("video")).not.toEqual([]);
  move("next");
  expect([message(), closed("video")]).toEqual([expect.stringContaining("It is not yet time"), []]);
  await tap("Ok");
  PlayerManager.seekVideo(59.5);
  await titled("A Page to Read");
  move("next");
  await titled("A SCORM Package");
});

test("a SCORM package that tells its state as it unloads is resumed, for each learner by itself", async () => {
  const lesson = () => frame()?.contentDocument?.querySelector("iframe")?.contentDocument;
  const isAt = (step: number) =>
    expect.poll(() => lesson()?.querySelector("h1")?.textContent).toBe(`Step ${step} of 4`);
  await start(["scorm"]);
  await show("scorm");
  await isAt(1);
  lesson()?.querySelector("button")?.click();
  const learners = () => stored("scorm_result", nidOf("scorm"))?.learners;
  document.dispatchEvent(new Event("visibilitychange"));
  expect(learners()).toHaveProperty(OBJECT_USER_ID);
  handleBackClick();
  await isOpen("AllSubjects");
  const first = learners()[OBJECT_USER_ID];
  expect(first.core).toMatchObject({ lesson_location: "1" });
  expect(closed("scorm")).toMatchObject([{ type: "scorm", viewmode: 0, status: "viewed" }]);

  await show("scorm");
  await isAt(2);
  await open("AllSubjects");
  change("scorm_result", nidOf("scorm"), { learners: { other: first } });
  await show("scorm");
  await isAt(1);
  for (const _ of [2, 3, 4]) lesson()?.querySelector("button")?.click();
  await open("AllSubjects");
  expect(learners()).toEqual({ other: first, [OBJECT_USER_ID]: expect.anything() });
  expect(closed("scorm").at(-1)).toMatchObject({ status: "completed" });
});

test.each([
  ["html", true, false, /\/video\/\d+\/html\/index\.html$/],
  ["html", false, true, /login\/redirect.*html5conversion.*signature/],
  ["scorm", false, true, /login\/redirect.*html5conversion.*signature/],
  ["assignment", true, true, /login\/redirect/],
  ["link", false, true, /downloadcontent/],
  ["link", true, true, /\.mp4$/],
] as const)(
  "%s (downloaded: %s) shows in a sandbox (with an origin: %s)",
  async (kind, isHere, hasOrigin, address) => {
    await start(isHere ? [kind] : []);
    await show(kind);
    await expect.poll(() => frame()?.src).toMatch(address);
    expect(frame()?.sandbox.contains("allow-same-origin")).toBe(hasOrigin);
    expect(frame()?.sandbox.value).not.toMatch(/^$|top-navigation|popups/);
    expect(written(kind)).toHaveLength(kind === "assignment" ? 0 : 1);
  },
);

test.each(["page.html#", "page.html?", "page.html%23", "page.html;"])(
  "a page from a device nearby, %s in place of a linked video, doesn't run as the app",
  async (version) => {
    await start();
    device.files.put(nidOf("link"), version);
    await show("link");
    await expect.poll(() => frame()?.src).toContain("/page.html");
    expect(frame()?.sandbox.contains("allow-same-origin")).toBe(false);
  },
);

test("links open in the browser, and markup from the portal runs nothing", async () => {
  await start([], {
    prepare: () =>
      change("content", nidOf("inline"), {
        description: `${stored("content", nidOf("inline")).description}<script>1</script>`,
      }),
  });
  await show("inline", { updateVideoViewHistory: "false" });
  for (const name of ["https://example.com/cells", "the library"])
    await page.getByRole("link", { name }).click();
  expect([document.querySelector(".inline_html_content script"), written("inline")]).toEqual([null, []]);
  CONTROLLER.loadView("Resource", { resourceid: nidOf("tab") });
  await isOpen("AllSubjects");
  expect(device.calls("openBrowser").map(({ values }) => values[0])).toEqual([
    "https://example.com/cells",
    "https://example.com/library",
    "https://example.com/cells?page=1",
  ]);
  expect(closed("tab")).toMatchObject([{ categoryid: MIXED.catid, chapterid: MIXED.chapterid }]);
});

test("without network a move is refused; an address that the portal withholds leads back", async () => {
  await start(["scorm", "assignment"]);
  await show("scorm");
  await titled("A SCORM Package");
  device.setOnline(false);
  move("next");
  expect([message(), closed("scorm")]).toEqual(["Internet is required.", []]);
  await tap("Ok");
  expect([openContent({ ...MIXED, resourceid: nidOf("assignment") }), message()]).toEqual([
    false,
    "Internet is required.",
  ]);
  CONTROLLER.loadView("Resource", { ...MIXED, resourceid: nidOf("assignment") });
  await isOpen("AllSubjects");
  expect(message()).toContain("Something went wrong");
});

test("a content that fails while it opens can be tried again, and a solution leaves what lies beneath", async () => {
  await start(["html"]);
  const opening = { ...MIXED, resourceid: nidOf("html") };
  const fail = () => {
    expectError("no server");
    vi.spyOn(device.platform, "getLocalServerPath").mockImplementationOnce(() => {
      throw new Error("no server");
    });
  };
  const subjects = document.getElementById("content_wrapper")?.lastElementChild;
  showSolutionDialog("content");
  fail();
  CONTROLLER.loadView("Resource", { ...opening, solution_embed: true });
  await expect.poll(message).toBe(ERROR_MESSAGE);
  expect([document.querySelector(".solution_embed_wrapper"), CONTROLLER.activeViewName]).toEqual([
    null,
    "AllSubjects",
  ]);
  expect(document.getElementById("content_wrapper")?.lastElementChild).toBe(subjects);
  await tap("Ok");

  fail();
  expectError("no content was drawn");
  CONTROLLER.loadView("Resource", opening);
  await tap("Try again");
  await titled("An HTML Package");
});

test("quizzes run below the title, from which the walk goes on; a timed one asks first", async () => {
  await start();
  CONTROLLER.loadView("Resource", { ...MIXED, resourceid: nidOf("assessment") });
  await isOpen("Practicequiz");
  expect(CONTROLLER.origin.quiz).toMatchObject({ resourceid: nidOf("assessment"), type: "quiz" });
  move("next");
  await isOpen("Certificatequiz");
  await titled("A Test Collection");
  expect(closed("assessment")).toMatchObject([{ type: "quiz", duration: 1, totalduration: 2 }]);
  expect(CONTROLLER.origin.quiz).toMatchObject({
    url: "5900",
    quizid: TEST,
    type: "test_collection",
  });
  await page.getByRole("button", { name: /^(Start|Continue)/ }).click();
  await expect.element(page.getByRole("button", { name: "All questions" })).toBeVisible();
  const back = vi.spyOn(CONTROLLER, "onBack").mockImplementationOnce(() => {});
  move("next");
  expect(back).toHaveBeenCalledOnce();
});

test.each([
  ["flash", "Resource", 1, {}],
  ["ebook", "BookItem", 1, {}],
  ["tab", "MyActivities", 1, {}],
  ["tab", "MyActivities", 0, { url: "intent://scan?new_tab=1" }],
] as const)(
  "a task with the content %s opens %s, is done %i times, and leads back to the activities",
  async (kind, screen, times, fields) => {
    await start([], {
      settings: { TASK_ENABLED: true },
      prepare: () => change("content", nidOf(kind), fields),
    });
    const answer = vi.spyOn(device.portal, "answer").mockClear();
    const updates = () => answer.mock.calls.filter(([url]) => url.includes("/api/task/update"));
    CONTROLLER.origin = { from: "MyActivities" };
    openContent({ ...MIXED, resourceid: nidOf(kind), mode: "task", taskid: "1", task_status: "0" });
    await isOpen(screen);
    await expect.poll(updates).toHaveLength(times);
    expect(message()).toBe(times ? undefined : ERROR_MESSAGE);
    if (screen !== "MyActivities") handleBackClick();
    await isOpen("MyActivities");
  },
);

test("a solution plays over the screen that asks, with its captions, and back closes only that", async () => {
  await start(["video"], { settings: { CONTENT_SUBTITLE: "subtitle" } });
  change("content", nidOf("video"), {
    captions: [
      { nid: "8", changed: "1" },
      { nid: "9", changed: "2" },
    ],
  });
  device.files.put("9", "9_2");
  const asked = vi
    .spyOn(window, "fetch")
    .mockResolvedValueOnce(new Response("1\n00:00:00,000 --> 00:01:00,000\nA cell\n"));
  showSolutionDialog("content");
  CONTROLLER.loadView("Resource", { resourceid: nidOf("video"), solution_embed: true, solutionDuration: 20 });
  await reaches(20);
  const video = document.querySelector<HTMLVideoElement>(".solution_embed_wrapper video");
  await expect.poll(() => (video?.textTracks[0]?.activeCues?.[0] as VTTCue | undefined)?.text).toBe("A cell");
  expect(asked.mock.calls[0]?.[0]).toMatch(/\/video\/9\/9_2\.srt$/);
  handleBackClick();
  expect([CONTROLLER.activeViewName, PlayerManager.currPlayer]).toEqual(["AllSubjects", undefined]);
  expect(device.calls("setDeviceOrientation").at(-1)?.values).toEqual(["portrait"]);
});
