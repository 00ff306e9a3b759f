/*
 * Checks the gate in front of content against a simulated device and portal: its answer, the
 * message the student reads and the addresses left in `activeresourcepath`. Most tests go through
 * isResourcePlayable, which clears that variable and lets decideAccess choose before the portal is
 * asked; the two tables call checkResourceStatus directly and so start at the portal's status.
 * Each test begins with a signed-in student and the hybrid product. The controller's variables,
 * origin and view outlast a test, so the setup alone doesn't undo changes to them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { memoryCard } from "../../../device/content/card";
import { sampleCollection } from "../../../device/screens/tests";
import { message } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { childrenOf } from "../../core/objectstore";
import type { DownloadRequest } from "../../native";
import { Quiz } from "../../services/catalogue/quiz";
import { Chapter } from "../../services/catalogue/records";
import { OBJECT_USER_DATA, restoreSessionUser, setProductType, setSessionUser } from "../../session/session";
import { MEDICAL, press } from "../entry/roads.fixture";
import { checkResourceStatus, isResourcePlayable } from "./access";
import { showDownloadActionDialog } from "./downloaddialogs";

const PHYSICS = "2726";
const CHAPTER = "3121";
const LECTURE = "511211";
const QUIZ = "81121";
const lecture = { nid: LECTURE, title: "Coulomb's Law", type: "Video", youtube_id: `v1-${LECTURE}` };
const quiz = Quiz({
  nid: QUIZ,
  title: "Test",
  type: "certificate",
  subject: [PHYSICS],
  changed: "1",
}) as Quiz;
const { platform, portal } = device;

/**
 * `isPlaying` matters at status 401: with an address at hand the answer is then a preview, not a
 * refusal.
 */
const play = (chapter = CHAPTER, params = {}) =>
  isResourcePlayable(LECTURE, chapter, "content", PHYSICS, { isPlaying: true, params });
const addresses = () => Object.keys(CONTROLLER.getVariable("activeresourcepath") ?? {});

// The gate fetches its services synchronously, so they must be loaded before the first question.
// The product type is module state, which the memory card test leaves at "offline".
beforeEach(async () => {
  await CONTROLLER.loadServices("ContentUtils");
  device.signIn();
  restoreSessionUser();
  setProductType("hybrid");
});

test("a streamed lecture leaves its addresses, a refused one none", () => {
  expect([play(), addresses()]).toEqual([true, ["240", "480", "720"]]);
  // The file isn't on the device, so the hybrid product still asks the portal, and requireInternet
  // stops the question there. The list is empty because the gate cleared it beforehand.
  device.setOnline(false);
  expect([play(), addresses()]).toEqual([false, []]);
  expect(message()).toBe("Internet is required.");
});

const UNBOUGHT = "You have not bought this part of the course.";

// The columns are the portal's status, the item, the options, the answer and how the message
// begins; undefined stands for no message. The 401 row with `isPlaying` is refused because no
// address came along.
test.each([
  [200, lecture, {}, true, undefined],
  [401, lecture, { isPlaying: true }, false, `${UNBOUGHT} Please call`],
  [401, lecture, { isDownload: true }, false, "You can download this once you have bought"],
  [404, lecture, {}, true, undefined],
  [404, lecture, { isDownload: true }, false, "This content is not available for download."],
  [404, quiz, {}, false, "There is some problem"],
  [500, lecture, {}, false, "There is some problem"],
])("the portal answers %s for %o, %o", (status, item, options, answer, text) => {
  if (status !== 200) portal.force("/api/downloadcontent", status);
  expect(checkResourceStatus(item, CHAPTER, PHYSICS, options)).toBe(answer);
  // The text becomes a pattern, so only the beginning has to fit and a full stop matches any
  // character.
  expect(message()?.trim()).toEqual(text && expect.stringMatching(`^${text}`));
});

/**
 * Given a place, the gate ignores both the open collection and the planner, as in the fourth row
 * below.
 */
const elsewhere = { groupid: MEDICAL, catid: PHYSICS, courseid: CHAPTER, chapterid: "" };

test.each([
  [500, "Course", {}, true],
  [500, "Course", { isDownload: true }, false],
  [500, "TestSeries", {}, false],
  [500, "TestSeries", { elsewhere }, true],
  [500, "PlannerDialog", {}, false],
  [401, "Course", {}, false],
  [403, "Course", {}, false],
  [404, "Course", {}, false],
] as const)(
  "a test on the device, where the portal answers %s, from %s with %o",
  (status, from, options, answer) => {
    // The file is there in every row, so a refusal comes from the status, the download option or
    // where the test was tapped. Only status 500 falls back on the file; 401, 403 and 404 are
    // answers and stand.
    device.files.put(QUIZ, quiz.changed);
    portal.force("/api/downloadcontent", status);
    if (from === "TestSeries") CONTROLLER.origin = { from, collection: sampleCollection("92") };
    else CONTROLLER.activeViewName = from;
    expect(checkResourceStatus(quiz, CHAPTER, PHYSICS, options)).toBe(answer);
    // The setup doesn't reset these two. Left as they are, they would make later tests count as
    // part of a collection or the planner.
    CONTROLLER.origin = { from: "AllSubjects" };
    CONTROLLER.activeViewName = undefined;
  },
);

