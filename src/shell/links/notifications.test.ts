import { beforeEach, expect, test, vi } from "vitest";
import { product } from "../../../device/content/accounts";
import { message } from "../../../device/sight";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { closeDialog, corvane_dialog_show, showAndLeave } from "../../core/dialogs";
import { replaceWrappers } from "../../core/dom/page";
import { saveProducts, storedProducts } from "../../services/account/products";
import { restoreSessionUser, updateSessionUser } from "../../session/session";
import { corvane_update_dialog_show } from "../../widgets/popups/updatedialog";
import { JEE, MEDICAL, openedPages } from "../entry/roads.fixture";
import { start } from "../start/start";
import type { Target } from "./target.fixture";

const PHYSICS = "2726";
const CHAPTER = "3121";
const { platform } = device;
const loadView = vi.spyOn(CONTROLLER, "loadView");

/** The app is started and has opened its last screen, with these parameters. */
async function startApp() {
  CONTROLLER.activeView = undefined;
  CONTROLLER.activeViewName = undefined;
  loadView.mockClear();
  await start();
  await expect.poll(() => CONTROLLER.activeView && CONTROLLER.activeViewName === opened()?.[0]).toBe(true);
}

const tap = (notification: object) =>
  platform.setPreference("pendingNotification", JSON.stringify(notification));
const opened = () => loadView.mock.lastCall;

beforeEach(() => {
  replaceWrappers();
  device.signIn();
});

const lecture = { course: CHAPTER, category: "41211", video: "511211" };

test.each<[Target, unknown[]]>([
  [
    { action_type: "video", action_data: lecture },
    [
      "Resource",
      expect.objectContaining({
        catid: PHYSICS,
        groupid: MEDICAL,
        courseid: CHAPTER,
        chapterid: "41211",
        resourceid: "511211",
      }),
    ],
  ],
  [
    { action_type: "video", action_data: { ...lecture, video: "531211" } },
    ["BookItem", expect.objectContaining({ nid: "531211" })],
  ],
  [
    { action_type: "ebook", action_data: { ...lecture, video: "6121" } },
    ["BookItem", expect.objectContaining({ nid: "6121" })],
  ],
  [
    { action_type: "quiz", action_data: { courseid: CHAPTER, quiz: "81121" } },
    ["Practicequiz", { nid: "81121" }],
  ],
  [
    { action_type: "course", action_data: { courseid: CHAPTER, tid: PHYSICS, cat_id: "" } },
    ["Course", CHAPTER],
  ],
  [{ action_type: "category", action_data: { tid: "901", cat_id: "" } }, ["Category", "4101"]],
  [
    { action_type: "quiz_list", action_data: `/quiz?sid=${CHAPTER}&cat_id=${PHYSICS}` },
    ["Course", CHAPTER, "tests"],
  ],
  [{ action_type: "forum", action_data: "/forum?ftid=12" }, ["ForumTopics", "12"]],
  [{ action_type: "test_collection", action_data: "/tests?tcid=34" }, ["TestCollection", "34"]],
])("a tapped notification starts the app with its target: %o", async (target, screen) => {
  tap({ nid: "1", c_type: "action", group: `${MEDICAL},${JEE}`, ...target });
  await startApp();
  await expect.poll(() => [opened(), CONTROLLER.activeViewName]).toEqual([screen, screen[0]]);
  expect(platform.getPreference("pendingNotification")).toBe("");
});

test.each<[type: string, nid: string, Target, screen: string]>([
  [
    "quiz",
    "81121",
    { action_type: "quiz", action_data: { courseid: CHAPTER, quiz: "81121" } },
    "Practicequiz",
  ],
  ["content", "511211", { action_type: "video", action_data: lecture }, "Resource"],
  ["content", "531211", { action_type: "video", action_data: { ...lecture, video: "531211" } }, "BookItem"],
  ["book", "6121", { action_type: "ebook", action_data: { ...lecture, video: "6121" } }, "BookItem"],
])("a notification opens %s %s that is not on the device yet", async (type, nid, target, screen) => {
  platform.removeObject(type, nid);
  tap({ nid: "1", c_type: "action", group: MEDICAL, ...target });
  await startApp();
  await expect.poll(() => [opened()?.[0], CONTROLLER.activeViewName]).toEqual([screen, screen]);
});

