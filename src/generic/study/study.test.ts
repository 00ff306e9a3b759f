import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { memoryCard } from "../../../device/content/card";
import { isOpen, open, startApp } from "../../../device/generic/app";
import type { Launch } from "../../../device/generic/sample";
import { BOOK, CHAPTER, GROUP, LECTURE, QUIZ, SUBJECT, TOPIC } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { swipe } from "../../core/dom/swipe.fixture";
import { platform, stringify, type ViewHistoryEntry } from "../../native";
import { resetAllCachedConstants } from "../../services/catalogue/cache";
import { OBJECT_USER_ID, USER_PRODUCT_TYPE } from "../../session/session";
import { CONTROLLER } from "../controller";
import { buy, change, downloads, tap } from "../screens.fixture";

const TITLE = "Electric Charges and Fields";
const SECOND_LECTURE = "521211";

const texts = (selector: string) =>
  Array.from(document.querySelectorAll(selector), (each) => each.textContent?.replace(/\s+/g, " ").trim());
const activeTab = () => document.querySelector("#selection_wrapper > [aria-selected=true]")?.id;
const press = (selector: string) => document.querySelector<HTMLElement>(selector)?.click();
const openTab = (name: string) => page.getByRole("tab", { name }).click();

async function openSubject(how: Launch = {}) {
  await startApp(how);
  await open("Category", SUBJECT);
}

async function openChapter(how: Launch = {}) {
  await openSubject(how);
  await open("Course", CHAPTER);
}

function view(resourceid: string, courseid = CHAPTER, chapterid = TOPIC) {
  const place = { groupid: GROUP, categoryid: SUBJECT, courseid, chapterid };
  const entry = { ...place, uid: OBJECT_USER_ID, resourceid, session: resourceid };
  platform.addOrUpdateVideoViewHistory(stringify(entry as ViewHistoryEntry));
}

/** The screen that is asked for next; it doesn't open. */
function watchScreens() {
  const load = vi.spyOn(CONTROLLER, "loadView").mockImplementation(() => {});
  return () => load.mock.lastCall?.[0];
}

afterEach(() => vi.restoreAllMocks());

test("chapters stand by rank, and bear that number on their own screen", async () => {
  await openSubject({
    prepare: () => change("chapter", "3122", { rank: "1", title: "<b>Potential</b><img src=x>" }),
  });
  expect(texts(".course_title").slice(0, 2)).toEqual(["Potential", TITLE]);
  expect(document.querySelector(".course_title img")).toBeNull();
  press(`#course_${CHAPTER} > .grow`);
  await isOpen("Course");
  expect(texts(".title_text")).toEqual([`2. ${TITLE}`]);
});

test("what was seen shows in the list, on both cards and in the completion", async () => {
  await openChapter({ settings: { SHOW_VIDEO_AT_COURSE_PAGE: true } });
  expect(texts("#video_status")).toEqual(["Get Started"]);
  view(SECOND_LECTURE);
  await open("Course", CHAPTER);
  expect(texts("#video_status, #resource_duration")).toEqual(["Last Seen", "01:00"]);
  expect(
    texts(`#topic_title_wrapper_${SECOND_LECTURE} small, #topic_title_wrapper_${LECTURE} small`),
  ).toEqual(["01:00", "01:00 · Completed"]);
  await open("Category", SUBJECT);
  expect(texts("#resource_title, #video_status, #resource_duration")).toEqual([TITLE, "Last Seen", "01:00m"]);
  expect(texts(`#course_${CHAPTER} .ring`)[0]).toMatch(/^[1-9]\d?%$/);
  const next = watchScreens();
  press(".video_image_wrapper");
  expect([next(), vi.mocked(CONTROLLER.loadView).mock.lastCall?.[1]]).toMatchObject([
    "Resource",
    { resourceid: SECOND_LECTURE, chapterid: TOPIC },
  ]);

  vi.mocked(CONTROLLER.loadView).mockRestore();
  view("511221", "3122", "41221");
  await open("Category", SUBJECT);
  watchScreens();
  press(".video_image_wrapper");
  const inAnotherChapter = { resourceid: "511221", courseid: "3122", chapterid: "41221" };
  expect(vi.mocked(CONTROLLER.loadView).mock.lastCall?.[1]).toMatchObject(inAnotherChapter);
});

