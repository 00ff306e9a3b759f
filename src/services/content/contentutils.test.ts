/*
 * Drives the content service against the simulated device, with download buttons rendered into the
 * page and a fake clock. A call to the service sends JSON to the device; its answer, or the
 * ten-second poll, then changes a button, so the tests check what was sent, what a button shows
 * and which state a tap reports. The running downloads and their poll belong to a module and
 * outlive the service object, so the clean-up after a test lets them run out. The clock must move
 * on before the answer to a status question shows.
 */
import { render } from "lit-html";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { PORTAL } from "../../../device/portal/origin";
import { device } from "../../../device/test";
import { saveRecord } from "../../core/objectstore";
import type { DownloadItem, DownloadRequest } from "../../native";
import { setProductType, setSessionUser } from "../../session/session";
import { downloadButton } from "../../widgets/controls/downloadbutton";
import { Quiz } from "../catalogue/quiz";
import { contentPath } from "./contentfiles";
import { ContentUtilsService } from "./contentutils";
import { downloadRequest } from "./downloadrequest";
import type { ButtonState } from "./downloads";

const lecture = { nid: "51", title: "Lenses", type: "Video", youtube_id: "v2" };
const other = { nid: "52", title: "Mirrors", type: "Video", youtube_id: "v2" };
const book = { nid: "61", title: "Optics", type: "Document", filetype: "pdf", youtube_id: "b1" };
/**
 * `changed` serves as the version of a quiz, as `youtube_id` does for the other items.
 */
const quiz = Quiz({
  nid: "81",
  title: "Test",
  type: "certificate",
  subject: ["9"],
  changed: "1735689600",
}) as Quiz;
const items = [lecture, other, book, quiz];

const { platform } = device;
let utils: ContentUtilsService;
/**
 * A tap hands over the state last told for its item, or undefined as long as none was told.
 */
let taps: (ButtonState | undefined)[];

const button = (nid: string) =>
  document.querySelector<HTMLElement>(`.download_wrapper[nid="${nid}"] .download_button`);
/** What the native side was given as JSON text, call by call. */
const sent = <T>(operation: string) =>
  device.calls(operation).map(({ values }) => JSON.parse(String(values[0])) as T);
/**
 * Posters go through `downloadFile` too, so they are filtered out by type.
 */
const files = () => sent<DownloadRequest>("downloadFile").filter(({ type }) => type === "content");

beforeEach(() => {
  vi.useFakeTimers();
  setSessionUser({ uid: "1001", username: "student", email: "student@example.com", groups: [] });
  setProductType("hybrid");
  utils = new ContentUtilsService();
  taps = [];
  const list = document.createElement("div");
  document.body.replaceChildren(list);
  render(
    items.map(({ nid }) => downloadButton(nid, (state) => taps.push(state))),
    list,
  );
});

afterEach(() => {
  // Thirty seconds hold three polls, enough for one to find a download finished and a later one to
  // find none left and stop the interval. With real timers restored too early, `poll` would keep a
  // dead timer and `poll ??=` would start no other in the next test.
  vi.advanceTimersByTime(30_000);
  vi.useRealTimers();
});

test("a lecture comes onto the device", () => {
  button("51")?.click();
  utils.checkDownloadStatus(items);
  vi.advanceTimersByTime(1);
  expect(sent("getContentsDownloadStatus")).toHaveLength(1);
  button("51")?.click();
  // The answer comes once the download has begun, of which it doesn't know.
  utils.checkDownloadStatus(items);
  // The pending answer was asked for while 51 wasn't running, and now it is, so the answer is
  // dropped. Otherwise it would set the button back to "download" and end the polling for 51.
  utils.fileDownload(lecture, "3", "2726");
  vi.advanceTimersByTime(1);
  button("51")?.click();
  expect(button("51")?.textContent).toContain("0%");
  vi.advanceTimersByTime(10_001);
  button("51")?.click();
  expect(taps).toEqual([undefined, "download", "inprogress", "delete"]);
  expect(utils.checkResourceDownloadStatus(lecture, "3")).toBe(1);
});

test("only running downloads are asked about, as long as there are any", () => {
  const asked = () =>
    sent<DownloadItem[]>("getContentsDownloadStatus").map((list) => list.map(({ nid }) => nid));
  utils.fileDownload(lecture, "3");
  utils.fileDownload(quiz, "3");
  platform.pauseDownload("81");
  vi.advanceTimersByTime(20_001);
  // The poll at 10 seconds finds 51 finished and drops it, so the one at 20 seconds names only 81,
  // which stays in progress while paused.
  expect(asked()).toEqual([["51", "81"], ["81"]]);
  platform.resumeDownload("81");
  vi.advanceTimersByTime(60_000);
  // The poll at 30 seconds finds 81 finished; the one at 40 meets an empty map and stops the
  // interval without asking.
  expect(asked()).toEqual([["51", "81"], ["81"], ["81"]]);
});

