import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/app";
import { product } from "../../../device/content/accounts";
import { CHAPTER, GROUP, LECTURE, QUIZ, SUBJECT, TOPIC } from "../../../device/screens/places";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import type { ScreenKey } from "../../core/tables";
import { isScheduled } from "../../quiz/place/context";
import { showSolutionForQuestion } from "../../quiz/questions/solutions";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { handleBackClick } from "../../shell/frame/back/back";
import { onLaunchAppByURL } from "../../shell/links/links";
import type { Target } from "../../shell/links/target.fixture";
import { handleAndroidNotificationClick } from "../../shell/links/tray";

// One flow after the other on one page: what the first has left must not lead the second astray.

const lecture: Target = {
  action_type: "video",
  action_data: { course: CHAPTER, category: TOPIC, video: LECTURE },
};
const quiz: Target = { action_type: "quiz", action_data: { courseid: CHAPTER, quiz: QUIZ } };
const chapter: Target = {
  action_type: "course",
  action_data: { courseid: CHAPTER, tid: SUBJECT, cat_id: "" },
};

async function notify(target: Target, screen: ScreenKey) {
  handleAndroidNotificationClick({ c_type: "action", ...target });
  await isOpen(screen);
}

test.each<[string, () => Promise<void>]>([
  ["a notified chapter", () => notify(chapter, "Course")],
  [
    "a notified lecture and a notified chapter",
    async () => {
      await notify(lecture, "Resource");
      await notify(chapter, "Course");
    },
  ],
  [
    "a notified quiz that has ended at the subjects",
    async () => {
      await notify(quiz, "Practicequiz");
      await open("AllSubjects");
      await page.getByRole("button", { name: "Physics" }).click();
      await page.getByRole("button", { name: "Electric Charges and Fields" }).first().click();
    },
  ],
])("after %s, a chapter's lecture has its neighbours and leads back to the chapter", async (_, before) => {
  await startApp();
  await before();
  await page.getByRole("button", { name: /^Coulomb's Law 01:00/ }).click();
  await expect.element(page.getByLabelText("Next", { exact: true })).toBeInTheDocument();
  handleBackClick();
  await isOpen("Course");
});

test.each([
  [lecture, "Resource"],
  [quiz, "Practicequiz"],
] as const)(
  "what a notification opens over a test's summary is no part of the series",
  async (target, screen) => {
    await showScreen("TestSummary");
    await notify(target, screen);
    expect(isScheduled()).toBe(false);
  },
);

test.each<[string, () => Promise<void>]>([
  ["a notified lecture", () => notify(lecture, "Resource")],
  ["a notified chapter", () => notify(chapter, "Course")],
  [
    "a bookmarked lecture",
    async () => {
      await open("Bookmarks");
      await page.getByRole("button", { name: /^Ohm's Law/ }).click();
      await isOpen("Resource");
    },
  ],
])("%s that is opened among the audio lessons is no audio lesson", async (_, openIt) => {
  await startApp();
  await open("AllSubjects", "AudioPrep");
  await openIt();
  expect(CONTROLLER.getVariable("audioPrep")).toBe(false);
});

test("a notified lecture plays from the memory card also for who is among the tests", async () => {
  const account = device.portal.accounts.named("card@example.com");
  if (!account) return expect.unreachable();
  const products = [...account.products, product("777", "Tests", "test-series", account.groups)];
  device.portal.accounts.save({ ...account, products });
  await startApp({ account: account.email });
  await open("TestCollection");
  device.setOnline(false);
  handleAndroidNotificationClick({
    c_type: "action",
    action_type: "video",
    action_data: { ...lecture.action_data, video: "1" },
  });
  await page.getByRole("button", { name: "Ok" }).click();
  expect(USER_PRODUCT_TYPE, "what doesn't open leaves the tests as they were").toBe("hybrid");
  await notify(lecture, "Resource");
});

test("after a chapter, back from About Us leads to the tests that it was opened from", async () => {
  await showScreen("Course");
  await open("TestCollection");
  await open("InfoList");
  handleBackClick();
  await isOpen("TestCollection");
});

const elsewhere: Target = { action_type: "course", action_data: { courseid: "", tid: "2727", cat_id: "" } };

test("after a chapter, a notified subject is where the student searches and comes back to", async () => {
  await showScreen("Course");
  await notify(elsewhere, "Category");
  await open("Search", "bond");
  await expect.element(page.getByRole("button", { name: /bond/i }).first()).toBeVisible();
  handleBackClick();
  await isOpen("Category");
  await open("InfoList");
  handleBackClick();
  await isOpen("Category");
  expect(CONTROLLER.place).toMatchObject({ catid: "2727", courseid: "", chapterid: "" });
});

test("a notified lecture after a shared one leads back to the notifications", async () => {
  await startApp();
  onLaunchAppByURL(`https://portal.example.com/share/${GROUP}/${SUBJECT}/${CHAPTER}/${TOPIC}/${LECTURE}`);
  await isOpen("Resource");
  const shared = CONTROLLER.activeView;
  handleAndroidNotificationClick({ c_type: "action", ...lecture });
  await expect.poll(() => CONTROLLER.activeView !== shared).toBe(true);
  handleBackClick();
  await isOpen("Notifications");
});

test("a chapter that is notified while another screen still loads has its subject", async () => {
  await startApp();
  CONTROLLER.loadView("Planner");
  await notify(chapter, "Course");
  expect(CONTROLLER.place).toMatchObject({ catid: SUBJECT, courseid: CHAPTER });
});

test("a chapter that a notification opens over a quiz shows its lectures", async () => {
  await startApp();
  await notify(quiz, "Practicequiz");
  await notify(chapter, "Course");
  await expect.element(page.getByRole("button", { name: /^Coulomb's Law 01:00/ })).toBeVisible();
});

test.each(["TestSeries", "Certificatequiz"] as const)(
  "a refused notification leaves %s as it was",
  async (screen) => {
    await showScreen(screen);
    const before = [CONTROLLER.origin, CONTROLLER.place];
    device.portal.force("/api/downloadcontent", 500);
    for (const target of [lecture, quiz]) {
      handleAndroidNotificationClick({ c_type: "action", ...target });
      await page.getByRole("button", { name: "Ok" }).click();
    }
    expect([CONTROLLER.origin, CONTROLLER.place, CONTROLLER.activeViewName]).toEqual([...before, screen]);
  },
);

test("back ends the opening of a notified lecture", async () => {
  await showScreen("Course");
  handleAndroidNotificationClick({ c_type: "action", ...lecture });
  await expect.poll(() => device.isBusy).toBe(true);
  handleBackClick();
  await isOpen("Category");
  await new Promise((passed) => setTimeout(passed, 500));
  expect([CONTROLLER.activeViewName, CONTROLLER.place.courseid, device.isBusy]).toEqual([
    "Category",
    "",
    false,
  ]);
});

test("after a chapter, a solution among the tests is asked for without it", async () => {
  await showScreen("Course");
  await open("TestCollection");
  const answer = vi.spyOn(device.portal, "answer");
  await showSolutionForQuestion(LECTURE, "Video", 0);
  await isOpen("TestCollection");
  const asked = answer.mock.calls.flatMap(([url]) => (url.includes("/api/downloadcontent") ? [url] : []));
  expect(asked).not.toEqual([]);
  expect(asked.join()).not.toContain(`courseid=${CHAPTER}`);
});
