import { CONTROLLER } from "../../core/controller";
import { readRecord, saveRecord } from "../../core/objectstore";
import { platform } from "../../native";
import type { Attempt } from "../../services/quiz/attempt";
import { addIdleTimeToQuizResult, IdleTime, settled } from "../attempt/idletime";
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

const IDLE_TIME = "questionIdleTime";
const idleKey = ({ result_id, uid }: Attempt) => `${result_id}-${uid}-time`;

export const storeIdleTime = (attempt: Attempt, idle: IdleTime) =>
  saveRecord(IDLE_TIME, idleKey(attempt), idle);

export const removeIdleTime = (attempt: Attempt) => platform.removeObject(IDLE_TIME, idleKey(attempt));

export const readIdleTime = (attempt: Attempt) => readRecord(IDLE_TIME, idleKey(attempt), IdleTime);

/** The attempt as it was when the app ended, not only when it was last saved. */
export function settleIdleTime(attempt: Attempt): Attempt {
  const idle = readIdleTime(attempt);
  const whole = idle ? addIdleTimeToQuizResult(attempt, idle) : attempt;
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
