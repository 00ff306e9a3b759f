import { getSyncedServerTime } from "../../../core/clock";
import { allRecords } from "../../../core/objectstore";
import { makeAsyncTaskCall, prepareSession } from "../../../core/portal";
import { list } from "../../../core/shape";
import { pause } from "../../../core/time/pause";
import { platform } from "../../../native";
import { OBJECT_USER_ID } from "../../../session/session";
import { Attempt, isSubmitted, isTemporary } from "../attempt";
import { forgetAttempts } from "./attempts";

// The native uploader sends all that was handed in, each attempt only once, and doesn't tell when it has.

/** How many attempts were handed in and may still lack what was answered on another device. */
let held = 0;

/** Nobody calls the uploader before that promise has settled. */
export function holdUploads<T>(until: Promise<T>): Promise<T> {
  held++;
  return until.finally(() => {
    held--;
  });
}

/** What was known of the attempts is out of date by then. */
export function askForUpload(nid: string): void {
  forgetAttempts(nid);
  callUploader();
}

/** Milliseconds that it takes at most before the device is emptied. */
const PATIENCE = 5000;

/** Has the portal take what was handed in without network. False when it still lacks some. */
export async function sendAttempts(): Promise<boolean> {
  const end = Date.now() + PATIENCE;
  /** The portal may be silent. */
  const inTime = <T>(answer: Promise<T>) => Promise.race([answer, pause(end - Date.now())]);
  if (perhapsUnsent().length) await inTime(prepareSession());
  callUploader();
  while (!(await inTime(areSent()))) {
    if (Date.now() >= end) return false;
    await pause(500);
  }
  return true;
}

function callUploader(): void {
  if (!held) platform.uploadQuiz();
}

/** Milliseconds. Each attempt that the portal is asked for costs time, and an older one has had its chance. */
const LONGEST_UPLOAD = 7 * 86_400_000;

/** What was registered bears the portal's id from the start, so it may have been sent or not. */
const perhapsUnsent = () =>
  allRecords("quiz_result", Attempt)
    .filter(isSubmitted)
    .filter(
      ({ result_id, gen_result_id, time_end }) =>
        isTemporary(result_id) ||
        (gen_result_id && getSyncedServerTime() - Number(time_end) <= LONGEST_UPLOAD),
    );

async function areSent(): Promise<boolean> {
  const sent = await Promise.all(perhapsUnsent().map(isOnPortal));
  return sent.every(Boolean);
}

async function isOnPortal({ result_id: resultid }: Attempt): Promise<boolean> {
  if (isTemporary(resultid)) return false;
  const query = { resultid, uid: OBJECT_USER_ID };
  const { data } = await makeAsyncTaskCall("get", "/api/getquizresultfromid", query, "", list(Attempt));
  return Number(data?.[0]?.time_end) > 0;
}