test.each([
  ["all that was seen", false],
  ["what was completed", true],
])("%s counts for its own batch, and for each what was entered under the class", async (_, isCompleted) => {
  await openSubject({
    settings: {
      USERGROUP_SPECIFIC_VVH: true,
      GET_VVH_BY_USER_GROUPS: true,
      GET_COMPLETED_VIDEOS: isCompleted,
      GROUP_SUBSCRIPTION: true,
      SHOW_VIDEO_AT_COURSE_PAGE: true,
    },
    prepare: () => change("content", LECTURE, { type: "html", description: "<p>Text</p>" }),
  });
  const shown = async (batch: string) => {
    CONTROLLER.setVariable("activebatchid", batch);
    await open("Category", SUBJECT);
    return texts(`#video_status, #course_${CHAPTER} .ring`);
  };
  CONTROLLER.setVariable("activebatchid", "77");
  const place = { catid: SUBJECT, groupid: GROUP, courseid: CHAPTER, chapterid: TOPIC };
  await open("Resource", { ...place, resourceid: LECTURE });
  expect([await shown("78"), await shown("77")]).toEqual([
    ["Get Started", "0%"],
    ["Last Seen", "11%"],
  ]);
  // Entered under the class, as tests are.
  view(SECOND_LECTURE);
  expect(await shown("77")).toEqual(["Last Seen", "22%"]);
  await open("DashBoardChapter", SUBJECT);
  expect(texts(`[id="${CHAPTER}"]`)[0]).toContain("seen 22%");
  await open("SubscribedCategories");
  expect(texts(`#completion_per_wrapper_${CHAPTER}`)).toEqual(["22% completed"]);
  await open("Category", SUBJECT);
  await open("Course", CHAPTER);
  expect(texts(".resource small").filter((text) => text?.includes("Completed"))).toHaveLength(2);
});

test("a chapter in two languages asks for one, and only Ok keeps the choice", async () => {
  await openSubject({
    settings: { ENABLE_LANG_SUPPORT: true },
    prepare() {
      change("chapter", CHAPTER, { language: ["843", "1", "844"] });
      change("lang", "843", { tid: "843", name: "English" });
      change("lang", "844", { tid: "844", name: "Hindi" });
    },
  });
  for (const [answer, lang] of [
    ["Close", "843"],
    ["Ok", "844"],
  ]) {
    press(`#course_${CHAPTER} > .grow`);
    expect(texts("#lang_dialog label")).toEqual(["English", "Hindi"]);
    await page.getByText("Hindi").click();
    await tap(answer);
    expect(platform.getPreference("lang")).toBe(lang);
  }
  await isOpen("Course");
});

test("a subject's information keeps frames of other sites, in a sandbox", async () => {
  const description = `<p>Syllabus</p><iframe src="https://video.invalid/1" sandbox="allow-same-origin"></iframe>
    <iframe src="../html/index.html" srcdoc="<b>x</b>"></iframe><script>alert(1)</script>`;
  await openSubject({ prepare: () => change("subject", SUBJECT, { description }) });
  swipe("#contentpanel", [50, 300], [250, 300]);
  expect([activeTab(), ...texts(".course_info_container")]).toEqual(["course_info", "Syllabus"]);
  const frames = Array.from(document.querySelectorAll(".course_info_container iframe"), (frame) =>
    ["src", "srcdoc", "sandbox"].map((name) => frame.getAttribute(name)),
  );
  expect(frames).toEqual([
    ["https://video.invalid/1", null, "allow-scripts allow-forms allow-same-origin"],
    [null, null, "allow-scripts allow-forms"],
  ]);
});

