import { CONTROLLER } from "../../core/controller";
import { readRecord, saveRecord } from "../../core/objectstore";
import { platform } from "../../native";
import type { Attempt } from "../../services/quiz/attempt";
import { addIdleTimeToQuizResult, IdleTime } from "../attempt/idletime";
import { storageKey } from "../attempt/record";

export const quizService = () => CONTROLLER.getService("Quiz");

export function storeAttempt(attempt: Attempt): void {
  quizService().quizResultSave(storageKey(attempt), attempt.nid, attempt, attempt.testCollectionId);
}

const IDLE_TIME = "questionIdleTime";
const idleKey = ({ result_id, uid }: Attempt) => `${result_id}-${uid}-time`;

export const storeIdleTime = (attempt: Attempt, idle: IdleTime) =>
  saveRecord(IDLE_TIME, idleKey(attempt), idle);

export const removeIdleTime = (attempt: Attempt) => platform.removeObject(IDLE_TIME, idleKey(attempt));

/** The attempt with the time that it ran after its last save. */
export function settleIdleTime(attempt: Attempt): Attempt {
  const idle = readRecord(IDLE_TIME, idleKey(attempt), IdleTime);
  const settled = idle ? addIdleTimeToQuizResult(attempt, idle) : attempt;
  if (settled === attempt) return attempt;
  storeAttempt(settled);
  removeIdleTime(attempt);
  return settled;
}
