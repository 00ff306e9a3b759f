import { html } from "lit-html";
import { OBJECT_QUIZ } from "../../config/constants";
import { ERROR_MESSAGE } from "../../config/messages";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { platform } from "../../native";
import { type Attempt, isTemporary } from "../../services/quiz/attempt";
import type { Sitting } from "./sitting";
import { quizService } from "./store";

export const SUBMITTED = "Test submitted successfully!";

/** Milliseconds in which the portal can tell what was answered on another device. */
const LONGEST_WAIT = 5000;

/**
 * Ends the attempt and leaves it to the native uploader, which sends it now or when the network is back.
 * `reason` tells why the student didn't do it themselves; it shares the box, since there is one at a time.
 * The promise ends once the uploader knows of it; the student doesn't wait for that. Nothing when the device could not
 * keep the attempt: it is unfinished then, and the student has been told.
 */
export function saveResultstoAdmin(sitting: Sitting, reason = ""): Promise<void> | undefined {
  const { attempt } = sitting;
  const { nid, result_id } = attempt;
  const isOnline = platform.getNetworkState();
  using _submitting = isOnline ? showProgress("Submitting your test...") : undefined;
  if (!sitting.quizResultSave()) {
    corvane_dialog_show(ERROR_MESSAGE);
    return undefined;
  }
  if (!isTemporary(result_id)) {
    // The uploader must not find a second, unfinished copy.
    platform.removeObject("quiz_result", result_id);
    platform.removeRelation(OBJECT_QUIZ, nid, "quiz_result", result_id);
  }
  platform.markQuizAsAttempted(nid);
  quizService().forgetAttempts(nid);
  corvane_dialog_show(reason ? html`${reason}<br />${SUBMITTED}` : SUBMITTED);
  return isOnline ? upload(sitting, attempt) : Promise.resolve();
}

/**
 * The student may have gone on on another device while this page stood open. What is handed in takes the place of what
 * the portal has from there, so it must hold that too.
 */
async function upload(sitting: Sitting, running: Attempt): Promise<void> {
  const { gen_result_id, nid } = running;
  const copy = gen_result_id && (await quizService().holdUploads(copyInTime(gen_result_id)));
  if (copy) sitting.catchUp(running, copy);
  quizService().askForUpload(nid);
}

/** Nothing when the portal is too slow, or when the app goes out of sight: the system may end it then. */
async function copyInTime(resultId: string): Promise<Attempt | undefined> {
  const waiting = new AbortController();
  const { signal } = waiting;
  const copy = await new Promise<Attempt | string | false | undefined>((goOn) => {
    quizService().getQuizResultFromResultId(resultId, goOn);
    setTimeout(goOn, LONGEST_WAIT);
    document.addEventListener("visibilitychange", () => document.hidden && goOn(undefined), { signal });
  });
  waiting.abort();
  return typeof copy === "object" ? copy : undefined;
}
