import { IS_SKIPPED } from "../../config/quiz";
import { record, type Shape } from "../../core/shape";
import { amount } from "../../services/catalogue/fields";
import { type Attempt, QuestionResult } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";
import { withResult } from "./record";

/**
 * A question's result with the seconds since it was last saved. It is stored on every tick in place of the
 * whole attempt, so that a test that was cut off knows how much time it has left.
 */
export type IdleTime = QuestionResult & { idle_time: number; qIndex: number };
export const IdleTime: Shape<IdleTime> = (value) => {
  const [result, own] = [QuestionResult(value), record({ idle_time: amount, qIndex: amount })(value)];
  return result && own && { ...result, idle_time: own.idle_time, qIndex: own.qIndex };
};

export function openIdleTime(attempt: Attempt, qIndex: number, question: Question, now: number): IdleTime {
  const result = attempt[qIndex]?.question_result ?? unanswered(question, now);
  return { ...result, start_time_per_question: now, idle_time: 0, qIndex };
}

export function advanceIdleTime(idle: IdleTime, seconds: number, now: number): IdleTime {
  return { ...idle, idle_time: idle.idle_time + seconds, answer_timestamp: now };
}

export function asResult({ idle_time, qIndex: _, ...result }: IdleTime): QuestionResult {
  return { ...result, time_taken: (result.time_taken ?? 0) + idle_time };
}

/** Books the seconds that passed between the last save and the end of the app. The saved answer stays. */
export function addIdleTimeToQuizResult(attempt: Attempt, idle: IdleTime): Attempt {
  const saved = attempt[idle.qIndex]?.question_result ?? idle;
  if (saved.nid !== idle.nid) return attempt;
  const { idle_time, qIndex, answer_timestamp } = idle;
  const time_left = attempt.time_left === "" ? "" : attempt.time_left - idle_time;
  return withResult(
    { ...attempt, time_left },
    qIndex,
    asResult({ ...saved, idle_time, qIndex, answer_timestamp }),
  );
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
