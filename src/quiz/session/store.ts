import { CONTROLLER } from "../../core/controller";
import { readRecord } from "../../core/objectstore";
import { platform } from "../../native";
import { failsWithin } from "../../native/guard";
import { Attempt } from "../../services/quiz/attempt";
import {
  addIdleTimeToQuizResult,
  type IdleTime,
  readIdleTime,
  settled,
  storeIdleTime,
} from "../../services/quiz/idletime";
import { storageKey } from "../attempt/record";

export const quizService = () => CONTROLLER.getService("Quiz");

/** False when the store has failed. */
export function storeAttempt(attempt: Attempt): boolean {
  const { nid, testCollectionId } = attempt;
  return !failsWithin(() =>
    quizService().quizResultSave(storageKey(attempt), nid, attempt, testCollectionId),
  );
}

/** The attempt as it was when the app ended, not only when it was last saved. */
export function settleIdleTime(attempt: Attempt): Attempt {
  const idle = readIdleTime(attempt);
  const whole = addIdleTimeToQuizResult(attempt, idle);
  if (!idle || whole === attempt) return attempt;
  if (storeAttempt(whole)) storeIdleTime(attempt, settled(idle));
  return whole;
}

/**
 * A full phone may refuse the attempt and still take the small record. That one then holds all that the store lacks of
 * its question.
 */
export function sinceStored(attempt: Attempt, idle: IdleTime): IdleTime {
  const stored = readRecord("quiz_result", storageKey(attempt), Attempt);
  const { time_taken = 0 } = stored?.[idle.qIndex]?.question_result ?? {};
  return { ...idle, time_taken, idle_time: idle.idle_time + (idle.time_taken ?? 0) - time_taken };
}

// The uploader sends an attempt's record as it is, so the language stands beside it.

const languageKey = ({ uid, nid }: Attempt) => `quiz_language_${uid}_${nid}` as const;

export const storeLanguage = (attempt: Attempt, tid: string) =>
  platform.setPreference(languageKey(attempt), tid);

export const readLanguage = (attempt: Attempt) => platform.getPreference(languageKey(attempt));