test("nothing is queued twice while it runs, also after a reload", () => {
  utils.fileDownload(lecture, "3");
  utils.fileDownload(lecture, "3");
  // Going straight to the device leaves the module's map without 52, as a reload would.
  // `fileDownload` then has to learn from the device that the file is "In Progress".
  platform.downloadFile(JSON.stringify(downloadRequest(other)));
  utils.fileDownload(other, "3");
  expect(files().map(({ objectid }) => objectid)).toEqual(["51", "52"]);
  // The first call queues the poster and returns the portal's address meanwhile; the second finds
  // the file on the device.
  expect(utils.getResourcePosterPath("52")).toContain("/api/downloadposter?nid=52&");
  expect(utils.getResourcePosterPath("52")).toBe(`${location.origin}/video/52/medium.jpg`);
});

test("a quiz brings the poster of the content that stands for it, and has none of its own", () => {
  utils.fileDownload(quiz, "3");
  // Quiz 81 has no `contentid` and so asks for no poster, while 82 asks for that of 53.
  utils.fileDownload({ ...quiz, nid: "82", contentid: "53" }, "3");
  const posters = sent<DownloadRequest>("downloadFile").filter(({ type }) => type === "poster");
  expect(posters.map(({ objectid }) => objectid)).toEqual(["53"]);
});

test("until its poster has come a document has a picture of ours, and so has all where pictures are synced", () => {
  saveRecord("content", book.nid, book);
  expect(utils.getResourcePosterPath(book.nid)).toContain("/document.jpg");
  window.SETTINGS = { BOOTSTRAP_IMAGES_SYNC: true };
  onTestFinished(() => void Object.assign(window, { SETTINGS: {} }));
  // With this setting the portal's address isn't used, but the poster is queued all the same, so
  // the next call finds it.
  expect(utils.getResourcePosterPath("51")).toContain("/noimageavailable.jpg");
  expect(utils.getResourcePosterPath("51")).toBe(`${location.origin}/video/51/medium.jpg`);
});

test("an older version shows, and shows again when the new one is given up", () => {
  device.files.put("52", "v1");
  utils.checkDownloadStatus(items);
  vi.advanceTimersByTime(1);
  const label = () => button("52")?.textContent?.trim();
  expect(label()).toBe("New version");
  utils.fileDownload(other, "3");
  expect(label()).toBe("0%");
  platform.cancelDownloads("52");
  // This shows the plain offer at once, then asks the device again because 52 was in the map. The
  // answer, v1 against the wanted v2, is status 3 and restores the label.
  utils.showDownloadMessage("52");
  vi.advanceTimersByTime(1);
  expect(label()).toBe("New version");
});

test("what lies on a memory card needs no button", () => {
  setProductType("offline");
  device.files.put("51", "v2");
  utils.checkDownloadStatus(items);
  vi.advanceTimersByTime(1);
  expect(items.map(({ nid }) => button(nid)?.checkVisibility())).toEqual([false, true, true, true]);
});

test("the native side gets requests of its own form", () => {
  const place = { courseid: "3", categoryid: "2726", groupid: "218151" };
  expect(downloadRequest(quiz)).toEqual({
    objectid: "81",
    objecttype: "resource",
    serverurl: `${PORTAL}/api/downloadquiz?quizid=81&auth=true`,
    localurl: "video/81/81_1735689600.zip",
    message: "",
    sync: false,
    expiryduration: "",
    onComplete: "",
    youtubeid: "1735689600",
    format: "",
    type: "content",
  });
  // Format 480 stands for the lecture and "original" for the document. An undefined `cat_id` is
  // left out of the address, so only the lecture's has one appended.
  const query = (format: string | number) =>
    `nid=${format === 480 ? 51 : 61}&redirect=true&format=${format}&uid=1001&auth=true&download=true&courseid=3`;
  expect(downloadRequest(lecture, "done", place, "9")).toMatchObject({
    ...place,
    serverurl: `${PORTAL}/api/downloadcontent?${query(480)}&cat_id=9`,
    localurl: "video/51/v2_480.mp4",
  });
  expect(downloadRequest(book, "done", place)).toMatchObject({
    serverurl: `${PORTAL}/api/downloadcontent/zip?${query("original")}`,
    localurl: "video/61/b1.zip",
  });
  for (const name of ["", "..", "../1/a.mp4", "a/../../b", "a\\b"]) {
    expect(() => contentPath("51", name)).toThrow();
  }
  expect(() => contentPath("../51", "a.mp4")).toThrow();
});
