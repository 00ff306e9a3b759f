/*
 * Drives the screens for documents, notes and the about text in a browser, against a simulated
 * device and portal. A test shows a screen, taps as a student would, and checks the screen that
 * opens, the message, or the calls that reached the device. Network, files and the portal's
 * answers are set through the device object, often in the middle of a test.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen } from "../../../device/app";
import { BOOK, CHAPTER, LECTURE } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { whenSettled } from "../../core/life/life";
import { readRecord, saveRecord } from "../../core/objectstore";
import { saveNotes } from "../../player/screen/savenote";
import { storedNotes } from "../../services/catalogue/notes";
import { Resource } from "../../services/catalogue/records";
import { handleBackClick } from "../../shell/frame/back/back";
import { showSolutionDialog } from "../../shell/frame/back/solution";
import { readQuery } from "../../widgets/docviewer/addresses";

/**
 * Several rows may carry the same name; the first one is taken.
 */
const tap = (name: string | RegExp) => page.getByRole("button", { name }).first().click();
/**
 * Null when no document is shown, which the solution test relies on.
 */
const frame = () => document.querySelector<HTMLIFrameElement>("#ebookview-frame");
/**
 * The viewer is a document of its own inside the frame, so the page's own queries don't reach its
 * elements.
 */
const inViewer = (id: string) => frame()?.contentDocument?.getElementById(id);
/**
 * The entries reach the device as JSON text, in the order of the calls.
 */
const history = () =>
  device.calls("addOrUpdateVideoViewHistory").map(({ values: [entry] }) => JSON.parse(String(entry)));

test("a chapter whose topics hold nothing says so", async () => {
  await showScreen("Category");
  // The message needs the whole chapter to be empty: its books and quizzes go here, and the
  // contents and supporting documents of its topics below.
  for (const type of ["book", "quiz"]) device.store.removeRelation("chapter", CHAPTER, type);
  for (const { nid } of CONTROLLER.getService("Course").getChaptersForCourse(CHAPTER).topic) {
    for (const type of ["content", "supportdocs"]) device.store.removeRelation("topic", nid, type);
  }
  await open("Course", CHAPTER);
  await shows("There is nothing under this chapter yet");
});

// Without a copy the book is streamed and the view mode is 1. With the copy "older" on the device
// that one is read, and the mode is 0.
test.each([
  ["streamed", undefined, { nstatus: "online", value: `v1-${BOOK}` }, 1],
  ["from the device", "older", { nstatus: "offline", value: "older" }, 0],
])("a book is read %s, enters the history and leads back to the books", async (_, copy, source, viewmode) => {
  await showScreen("EbookList");
  if (copy) device.files.put(BOOK, copy);
  await tap(/24 Pages/);
  await isOpen("BookItem");
  expect(readQuery(new URL(frame()?.src ?? "").search)).toMatchObject({ ...source, totalpages: "24" });
  // The second press comes at once, while the first may still be turning the device. It must not
  // lead on from the list of books.
  handleBackClick();
  handleBackClick();
  await isOpen("EbookList");
  expect(document.querySelector("#ebook-disclaimer")).toBeNull();
  // One entry is written on opening, with duration 1 and end time "0", and one on leaving, with
  // the book's own duration of "24".
  expect(history()).toMatchObject([
    { duration: 1, endtime: "0" },
    { duration: "24", viewmode },
  ]);
});

// Covers both ways to a document: the list of books and a row among the lectures.
test.each([
  ["EbookList", ".ebook-title-wrapper"],
  ["Course", "#topic_title_wrapper_531211 .resource"],
] as const)("a document that is tapped twice on %s is read once", async (list, row) => {
  await showScreen(list);
  await expect.poll(() => document.querySelector(row)).not.toBeNull();
  const button = document.querySelector<HTMLElement>(row);
  button?.click();
  // Comes before the document screen has opened, so both taps hit the same row.
  button?.click();
  await isOpen("BookItem");
  // A second opening would need time to show in the history, so the count waits until things have
  // settled.
  await new Promise<void>(whenSettled);
  expect(history()).toHaveLength(1);
});

test("a refused page leaves the one before it and offers the subscription; a failed one says so", async () => {
  await showScreen("BookItem");
  const shown = () => inViewer("page-inner")?.textContent;
  await expect.poll(shown).toContain("Page 1");
  // The portal now refuses the next page, as it does for content that is not bought.
  device.portal.force("/api/downloadcontent", 401);
  inViewer("pdf-toolbar-next-overlay")?.click();
  await expect.poll(message).toContain("You have not bought");
  // The number in the toolbar must go back along with the page, or the two would disagree.
  expect(inViewer("pdf-toolbar-page-input")).toHaveProperty("value", "1");
  expect(shown()).toContain("Page 1");
  // Without network the same tap fails in another way: the error takes the place of the page.
  device.setOnline(false);
  inViewer("pdf-toolbar-next-overlay")?.click();
  await expect.poll(shown).toContain("Error Loading Page");
});

test("a book can be read on after the student's session on the portal has run out", async () => {
  await showScreen("BookItem");
  const shown = () => inViewer("page-inner")?.textContent;
  await expect.poll(shown).toContain("Page 1");
  // Page 1 is already shown, so what is tested is the loading of a further page.
  device.portal.endSession();
  inViewer("pdf-toolbar-next-overlay")?.click();
  await expect.poll(shown).toContain("Page 2");
});

