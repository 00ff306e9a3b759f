/*
 * Runs the start of a test against a simulated device and portal, from the tap to the opened test
 * or the message that stops it. Two tables carry most cases: STOPS lists what each refusal says,
 * PASSES what still gets through. Each row changes the device or portal after arrive has opened
 * the planner and before the tap. A spy on loadView tells whether a test has begun; the later
 * tests cover leaving midway, groups, and the dialogs of a large exam.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { isOpen, open, startApp } from "../../../../device/app";
import { GROUP } from "../../../../device/screens/places";
import { sampleEvent } from "../../../../device/screens/tests";
import { shows } from "../../../../device/sight";
import { device } from "../../../../device/test";
import * as say from "../../../config/messages";
import { setServerClientOffset } from "../../../core/clock";
import { CONTROLLER } from "../../../core/controller";
import { beginApproach, endApproach } from "../../../core/life/life";
import { showProgress } from "../../../core/life/progress";
import { Attempt } from "../../../services/quiz/attempt";
import { forget } from "../../../services/quiz/cache";
import type { CalendarEvent } from "../../../services/quiz/collection";
import { OBJECT_USER_ID, updateSessionUser } from "../../../session/session";
import { handleBackClick } from "../../../shell/frame/back/back";
import { answerWith, says, tap } from "../tests.fixture";
import { startTestClick } from "./start";

const [MOCK_EXAM, REHEARSAL, OPEN_PAPER, NOT_BOUGHT] = ["9180001", "9180002", "9180004", "9380004"];
const DAY = 86_400_000;
const SKUS = "/app_version/android/version_android.json";

/** The planner's screen for that test, and a tap that tells whether the test has begun. */
async function arrive(nid: string) {
  // The spy comes last, so that opening the planner isn't counted as a test that began. It still
  // calls the real loadView, which lets the test's screen open.
  await startApp();
  const test = sampleEvent(nid);
  await open("PlannerDialog", test);
  const life = CONTROLLER.activeView?.life as AbortSignal;
  const onBegin = vi.spyOn(CONTROLLER, "loadView").mockClear();
  const start = (groups?: string[]) =>
    startTestClick({ test, collection: test.test_collection, life, groups });
  return { test, start, onBegin };
}

/**
 * Puts the student's own products on the list of those that need a roll number, so that the gate
 * goes on to look at the student's status.
 */
function listOwnProducts() {
  const products = CONTROLLER.getService("Settings").getUserProducts(OBJECT_USER_ID) ?? [];
  answerWith(SKUS, { save_roll_no_for_sku: products.map(({ model }) => model) });
}

/**
 * Returns a function, so a table row can name it as its arrangement; inside another arrangement it
 * has to be called at once, as in fail(SKUS, 403)().
 */
const fail =
  (path: string, status = 500) =>
  () =>
    device.portal.force(path, status);

function goOffline() {
  // The gate for roll numbers stops at "", "2" and "0". With "1" the start gets past it and
  // reaches the gate that the row is about.
  updateSessionUser({ rollno_status: "1" });
  device.setOnline(false);
}

/**
 * Call this before goOffline, as it asks the portal for the record while there is still network.
 */
function download({ nid, changed }: CalendarEvent) {
  device.files.put(nid, changed);
  CONTROLLER.getService("Quiz").getQuiz(nid, true);
  forget(nid, "quizData");
}

