import { expect, test, vi } from "vitest";
import { isOpen, open, startApp } from "../../../device/generic/app";
import { type Offer, PEER, PEER_HOST } from "../../../device/native/peers";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { change, tap } from "../../generic/screens.fixture";
import type { DownloadTask } from "../../native";
import { handleBackClick } from "../../shell/frame/back/back";

const video = { content_path: "a.mp4", objectid: "7", youtubeid: "v1", format: 480, posterpath: "" };
const book = { ...video, content_path: "x/a.pdf", objectid: "8", youtubeid: "a.pdf" };
const pack = { ...video, content_path: "x/p.zip", objectid: "9" };
const files = (...paths: unknown[]) => paths.map((localurl) => ({ localurl }));
const inSites = (path: unknown) => ({ folders: { sites: files(path) } });

const COMPLETE = "Synchronization Complete";
const incomplete = (transferred: number, total: number) =>
  `Synchronization Incomplete. Files transferred - ${transferred} out of ${total}. Please make sure the peer device is nearby and try again.`;

const sent = <T>(operation: string): T[] =>
  device.calls(operation).map(({ values }) => JSON.parse(`${values[0]}`));
const tasks = () => sent<DownloadTask>("makeAsyncTaskCall").filter(({ method }) => method === "download");
const targets = () =>
  [...sent<{ localurl: string }>("downloadFile"), ...tasks()].map(({ localurl }) => localurl);

async function receive(offer: Partial<Offer>) {
  device.peers.offer = { content: [], folders: {}, ...offer };
  device.platform.connectToPeerServer(PEER);
  await open("FileTransfer", PEER);
}

/** Nobody is signed in, so the app itself asks for no file. */
const start = () =>
  startApp({
    account: false,
    prepare: () => change("content", "5", { nid: "5", title: "Cells", type: "Scorm 1.2", youtube_id: "v1" }),
  });

test("each kind of content lands in its folder, and a file that the peer lacks is no failure", async () => {
  await start();
  await receive({
    content: [book, { ...video, posterpath: null, expiry_hours: 48 }, { ...video, objectid: 6 }, pack],
    folders: { "video/9": files("/video/9/index.html", "video/9/js/a.js"), modules: files("modules/m.css") },
    statuses: { "video/7/medium.jpg": 404 },
  });
  await expect.poll(message).toBe(COMPLETE);
  await shows("6 out of 6 file(s) completed");
  expect(targets()).toEqual([
    "video/9/p.zip",
    "video/8/a.pdf",
    "video/7/v1_480.mp4",
    "video/7/medium.jpg",
    "video/6/v1_480.mp4",
    "video/9/index.html",
    "video/9/js/a.js",
    "modules/m.css",
  ]);
  expect(tasks()[2].data).toMatchObject({ objectid: "7", type: "poster", format: "", expiryduration: "48" });
  await tap("Ok");
  await isOpen("Sync");
  expect(device.calls("disableWiFi")).toHaveLength(1);
});

test.each<[string, Partial<Offer>, string[]?]>([
  ["the app's own code", inSites("app/Mavrin2/config/settings.js")],
  ["the other folder", inSites("modules/a.js")],
  ["a folder that only begins alike", inSites("sites2/a.js")],
  ["the folder itself", inSites("sites/")],
  ["a step up", inSites("sites/../app/a.js")],
  ["an encoded step up", inSites("sites/%2e%2E/app/a.js")],
  ["a step up encoded twice", inSites("sites/%252e%252e/app/a.js")],
  ["encoded separators", inSites("sites/..%2fapp%2fa.js")],
  ["backslashes", inSites("sites/..\\app\\a.js")],
  ["a name cut short", inSites("sites/a.js\0.png")],
  ["half a character", inSites("sites/\ud800")],
  ["another host", inSites("//evil.example.com/sites/a")],
  ["no path", inSites({})],
  ["an id that leads up", { content: [{ ...video, objectid: ".." }] }],
  ["an id with a separator", { content: [{ ...pack, objectid: "9/../../app" }] }],
  ["a SCORM package that this device knows", { content: [{ ...pack, objectid: "5" }] }],
  ["a page for such a package", { content: [{ ...book, objectid: "5", youtubeid: "index.html" }] }],
  ["such a package by another spelling", { content: [{ ...pack, objectid: "%35" }] }],
  ["no id", { content: [{ ...video, objectid: null }] }],
  ["a document's name", { content: [{ ...book, youtubeid: "../../app/a.js" }] }],
  ["a video's rendition", { content: [{ ...video, format: "/../../a" }] }],
  ["a package's name", { content: [{ ...pack, content_path: "x/..%5C..%5Ca.zip" }] }],
  ["a package's version", { content: [{ ...pack, youtubeid: "../a" }] }],
  [
    "a package's files in other folders",
    { content: [pack], folders: { "video/9": files("app/a.js", "video/9/a.html", "video/90/a.html") } },
    ["video/9/p.zip", "video/9/a.html"],
  ],
])("a hostile peer can't name %s", async (_, offer, written = []) => {
  await start();
  await receive(offer);
  await expect.poll(message).toBe(incomplete(0, 1));
  expect(targets()).toEqual(written);
});

