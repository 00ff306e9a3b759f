/*
 * Runs the activities and assignment screens in a browser against a simulated device and portal,
 * from the list through the tap to the screen that opens. Most tests start the app, bend a portal
 * answer or a stored record, and then check the cards, the dialog or the arguments of `loadView`.
 * Forced answers and replaced records have to be in place before the screen that reads them opens.
 * The table at the top checks the plain rules for wording and end without any screen.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, showScreen, startApp } from "../../../device/generic/app";
import { PORTAL } from "../../../device/portal/origin";
import { CHAPTER, QUIZ, TEST } from "../../../device/screens/places";
import { message, shows } from "../../../device/sight";
import { device } from "../../../device/test";
import { getSyncedServerTime } from "../../core/clock";
import { handleBackClick } from "../../shell/frame/back/back";
import { CONTROLLER } from "../controller";
import { change, tap } from "../screens.fixture";
import { hasEnded, statusText } from "./activityrule";

const cards = () => document.querySelectorAll(".work").length;
const choose = (filter: string) => page.getByRole("combobox").selectOptions(filter);
const tapCard = (title: string) => page.getByText(title).click();
/**
 * With no frame on the page `new URL("")` throws, so a page that failed to open fails the test
 * here.
 */
const framedPath = () => new URL(document.querySelector("iframe")?.src ?? "").searchParams.get("path");

// Now is second 100 in every row. A video that ended at 50 is over, an assignment that ended at 50
// isn't, since it may be late; status "2" counts as over even with its end at 200. A missing end
// never closes anything.
test.each([
  ["watch video", "0", 200, "Mavrin", "Pending", false],
  ["watch video", "1", 50, "Mavrin", "Completed", true],
  ["take assessment", "0", undefined, "Varlume", "Due", false],
  ["assignment", "0", 50, "Varlume", "Not Submitted", false],
  ["assignment", "2", 200, "Varlume", "Past Due", true],
])("%s of status %s that ends at %s", (task_type, status, end_timestamp, client, text, isOver) => {
  const activity = { task_type, status, end_timestamp };
  expect([statusText(activity, client), hasEnded(activity, 100)]).toEqual([text, isOver]);
});

test("the filter outlasts an assignment's page, and what has expired says so", async () => {
  await startApp();
  await open("MyActivities", "0");
  expect(cards()).toBe(5);
  await choose("Submitted");
  expect(cards()).toBe(1);
  await choose("All");
  await tapCard("Revise the basics from chapter Electric Charges and Fields");
  // The title's activity is over, so the tap brings a message with the date in place of the
  // screen.
  expect(message()).toMatch(/^This activity ended on \w{3} \w{3} \d\d \d{4} [\d:]{8} [AP]M$/);
  await tap("Ok");
  await tapCard("Report on an experiment");
  expect(framedPath()).toBe(`${PORTAL}/assignment/user/attempt?nid=9602&cid=${CHAPTER}&dialog=true`);
  handleBackClick();
  // The list was opened with filter "0" and five cards; seven after coming back prove that "All"
  // was kept.
  await expect.poll(cards).toBe(7);
  // The page may turn the device more than once, so only two things are asked: landscape occurred,
  // and portrait came last.
  const turns = device.calls("setDeviceOrientation").map(({ values }) => values[0]);
  expect([turns.includes("landscape"), turns.at(-1)]).toEqual([true, "portrait"]);
});

// The parameter for the same task differs by screen, `taskid` for Resource but `task_id` for the
// other two, so each row pins its own spelling.
test.each([
  [
    "Watch the first lecture",
    "Resource",
    { mode: "task", taskid: "9501", task_status: "0", courseid: CHAPTER },
  ],
  ["Read the notes", "BookItem", { mode: "task", task_id: "9502", updateVideoViewHistory: "false" }],
  ["Do the exercise", "Practicequiz", { nid: QUIZ, task_id: "9503", status: "0" }],
])("%s opens %s", async (title, screen, params) => {
  await showScreen("MyActivities");
  // The first call is swallowed, so the target screen never opens and only its name and parameters
  // are checked.
  const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementationOnce(() => {});
  await tapCard(title);
  expect(loadView).toHaveBeenCalledWith(screen, expect.objectContaining(params));
  loadView.mockRestore();
});

test("a test that was begun in time can be handed in after the activity's end", async () => {
  await startApp();
  const test = {
    task_nid: "1",
    title: "An old test",
    task_type: "take assessment",
    status: "2",
    quiz_nid: TEST,
  };
  // Second 1000 lies in 1970, so the end has long passed, and status "2" marks the activity as
  // expired too.
  const answer = { status: 200, data: JSON.stringify([{ ...test, end_timestamp: 1000 }]) };
  vi.spyOn(device.portal, "answer").mockReturnValueOnce(answer);
  await open("MyActivities", "");
  await tapCard(test.title);
  await shows("This activity ended on");
  await tap("Ok");
  // An attempt in the device's store, tied to the quiz by a relation, is all that changes between
  // the two taps: the first is refused, the second opens the test.
  const question_result = { nid: "1", questiontype: "multichoice", user_answer: ["1"], is_skipped: 0 };
  const attempt = { result_id: "temp_1", nid: TEST, is_evaluated: "", 0: { question_result } };
  device.store.saveObject("quiz_result", "temp_1", "content", JSON.stringify(attempt));
  device.store.addRelation("quiz", TEST, "quiz_result", "temp_1");
  await tapCard(test.title);
  await isOpen("Certificatequiz");
});

