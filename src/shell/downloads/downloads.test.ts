/*
 * Follows a download button from the tap to the queued request, the dialog or the file on the test
 * device. Most tests enter a chapter and call tapDownload with the state that the button would
 * hand over; the last two work on the book list itself. enterChapter has to come first there,
 * because the rules read the active subject and use services that must already be loaded.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/app";
import { LECTURE_WITH_BREAKS } from "../../../device/content/breaks";
import { BOOK, CHAPTER, LECTURE, QUIZ, SUBJECT } from "../../../device/screens/places";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import type { ServiceKey } from "../../core/tables";
import { setProductType } from "../../session/session";
import { tapDownload } from "./control";

const SHEET = "711211";
const choose = (name: string) => page.getByRole("button", { name, exact: true }).click();
/**
 * Requests of another type are left out, so that the counts below hold for content alone.
 */
const requests = () =>
  device
    .calls("downloadFile")
    .map(({ values: [request] }) => JSON.parse(String(request)))
    .filter(({ type }) => type === "content");

/** The page follows a download for as long as it lives. */
function cancel(nid: string): void {
  device.platform.cancelDownloads(nid);
  CONTROLLER.getService("ContentUtils").showDownloadMessage(nid);
}

/**
 * Sets the subject before any tap, since the rules pass it to the access check. The default
 * services cover each kind tested here; fewer are loaded only where a test wants to see one
 * fetched on demand.
 */
async function enterChapter(services: ServiceKey[] = ["Resource", "Quiz"]): Promise<void> {
  await startApp();
  CONTROLLER.setVariable("activecatid", SUBJECT);
  CONTROLLER.setVariable("activecourseid", CHAPTER);
  await CONTROLLER.loadServices(...services);
}

// The first test: a service that was loaded once stays.
test("the quizzes of a lecture's breaks come with it, quietly; without breaks nobody asks for any", async () => {
  // Without "Quiz", so that downloadAllQuizBreaks has to load that service itself.
  await enterChapter(["Resource"]);
  const pause = (breakId: string, breakContentId: string) =>
    JSON.stringify({ breakId, type: "quiz", duration: "1", breakContentId });
  // Two quiz breaks, but only QUIZ may be requested: for "404" getQuiz gives no quiz object, and
  // the loop passes over it.
  vi.spyOn(device.platform, "getClippingBreaks").mockReturnValueOnce(
    JSON.stringify({ a: pause("a", "404"), b: pause("b", QUIZ) }),
  );
  await tapDownload("content", LECTURE_WITH_BREAKS, "download", CHAPTER);
  const expected = [{ objectid: LECTURE_WITH_BREAKS }, { objectid: QUIZ, message: "" }];
  // Polled, because tapDownload doesn't wait for what the tap sets off, and the quiz follows only
  // after its service has loaded.
  await expect.poll(requests).toMatchObject(expected);
  cancel(LECTURE_WITH_BREAKS);

  // An item without breaks has to return before this call, which would hold up the page.
  const asked = vi.spyOn(CONTROLLER.getService("Resource"), "getBreaksDataForResource");
  await tapDownload("content", LECTURE, "download", CHAPTER);
  expect(asked).not.toHaveBeenCalled();
  cancel(LECTURE);
});

test.each([
  ["content", LECTURE, "Downloading video."],
  ["book", BOOK, "Downloading File."],
  ["supportdocs", SHEET, "Downloading File."],
  ["quiz", QUIZ, "Downloading File."],
  ["test", QUIZ, "re-download this quiz?"],
] as const)("a %s is queued once, and a tap on its ring asks", async (kind, nid, question) => {
  await enterChapter();
  await tapDownload(kind, nid, "download", CHAPTER);
  // Still "download", as from a button that has not been redrawn; the second tap must not add a
  // request.
  await tapDownload(kind, nid, "download", CHAPTER);
  expect(requests().filter(({ objectid }) => objectid === nid)).toMatchObject([{ courseid: CHAPTER }]);
  device.platform.pauseDownload(nid);
  // The second button hasn't been asked for its state yet.
  for (const state of ["inprogress", undefined] as const) {
    // Closes the dialog of the round before, or its question would satisfy the check again.
    closeDialog();
    await tapDownload(kind, nid, state, CHAPTER);
    expect(message()).toContain(question);
  }
  cancel(nid);
});

