import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/app";
import { CHAPTER, LECTURE, QUIZ, SUBJECT, TOPIC } from "../../../device/screens/places";
import { CONTROLLER } from "../../core/controller";
import type { ScreenKey } from "../../core/tables";
import { hasAnalyses, parentView } from "../../quiz/report/context";
import { handleBackClick } from "../../shell/frame/back/back";
import type { Target } from "../../shell/links/targets";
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
    CONTROLLER.setVariable("preView", "Planner");
    await notify(target, screen);
    expect([hasAnalyses(), parentView()]).toEqual([false, ""]);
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
