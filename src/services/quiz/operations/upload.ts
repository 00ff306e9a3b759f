import { getSyncedServerTime } from "../../../core/clock";
import { allRecords } from "../../../core/objectstore";
import { pause } from "../../../core/time/pause";
import { platform } from "../../../native";
import { Attempt, isSubmitted, isTemporary } from "../attempt";
import { forgetAttempts, getQuizResultFromResultId } from "./attempts";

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

/** Milliseconds that the uploader gets before the device is emptied. */
const PATIENCE = 5000;

/** Has the portal take what was handed in without network. False when it still lacks some. */
export async function sendAttempts(): Promise<boolean> {
  callUploader();
  const end = Date.now() + PATIENCE;
  // The portal may be silent.
  while (!(await Promise.race([areSent(), pause(end - Date.now())]))) {
    if (Date.now() >= end) return false;
    await pause(500);
  }
  return true;
}

function callUploader(): void {
  if (!held) platform.uploadQuiz();
}

async function areSent(): Promise<boolean> {
  const submitted = allRecords("quiz_result", Attempt).filter(isSubmitted);
  const sent = await Promise.all(submitted.map(isSent));
  return sent.every(Boolean);
}

/** Milliseconds. Each attempt that the portal is asked for costs time, and an older one has had its chance. */
const LONGEST_UPLOAD = 7 * 86_400_000;

async function isSent({ result_id, gen_result_id, time_end }: Attempt): Promise<boolean> {
  if (isTemporary(result_id)) return false;
  // What was registered bears the portal's id from the start, so only the portal can tell.
  if (!gen_result_id || getSyncedServerTime() - Number(time_end) > LONGEST_UPLOAD) return true;
  const copy = await new Promise<Attempt | string | false | undefined>((answer) =>
    getQuizResultFromResultId(result_id, answer),
  );
  return typeof copy === "object" && Number(copy.time_end) > 0;
}
