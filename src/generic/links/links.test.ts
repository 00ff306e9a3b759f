/*
 * Checks that notifications and shared links lead to the right screen, with the right subject and
 * chapter active. A test starts the app on the simulated device, hands a target to the app's own
 * entry functions or leaves it in a preference, and then waits for the screen, since the way there
 * is asynchronous. Some also check the group, the product type or a refusal.
 */
import { afterEach, expect, test, vi } from "vitest";
import { isOpen, open, startApp } from "../../../device/generic/app";
import { BOOK, CHAPTER, GROUP, LECTURE, QUIZ, SUBJECT, TOPIC } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { client } from "../../native";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { handleBackClick } from "../../shell/frame/back/back";
import { onLaunchAppByURL } from "../../shell/links/links";
import type { Target } from "../../shell/links/target.fixture";
import { handleAndroidNotificationClick } from "../../shell/links/tray";
import { openFirstScreen } from "../base/firstscreen";
import { CONTROLLER } from "../controller";
import { buy, change } from "../screens.fixture";
import type { ScreenKey } from "../tables";

const lecture = { course: CHAPTER, category: TOPIC, video: LECTURE };
/**
 * Adds the kind that the action notifications share. Tests that need a group or another kind call
 * the handler themselves.
 */
const notify = (target: Target) => handleAndroidNotificationClick({ c_type: "action", ...target });
/**
 * Subject first, then chapter; a place that isn't active reads as an empty text.
 */
const place = () => [CONTROLLER.getVariable("activecatid"), CONTROLLER.getVariable("activecourseid")];

// A spy left in place would answer in the next test too. Here it is undone even when a test fails.
afterEach(() => vi.restoreAllMocks());

// No row but the last names the subject, yet all expect it, so it has to be found from the
// chapter. The last names only the subject and expects no chapter.
test.each<[Target, ScreenKey, string]>([
  [{ action_type: "video", action_data: lecture }, "Resource", CHAPTER],
  [{ action_type: "ebook", action_data: { ...lecture, video: BOOK } }, "BookItem", CHAPTER],
  [{ action_type: "quiz", action_data: { courseid: CHAPTER, quiz: QUIZ } }, "Practicequiz", CHAPTER],
  [{ action_type: "course", action_data: { courseid: CHAPTER, tid: "", cat_id: "" } }, "Course", CHAPTER],
  [{ action_type: "category", action_data: { tid: "", cat_id: SUBJECT } }, "Category", ""],
])("a notification of %j opens %s", async (target, screen, courseid) => {
  await startApp();
  notify(target);
  await isOpen(screen);
  expect(place()).toEqual([SUBJECT, courseid]);
});

test("a notification for one of the learner's groups opens its chapter there", async () => {
  await startApp();
  const action_data = { courseid: CHAPTER, tid: "", cat_id: "" };
  handleAndroidNotificationClick({ c_type: "action", action_type: "course", action_data, group: GROUP });
  await isOpen("Course");
  // No message may have come up: switchGroup answers a group that it can't open with a dialog.
  expect([CONTROLLER.place.groupid, message()]).toEqual([GROUP, undefined]);
});

test("a notified lecture of another class comes as that class's product has it", async () => {
  // The learner has a card product for one group and an online one for another. The lecture
  // belongs to the second, so both the group and the product type must end up as that one's.
  const [onCards, streamed] = [GROUP, "218151"];
  await startApp({
    prepare: () =>
      buy({ type: "course sdcard", groups: [onCards] }, { type: "course online", groups: [streamed] }),
  });
  notify({ action_type: "video", action_data: { course: "3321", category: "43211", video: "513211" } });
  // The message is polled ahead of the screen's name, so a refusal shows its own words in the
  // failure.
  await expect.poll(() => message() ?? CONTROLLER.activeViewName).toBe("Resource");
  expect([CONTROLLER.place.groupid, USER_PRODUCT_TYPE]).toEqual([streamed, "online"]);
});

test("a notification of a chapter's quizzes opens their tab", async () => {
  await startApp();
  // Here the data is a query text, not an object as in the other notifications.
  notify({ action_type: "quiz_list", action_data: `?chapter_id=${CHAPTER}&cat_id=1` });
  await shows("PRACTICE TEST");
});

test("a notification doesn't get around the order of the course, and a refusal moves nobody", async () => {
  await startApp({
    settings: { SEQUENTIAL_LEARNING_ENABLED: true },
    prepare: () => change("topic", TOPIC, { learning_flow: "1" }),
  });
  notify({ action_type: "video", action_data: { ...lecture, video: "521211" } });
  await expect.poll(message).toMatch(/^It is not yet time/);
  // A refused target must leave no subject or chapter active, or later screens would start from a
  // place the learner never reached.
  expect([CONTROLLER.activeViewName, ...place()]).toEqual(["AllSubjects", "", ""]);
});

test("one that has waited for the sign-in opens once", async () => {
  await startApp();
  const waiting = { c_type: "action", action_type: "category", action_data: { cat_id: SUBJECT } };
  device.platform.setPreference("pendingNotification", JSON.stringify(waiting));
  openFirstScreen();
  await isOpen("Category");
  // The first call has used up the waiting notification, so this one leads to the usual start.
  openFirstScreen();
  await isOpen("AllSubjects");
});

/**
 * The path runs from the group down to the lecture, in the order group, subject, chapter, topic,
 * lecture.
 */
const LINK = `https://example.com/share/${[GROUP, SUBJECT, CHAPTER, TOPIC, LECTURE].join("/")}?uid=7`;

// The second row stores the link before the start and has nothing left to follow, so the start
// itself must pick it up.
test.each([
  ["in the running app", undefined, () => onLaunchAppByURL(LINK)],
  ["that starts the app", () => device.platform.setPreference("shareddata", LINK), () => {}],
])("a shared link %s opens its lecture", async (_, prepare, follow) => {
  await startApp({ prepare });
  follow();
  await isOpen("Resource");
  expect(place()).toEqual([SUBJECT, CHAPTER]);
});

test("a lecture that is notified among the activities is no activity: back leads to its chapter", async () => {
  await startApp();
  await open("MyActivities");
  notify({ action_type: "video", action_data: lecture });
  await isOpen("Resource");
  // MyActivities was the screen before, yet back must follow the course that the lecture belongs
  // to.
  handleBackClick();
  await isOpen("Course");
});

test("a notification that leads away from a waiting screen leaves no progress indicator behind", async () => {
  await startApp();
  // Waits until the start's own progress is over, so that the indicator raised next is the only
  // one.
  await expect.poll(() => device.isBusy).toBe(false);
  // Stands for a screen that is still waiting. Nothing in the test takes the indicator down, so
  // leaving the screen has to.
  client.showProgressBar("Loading...");
  handleAndroidNotificationClick({ c_type: "general" });
  await expect.poll(() => [CONTROLLER.activeViewName, device.isBusy]).toEqual(["Notifications", false]);
});