// biome-ignore format: a table
const STOPS: [gate: string, nid: string, arrange: (test: CalendarEvent) => void, message: string][] = [
  ["the list of products fails", MOCK_EXAM, fail(SKUS), say.ERROR_MESSAGE],
  ["no roll number", MOCK_EXAM, listOwnProducts, "Submit Application Number"],
  ["no roll number and no network", MOCK_EXAM, () => { updateSessionUser({ rollno_status: "" }); device.setOnline(false); }, say.INTERNET_ERROR],
  ["a roll number that awaits approval", MOCK_EXAM, () => { listOwnProducts(); fail("/api/getuserinfo")(); updateSessionUser({ rollno_status: "0" }); }, "Thank you for sharing"],
  ["an old package", MOCK_EXAM, ({ nid }) => device.files.put(nid, "1"), say.NEW_VERSION_DOWNLOAD],
  ["offline, a new package that is half there", OPEN_PAPER, ({ nid, changed }) => { device.files.put(nid, "1"); device.files.putHalf(nid, changed); goOffline(); }, say.INTERNET_ERROR],
  ["the record fails", MOCK_EXAM, fail("/api/getquizfromid"), say.ERROR_MESSAGE],
  ["offline, a scheduled test", MOCK_EXAM, (test) => { download(test); goOffline(); }, say.FORCE_ONLINE_START_MESSAGE],
  ["offline, no package", OPEN_PAPER, goOffline, say.INTERNET_ERROR],
  ["not open yet", "9180005", () => {}, say.DEVICE_DATE_TIME_ERROR],
  ["over", "9180008", () => {}, say.QUIZ_END_DATE_ERROR_MESSAGE],
  ["a large exam's window is over", REHEARSAL, (test) => answerWith("/api/getquizfromid", [{ ...test, valid_till: 9 }]), say.QUIZ_END_DATE_ERROR_MESSAGE],
  ["not bought", NOT_BOUGHT, fail("/api/downloadcontent", 401), say.USER_SUBSCRIPTION_ERROR_MESSAGE],
  ["the access check fails", MOCK_EXAM, (test) => { download(test); fail("/api/downloadcontent")(); }, "problem while performing"],
  ["the count fails", MOCK_EXAM, fail("/api/getquizattempts"), say.ERROR_MESSAGE],
  ["no attempt left", MOCK_EXAM, () => answerWith("/api/getquizattempts", { quiz_attempt_data: [{ result_id: 1, is_evaluated: "1" }] }), say.QUIZ_ATTEMPTS_EXCEEDED],
  ["no questions", MOCK_EXAM, fail("/api/getquestionsforquiz"), "There is some problem while starting the quiz."],
];

// The first gate to refuse ends the start, so a row must satisfy the gates ahead of the one it is
// about. Besides the message, no view may have been loaded and no progress indicator may be left.
test.each(STOPS)("the start stops: %s", async (_, nid, arrange, message) => {
  const { test, start, onBegin } = await arrive(nid);
  arrange(test);
  await start();
  await says(message);
  expect([onBegin.mock.calls, device.isBusy]).toEqual([[], false]);
});

/** Leaves an attempt on the device that was never handed in. */
function begun({ nid }: { nid: string }) {
  // The generated id "1" matches result_id 1 in the portal answers of the tables, so both sides
  // speak of the same attempt.
  const result_id = `temp_quiz_${nid}_1`;
  const running = Attempt({
    result_id,
    gen_result_id: "1",
    nid,
    uid: OBJECT_USER_ID,
    0: { question_result: { nid: "1" } },
  });
  CONTROLLER.getService("Quiz").quizResultSave(result_id, nid, running as Attempt);
}

// biome-ignore format: a table
const PASSES: [how: string, nid: string, arrange: (test: CalendarEvent) => void][] = [
  ["in its window, whatever the clock was thought to be", MOCK_EXAM, () => setServerClientOffset(9 * DAY)],
  ["late, where that is allowed", "9180007", () => {}],
  ["offline, from its package", OPEN_PAPER, (test) => { download(test); goOffline(); }],
  ["offline, for a product that is known to need no roll number", OPEN_PAPER, (test) => {
    download(test);
    // Fetches the list while there is network. Without it the empty status below would stop the
    // start; with it the group is known to need no number, and the status isn't consulted.
    CONTROLLER.getService("Quiz").getSkusForRollNoCapture();
    updateSessionUser({ rollno_status: "" });
    device.setOnline(false);
  }],
  ["without a list of products, which the file server refuses", MOCK_EXAM, () => { updateSessionUser({ rollno_status: "" }); fail(SKUS, 403)(); }],
  ["without a list of products, which the file server lacks", MOCK_EXAM, () => { updateSessionUser({ rollno_status: "" }); fail(SKUS, 404)(); }],
  ["to hand in the only attempt, which the portal has ended while the app was gone", MOCK_EXAM, ({ nid }) => {
    // The same ended attempt stops the start in STOPS. Here the device also holds it as
    // unfinished, so it isn't counted as used up.
    answerWith("/api/getquizattempts", { total_attempts: 1, quiz_attempt_data: [{ result_id: 1, is_evaluated: "1" }] });
    begun({ nid });
  }],
  ["after its end, to hand in what was answered in time", "9180008", begun],
  ["after a large exam's window, to hand in what the portal has never heard of", REHEARSAL, (test) => {
    answerWith("/api/getquizfromid", [{ ...test, valid_till: 9 }]);
    // A failing portal lets the consent gate pass, so no dialog waits for an answer.
    fail("/api/get/userquizconsent")();
    begun(test);
  }],
  ["for a student whom the portal gives no status", MOCK_EXAM, () => {
    listOwnProducts();
    // The empty status would stop the start, but the gate refreshes it first. The portal's null
    // then replaces it, and null is none of the values that stop.
    updateSessionUser({ rollno_status: "" });
    const account = device.portal.accounts.named("student@example.com");
    if (account) device.portal.accounts.save({ ...account, rollno_status: null as never });
  }],
];

