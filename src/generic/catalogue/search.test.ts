import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../device/generic/app";
import type { Launch } from "../../../device/generic/sample";
import { BOOK, CHAPTER, GROUP, LECTURE, QUIZ, SUBJECT } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { callCourseView } from "../../quiz/screens/parts/wayout";
import { handleBackClick } from "../../shell/frame/back/back";
import { CONTROLLER } from "../controller";
import { buy, change } from "../screens.fixture";

const hits = () => document.querySelectorAll(".row.search_wrapper").length;
const tapHit = () => document.querySelector<HTMLElement>(".row.search_wrapper button")?.click();

/** Finds the one lecture, changed in these fields. */
async function find(fields: object, how?: Launch) {
  await startApp({ ...how, prepare: () => change("content", LECTURE, { title: "Needle", ...fields }) });
  await open("Search", "needle");
}

test.each([
  [{}, true, "Resource"],
  [{ type: "Document", filetype: "pdf" }, true, "BookItem"],
  [{ type: "quiz", url: QUIZ }, true, "Resource"],
  [{ type: "html", description: "<p>Cells</p>" }, false, "Resource"],
  [{ type: "Slides", filetype: "pdf" }, true, "BookItem"],
  [{ type: "Slides", filetype: "ppt" }, true, "Resource"],
] as const)("%o, online %s, opens %s", async (fields, isOnline, screen) => {
  await find(fields);
  device.setOnline(isOnline);
  tapHit();
  await isOpen(screen);
});

test.each([
  [LECTURE, "content", "Resource"],
  [BOOK, "book", "BookItem"],
] as const)(
  "a hit of a streamed class needs no memory card, as the open class does: %s",
  async (nid, type, screen) => {
    const streamed = "218151";
    await startApp({
      prepare() {
        buy({ type: "course sdcard", groups: [GROUP] }, { type: "course online", groups: [streamed] });
        change("chapter", CHAPTER, { group: [streamed] });
        change(type, nid, { title: "Needle" });
      },
    });
    await open("Search", "needle");
    if (type === "book") await page.getByRole("tab", { name: "eBook" }).click();
    tapHit();
    await expect.poll(() => message() ?? CONTROLLER.activeViewName).toBe(screen);
  },
);

test("a quiz among the hits leads back to them", async () => {
  await find({ type: "quiz", url: QUIZ });
  tapHit();
  await isOpen("Practicequiz");
  callCourseView(new AbortController().signal);
  await isOpen("Search");
});

test.each([
  [{}],
  [{ type: "Flash" }],
  [{ type: "test_collection" }],
  [{ type: "Document", filetype: "pdf" }],
])("%o needs the network", async (fields) => {
  await find(fields);
  device.setOnline(false);
  tapHit();
  expect([message(), device.isBusy]).toEqual(["Internet is required.", false]);
});

test.each([
  [{}, 1],
  [{ GROUP_SPECIFIC_DATA: true }, 0],
  [{ GROUP_SPECIFIC_DATA: true, GROUP_SUBSCRIPTION: true }, 1],
])("with %o a content of the learner's other group is listed %i times", async (settings, count) => {
  await find({ group: ["218151"] }, { settings });
  expect(hits()).toBe(count);
});

test("an open chapter limits the search, its e-book opens, and back leads to it", async () => {
  await startApp();
  CONTROLLER.setVariable("activecatid", SUBJECT);
  CONTROLLER.setVariable("activecourseid", CHAPTER);
  await open("Search", "notes");
  await shows("No Search Results");
  await page.getByRole("tab", { name: "eBook" }).click();
  expect(hits()).toBe(1);
  tapHit();
  await isOpen("BookItem");
  await open("Search", "notes");
  handleBackClick();
  await isOpen("Course");
  expect(CONTROLLER.origin).toEqual({ from: "Course" });
});

test("an e-book on another memory card names it", async () => {
  await startApp({ account: "card@example.com" });
  await open("Search", "notes");
  await page.getByRole("tab", { name: "eBook" }).click();
  const answers = Array.from(document.querySelectorAll<HTMLElement>(".row.search_wrapper button"), (hit) => {
    hit.click();
    return message();
  });
  expect(answers).toContainEqual(expect.stringMatching(/^Please insert SD card .+ to view this\.$/));
});