test("a lecture opens by its notification although an earlier version left a group that never came", async () => {
  restoreSessionUser();
  saveProducts([...storedProducts(), product("9", "On Memory Cards", "course sdcard", ["999"])]);
  platform.setPreference("chosenDbGroup", "999");
  tap({ nid: "1", c_type: "action", action_type: "video", action_data: lecture });
  await startApp();
  await expect.poll(() => CONTROLLER.activeViewName).toBe("Resource");
});

test("a notification of another group of the student opens once its content is there", async () => {
  platform.removeObject("group", JEE);
  const target = { action_type: "course", action_data: { courseid: CHAPTER, tid: PHYSICS, cat_id: PHYSICS } };
  tap({ nid: "1", c_type: "action", group: `999,${JEE}`, ...target });
  await startApp();
  await expect.poll(openedPages).toEqual(["index.html?ftl=true"]);
  expect([platform.getPreference("chosenDbGroup"), CONTROLLER.activeViewName]).toEqual([
    JEE,
    "Notifications",
  ]);
  await startApp();
  expect(opened()).toEqual(["Course", CHAPTER]);
});

test.each([
  ["news", { c_type: "general" }, undefined],
  [
    "a strange group",
    { c_type: "action", group: "999", action_type: "forum", action_data: "?ftid=1" },
    undefined,
  ],
  ["a target of a later version", { c_type: "action", action_type: "live", action_data: "7" }, undefined],
  ["a quiz that isn't named", { c_type: "action", action_type: "quiz", action_data: {} }, undefined],
  [
    "a lecture without network",
    { c_type: "action", action_type: "video", action_data: lecture },
    "Internet is required.",
  ],
  [
    "an unknown lecture",
    { c_type: "action", action_type: "video", action_data: { ...lecture, video: "9" } },
    "File is not available to view the content.",
  ],
])("%s leaves the student with the list of notifications", async (_, notification, text) => {
  device.setOnline(false);
  tap(notification);
  await startApp();
  await expect.poll(() => [CONTROLLER.activeViewName, message()]).toEqual(["Notifications", text]);
});

test("whoever has to sign in first finds the notification afterwards", async () => {
  await startApp();
  updateSessionUser({ loginRequiredOnline: true });
  const notification = { c_type: "action", action_type: "forum", action_data: "?ftid=1" };
  loadView.mockClear();
  Reflect.get(window, "handleAndroidNotificationClick")(notification);
  expect(opened()).toBeUndefined();
  updateSessionUser({ loginRequiredOnline: false });
  await startApp();
  expect(opened()).toEqual(["ForumTopics", "1"]);
});

test("a shared link opens its lecture, at the start and later", async () => {
  const ids = {
    groupid: MEDICAL,
    subjectid: PHYSICS,
    chapterid: CHAPTER,
    topicid: "41211",
    resourceid: "511211",
  };
  const link = `https://portal.example.com/share/${Object.values(ids).join("/")}?uid=1`;
  platform.setPreference("shareddata", link);
  await startApp();
  expect([opened(), platform.getPreference("shareddata")]).toEqual([["VideoShare", ids], ""]);

  platform.setPreference("shareddata", "https://portal.example.com/share/?uid=1");
  await startApp();
  expect([opened(), platform.getPreference("shareddata")]).toEqual([["AllSubjects"], ""]);

  platform.setPreference("force_update_app", "true");
  corvane_update_dialog_show("Version 5", "");
  Reflect.get(window, "handleShare")(link);
  expect(opened(), "who must update the app stays").toEqual(["AllSubjects"]);

  closeDialog();
  corvane_dialog_show("Read this");
  Reflect.get(window, "handleShare")(link);
  await expect.poll(() => [opened(), message()]).toEqual([["VideoShare", ids], undefined]);
});

test("a notification isn't overtaken by a message that would have led elsewhere", async () => {
  await startApp();
  const leave = vi.fn();
  showAndLeave("The test is over", leave, CONTROLLER.activeView?.life);
  const action_data = { courseid: CHAPTER, tid: PHYSICS, cat_id: "" };
  Reflect.get(
    window,
    "handleAndroidNotificationClick",
  )({
    c_type: "action",
    action_type: "course",
    action_data,
  });
  await expect.poll(() => [CONTROLLER.activeViewName, message()]).toEqual(["Course", undefined]);
  expect(leave).not.toHaveBeenCalled();
});