// Covers the way through a dialog layer, where the document is drawn without replacing the active
// screen.
test("a document as a solution opens at its page, and closes without leaving the screen beneath", async () => {
  await showScreen("Course");
  await isOpen("Course");
  // Kept to prove later that the very same view is still active, not a new one of the same name.
  const beneath = CONTROLLER.activeView;
  showSolutionDialog("book");
  CONTROLLER.loadView("BookItem", {
    nid: BOOK,
    title: "",
    youtube_id: "v",
    duration: "24",
    page: 5,
    solution_embed: true,
  });
  await expect.poll(() => inViewer("page-inner")?.textContent).toContain("Page 5");
  inViewer("back")?.click();
  // The frame is gone, the chapter is still the active view, and its life has not ended.
  expect([frame(), CONTROLLER.activeView === beneath, beneath?.life.aborted]).toEqual([null, true, false]);
});

// This document is not among the chapter's books, so back must select the video tab and not the
// e-books.
test("a document among the lectures leads back to them", async () => {
  await showScreen("Course");
  await tap(/Law: Summary/);
  await isOpen("BookItem");
  handleBackClick();
  await isOpen("Course");
  await expect.element(page.getByRole("tab", { name: "Video", selected: true })).toBeVisible();
});

// The same list treats its rows differently: the sheet needs a file, which is missing here, while
// the video can be streamed.
test("without network a supporting document is offered for download; with it a video plays", async () => {
  await showScreen("SupportDocsList");
  device.setOnline(false);
  await tap(/Practice Sheet/);
  expect(message()).toContain("File has not been downloaded.");
  await tap("Cancel");
  device.setOnline(true);
  await tap(/Questions from Class/);
  await isOpen("Resource");
});

// Goes through a note's whole life in one run, so the steps depend on each other.
test("a note is edited as plain text, gains no blanks, and is deleted; back still leads to the chapter", async () => {
  await showScreen("NotesList");
  const notes = () => storedNotes(LECTURE).map(({ note }) => note);
  await tap("Edit note");
  // Characters that mean something in markup must come back just as they were typed.
  await page.getByRole("textbox", { name: "Note" }).fill("a < b & <i>c</i>");
  await tap("Save");
  // Opened and saved without a change, the note must not pick up blanks from the way it is drawn.
  await tap(/^Edit:/);
  await tap("Save");
  await tap(/^Edit:/);
  await page.getByRole("textbox", { name: "Note" }).fill("dropped");
  await tap("Cancel");
  // One check for three steps: the markup is kept as text, saving again added nothing, and the
  // cancelled text was dropped.
  expect(notes()).toEqual(["a < b & <i>c</i>"]);
  await tap(/^Edit: a < b/);
  await tap("Delete");
  await tap(/^Ok$/);
  await expect.element(page.getByText("No Notes")).toBeVisible();
  // The editing and the dialogs must not have left steps of their own in the way back.
  handleBackClick();
  await isOpen("Course");
});

test("back from notes that were opened among the books leaves the chapter", async () => {
  await showScreen("EbookList");
  await open("NotesList");
  handleBackClick();
  await isOpen("Category");
  // Leaving the chapter also clears it as the active one.
  expect(CONTROLLER.getVariable("activecourseid")).toBe("");
});

test("a note on a supporting video is listed too, and leads back to it", async () => {
  await showScreen("SupportDocsList");
  await tap(/Questions from Class/);
  await isOpen("Resource");
  // The note is saved under the id of the supporting video, not of a lecture, and must still
  // appear in the chapter's list.
  saveNotes("721211", 5, "Ask about torque");
  handleBackClick();
  await isOpen("Course");
  await open("NotesList");
  await tap(/Ask about torque/);
  await isOpen("Resource");
  await shows("Questions from Class");
});

// The same note is tapped twice: offline it gives the message, and online it opens the lecture.
test("a note plays its lecture, unless that can't be had", async () => {
  await showScreen("NotesList");
  device.setOnline(false);
  await tap(/Like charges repel/);
  expect(message()).toBe("Internet is required.");
  await tap(/^Ok$/);
  device.setOnline(true);
  await tap(/Like charges repel/);
  await isOpen("Resource");
});

// Being offline stops only the Scorm lecture that has no file on the device. The html one opens
// even without a file, and the quiz opens online.
test.each([
  ["html", "offline", false, true],
  ["Scorm 1.2", "offline", false, false],
  ["Scorm 1.2", "offline", true, true],
  ["quiz", "online", false, true],
])("a note on a %s, %s, on the device: %s, opens: %s", async (type, network, isHere, opens) => {
  await showScreen("NotesList");
  // Only the type changes; the rest of the lecture's record is kept.
  saveRecord("content", LECTURE, { ...readRecord("content", LECTURE, Resource), type });
  if (isHere) device.files.put(LECTURE, `v1-${LECTURE}`);
  device.setOnline(network === "online");
  // Replaced so that the call itself can be checked without the player starting.
  const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});
  await tap(/Like charges repel/);
  // The note's time goes along as the duration; a refused note must make no call at all.
  expect(loadView.mock.calls).toMatchObject(
    opens ? [["Resource", { mode: "notes", duration: "00:07m" }]] : [],
  );
  if (!opens) expect(message()).toBe("Internet is required.");
  // The spy sits on the shared controller, so later tests need the real method back.
  loadView.mockRestore();
});

// The date is matched by its form, so the test does not depend on a particular day.
test("the about screen names the products and leads back to the chapter", async () => {
  await showScreen("Course");
  expect(CONTROLLER.getVariable("previousView")).toBe("Course");
  await open("InfoList");
  await expect.element(page.getByText(/valid upto \d{4}-\d\d-\d\d\./)).toBeVisible();
  handleBackClick();
  await isOpen("Course");
  // The chapter must still be the active one, not merely a chapter screen.
  expect(CONTROLLER.getVariable("activecourseid")).toBe(CHAPTER);
});
