import { IS_SKIPPED } from "../../config/quiz";
import { readRecord, saveRecord } from "../../core/objectstore";
import { flag, optional, record, type Shape, type Shaped } from "../../core/shape";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { amount } from "../catalogue/fields";
import { type Attempt, QuestionResult, withResult } from "./attempt";
import type { Question } from "./question";

const Progress = record({
  /** Seconds since the question was last saved. */
  idle_time: amount,
  /** The question's position in the attempt. */
  qIndex: amount,
  /** The student has left it for the summary. */
  isOnSummary: optional(flag),
});

/**
 * What a test that is cut off needs beside its record: the question that the student is on, and its result as it
 * stands. It is stored on every tick in place of the whole attempt.
 */
export type IdleTime = QuestionResult & Shaped<typeof Progress>;
const IdleTime: Shape<IdleTime> = (value) => Progress(QuestionResult(value)) as IdleTime | undefined;

const IDLE_TIME = "questionIdleTime";
const idleKey = ({ result_id, uid }: Attempt) => `${result_id}-${uid}-time`;

// A full phone refuses every write. The place in an attempt may get lost then, but neither clock nor student stands still.

export const storeIdleTime = guard("storeIdleTime", (attempt: Attempt, idle: IdleTime) =>
  saveRecord(IDLE_TIME, idleKey(attempt), idle),
);

export const removeIdleTime = guard("removeIdleTime", (attempt: Attempt) =>
  platform.removeObject(IDLE_TIME, idleKey(attempt)),
);

export const readIdleTime = (attempt: Attempt) => readRecord(IDLE_TIME, idleKey(attempt), IdleTime);

export function openIdleTime(attempt: Attempt, qIndex: number, question: Question, now: number): IdleTime {
  const result = attempt[qIndex]?.question_result ?? unanswered(question, now);
  return { ...result, start_time_per_question: now, idle_time: 0, qIndex };
}

/** `onScreen` is the answer that the student sees. */
export function advanceIdleTime(
  idle: IdleTime,
  seconds: number,
  now: number,
  onScreen?: QuestionResult,
): IdleTime {
  return { ...idle, ...onScreen, idle_time: idle.idle_time + seconds, answer_timestamp: now };
}

/** The same with its seconds booked. */
export function settled(idle: IdleTime): IdleTime {
  return { ...idle, time_taken: (idle.time_taken ?? 0) + idle.idle_time, idle_time: 0 };
}

export function asResult(idle: IdleTime): QuestionResult {
  const { idle_time: _time, qIndex: _position, isOnSummary: _place, ...result } = settled(idle);
  return result;
}

/** Takes over what has happened between the last save and the end of the app. */
export function addIdleTimeToQuizResult(attempt: Attempt, idle: IdleTime | undefined): Attempt {
  if (!idle || isOutdated(idle, attempt[idle.qIndex]?.question_result)) return attempt;
  const { idle_time, qIndex } = idle;
  const time_left = attempt.time_left === "" ? "" : attempt.time_left - idle_time;
  return withResult({ ...attempt, time_left }, qIndex, asResult(idle));
}

/** The app may have ended just after the question was saved anew, and before this record was removed. */
function isOutdated({ nid, time_taken = 0 }: IdleTime, saved?: QuestionResult): boolean {
  return saved !== undefined && (saved.nid !== nid || (saved.time_taken ?? 0) !== time_taken);
}

function unanswered({ nid, type }: Question, now: number): QuestionResult {
  return {
    nid,
    questiontype: type === "multichoice" ? "mcq" : type,
    is_correct: 0,
    is_skipped: IS_SKIPPED.skipped,
    answer: "",
    user_answer: "",
    points_awarded: 0,
    answer_timestamp: now,
    time_taken: 0,
  };
}