test.each([
  [{ type: "Video" }, "Resource"],
  [{ type: "Flash" }, "Resource"],
  [{ type: "Scorm 1.2" }, "Resource"],
  [{ type: "html", description: "<p>Text</p>" }, "Resource"],
  [{ type: "html" }, /^There is some problem while performing/],
  [{ type: "Document", filetype: "pdf" }, "BookItem"],
  [{ type: "quiz", url: QUIZ }, "Resource"],
  [{ type: "quiz", url: "1" }, /^There is some problem while starting/],
])("a content with %j leads to %s", async (fields, outcome) => {
  await openChapter({ prepare: () => change("content", LECTURE, fields) });
  const next = watchScreens();
  press(`#topic_title_wrapper_${LECTURE} > .resource`);
  await expect.poll(() => next() ?? message() ?? "").toMatch(outcome);
  expect(document.querySelectorAll(".opening").length).toBe(next() ? 1 : 0);
});

test("the card asks the gate before a test", async () => {
  await openChapter({ prepare: () => change("content", LECTURE, { type: "quiz", url: QUIZ }) });
  vi.spyOn(CONTROLLER.getService("ContentUtils"), "getResourceStatus").mockReturnValue(401);
  press(".video_image_wrapper");
  await shows(/You are not subscribed/);
  expect(CONTROLLER.activeViewName).toBe("Course");
});

test("swipes turn the tabs, and one that needs the network leaves the strip as it was", async () => {
  await openChapter({ settings: { FORUM_ENABLE: true, TASK_ENABLED: false, SHOW_ASSIGNMENT_TAB: false } });
  expect(texts(".selection_items")).toEqual(["Contents", "eBooks", "Quizzes", "Documents", "Forum"]);
  for (const tab of ["ebooks", "quiz_tab", "test_tab"]) {
    swipe("#chapter_content_wrapper", [250, 300], [50, 300]);
    await expect.poll(activeTab).toBe(tab);
  }
  await isOpen("SupportDocsList");
  device.setOnline(false);
  await openTab("Forum");
  expect([message(), activeTab()]).toEqual(["Internet is required.", "test_tab"]);
});

test.each([
  ["Contents", "Course"],
  ["eBooks", "EbookList"],
  ["Quizzes", "QuizList"],
  ["Documents", "SupportDocsList"],
] as const)("back leads out of the chapter from %s, also after a look at the forum", async (tab, screen) => {
  await openChapter();
  await openTab("Forum");
  await isOpen("ForumTopics");
  await openTab(tab);
  await isOpen(screen);
  CONTROLLER.onBack();
  await isOpen("Category");
});

test("a chapter without topics opens on what else it has, and is left only without anything", async () => {
  const without = (...types: string[]) => ({
    settings: { FORUM_ENABLE: false, TASK_ENABLED: false, SHOW_ASSIGNMENT_TAB: false },
    prepare: () => {
      for (const type of types) device.store.removeRelation("chapter", CHAPTER, type);
    },
  });
  await openSubject(without("topic", "book"));
  press(`#course_${CHAPTER} > .grow`);
  await shows("PRACTICE TEST");
  expect(texts(".selection_items")).toEqual(["Quizzes"]);

  without("quiz").prepare();
  resetAllCachedConstants();
  CONTROLLER.loadView("Course", CHAPTER);
  await shows("There are no topics with content");
  await isOpen("Category");
});

test.each([{ IGNORE_PARAMS_IN_SHOWING_PROGRESS: true }, { GET_VVH_BY_USER_GROUPS: true }])(
  "with %j a chapter of one PDF still has its contents and its documents",
  async (settings) => {
    const keepOnly = (type: string, id: string, childType: string, childId: string) => {
      device.store.removeRelation(type, id, childType);
      device.store.addRelation(type, id, childType, childId);
    };
    await openChapter({
      settings,
      prepare() {
        keepOnly("chapter", CHAPTER, "topic", TOPIC);
        keepOnly("topic", TOPIC, "content", LECTURE);
        change("content", LECTURE, { type: "Document", filetype: "pdf" });
      },
    });
    expect(texts(".selection_items")).toEqual(expect.arrayContaining(["Contents", "Documents"]));
  },
);

