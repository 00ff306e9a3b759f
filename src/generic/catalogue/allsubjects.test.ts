import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { memoryCard } from "../../../device/content/card";
import { isOpen, open, startApp } from "../../../device/generic/app";
import { GROUP, LECTURE, SUBJECT } from "../../../device/screens/places";
import { shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { OBJECT_USER_GROUPS, USER_PRODUCT_TYPE } from "../../session/session";
import { CONTROLLER } from "../controller";
import { buy, change, downloads, tap } from "../screens.fixture";

const JEE = "218151";
const texts = (selector: string) =>
  Array.from(document.querySelectorAll(selector), (each) => each.textContent?.trim());
const titles = () => texts(".subject_title");

test("a tab changes the group, and a subject without chapters stays shut", async () => {
  await startApp({
    prepare() {
      buy();
      device.store.removeRelation("subject", SUBJECT, "chapter");
    },
  });
  expect(titles()).toContain("Botany");
  expect(new Set(texts("[role=tab]")).size).toBe(2);
  await page.getByRole("tab").nth(1).click();
  expect([titles().includes("Mathematics"), CONTROLLER.getVariable("activegroupid")]).toEqual([true, JEE]);
  await page.getByText("Physics").click();
  await shows("There are no chapters under this subject");
  await tap("Ok");
  await page.getByText("Mathematics").click();
  await isOpen("Category");
});

test.each([
  ["Class XII", [GROUP, JEE]],
  ["Class XI", [JEE, GROUP]],
])("with a second group of %s the order holds at every drawing", async (title, order) => {
  await startApp({ prepare: () => change("group", JEE, { title }) });
  expect(OBJECT_USER_GROUPS).toEqual(order);
  await open("AllSubjects");
  expect(OBJECT_USER_GROUPS).toEqual(order);
});

type Bought = [type: string, group?: string];

/** Each covers another subject. */
const buyEach = (products: Bought[]) =>
  buy(
    ...products.map(([type, group], place) => ({
      type,
      groups: group ? [group] : [],
      subject: [[SUBJECT, "2727"][place]],
    })),
  );

test.each<[string, products: Bought[], listed: string[]]>([
  ["a course that stands first leaves out what is none", [["course"], ["pack"]], ["Physics"]],
  ["a second course counts as the first", [["course"], ["course"]], ["Physics", "Chemistry"]],
  ["what stands before a course counts too", [["test-series"], ["course"]], ["Physics", "Chemistry"]],
  [
    "what names the class counts before other courses",
    [
      ["course", JEE],
      ["pack", GROUP],
    ],
    ["Chemistry"],
  ],
  ["what names no class counts beside what does", [["course"], ["course", GROUP]], ["Physics", "Chemistry"]],
  [
    "in a class that nothing names, all count",
    [
      ["course", JEE],
      ["course", JEE],
    ],
    ["Physics", "Chemistry"],
  ],
])("%s", async (_, products, listed) => {
  await startApp({ prepare: () => buyEach(products) });
  expect(titles()).toEqual(listed);
});

test.each<[string, cards: Bought, other: Bought, ways: string[]]>([
  ["each class goes by its own product", ["sdcard", GROUP], ["online", JEE], ["offline", "online"]],
  ["whichever stands first", ["sdcard", JEE], ["online", GROUP], ["online", "offline"]],
  ["a class that nothing names goes by the first", ["sdcard", JEE], ["online", JEE], ["offline", "offline"]],
  ["what names the class decides before what doesn't", ["sdcard"], ["online", GROUP], ["online", "offline"]],
  ["but not a test series before a course", ["sdcard"], ["test-series", GROUP], ["offline", "offline"]],
])("%s", async (_, cards, other, ways) => {
  await startApp({ prepare: () => buyEach([cards, other]) });
  const first = USER_PRODUCT_TYPE;
  await page.getByRole("tab").nth(1).click();
  expect([first, USER_PRODUCT_TYPE]).toEqual(ways);
});

test("over all groups a subject stands once, and a chapter counts once", async () => {
  await startApp({ prepare: () => buy() });
  const [physics] = texts(".subject_courses_length");
  window.SETTINGS = { UNIQUE_GROUPS: true };
  await open("AllSubjects");
  expect(titles()).toEqual(["Physics", "Chemistry", "Botany", "Zoology", "Quick recap", "Mathematics"]);
  expect(texts(".subject_courses_length")[0]).toBe(physics);
});

test("in one list for all groups, a subject of the other group is searched, downloaded and counted as any", async () => {
  await startApp({ settings: { UNIQUE_GROUPS: true } });
  await page.getByText("Mathematics").click();
  await isOpen("Category");
  await open("Search", "Operations on Matrices");
  await page.getByText("Operations on Matrices").first().click();
  await isOpen("Resource");
  await expect.poll(() => device.calls("addOrUpdateVideoViewHistory")).not.toEqual([]);
  await open("AllSubjects");
  await page.getByText("Mathematics").click();
  await isOpen("Category");
  expect(texts("[id^=completion_per]")[0]).toMatch(/^[1-9]\d?% completed$/);
  await open("AllSubjects");
  const before = device.calls("downloadFile").length;
  await tap("Download Mathematics", "Download All");
  await expect.poll(() => device.calls("downloadFile").length).toBeGreaterThan(before + 8);
});

test("between two main classes, a subject that only the other one has opens on its chapters", async () => {
  await startApp({ settings: { UNIQUE_GROUPS: true, MAIN_GROUPS: [{ nid: GROUP }, { nid: JEE }] } });
  await page.getByText("Mathematics").click();
  await shows("Matrices and Determinants");
  await open("DashBoardChapter", CONTROLLER.place.catid);
  await shows("Matrices and Determinants");
});

test("subjects that aren't bought come last, locked and without a download", async () => {
  const subscriptions = vi
    .spyOn(device.platform, "getUserSubscription")
    .mockImplementation((query) => (query.includes("2727") ? '[{"collection_id":""}]' : "{}"));
  await startApp({ settings: { SHOW_UNSUBSCRIBED_CATEGORIES: true } });
  subscriptions.mockRestore();
  expect(titles().slice(0, 2)).toEqual(["Chemistry", "Physics"]);
  expect([texts(".lock_icon").length, texts(".download_all").length]).toEqual([4, 1]);
});

test.each([
  [[GROUP], "Category"],
  [[GROUP, JEE], "AllSubjects"],
] as const)("in the groups %j a single subject leads to %s", async (groups, screen) => {
  await startApp({
    settings: { CHECK_CATEGORY_COUNT: true },
    prepare() {
      buy({ subject: [SUBJECT] });
      change("currentuser", "1", { groups });
    },
  });
  await isOpen(screen);
});

test("a tab of a group with a single subject only lists it", async () => {
  await startApp({
    settings: { CHECK_CATEGORY_COUNT: true },
    prepare() {
      buy();
      device.store.removeRelation("group", JEE, "subject");
      device.store.addRelation("group", JEE, "subject", SUBJECT);
    },
  });
  await page.getByRole("tab").nth(1).click();
  expect([titles(), CONTROLLER.getVariable("activecatid")]).toEqual([["Physics"], ""]);
});

test("a subject is downloaded whole, quietly and under its own id; without network nothing is deleted", async () => {
  await startApp();
  // Downloads go on with the clock, and must not have ended before they are paused.
  const clock = vi.spyOn(Date, "now").mockReturnValue(Date.now());
  onTestFinished(() => clock.mockRestore());
  await tap("Download Chemistry", "Download All");
  await expect.poll(() => texts("#content_status_2727")[0]).toMatch(/^\d+\/\d+$/);
  expect(new Set(downloads().map(({ categoryid }) => categoryid))).toEqual(new Set(["2727"]));
  expect(new Set(downloads().map(({ objectid }) => String(objectid)[0]))).toEqual(new Set("5678"));
  expect(device.calls("showMessage")).toEqual([]);

  await tap("Download Chemistry", "Pause All");
  await expect.poll(() => device.calls("pauseDownload").length).toBeGreaterThan(0);
  device.setOnline(false);
  await tap("Download Chemistry", "Re-Download All");
  await shows("Internet is required.");
  expect(device.calls("deleteFileFromInternalMemory")).toEqual([]);
});

test.each([
  { subject: "Botany", card: memoryCard(GROUP), request: "Please insert SD card 2 to view this." },
  { subject: "Zoology", card: {}, request: "Please insert SD card and try again" },
])(
  "without its memory card only the quizzes of $subject come: $request",
  async ({ subject, card, request }) => {
    await startApp({ account: "card@example.com", prepare: ({ files }) => files.insertCard(card) });
    await tap(`Download ${subject}`, "Download All");
    await shows(request);
    expect(new Set(downloads().map(({ objectid }) => String(objectid)[0]))).toEqual(new Set("8"));
  },
);

test("until a language is chosen, a subject comes in the usual one", async () => {
  await startApp({
    settings: { ENABLE_LANG_SUPPORT: true },
    prepare() {
      change("content", LECTURE, { language: ["843"] });
      change("content", "521211", { language: ["844"] });
    },
  });
  await tap("Download Physics", "Download All");
  const lectures = () => downloads().filter(({ objectid }) => [LECTURE, "521211"].includes(String(objectid)));
  await expect.poll(lectures).toMatchObject([{ objectid: LECTURE }]);
});
