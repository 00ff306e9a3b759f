/*
 * Runs the resource service, loaded through the controller as in the app, against the simulated
 * device and its portal. A setup step signs in and walks the stored catalogue from a subject down
 * to a first lecture, which most of the tests then use. They switch the network, the product type
 * or the files on the device and check the address, record or "error" that comes back.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { device } from "../../../device/test";
import { settings } from "../../config/settings";
import { SERVICECONFIG } from "../../configurations/app/services";
import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { dictionary, id, list } from "../../core/shape";
import { setProductType, setSessionUser } from "../../session/session";
import type { FileKind } from "./contentfiles";
import type { MobileResourceService } from "./resource";

CONTROLLER.loadConfig(SERVICECONFIG, {});
// The configuration has to be loaded first, and the services before a test asks for one by name.
await CONTROLLER.loadServices("Resource");

const physics = "2726";
let resources: MobileResourceService;
let chapter: string;
let lecture: string;

beforeEach(() => {
  setSessionUser(device.signIn());
  setProductType("hybrid");
  resources = CONTROLLER.getService("Resource");
  // The first child id in a stored record, or an empty string if the record or the list is
  // missing.
  const below = (type: string, nid: string, child: string) =>
    readRecord(type, nid, dictionary(list(id)))?.[child]?.[0] ?? "";
  chapter = below("subject", physics, "chapter");
  lecture = below("topic", below("chapter", chapter, "topic"), "content");
});

test("a lecture plays from the portal, from the device, or tells why not", () => {
  const path = () => resources.getResourcePath(lecture, chapter, physics);
  const [mode, address = ""] = path();
  expect([mode, CONTROLLER.getVariable("resourcemode")]).toEqual(["online", "online"]);
  // `signature` isn't among the parameters that `streamAddress` sets; it comes from
  // `getAuthenticatedURL`, which is called when `VIDEO_AUTH_ENABLED` is on.
  expect(Object.fromEntries(new URL(address).searchParams)).toEqual({
    nid: lecture,
    redirect: "true",
    format: "240,480,720",
    uid: "1001",
    auth: "true",
    courseid: chapter,
    cat_id: physics,
    stream: "m3u8",
    signature: "valid",
  });

  device.setOnline(false);
  expect(path()).toEqual(["error", "File has not been downloaded"]);
  device.files.put(lecture, "v0");
  // The file name takes the version that the device reports, here v0, and falls back on the
  // record's version only if there is none.
  expect(path()).toEqual(["offline", `${location.origin}/video/${lecture}/v0_480.mp4`]);
  expect(CONTROLLER.getVariable("resourcemode")).toBe("offline");
});

test("on memory cards only the inserted one counts, and what is on no card", () => {
  setProductType("offline");
  const tables = {
    "content.toc": JSON.stringify({ Physics: [{ nid: "31" }] }),
    "product.toc": JSON.stringify({ 31: { sdcard: "A" }, 32: { sdcard: "B" } }),
  };
  device.files.insertCard({ tables, versions: { 51: "v1" } });
  const status = (courseid: string, kind: FileKind = "video") =>
    CONTROLLER.getService("ContentUtils").isFileAvailable("51", "v1", courseid, kind).filestatus;
  // Course 31 is on the inserted card and 32 on another, so the same file counts for the first and
  // not for the second. A course that no table lists, or none at all, doesn't rule the file out.
  expect(["31", "32", "33", ""].map((courseid) => status(courseid))).toEqual([
    "Available",
    "Not Available",
    "Available",
    "Available",
  ]);
  // The package of a quiz lies on none, and may have been downloaded.
  expect(status("32", "quiz")).toBe("Available");
});

test("views, breaks and records come from the portal, or the text error", async () => {
  const views = vi.fn();
  await resources.getVideoViewedCount(lecture, views);
  expect(views).toHaveBeenCalledWith({ [lecture]: expect.any(Number) });
  expect(resources.getResourceInfoById(lecture)).toEqual([expect.objectContaining({ nid: lecture })]);
  expect(resources.getBreaksDataForResource(lecture)).not.toBe("error");

  device.setOnline(false);
  await resources.getVideoViewedCount(lecture, views);
  expect(views).toHaveBeenLastCalledWith("error");
  expect(resources.getResourceInfoById(lecture)).toBe("error");
  // Breaks stored on the device would be returned before the portal is asked, so "error" also
  // shows that there are none for this lecture.
  expect(resources.getBreaksDataForResource(lecture)).toBe("error");
});

test("a lecture keeps the last feedback", () => {
  const feedback = {
    feedback_id: `temp_videofeedback_${lecture}`,
    vid: lecture,
    uid: "1001",
    time: 1,
    comments: [],
  };
  resources.videoFeedbackSave({ ...feedback, status: "0" });
  // It has the same `feedback_id` and so replaces the first record. The comment holds a quote, an
  // ampersand, a line break and a percent sign, which must survive the encoding on saving and the
  // decoding on reading.
  const last = {
    ...feedback,
    status: "1" as const,
    comments: [{ comment_id: "0", comment_status: '"Good" & clear\n100%' }],
  };
  resources.videoFeedbackSave(last);
  expect(resources.getVideoFeedback(lecture)).toEqual([last]);
});

// The last column is the `uid` in the address. Null means that the parameter is missing, as it is
// sent only when a folder is set.
test.each([
  ["", "/sites/all/includes/public_video.php", null],
  ["/previews", "/previews/public_video.php", "1001"],
])('with the folder "%s" a preview comes from %s', (folder, path, uid) => {
  Object.assign(settings, { UNSUBSCRIBED_RES_PATH: folder });
  // `settings` is shared by the tests, so the folder is put back even if an expectation fails.
  onTestFinished(() => {
    Object.assign(settings, { UNSUBSCRIBED_RES_PATH: "" });
  });
  // The base lets a relative address be parsed too, and only the end of the path is compared
  // because the portal's own part may come before it.
  const address = new URL(resources.getUnsubscribedResourcePath(lecture, "v1"), location.href);
  expect(address.pathname.slice(-path.length)).toBe(path);
  expect(address.searchParams.get("uid")).toBe(uid);
});
