import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import type { Attempt } from "../../services/quiz/attempt";
import { addIdleTimeToQuizResult, readIdleTime, settled, storeIdleTime } from "../../services/quiz/idletime";
import { storageKey } from "../attempt/record";

export const quizService = () => CONTROLLER.getService("Quiz");

export function storeAttempt(attempt: Attempt): void {
  quizService().quizResultSave(storageKey(attempt), attempt.nid, attempt, attempt.testCollectionId);
}

/** What was known of the attempts is out of date by then. */
export function askForUpload(nid: string): void {
  quizService().forgetAttempts(nid);
  platform.uploadQuiz();
}

/** The attempt as it was when the app ended, not only when it was last saved. */
export function settleIdleTime(attempt: Attempt): Attempt {
  const idle = readIdleTime(attempt);
  const whole = addIdleTimeToQuizResult(attempt, idle);
  if (!idle || whole === attempt) return attempt;
  storeAttempt(whole);
  storeIdleTime(attempt, settled(idle));
  return whole;
}

// The uploader sends an attempt's record as it is, so the language stands beside it.

const languageKey = ({ uid, nid }: Attempt) => `quiz_language_${uid}_${nid}` as const;

export const storeLanguage = (attempt: Attempt, tid: string) =>
  platform.setPreference(languageKey(attempt), tid);

export const readLanguage = (attempt: Attempt) => platform.getPreference(languageKey(attempt));
