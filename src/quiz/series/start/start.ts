/*
 * Takes a tapped test through a fixed sequence of gates and opens it if they all let it pass. The
 * gates share one Start object, in which readRecord replaces the listed test with its full record
 * for those that follow. A gate that refuses shows its own message or dialog and ends the
 * sequence, as does a student who moves on meanwhile. The set of running starts and the approach
 * signal keep double taps and abandoned starts from opening anything.
 */
import { OBJECT_QUIZ } from "../../../config/constants";
import {
  ERROR_MESSAGE,
  NEW_VERSION_DOWNLOAD,
  QUIZ_ATTEMPTS_EXCEEDED,
  QUIZ_END_DATE_ERROR_MESSAGE,
  START_QUIZ_ERROR_MESSAGE,
} from "../../../config/messages";
import { settings } from "../../../config/settings";
import { generateSeverClientOffset, getSyncedServerTime } from "../../../core/clock";
import { CONTROLLER } from "../../../core/controller";
import { openChoices, refuse } from "../../../core/dialogs";
import { beginApproach } from "../../../core/life/life";
import { endProgress, showProgress } from "../../../core/life/progress";
import { getFormattedDate } from "../../../core/time/dates";
import { platform } from "../../../native";
import { guard } from "../../../native/guard";
import { isLargeExam } from "../../../services/catalogue/quiz";
import { isRunning } from "../../../services/quiz/attempt";
import { quizDataState } from "../../../services/quiz/state";
import { isResourcePlayable, unlessUnfinished } from "../../../shell/access/access";
import { showDownloadDialog } from "../../../shell/access/downloaddialogs";
import { showLoading } from "../../../shell/frame/cover";
import { requireInternet } from "../../../shell/frame/online";
import { beginQuiz, hasQuestions } from "../../../shell/links/beginquiz";
import { isUsedUp } from "../../attempt/admission";
import { isWindowOver, timeInWindow } from "../../attempt/countdown";
import { portalId } from "../../attempt/record";
import { attemptsOnPortal } from "../../session/opening";
import { readTest } from "../refusal";
import { checkUserConsentForQuiz } from "./consent";
import { askStudent, type Gate, type Start } from "./gate";
import { rollNumberCapture } from "./rollnumber";
import { offlineRefusal, scheduleRefusal } from "./rules";

/**
 * The order matters. The clock is synchronised before the schedule and the exam's window are
 * judged, and the gates from allowOfflineAttempt on need the record that readRecord puts in place.
 * The questions to the student come last, so nobody confirms a test that another gate would
 * refuse.
 */
const GATES: Gate[] = [
  rollNumberCapture,
  refreshClock,
  hasCurrentPackage,
  readRecord,
  allowOfflineAttempt,
  isQuizViewable,
  hasAccess,
  hasAttemptLeft,
  ({ test, changed }) => hasQuestions({ ...test, changed }, START_QUIZ_ERROR_MESSAGE),
  confirmLargeExam,
  checkUserConsentForQuiz,
];

interface Tap extends Pick<Start, "test" | "collection" | "life"> {
  /** The active group, unless the test names its own. */
  groups?: readonly string[];
}

/** The screens on which a start is under way. */
const starting = new WeakSet<AbortSignal>();

/** Opens the test if it passes every gate. Further taps meanwhile count for nothing. */
export async function startTestClick({ test, collection, life, groups = [] }: Tap): Promise<void> {
  // Checked and set before the first await, so a second tap can't slip in between.
  if (starting.has(life)) return;
  starting.add(life);
  const approach = beginApproach();
  showProgress("Loading...", approach);
  // Emptied for each start, ahead of the two gates that call attemptsOnPortal.
  quizDataState.GET_QUIZ_ATTEMPTS = {};
  const own = groups.length ? groups : [CONTROLLER.place.groupid];
  const start: Start = { test, changed: test.changed, collection, groups: own, life, approach };
  // A start that succeeds stays in the set, so the same screen can't begin the test again; only a
  // stopped one is removed.
  if (await passesGates(start)) return beginQuiz(start.test);
  starting.delete(life);
  // What the student does in its place may have an indicator of its own.
  if (!approach.aborted) endProgress();
}

/**
 * The signal is looked at after each gate, because the student may have moved on while it was
 * awaited. Even a gate that passed then counts for nothing.
 */
const passesGates = guard("startTest", async (start: Start) => {
  for (const gate of GATES) if (!(await gate(start)) || start.approach.aborted) return false;
  return true;
});

