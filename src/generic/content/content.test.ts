import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/generic/app";
import { BOOK, CHAPTER, GROUP, LECTURE, QUIZ, SUBJECT, TOPIC } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device, expectError } from "../../../device/test";
import { turnTo } from "../../core/dom/orientation";
import { inSight } from "../../core/life/life";
import { saveNotes } from "../../player/screen/savenote";
import { handleBackClick } from "../../shell/frame/back/back";
import { showSolutionDialog } from "../../shell/frame/back/solution";
import { CONTROLLER } from "../controller";
import { change, downloads, stored, tap } from "../screens.fixture";

const place = { groupid: GROUP, catid: SUBJECT, courseid: CHAPTER, chapterid: TOPIC };
const viewer = () =>
  new URL(document.querySelector<HTMLIFrameElement>("#ebookview-frame")?.src ?? "about:").searchParams;
const viewings = () =>
  device.calls("addOrUpdateVideoViewHistory").map(({ values }) => JSON.parse(String(values[0])));
const row = (name: RegExp) => page.getByRole("button", { name }).first().click();

test("an e-book needs the network until it is downloaded, and stays out of the view history", async () => {
  await showScreen("EbookList");
  device.setOnline(false);
  await row(/Notes.*Pages/);
  expect(message()).toBe("Internet is required.");
  await tap("Ok");
  device.files.put(BOOK, "older");
  device.platform.downloadFile(JSON.stringify({ objectid: BOOK, youtubeid: "newer" }));
  device.platform.pauseDownload(BOOK);
  await row(/Notes.*Pages/);
  await expect.poll(() => [viewer().get("nstatus"), viewer().get("value")]).toEqual(["offline", "older"]);
  handleBackClick();
  await expect.poll(() => viewer().get("nid")).toBeNull();
  expect(viewings()).toEqual([]);
});

test("a supporting document is viewed under its topic, and a supporting video moves within their list", async () => {
  await showScreen("SupportDocsList");
  await row(/Practice Sheet/);
  await expect.poll(() => viewer().get("nstatus")).toBe("online");
  handleBackClick();
  await expect
    .poll(viewings)
    .toMatchObject([{ endtime: "0", chapterid: TOPIC, courseid: CHAPTER }, { viewmode: 1 }]);
  await expect.poll(() => CONTROLLER.activeViewName).not.toBe("BookItem");

  await open("Course", CHAPTER);
  await open("SupportDocsList");
  await row(/Questions from Class/);
  await tap("Previous");
  await expect.poll(() => viewer().get("title")).toMatch(/Practice Sheet/);
});

/** Chooses without a pause, as the download wouldn't wait. */
const choose = (name: string) =>
  Array.from(document.querySelectorAll<HTMLButtonElement>("[role=dialog] button"))
    .find(({ textContent }) => textContent?.trim() === name)
    ?.click();
const ring = (nid: string) =>
  document.querySelector<HTMLButtonElement>(`#chapter_content_wrapper [nid="${nid}"] > button`);

test.each([
  ["Contents", LECTURE, "Downloading video."],
  ["eBooks", BOOK, "Downloading File."],
  ["Quizzes", QUIZ, "Downloading File."],
  ["Documents", "711211", "Downloading File."],
])("a download in %s is paused and deleted by its ring", async (tab, nid, question) => {
  await showScreen("Course");
  await page.getByRole("tab", { name: tab }).click();
  await expect.poll(() => ring(nid)?.value).toBe("download");
  ring(nid)?.click();
  ring(nid)?.click();
  expect(message()).toContain(question);
  choose("Pause");
  expect(device.platform.isDownloadPaused(nid)).toBe(true);
  ring(nid)?.click();
  choose("Delete");
  expect([device.platform.isDownloadPaused(nid), ring(nid)?.value]).toEqual([false, "download"]);
});

test.each([
  [{ language: ["844"] }, false, "This content is in another language than the one that you have chosen."],
  [{ language: ["843"] }, true, "Coulomb's Law can't be downloaded."],
])("a lecture with %j, on a full device: %s, is not announced as queued", async (fields, isFull, reason) => {
  await startApp({
    settings: { ENABLE_LANG_SUPPORT: true },
    prepare: () => change("content", LECTURE, fields),
  });
  await open("Category", SUBJECT);
  await open("Course", CHAPTER);
  await expect.poll(() => ring(LECTURE)?.value).toBe("download");
  if (isFull) {
    expectError("no room");
    vi.spyOn(device.platform, "downloadFile").mockImplementationOnce(() => {
      throw new Error("no room");
    });
  }
  ring(LECTURE)?.click();
  expect(device.calls("showMessage").map(({ values }) => values)).toEqual([[reason]]);
  expect(ring(LECTURE)?.value).toBe("download");
});