test("a topic that is not due yet is left out, and the numbers close up", async () => {
  const schedule = { chapter: [{ nid: CHAPTER, topic: [{ nid: TOPIC, start_date: 4e9 }] }] };
  await openChapter({ prepare: () => change("batchschedule", GROUP, schedule) });
  expect(document.getElementById(`chapter_item_wrapper_${TOPIC}`)).toBeNull();
  expect(texts(".chapter_title")[0]).toMatch(/^1\. /);
});

test("the button of an assessment downloads its quiz, also one that the device doesn't know", async () => {
  await openChapter({
    prepare() {
      change("content", SECOND_LECTURE, { type: "quiz", url: QUIZ });
      device.store.removeObject("quiz", QUIZ);
    },
  });
  const download = vi.spyOn(device.platform, "downloadFile");
  press(`#topic_title_wrapper_${SECOND_LECTURE} .download_button`);
  expect(JSON.parse(download.mock.lastCall?.[0] ?? "")).toMatchObject({ objectid: QUIZ, courseid: CHAPTER });
  expect(document.querySelector(`#topic_title_wrapper_${SECOND_LECTURE} .inprogress`)).not.toBeNull();
});

test("what a memory card lacks comes by its own button, once there is network", async () => {
  const { tables } = memoryCard(GROUP);
  await openChapter({ account: "card@example.com", prepare: ({ files }) => files.insertCard({ tables }) });
  device.setOnline(false);
  await tap("Download");
  expect(message()).toBe("Internet is required.");
  device.setOnline(true);
  await tap("Ok", "Download");
  for (const [tab, screen] of [
    ["eBooks", "EbookList"],
    ["Quizzes", "QuizList"],
    ["Documents", "SupportDocsList"],
  ] as const) {
    await openTab(tab);
    await isOpen(screen);
    await tap("Download");
  }
  expect(downloads().map(({ objectid }) => objectid)).toEqual([LECTURE, BOOK, QUIZ, "711211"]);
});

test("in a chapter on another memory card only a quiz comes, and the learner is asked for the card", async () => {
  const { tables } = memoryCard(GROUP);
  await openChapter({
    account: "card@example.com",
    prepare({ files }) {
      files.insertCard({ tables });
      change("content", SECOND_LECTURE, { type: "quiz", url: "82121" });
    },
  });
  device.files.insertCard({ tables: { ...tables, "content.toc": "{}" } });
  press(`#topic_title_wrapper_${LECTURE} .download_button`);
  const told = () => device.calls("showMessage").map(({ values }) => values[0]);
  expect(told()).toEqual(["Please insert SD card 1 to view this."]);
  press(`#topic_title_wrapper_${SECOND_LECTURE} .download_button`);
  expect(downloads()).toMatchObject([{ objectid: "82121" }]);
  // A document isn't offered for download either.
  await openTab("Documents");
  await isOpen("SupportDocsList");
  await page
    .getByRole("button", { name: /Practice Sheet/ })
    .first()
    .click();
  expect(message()).toBe("Please insert SD card 1 to view this.");
});

test("from a streamed class too, a chapter of a class on memory cards is downloaded as that one comes", async () => {
  const [onCards, streamed] = [GROUP, "218151"];
  await startApp({
    settings: { GROUP_SUBSCRIPTION: true },
    prepare() {
      buy({ type: "course", groups: [streamed] }, { type: "course sdcard", groups: [onCards] });
      change("currentuser", "1", { groups: [streamed, onCards] });
    },
  });
  await open("SubscribedCategories");
  press("#course_3421 .download_all button");
  await tap("Download All");
  await shows("Please insert SD card and try again");
  expect(new Set(downloads().map(({ objectid }) => String(objectid)[0]))).toEqual(new Set("8"));
});