test("an assignment of which the portal tells no state isn't called submitted", async () => {
  await startApp({ prepare: () => CONTROLLER.enter({ courseid: CHAPTER }) });
  // The card takes only "" and "0" for not submitted, so the null has to be turned into one of
  // these before the card is built.
  const answer = { status: 200, data: JSON.stringify([{ nid: "1", title: "New", attempt_status: null }]) };
  vi.spyOn(device.portal, "answer").mockReturnValueOnce(answer);
  await open("Assignment");
  expect(document.querySelector(".work")?.textContent).toContain("Not Submitted");
});

test("an activity ends by the portal's clock, however the device's is set", async () => {
  const day = 24 * 3600 * 1000;
  await startApp({ prepare: () => device.setClock(-10 * day) });
  // The synced time arrives after the start, so the test waits for it; nine days out of ten leave
  // a margin. Opening the list earlier could judge the activity by the wrong time.
  await expect.poll(getSyncedServerTime).toBeLessThan(Date.now() - 9 * day);
  await open("MyActivities");
  await tapCard("Do the exercise");
  await isOpen("Practicequiz");
});

test("an assignment that is left by a notification gives the device back upright", async () => {
  await showScreen("MyActivities");
  await tapCard("Report on an experiment");
  await open("AllSubjects");
  // The assignment is left for another screen without the back button, so turning upright can't
  // depend on `onBack` alone.
  expect(device.calls("setDeviceOrientation").at(-1)?.values).toEqual(["portrait"]);
});

test("a package that is set as an activity opens as one, not in the viewer of documents", async () => {
  await showScreen("MyActivities");
  // The same activity opens "BookItem" in the table above; only the stored type of its content
  // differs here.
  change("content", "531211", { type: "Scorm 1.2" });
  const loadView = vi.spyOn(CONTROLLER, "loadView").mockImplementationOnce(() => {});
  await tapCard("Read the notes");
  expect(loadView).toHaveBeenCalledWith("Resource", expect.objectContaining({ taskid: "9502" }));
  loadView.mockRestore();
});

test("the tab of a chapter's assignments shows once the portal has named some", async () => {
  device.portal.force("/api/getalluserassignment", 500);
  await showScreen("Course");
  const tab = page.getByRole("tab", { name: "Assignments" });
  // Waits until the list has been asked for. Without this, the missing tab would prove nothing, as
  // it is also missing before any answer.
  await expect
    .poll(() => JSON.stringify(device.calls("makeAsyncTaskCall")))
    .toContain("getalluserassignment");
  expect(tab.query()).toBeNull();
  device.portal.force("/api/getalluserassignment");
  await open("Course", CHAPTER);
  await expect.element(tab).toBeVisible();
});

test("the chapter's search is away only while its assignments show", async () => {
  await showScreen("Course");
  const search = page.getByRole("button", { name: "Search" });
  await page.getByRole("tab", { name: /Assignment/i }).click();
  await expect.element(search).not.toBeInTheDocument();
  await page.getByRole("tab", { name: /Documents/i }).click();
  await expect.element(search).toBeVisible();
});

test("a closed quiz stays shut, a failed list can be tried again, and a refusal signs out", async () => {
  // The quiz closed at second 1000 and isn't open at all times, so it has to refuse although its
  // activity can be tapped.
  await startApp({ prepare: () => change("quiz", QUIZ, { quiz_always: "0", quiz_close: "1000" }) });
  device.portal.force("/api/getactivitiesofuser", 500);
  await open("MyActivities");
  device.portal.force("/api/getactivitiesofuser");
  await tap("Ok", "Try again");
  await tapCard("Do the exercise");
  await shows("This quiz cannot be attempted");
  await tap("Ok");
  // Choosing a filter asks the portal anew, which is how the 403 reaches a list that is already
  // open.
  device.portal.force("/api/getactivitiesofuser", 403);
  await choose("Submitted");
  await isOpen("Signin");
});

test("assignments that didn't come can be asked for again", async () => {
  await showScreen("Assignment");
  device.portal.force("/api/getalluserassignment", 500);
  await choose("Not Submitted");
  device.portal.force("/api/getalluserassignment");
  await tap("Try again");
  // One card, not the whole list: the retry repeats the request with the filter that had failed.
  await expect.poll(cards).toBe(1);
});

test("the portal filters a chapter's assignments, and one opens only with network", async () => {
  await showScreen("Assignment");
  await shows("Submitted On :");
  await choose("Not Submitted");
  // The word is found inside an `i` element, so markup in a title is rendered and not shown as
  // text.
  expect([cards(), document.querySelector(".work i")?.textContent]).toEqual([1, "dipole"]);
  device.setOnline(false);
  // Offline the tap ends in a dialog, and the same card opens once the network is back.
  await tapCard("Field lines");
  await tap("Ok");
  device.setOnline(true);
  await tapCard("Field lines");
  expect(framedPath()).toContain("nid=9601");
  handleBackClick();
  await isOpen("Course");
});