test("of a chapter that isn't bought, a lecture plays its preview", () => {
  const paid = childrenOf("subject", PHYSICS, "chapter", Chapter).find(({ price }) => price === "paid");
  // This replaces the student on the page only; the record kept on the device stays for the next
  // restoreSessionUser.
  setSessionUser({ uid: "1004", username: "", email: "", groups: [] });
  // Builds a lecture's nid from its chapter's: "3121" loses its first digit and becomes "51" +
  // "121" + "1", which is LECTURE. Passed as `resourceData`, the item needs no record in the
  // store.
  const resourceData = { ...lecture, nid: `51${paid?.nid.slice(1)}1` };
  expect([play(paid?.nid, { resourceData }), addresses()]).toEqual([true, ["240"]]);
  expect(CONTROLLER.getVariable("showpopup_for_unsubscribed_video")).toBe("true");
  // Each question resets the popup's flag first, so a lecture played after a preview doesn't
  // inherit it.
  play();
  expect(CONTROLLER.getVariable("showpopup_for_unsubscribed_video")).toBeUndefined();
});

test("a student without a session on the portal gets one, or has to sign in", () => {
  portal.endSession();
  expect([play(), addresses().length]).toEqual([true, 3]);
  portal.force("/api/downloadcontent", 403);
  expect(play()).toBe(false);
  expect(OBJECT_USER_DATA?.loginRequiredOnline).toBe(true);
});

test("what the store lacks gets no answer, but a quiz is refused", () => {
  expect(isResourcePlayable("999", CHAPTER, "content")).toBeUndefined();
  // The lecture exists, but a bookmark also needs its subject, and the empty `catid` finds none.
  expect(
    isResourcePlayable(LECTURE, CHAPTER, "content", "", { params: { mode: "bookmark" } }),
  ).toBeUndefined();
  expect(message()).toBeUndefined();
  expect(isResourcePlayable("999", CHAPTER, "quiz")).toBe(false);
  expect(message()).toBe("There is some problem while starting the quiz.");

  expectError("the native side fails");
  expectError("function : isResourcePlayable");
  // The guard turns this exception into undefined, the same as for an unknown item. A lecture's
  // caller gets just that, while for a quiz it becomes a refusal.
  vi.spyOn(platform, "isContentAvailable").mockImplementation(() => {
    throw new Error("the native side fails");
  });
  expect(isResourcePlayable(LECTURE, CHAPTER, "content")).toBeUndefined();
  expect(isResourcePlayable(QUIZ, CHAPTER, "quiz")).toBe(false);
  vi.restoreAllMocks();
});

test("lessons that follow each other end with the network", () => {
  const onBack = vi.spyOn(CONTROLLER, "onBack").mockImplementation(() => {});
  CONTROLLER.setVariable("audioprep_next", true);
  expect(play()).toBe(true);
  // The first question has already used up `audioprep_next`, so this refusal doesn't lead back.
  // Only after the variable is set again does the next one call onBack.
  device.setOnline(false);
  expect(play()).toBe(false);
  expect(onBack).not.toHaveBeenCalled();
  CONTROLLER.setVariable("audioprep_next", true);
  expect(play()).toBe(false);
  expect(onBack).toHaveBeenCalledOnce();
});

test("a file that is missing on a memory card is offered, downloaded, paused and given up", () => {
  const { tables } = memoryCard(MEDICAL);
  device.files.insertCard({ tables });
  setProductType("offline");
  expect(play()).toBe(false);
  press("Download");
  // Other files may be requested too, so only requests of type "content" are compared.
  const requests = device.calls("downloadFile").map(({ values }) => JSON.parse(String(values[0])));
  expect(requests.filter(({ type }: DownloadRequest) => type === "content")).toEqual([
    expect.objectContaining({ objectid: LECTURE, courseid: CHAPTER }),
  ]);

  expect(play()).toBe(false);
  expect(message()).toBe("File download is in progress.");
  // The order counts: the dialog offers "Resume" only once the download is paused.
  for (const choice of ["Pause", "Resume"]) {
    showDownloadActionDialog(lecture);
    expect(message()).toBe("Downloading video.\nWhat do you want to do?");
    press(choice);
    expect(platform.isDownloadPaused(LECTURE)).toBe(choice === "Pause");
  }
  showDownloadActionDialog(lecture);
  press("Delete");
  expect(JSON.parse(platform.isContentAvailable(LECTURE, "", 480, "offline", "video")).filestatus).toBe(
    "Not Available",
  );
  // Giving up the download removes the noted request, not the lecture's own record.
  expect(platform.getObjectProperty("content", LECTURE, "content")).not.toBe("");
});