test.each(PASSES)("a test begins once for two taps: %s", async (_, nid, arrange) => {
  const { test, start, onBegin } = await arrive(nid);
  arrange(test);
  // The second call finds the screen's life already in the set of running starts and returns at
  // once.
  await Promise.all([start(), start()]);
  await isOpen("Certificatequiz");
  expect(onBegin).toHaveBeenCalledOnce();
});

test("a start that the student leaves while the test comes begins none, and takes no other wait's indicator", async () => {
  const { start, onBegin } = await arrive(MOCK_EXAM);
  const notice = vi.spyOn(device.platform, "showMessage");
  // Plays the student who moves on during the download: a new approach begins and shows its own
  // indicator, at the moment the start announces the package.
  notice.mockImplementationOnce(() => showProgress("Loading...", beginApproach()));
  await start();
  expect(notice).toHaveBeenCalledWith("Please wait Test is getting downloaded");
  expect(onBegin).not.toHaveBeenCalled();
  // The indicator still showing belongs to the second approach. The abandoned start must not end
  // it; endApproach does.
  expect(device.isBusy).toBe(true);
  endApproach();
  expect(device.isBusy).toBe(false);
});

// Uses a test that isn't open yet, so the first start passes the roll number gate and stops at the
// schedule. Results are remembered by user and groups, so "1" being exempt leaves GROUP to be
// looked up.
test("that one group needs no roll number says nothing about another", async () => {
  const { start } = await arrive("9180005");
  listOwnProducts();
  await start(["1"]);
  await says(say.DEVICE_DATE_TIME_ERROR);
  await start([GROUP]);
  await says("Submit Application Number");
});

test("a large exam is confirmed and the consent recorded; who backs out may start again", async () => {
  const { start, onBegin } = await arrive(REHEARSAL);
  const confirm = async () => {
    await says("your test will get auto-submitted at");
    await page.getByRole("dialog").getByRole("button", { name: "Start Test" }).click();
  };
  // The start settles only once the dialog is answered, so the tap has to run beside it; awaiting
  // the start first would hang.
  await Promise.all([start(), tap("Cancel")]);
  // Confirms the exam but goes back at the consent, which counts as no answer and leaves the
  // screen free for the third start.
  await Promise.all([
    start(),
    confirm()
      .then(() => shows("I Agree"))
      .then(handleBackClick),
  ]);
  expect(onBegin).not.toHaveBeenCalled();

  start();
  await confirm();
  // Clicking the box that is ticked from the outset unticks it, which flips the choice to "I
  // Disagree" and is why "0" is stored below.
  await page.getByLabelText("I Agree").click();
  await expect.element(page.getByLabelText("I Disagree")).toBeChecked();
  await tap("Submit");
  await isOpen("Certificatequiz");
  const stored = device.portal.answer(`/api/get/userquizconsent?uid=${OBJECT_USER_ID}&quiz_nid=${REHEARSAL}`);
  expect(stored.data).toBe("0");
});

// A refusal of the consent request stops the start, while a failure of the portal doesn't.
test.each([
  [401, 0],
  [500, 1],
])("status %i about the consent lets %i test begin", async (status, begun) => {
  const { start, onBegin } = await arrive(REHEARSAL);
  // An earlier attempt on the portal spares the large exam its confirmation, so no dialog holds up
  // the start.
  answerWith("/api/getquizattempts", { total_attempts: 1 });
  device.portal.force("/api/get/userquizconsent", status);
  await start();
  if (begun) await isOpen("Certificatequiz");
  expect(onBegin).toHaveBeenCalledTimes(begun);
});