test("from a memory card too, the picture above a chapter and above a subject plays", async () => {
  await openSubject({ account: "card@example.com", settings: { SHOW_VIDEO_AT_COURSE_PAGE: true } });
  const next = watchScreens();
  press(".video_image_wrapper");
  expect(next()).toBe("Resource");
  vi.restoreAllMocks();
  await open("Course", CHAPTER);
  watchScreens();
  press(".video_image_wrapper");
  await expect.poll(() => vi.mocked(CONTROLLER.loadView).mock.lastCall?.[0]).toBe("Resource");
});

test("a subscribed chapter opens in its own subject, and back returns to the list", async () => {
  await startApp({ settings: { GROUP_SUBSCRIPTION: true } });
  await open("SubscribedCategories");
  press("#course_3221 > .grow");
  await isOpen("Course");
  expect(CONTROLLER.getVariable("activecatid")).toBe("2727");
  CONTROLLER.onBack();
  await isOpen("SubscribedCategories");
});

test("of the subscribed chapters only those ask for a memory card whose class comes on cards", async () => {
  const [onCards, streamed] = [GROUP, "218151"];
  await startApp({
    settings: { GROUP_SUBSCRIPTION: true },
    prepare: () =>
      buy({ type: "course sdcard", groups: [onCards] }, { type: "course online", groups: [streamed] }),
  });
  await open("SubscribedCategories");
  press("#course_3421 > .grow");
  expect(message()).toContain("Please insert SD card");
  await tap("Ok");
  press("#course_3321 > .grow");
  await expect.poll(() => message() ?? CONTROLLER.activeViewName).toBe("Course");
  expect(CONTROLLER.place.groupid).toBe(streamed);
});

test("in a list of all classes, a chapter that the open one lacks comes as its own class does", async () => {
  const streamed = "218151";
  await openSubject({
    settings: { UNIQUE_GROUPS: true },
    prepare() {
      buy({ type: "course online", groups: [streamed] }, { type: "course sdcard", groups: [GROUP] });
      change("chapter", "3122", { group: [streamed] });
    },
  });
  const ways = [USER_PRODUCT_TYPE];
  press("#course_3122 > .grow");
  await isOpen("Course");
  ways.push(USER_PRODUCT_TYPE);
  await open("Category", SUBJECT);
  expect([...ways, USER_PRODUCT_TYPE]).toEqual(["offline", "online", "offline"]);
  expect(CONTROLLER.place.groupid).toBe(GROUP);
});

test("a subscribed chapter downloads for its own subject, without entering it", async () => {
  await startApp({ settings: { GROUP_SUBSCRIPTION: true } });
  await open("SubscribedCategories");
  press("#course_3221 .download_all button");
  await tap("Download All");
  await expect.poll(() => downloads()[0]?.categoryid).toBe("2727");
  expect(CONTROLLER.getVariable("activecatid")).toBe("");
});

test("a trainer's faculty notes open from their subject, and lead back to it", async () => {
  await startApp({
    settings: { PROJECT_TITLE: "Ostrevel" },
    prepare() {
      change("currentuser", "1", { roles: { 3: "Trainer" } });
      change("subject", "355080", { nid: "355080", title: "Teaching" });
      change("chapter", "356005", { nid: "356005", title: "Notes" });
      device.store.addRelation("chapter", "356005", "topic", TOPIC);
    },
  });
  await open("Category", "355080");
  await openTab("Faculty Notes");
  await isOpen("Course");
  expect(texts(".title_text")).toEqual(["1. Notes"]);
  CONTROLLER.onBack();
  await isOpen("Category");
  expect(texts(".title_text")).toEqual(["Teaching"]);
});

test("a quiz starts from the list of all, which needs the network", async () => {
  await startApp();
  await open("ListAllQuizzes");
  press(`#quiz_nid${QUIZ} > .grow`);
  await isOpen("Practicequiz");
  expect(CONTROLLER.origin.from).toBe("ListAllQuizzes");

  device.setOnline(false);
  CONTROLLER.loadView("ListAllQuizzes");
  await isOpen("AllSubjects");
  expect(message()).toBe("Internet is required.");
});
