/*
 * Runs the chapter list of a subject and the lecture list of a chapter in the started app, against
 * a device whose store, card and network the tests can change. `open` brings up a screen and then
 * forgets the navigation so far, so that the spy on `loadView` shows only what a later tap caused.
 * `view` writes viewings as if the student had watched something; it has to run before the screen
 * that should show them is opened. Many checks poll, since counts, messages and screens arrive
 * after the tap.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { isOpen, open as openScreen, startApp } from "../../../device/app";
import { memoryCard } from "../../../device/content/card";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { closeDialog } from "../../core/dialogs";
import { stringify, type ViewHistoryEntry } from "../../native";
import { type ProductType, setProductType } from "../../session/session";
import { MEDICAL } from "../../shell/entry/roads.fixture";
import { handleBackClick } from "../../shell/frame/back/back";
import { visits } from "../../shell/places/visits";

const PHYSICS = "2726";
const CHAPTER = "3121";
const TOPIC = "41212";
const LECTURE = "511212";
const { platform } = device;

/**
 * The spy still calls the real method, so screens do change unless a test replaces a call.
 */
const loadView = vi.spyOn(CONTROLLER, "loadView");
const element = (selector: string) => document.querySelector<HTMLElement>(selector);

/**
 * Waiting comes before clearing; otherwise the call that opened this screen could be counted in
 * the test.
 */
async function open(key: "Category" | "Course", id: string): Promise<void> {
  await openScreen(key, id);
  await isOpen(key);
  loadView.mockClear();
}

/**
 * By default in the topic, chapter and subject above; `entry` overrides single fields. The
 * resource's id serves as the session too, so viewings of different resources have different
 * sessions.
 */
function view(resourceid: string, entry: Partial<ViewHistoryEntry> = {}): void {
  const place = { uid: "1001", groupid: MEDICAL, categoryid: PHYSICS, courseid: CHAPTER, chapterid: TOPIC };
  const viewing = { ...place, resourceid, session: resourceid, starttime: "1", endtime: "2", ...entry };
  platform.addOrUpdateVideoViewHistory(stringify(viewing as ViewHistoryEntry));
}

// The subject is set by hand because most tests open a chapter directly, without passing through
// the subject's list.
beforeEach(async () => {
  await startApp();
  CONTROLLER.setVariable("activecatid", PHYSICS);
});

test("a subject's chapters with their counts and the share that was viewed", async () => {
  // Four viewings, but 33% fits three of the 9 videos; all four would come to 44%.
  for (const nid of ["511211", "521211", "531211", "6121"]) view(nid);
  await open("Category", PHYSICS);
  // The template's line breaks and indents are folded into single spaces.
  const row = () => element(`#course_${CHAPTER}`)?.textContent.replace(/\s+/g, " ").trim();
  const text = "1. Electric Charges and Fields 9 Video[s] 1 eBook[s] 7 Assignment[s]";
  // The list is drawn with 0% first, and the share is filled in a moment later.
  expect(row()).toBe(`${text} 0%`);
  await expect.poll(row).toBe(`${text} 33%`);
});

test("a chapter on another memory card opens once that card is inserted", async () => {
  device.signIn("card@example.com");
  setProductType("offline");
  await open("Category", PHYSICS);
  const locked = element(".chapter_disabled");
  locked?.querySelector("button")?.click();
  expect(message()).toBe("Please insert SD card 2 to view this.");
  closeDialog();

  // The new card keeps the tables of a ready one, but its contents name all chapters that the
  // store has for the subject, so the locked one is among them.
  const { tables } = memoryCard(MEDICAL);
  const all = platform.getRelatedObjects<{ nid: string }>("subject", PHYSICS, "chapter");
  const contents = stringify({ Physics: JSON.parse(all).chapter });
  device.files.insertCard({ tables: { ...tables, "content.toc": contents } });
  // The same row is tapped without drawing the list again, which proves that the lock is worked
  // out anew at each tap.
  locked?.querySelector("button")?.click();
  await isOpen("Course");
  expect(CONTROLLER.getVariable("activecourseid")).toBe(locked?.getAttribute("nid"));
});