test("a file that has come since its ring was drawn is no longer paused or cancelled, but fetched anew", async () => {
  await enterChapter();
  await tapDownload("content", LECTURE, "download", CHAPTER);
  // The request is dropped and the file put in place by hand, while the taps below still pass
  // "inprogress", the state of the ring as it was drawn.
  device.platform.cancelDownloads(LECTURE);
  device.files.put(LECTURE, `v1-${LECTURE}`);
  const askAgain = async () => {
    await tapDownload("content", LECTURE, "inprogress", CHAPTER);
    expect(message()).toContain("re-download or delete this file?");
    await choose("Re-Download");
  };
  device.setOnline(false);
  await askAgain();
  // The refused download must leave the present file alone; deleting it first would cost the
  // student the only copy.
  expect([message(), device.files.isFileAvailableInInternalMemory(LECTURE)]).toEqual([
    "Internet is required.",
    true,
  ]);
  closeDialog();
  device.setOnline(true);
  await askAgain();
  // One request from the first tap and one from the choice made online; the attempt without
  // network added none.
  expect(requests().filter(({ objectid }) => objectid === LECTURE)).toHaveLength(2);
  cancel(LECTURE);
});

test.each([
  ["content", LECTURE],
  ["book", BOOK],
  ["supportdocs", SHEET],
  ["test", QUIZ],
] as const)("without network no %s is queued", async (kind, nid) => {
  await enterChapter();
  device.setOnline(false);
  await tapDownload(kind, nid, "download", CHAPTER);
  expect([message(), requests()]).toEqual(["Internet is required.", []]);
});

test("with a test comes the list of products that need a roll number, for its start without network", async () => {
  await enterChapter();
  const skus = () => CONTROLLER.getService("Quiz").getSkusForRollNoCapture();
  await tapDownload("test", QUIZ, "download", CHAPTER);
  cancel(QUIZ);
  device.setOnline(false);
  // With the network off, the answer can only be the list that the tap's afterStart had fetched
  // and kept.
  await expect.poll(skus).toEqual({ save_roll_no_for_sku: [] });
});

test("a downloaded book is deleted by its button, which does not open it", async () => {
  await showScreen("Course");
  device.files.put(BOOK, `v1-${BOOK}`);
  await open("EbookList", CHAPTER);
  await choose("Downloaded");
  await choose("Delete");
  await expect.element(page.getByRole("button", { name: "Download", exact: true })).toBeVisible();
  // The view is checked too, since a click that reached the row would have left the list.
  expect([device.files.isFileAvailableInInternalMemory(BOOK), CONTROLLER.activeViewName]).toEqual([
    false,
    "EbookList",
  ]);
});

test("with memory cards a long press renews what is on the card, and never deletes it", async () => {
  await showScreen("Course");
  // Has to be set before the list opens: bindRedownloadResourceClick returns at once for other
  // products and binds nothing.
  setProductType("offline");
  device.files.insertCard({ versions: { [BOOK]: `v1-${BOOK}` } });
  window.SETTINGS = { CONTENT_IN_MULTIPLE_SDCARDS: false };
  await open("EbookList", CHAPTER);
  await isOpen("EbookList");
  // Plays a touch of the given length by moving a mocked clock from 0, without waiting. The result
  // is that of dispatchEvent: false when a handler prevented the default of the touchend, which
  // marks a long press.
  const press = (milliseconds: number) => {
    const row = document.querySelector(".ebook-title-wrapper");
    const touch = (type: string) => row?.dispatchEvent(new Event(type, { bubbles: true, cancelable: true }));
    const now = vi.spyOn(Date, "now").mockReturnValue(0);
    touch("touchstart");
    now.mockReturnValue(milliseconds);
    const isTap = touch("touchend");
    now.mockRestore();
    return isTap;
  };
  // The limit is 7000 milliseconds: 6999 is still a tap.
  expect([press(6999), press(7000)]).toEqual([true, false]);
  // The question names only the re-download, not the deletion. It is polled because the rules are
  // imported after the press.
  await expect.poll(message).toBe("Are you sure, you want to re-download this file?");
});