test.each([
  [false, COMPLETE],
  [true, incomplete(0, 1)],
])("with trust in HTML packages: %s, one from a peer ends in %j", async (TRUST_HTML_PACKAGES, text) => {
  await startApp({
    account: false,
    settings: { TRUST_HTML_PACKAGES },
    prepare: () => change("content", "9", { nid: "9", title: "Cells", type: "HTML5", youtube_id: "v1" }),
  });
  await receive({ content: [pack] });
  await expect.poll(message).toBe(text);
});

test("the photos that the other student has taken for questions stay with them", async () => {
  await start();
  const photo = "sites/default/files/askexpertimages/7_asha@example.com_1.png";
  await receive({ folders: { sites: files(photo, `/${photo}`, "sites/default/files/lens.png") } });
  await expect.poll(message).toBe(COMPLETE);
  expect(targets()).toEqual(["sites/default/files/lens.png"]);
});

test("odd characters ask for the file of that very name, and a refused file doesn't end the rest", async () => {
  await start();
  await receive({
    folders: { sites: files("../x", "/sites/a b#1?.png", "sites/100%.png", "sites/é.png") },
    statuses: { "sites/é.png": 500 },
  });
  await expect.poll(message).toBe(incomplete(2, 4));
  expect(tasks().map(({ url, localurl }) => [url.replace(PEER_HOST, ""), localurl])).toEqual([
    ["/sites/a%20b%231%3F.png", "sites/a b#1?.png"],
    ["/sites/100%25.png", "sites/100%.png"],
    ["/sites/%C3%A9.png", "sites/é.png"],
  ]);
});

test.each([
  ["nothing", { content: {} }, "No Data to Sync", "Receive"],
  ["an empty package alone", { content: [pack] }, COMPLETE, "Sync"],
  ["an empty package and a video", { content: [pack, video] }, COMPLETE, "Sync"],
] as const)("a peer with %s is left at the end", async (_, offer, text, next) => {
  await start();
  await receive(offer);
  await expect.poll(message).toBe(text);
  await tap("Ok");
  await isOpen(next);
  expect(device.calls("disableWiFi")).toHaveLength(1);
});

test.each<[string, Partial<Offer>, path: string]>([
  ["list", { content: 500 }, "/api/getlistofcontenttodownload"],
  [
    "package's list, after a video's request,",
    { content: [video, pack], folders: { "video/9": 500 } },
    "/api/getlistoffilestodownload",
  ],
])(
  "a %s that can't be had is logged without its query, and back needs no consent",
  async (_, offer, path) => {
    await start();
    await receive(offer);
    expect([message(), device.isBusy]).toEqual([expect.stringMatching(/^Unable to connect/), false]);
    expect(device.calls("logMessage").at(-1)?.values).toEqual([`${PEER_HOST}${path}: 500`]);
    await tap("Ok");
    handleBackClick();
    await isOpen("Sync");
  },
);

test("back asks while files are on their way, and their late answers don't count for the next transfer", async () => {
  await start();
  const download = vi.spyOn(device.peers, "download").mockImplementation(() => {});
  const finish = (place: number) => Reflect.get(window, tasks()[place].callback)({ status: 200 });
  await receive({ content: [video] });
  handleBackClick();
  await tap("Cancel");
  expect(device.calls("disableWiFi")).toEqual([]);
  handleBackClick();
  await tap("Ok");
  await isOpen("Sync");

  await receive({ content: [book] });
  download.mockRestore();
  finish(0);
  expect(message()).toBeUndefined();
  handleBackClick();
  await tap("Ok");
  await isOpen("Sync");
  await open("Receive");
  finish(1);
  expect(message()).toBe(COMPLETE);
  await tap("Ok");
  await isOpen("Receive");
});

test("a transfer goes on when a notification leads away from it, and the peer's network is left at its end", async () => {
  await start();
  const download = vi.spyOn(device.peers, "download").mockImplementation(() => {});
  await receive({ content: [video] });
  download.mockRestore();
  await open("Sync");
  expect(device.calls("disableWiFi")).toEqual([]);
  Reflect.get(window, tasks()[0].callback)({ status: 200 });
  expect([message(), device.calls("disableWiFi").length]).toEqual([COMPLETE, 1]);
});

test("a package is awaited, and one that is given up doesn't stay in the queue", async () => {
  await start();
  await receive({ content: [pack] });
  device.platform.pauseDownload("9");
  await shows("Synchronization in progress");
  expect(message()).toBeUndefined();
  handleBackClick();
  await tap("Ok");
  await isOpen("Sync");
  expect([device.platform.isDownloadPaused("9"), device.calls("disableWiFi").length]).toEqual([false, 1]);
});