test("a chapter that holds nothing says so and stays shut", async () => {
  // Both kinds have to go, as either topics or books are enough to open a chapter.
  for (const type of ["topic", "book"]) device.store.removeRelationOfType("chapter", CHAPTER, type);
  await open("Category", PHYSICS);
  element(`#course_detail_wrapper_${CHAPTER}`)?.click();
  await expect.poll(message).toBe("There are no topics under this chapter");
  expect(loadView).not.toHaveBeenCalled();
  expect(element(".opening")).toBeNull();
});

test("a tap opens the lecture, and back leads to the same place in the list", async () => {
  await open("Course", CHAPTER);
  const wrapper = element("#wrapper");
  wrapper?.scrollTo(0, 400);
  element(`#topic_title_wrapper_${LECTURE} .resource`)?.click();
  // Read straight after the tap, with no wait: the titles for the player are written before the
  // next screen is up.
  expect(
    (["previous_media", "media_title", "next_media"] as const).map((key) => platform.getPreference(key)),
  ).toEqual(["", "Electric Field Lines", "Electric Field Lines: Solved Examples"]);
  await isOpen("Resource");
  const place = { catid: PHYSICS, groupid: MEDICAL, courseid: CHAPTER };
  expect(loadView).toHaveBeenCalledExactlyOnceWith("Resource", {
    ...place,
    chapterid: TOPIC,
    resourceid: LECTURE,
  });
  expect(CONTROLLER.getVariable("activechapterid")).toBe(TOPIC);

  handleBackClick();
  await isOpen("Course");
  expect(element("#wrapper")?.scrollTop).toBe(400);
  // Opened afresh rather than by back, the list starts at the top, so the kept place serves only
  // one return.
  await open("Course", CHAPTER);
  expect(element("#wrapper")?.scrollTop).toBe(0);
});

// The rows above the lecture differ in height, so a place restored from wrong heights would show
// as a shift of the tapped row.
test("in a long list with titles that wrap, back leads to the same rows, and all the others follow", async () => {
  for (let nid = 9000; nid < 9200; nid++) {
    // One to five sentences, by the id: 9000 gets one and 9004 gets five.
    const title = "A title that wraps. ".repeat(1 + (nid % 5));
    const lecture = { nid: `${nid}`, title, type: "Video", youtube_id: "v1", duration: "60" };
    device.store.saveObject("content", nid, "content", stringify(lecture));
    device.store.addRelation("topic", "41211", "content", nid);
  }
  const row = () => element(`#topic_title_wrapper_${LECTURE} .resource`);
  const top = () => row()?.getBoundingClientRect().top;
  // Waits until no row is empty, then four more frames for the layout to come to rest.
  const settle = async () => {
    await expect.poll(() => element(".row:empty")).toBeNull();
    for (let frame = 0; frame < 4; frame++) await new Promise(requestAnimationFrame);
  };
  await open("Course", CHAPTER);
  // Goes down in stages, so that rows on the way are filled in and take their real heights.
  for (const passed of ["9050", "9120", LECTURE]) {
    element(`#topic_title_wrapper_${passed}`)?.scrollIntoView({ block: "center" });
    await settle();
  }
  // Without the row this is not a number, and the comparisons below fail instead of passing by
  // chance.
  const before = top() ?? Number.NaN;
  row()?.click();
  await isOpen("Resource");
  // The card above the list gets a title of two lines.
  view("9004", { chapterid: "41211" });

  handleBackClick();
  await isOpen("Course");
  // A precision of -1 allows a shift of less than 5 pixels. It is checked at once and again after
  // the rows have settled, as rows filled in later could still push the list.
  expect(top()).toBeCloseTo(before, -1);
  await settle();
  expect(top()).toBeCloseTo(before, -1);
});

