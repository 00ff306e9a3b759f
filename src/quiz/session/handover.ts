import { html } from "lit-html";
import { OBJECT_QUIZ } from "../../config/constants";
import { ERROR_MESSAGE } from "../../config/messages";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { platform } from "../../native";
import { isTemporary } from "../../services/quiz/attempt";
import type { Sitting } from "./sitting";
import { askForUpload, quizService } from "./store";

export const SUBMITTED = "Test submitted successfully!";

/**
 * Ends the attempt and leaves it to the native uploader, which sends it now or when the network is back.
 * `reason` tells why the student didn't do it themselves; it shares the box, since there is one at a time.
 * False when the device could not keep it: the attempt is unfinished then, and the student has been told.
 */
export function saveResultstoAdmin(sitting: Sitting, reason = ""): boolean {
  const { attempt } = sitting;
  const { nid, result_id } = attempt;
  const isOnline = platform.getNetworkState();
  using _submitting = isOnline ? showProgress("Submitting your test...") : undefined;
  if (!sitting.quizResultSave()) {
    corvane_dialog_show(ERROR_MESSAGE);
    return false;
  }
  if (!isTemporary(result_id)) {
    // The uploader must not find a second, unfinished copy.
    platform.removeObject("quiz_result", result_id);
    platform.removeRelation(OBJECT_QUIZ, nid, "quiz_result", result_id);
  }
  platform.markQuizAsAttempted(nid);
  // The portal may keep the student waiting until they end the app, so the device knows all by now.
  if (sitting.catchUp(attempt)) sitting.quizResultSave();
  if (isOnline) askForUpload(nid);
  else quizService().forgetAttempts(nid);
  corvane_dialog_show(reason ? html`${reason}<br />${SUBMITTED}` : SUBMITTED);
  return true;
}
