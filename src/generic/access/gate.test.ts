/*
 * Runs the access rules in an app started on a simulated device and portal: the portal's answer
 * for one item, the order in which contents must be taken, prerequisites and scheduled dates.
 * Apart from the schedule checks at the end, a test first starts the app with the switches it
 * needs, then changes records, history or the portal's answers, and asks `isResourcePlayable` or
 * `isVideoViewable`. A refusal is often checked together with the message that the learner sees.
 */
import { expect, test, vi } from "vitest";
import { isOpen, startApp } from "../../../device/generic/app";
import type { Launch } from "../../../device/generic/sample";
import { CHAPTER, GROUP, LECTURE, SUBJECT, TOPIC } from "../../../device/screens/places";
import { message } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { getFormattedDate } from "../../core/time/dates";
import { closeViewing } from "../../player/watching/viewing";
import { closeQuizViewing, openQuizViewing } from "../../quiz/session/viewing";
import { OBJECT_USER_ID } from "../../session/session";
import { RESOURCE_ERROR } from "../config/messages";
import { CONTROLLER } from "../controller";
import { change, stored, tap } from "../screens.fixture";
import { type GateOptions, isResourcePlayable } from "./gate";
import { checkScheduleOfChaptersInCourse } from "./schedule";
import { getAllResourcesWithChapter, isVideoViewable } from "./sequence";
import { sequenceState } from "./state";

const place = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, resourceid: LECTURE };
const ask = (options?: GateOptions) => isResourcePlayable(LECTURE, CHAPTER, "content", SUBJECT, options);

const contentsOf = (courseid: string) =>
  getAllResourcesWithChapter(courseid).flatMap(({ content }) => content.map(({ nid }) => nid));

/**
 * Stores a viewing whose duration equals its total, which the tests below count as completed. The
 * group is a parameter, so that a viewing can be filed under another batch.
 */
function complete(resourceid: string, groupid: string) {
  const entry = { uid: OBJECT_USER_ID, session: resourceid, resourceid, groupid, endtime: "1" };
  const seen = { categoryid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC, duration: 1, totalduration: 1 };
  device.platform.addOrUpdateVideoViewHistory(JSON.stringify({ ...entry, ...seen }));
}

async function start(how?: Launch) {
  await startApp(how);
  await CONTROLLER.loadServices("Course");
}

// A 404 refuses only when the item is to be downloaded; for opening it counts as a yes. On a 500
// only a quiz that is on the device could still open, so the lecture is refused.
test.each([
  [200, {}, true, undefined],
  [404, {}, true, undefined],
  [404, { isDownload: true }, false, "This content is not available for download."],
  [
    401,
    {},
    false,
    "You are not subscribed to any chapters, please contact Mavrin support for further assistance.",
  ],
  [500, {}, false, RESOURCE_ERROR],
])("the portal's %i with %o", async (status, options, answer, text) => {
  await start();
  device.portal.force("/api/downloadcontent", status);
  expect([ask(options), message()]).toEqual([answer, text]);
});

// The same 401 takes two ways. With `playing` the preview screen is loaded; without it the
// subscription dialog appears, whose button leads through the login redirect to the shop.
test("a video that isn't bought shows its preview; the dialog leads to the shop, signed in", async () => {
  await start();
  device.portal.force("/api/downloadcontent", 401);
  expect(ask({ playing: place })).toBe(false);
  await isOpen("UnsubscribedResource");
  ask();
  await tap("Buy Now");
  const address = new URL(String(device.calls("navigate")[0].values[0]));
  expect(address.pathname).toMatch(/\/api\/login\/redirect$/);
  expect(address.searchParams.get("path")).toMatch(/^http.*\/buynow\/course\?app=true$/);
});

test("a refusal that outlasts a new session signs the learner out", async () => {
  await start();
  device.portal.force("/api/downloadcontent", 403);
  expect(ask()).toBe(false);
  await isOpen("Signin");
  expect(stored("currentuser", "1").loginRequiredOnline).toBe(true);
});

// Without a record the function returns `undefined` before the portal is asked, which callers must
// not take for a refusal: only false refuses.
test("an unknown record gets no decision, and a failure refuses", async () => {
  await start();
  expect(isResourcePlayable("1", CHAPTER, "content")).toBeUndefined();
  expectError("no state");
  // The error is thrown inside the `try` of `isResourcePlayable`, which logs it, shows the general
  // message and returns false.
  vi.spyOn(device.platform, "getNetworkState").mockImplementationOnce(() => {
    throw new Error("no state");
  });
  expect([ask(), message()]).toEqual([false, RESOURCE_ERROR]);
});

// Each row names the level that is put in sequence and the ids by which a later step differs from
// `place`.
test.each([
  ["topic", TOPIC, { resourceid: "521211" }],
  ["chapter", CHAPTER, { chapterid: "41212", resourceid: "511212" }],
  ["subject", SUBJECT, { courseid: "3122", chapterid: "41221", resourceid: "511221" }],
])("a %s in sequence opens only its first step", async (type, nid, later) => {
  await start({ settings: { SEQUENTIAL_LEARNING_ENABLED: true } });
  // The later step is open while the record is unchanged, so the refusal below comes from
  // `learning_flow` and not from the switch alone.
  expect(isVideoViewable({ ...place, ...later })).toBe(true);
  change(type, nid, { learning_flow: 1 });
  expect([isVideoViewable(place), isVideoViewable({ ...place, ...later })]).toEqual([true, false]);
  expect(message()).toContain("It is not yet time");
});