test("a document among the lectures opens like a book", async () => {
  await open("Course", CHAPTER);
  element("#topic_title_wrapper_531212 .resource")?.click();
  await isOpen("BookItem");
});

test("the card goes on with the lecture seen last", async () => {
  view("511211", { chapterid: "41211" });
  view(LECTURE, { starttime: "5" });
  await open("Course", CHAPTER);
  // Swallows the one call, so the lecture does not open and only the arguments are looked at.
  loadView.mockImplementationOnce(() => {});
  element(".video_image_wrapper")?.click();
  await vi.waitFor(() => expect(loadView).toHaveBeenCalled());
  expect(loadView).toHaveBeenCalledExactlyOnceWith(
    "Resource",
    expect.objectContaining({ chapterid: TOPIC, resourceid: LECTURE, chapterTitle: "Electric Field Lines" }),
  );
});

// `refuse` takes away what the product needs: the network for one, a valid card for the other.
test.each<[ProductType, refuse: () => void, string]>([
  ["hybrid", () => device.setOnline(false), "Internet is required."],
  ["offline", () => device.files.insertCard(), "Please insert valid SdCard"],
])("a lecture of a product that is %s, refused: list and card stay", async (product, refuse, reason) => {
  setProductType(product);
  await open("Course", CHAPTER);
  // Only after the list is drawn, so that the tap is refused and not the screen.
  refuse();
  for (const selector of [`#topic_title_wrapper_${LECTURE} .resource`, ".video_image_wrapper"]) {
    element(selector)?.click();
    await expect.poll(message).toBe(reason);
    closeDialog();
  }
  expect(loadView).not.toHaveBeenCalled();
  expect(element(".opening")).toBeNull();
});

// A second tap can land before the next screen has replaced the list, and it must not open the
// lecture twice.
test.each([".video_image_wrapper", `#topic_title_wrapper_${LECTURE} .resource`])(
  "two quick taps on %s open one lecture",
  async (selector) => {
    await open("Course", CHAPTER);
    await userEvent.dblClick(element(selector) ?? document.body);
    await isOpen("Resource");
    expect(loadView).toHaveBeenCalledOnce();
  },
);

// The way leads through the subject's chapters, where the kept place is dropped.
test("the place in one chapter's list is none in another's", async () => {
  await open("Course", CHAPTER);
  element("#wrapper")?.scrollTo(0, 400);
  element(`#topic_title_wrapper_${LECTURE} .resource`)?.click();
  await isOpen("Resource");
  await open("Category", PHYSICS);
  await open("Course", "3122");
  expect(element("#wrapper")?.scrollTop).toBe(0);
});

test("back from the forum leads to the chapter that it was opened from", async () => {
  // Earlier places that back must not lead to in this case.
  visits.HISTORY = ["Planner", "AllSubjects"];
  await open("Course", CHAPTER);
  element("#forum_image")?.click();
  await isOpen("AskAnExpert");
  handleBackClick();
  await isOpen("Course");
});

test("books alone, which need the network: the chapter says so", async () => {
  device.store.removeRelationOfType("chapter", CHAPTER, "topic");
  setProductType("online");
  // Before opening, because the message comes up with the screen itself.
  device.setOnline(false);
  await open("Course", CHAPTER);
  expect(message()).toBe("Internet is required to view ebooks");
  closeDialog();
  expect(element("#chapter_content_wrapper")?.textContent.trim()).toBe("Internet is required to view ebooks");
});

test("a chapter without lectures opens on its books, and back leads to the chapters", async () => {
  device.store.removeRelationOfType("chapter", CHAPTER, "topic");
  // Not through `open`, which would wait for the chapter screen, while here the list of books
  // takes its place.
  CONTROLLER.loadView("Course", CHAPTER);
  await isOpen("EbookList");
  expect(element("[aria-selected=true]")?.textContent.trim()).toBe("Ebooks");
  expect(element("#videos_tab")).toBeNull();
  handleBackClick();
  await isOpen("Category");
});