/**
 * Rounds milliseconds to whole Unix seconds, the unit of the schedule: 1700000000600 becomes
 * 1700000001.
 */
const now = () => Math.round(getSyncedServerTime() / 1000);
const unless = (refusal: string | undefined) => refusal === undefined || refuse(refusal);

/**
 * Never stops a start: without network the offset stays as it is.
 */
async function refreshClock(): Promise<boolean> {
  if (platform.getNetworkState()) await generateSeverClientOffset();
  return true;
}

/**
 * A current package passes. An old one stops the start, with a download dialog if there is
 * network. A missing one is fetched behind a loading cover or, without network, left for
 * readRecord to decide.
 */
async function hasCurrentPackage({ test: { nid }, changed, collection }: Start): Promise<boolean> {
  const file = CONTROLLER.getService("ContentUtils").isFileAvailable(nid, changed, "", "quiz");
  const isOld = file.version === "old";
  if (isOld && !requireInternet()) return false;
  if (file.filestatus !== "Available") {
    if (!platform.getNetworkState()) return true;
    platform.showMessage("Please wait Test is getting downloaded");
    // The using declaration disposes of the cover when the block is left, so the return needs no
    // call for it.
    using _loading = await showLoading("Please wait... \nTest is getting downloaded", { milliseconds: 100 });
    return true;
  }
  if (!isOld) return true;
  const latest = readTest(nid);
  if (latest) showDownloadDialog(NEW_VERSION_DOWNLOAD, latest, collection);
  return false;
}

function readRecord(start: Start): boolean {
  // readTest has already told the student when it returns false, so nothing is added here. The
  // listed version in changed stays untouched.
  const test = readTest(start.test.nid);
  if (test) start.test = test;
  return test !== false;
}

function allowOfflineAttempt({ test }: Start): boolean {
  return platform.getNetworkState() || unless(offlineRefusal(test));
}

function isQuizViewable({ test }: Start): boolean {
  // An unfinished attempt lifts the schedule's refusal, so that answers given in time can still be
  // handed in after the end.
  return unless(unlessUnfinished(scheduleRefusal(test, now()), test));
}

function hasAccess({ test, collection }: Start): boolean {
  // Only the value true itself passes; any other result, truthy or not, stops the start.
  return (
    isResourcePlayable(test.nid, collection, OBJECT_QUIZ, "", { params: { resourceData: test } }) === true
  );
}

function hasAttemptLeft({ test }: Start): boolean {
  if (!settings.CHECK_QUIZ_ATTEMPTS || !platform.getNetworkState()) return true;
  const attempts = attemptsOnPortal(test.nid);
  if (!attempts) return refuse(ERROR_MESSAGE);
  // What the portal has ended while the app was gone is still to be handed in.
  const unfinished = CONTROLLER.getService("Quiz")
    .getLatestAttempts(test.nid)
    .filter(isRunning)
    .map(portalId);
  // If the portal has evaluated attempts 1 and 2 while 2 is still running on the device, one
  // counts as finished.
  const finished = attempts.quiz_attempt_data.filter(
    ({ is_evaluated, result_id }) => is_evaluated === 1 && !unfinished.includes(result_id),
  );
  return !isUsedUp(test, finished.length) || refuse(QUIZ_ATTEMPTS_EXCEEDED);
}

/** Its clock can't be stopped, so the student learns before the first attempt when it runs out. */
function confirmLargeExam({ test, approach }: Start): boolean | Promise<boolean> {
  if (!isLargeExam(test) || attemptsOnPortal(test.nid)?.total_attempts) return true;
  // The portal has never heard of an attempt that began without network.
  if (CONTROLLER.getService("Quiz").getLatestAttempts(test.nid).length) return true;
  // The clock is in milliseconds, while now() and the time left are in seconds. At 1000 s with 600
  // s left the end is 1600, which becomes 1600000 for Date.
  const clock = getSyncedServerTime();
  if (isWindowOver(test, clock)) return refuse(QUIZ_END_DATE_ERROR_MESSAGE);
  const end = now() + timeInWindow(test, clock);
  const when = `${getFormattedDate(end)}, ${new Date(end * 1000).toLocaleTimeString()}`;
  const question = `If you start test now, your test will get auto-submitted at ${when}`;
  // Cancel needs no action: the dialog closes without an answer, which askStudent turns into
  // false.
  return askStudent(approach, (goOn) => openChoices(question, { "Start Test": goOn, Cancel: () => {} }));
}