test("what is in another language than the chosen one wouldn't come again, and is never deleted for that", async () => {
  await startApp({
    settings: { ENABLE_LANG_SUPPORT: true },
    prepare: () => change("content", LECTURE, { language: ["844"] }),
  });
  for (const nid of [LECTURE, BOOK]) device.files.put(nid, `v1-${nid}`);
  await open("Category", SUBJECT);
  await tap("Download Electric Charges and Fields", "Re-Download All");
  await expect.poll(() => downloads().some(({ objectid }) => objectid === BOOK)).toBe(true);
  await open("Course", CHAPTER);
  await expect.poll(() => ring(LECTURE)?.value).toBe("delete");
  ring(LECTURE)?.click();
  await tap("Re-Download");
  expect(device.calls("deleteFileFromInternalMemory").map(({ values }) => values[0])).toEqual([BOOK]);
  expect(device.calls("showMessage")).toHaveLength(1);
});

test.each([
  ["student@example.com", true],
  ["noproducts@example.com", false],
])("About Us tells the products of %s: %s", async (account, hasAny) => {
  await startApp({ account });
  await open("InfoList");
  await shows(`registered to ${account}`);
  expect(document.querySelector(".about")?.textContent?.includes("user registered to")).toBe(hasAny);
});

test("the viewer's back button closes a solution and leaves the screen beneath", async () => {
  await startApp();
  showSolutionDialog("book");
  CONTROLLER.loadView("BookItem", { ...stored("book", BOOK), title: "Q & A", page: 3, solution_embed: true });
  await expect.poll(() => [viewer().get("title"), viewer().get("page")]).toEqual(["Q & A", "3"]);
  Reflect.get(window, "CONTROLLER").onBack();
  expect([viewer().get("nid"), CONTROLLER.activeViewName]).toEqual([null, "AllSubjects"]);
  expect(viewings()).toMatchObject([{ endtime: "0" }, { endtime: expect.stringMatching(/^\d{10}$/) }]);
});

test("a preview leads on to a video that may play, and nowhere before the first", async () => {
  await startApp();
  await open("UnsubscribedResource", { ...place, resourceid: LECTURE });
  await tap("Previous");
  await expect.poll(message).toBe("This is the first content of the topic");
  await tap("Ok", "Next");
  await isOpen("Resource");
  await expect.poll(() => CONTROLLER.getVariable("activeresourceid")).toBe("521211");
});

test("a note plays its video from its time, and is deleted", async () => {
  await showScreen("NotesList");
  await row(/Like charges repel/);
  await expect
    .poll(() => CONTROLLER.getVariable("activeresourceparams"))
    .toMatchObject({ duration: "00:07m" });
  await open("NotesList");
  await tap("Edit note", "Delete", "Ok");
  await shows("No Notes");
});

test("a note on a supporting video leads back to it", async () => {
  await showScreen("NotesList");
  saveNotes("721211", 5, "Ask about torque");
  await open("NotesList");
  await row(/Ask about torque/);
  await isOpen("Resource");
  expect(CONTROLLER.getVariable("activeresourceid")).toBe("721211");
});

test.each([
  [SUBJECT, CHAPTER, "Course"],
  [SUBJECT, "", "Category"],
  ["", "", "SubscribedCategories"],
] as const)("back from the notes of subject %j and chapter %j opens %s", async (catid, courseid, screen) => {
  await startApp();
  CONTROLLER.setVariable("activecatid", catid);
  CONTROLLER.setVariable("activecourseid", courseid);
  await open("NotesList");
  const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementationOnce(() => {});
  handleBackClick();
  expect(loadView.mock.lastCall?.[0]).toBe(screen);
  loadView.mockRestore();
});

test.each([
  ["landscape", "portrait"],
  ["portrait", "landscape"],
] as const)(
  "a solution opened in %s gives the device back so, though its code comes only when that has turned",
  async (held, other) => {
    await startApp();
    await new Promise<void>((turned) => turnTo(held, turned));
    showSolutionDialog("book");
    await new Promise<void>((turned) => turnTo(other, turned));
    CONTROLLER.loadView("BookItem", { ...stored("book", BOOK), solution_embed: true });
    await expect.poll(() => viewer().get("nid")).toBe(BOOK);
    handleBackClick();
    expect(device.calls("setDeviceOrientation").at(-1)?.values).toEqual([held]);
  },
);

test("a solution that is closed before it has come doesn't open", async () => {
  await startApp();
  await open("Category", SUBJECT);
  for (const load of [
    () => CONTROLLER.loadView("BookItem", { ...stored("book", BOOK), solution_embed: true }),
    () => CONTROLLER.loadView("Resource", { ...place, resourceid: LECTURE, solution_embed: true }),
  ]) {
    showSolutionDialog("book");
    load();
    handleBackClick();
    await inSight();
    expect(document.querySelector("[role=dialog], video, iframe")).toBeNull();
    await isOpen("Category");
  }
});

test("back from a question paper leads to the papers of its test", async () => {
  await startApp();
  await open("BookItem", { ...stored("book", BOOK), quizid: QUIZ, updateVideoViewHistory: "false" });
  await expect.poll(() => viewer().get("nid")).toBe(BOOK);
  handleBackClick();
  await isOpen("QuestionPapers");
});