// The topic's `seek` of -1 leaves the decision to the chapter, whose 0 turns seeking off. The
// history is mocked for one read, so the question has to follow directly.
test("a completed content opens the next, and a topic may leave seeking to its chapter", async () => {
  await start({ settings: { SEQUENTIAL_LEARNING_ENABLED: true } });
  change("topic", TOPIC, { learning_flow: -1, seek: -1 });
  change("chapter", CHAPTER, { seek: 0 });
  const history = JSON.stringify({ videoviewed: [{ resourceid: LECTURE, status: "completed" }] });
  vi.spyOn(device.platform, "getVideoViewHistory").mockReturnValueOnce(history);
  expect([isVideoViewable({ ...place, resourceid: "521211" }), sequenceState.SEEK_ENABLED]).toEqual([
    true,
    false,
  ]);
});

test("a quiz that is left before its end, or wasn't passed, opens nothing", async () => {
  await start({ settings: { SEQUENTIAL_LEARNING_ENABLED: true } });
  change("topic", TOPIC, { learning_flow: 1 });
  // The quiz viewing takes its place from `origin`, so this has to be set before
  // `openQuizViewing`. The lecture's id serves as the quiz's.
  CONTROLLER.origin = { from: "Course", quiz: { ...place, type: "quiz" } };
  const mayGoOn = () => isVideoViewable({ ...place, resourceid: "521211" });
  openQuizViewing();
  // Closing the viewing without `closeQuizViewing` is what leaving early looks like, and the next
  // content stays shut.
  closeViewing();
  expect(mayGoOn()).toBe(false);
  openQuizViewing();
  closeQuizViewing();
  expect(mayGoOn()).toBe(true);
});

/**
 * The last column lists the contents that stand before the later step, and so could hold it back.
 */
const steps = [
  ["topic", TOPIC, { resourceid: "521211" }, [LECTURE]],
  ["chapter", CHAPTER, { chapterid: "41212", resourceid: "511212" }, [LECTURE, "521211", "531211"]],
] as const;

test.each(steps)(
  "in a %s that is taken in order, nothing waits for what leaves no viewing",
  async (...step) => {
    const [type, nid, later, before] = step;
    await start({ settings: { SEQUENTIAL_LEARNING_ENABLED: true } });
    change(type, nid, { learning_flow: 1 });
    // Neither kind leaves a viewing that could count as completed. If the sequence waited for one,
    // the later step could never open.
    for (const kind of ["Assignment", "Scorm Resource"]) {
      for (const content of before) change("content", content, { type: kind });
      expect(isVideoViewable({ ...place, ...later })).toBe(true);
    }
  },
);

// The subject's row has no list of earlier contents. The table is built before the app starts, so
// `contentsOf` can only read the chapter's contents inside the test.
test.each([
  ...steps,
  ["subject", SUBJECT, { courseid: "3122", chapterid: "41221", resourceid: "511221" }, undefined] as const,
])("what was completed with a batch opens the next step of a %s", async (type, nid, later, before) => {
  await start({ settings: { SEQUENTIAL_LEARNING_ENABLED: true, GET_VVH_BY_USER_GROUPS: true } });
  change(type, nid, { learning_flow: 1 });
  // The viewings are filed under group "77", and with `GET_VVH_BY_USER_GROUPS` on they still count
  // for `place`.
  for (const resourceid of before ?? contentsOf(CHAPTER)) complete(resourceid, "77");
  expect(isVideoViewable({ ...place, ...later })).toBe(true);
});

test("chapters are taken in the order in which the learner sees them", async () => {
  await start({
    settings: { SEQUENTIAL_LEARNING_ENABLED: true },
    prepare() {
      change("subject", SUBJECT, { learning_flow: 1 });
      // The rank moves this chapter to the front, so it opens at once while the usual first
      // chapter has to wait.
      change("chapter", "3122", { rank: "1" });
    },
  });
  const second = { ...place, courseid: "3122", chapterid: "41221", resourceid: "511221" };
  expect([isVideoViewable(second), isVideoViewable(place)]).toEqual([true, false]);
});

test("a chapter may insist on others", async () => {
  await start({ settings: { RECOMMENDED_COURSES: true } });
  change("chapter", CHAPTER, { enforce: 1, recommended_courses: ["3122"] });
  expect([isVideoViewable(place), message()]).toEqual([false, expect.stringContaining("Prerequisite")]);
});

/**
 * Unix seconds, that many days from now; a fraction works too, as -0.5 is 43,200 seconds ago.
 */
const day = (offset: number) => Math.floor(Date.now() / 1000) + offset * 86_400;

// The two answers differ for a topic that is over: it stays listed but no longer opens, while one
// yet to start is not listed either. An end half a day ago still opens, one two days ago doesn't.
test.each([
  [{ start_date: day(-1), end_date: day(-0.5) }, true, true, undefined],
  [{ start_date: day(2) }, false, false, `from ${getFormattedDate(day(2))}.`],
  [{ end_date: day(-2) }, true, false, `till ${getFormattedDate(day(-2))}.`],
])("a topic scheduled for %o", (window, isListed, opens, text) => {
  const schedule = { nid: CHAPTER, status: false, topic: [{ nid: TOPIC, ...window }] };
  expect(checkScheduleOfChaptersInCourse(schedule, TOPIC)).toBe(isListed);
  expect(checkScheduleOfChaptersInCourse(schedule, TOPIC, true)).toBe(opens);
  // For the open topic `text` is `undefined`, and `&&` passes that on, so the row expects no
  // message at all.
  expect(message()).toBe(text && `The content is scheduled to be available ${text}`);
});
