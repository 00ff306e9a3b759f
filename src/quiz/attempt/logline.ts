/*
 * Turns an attempt, and a question with its answer if given, into one comma-separated line of
 * prefixed fields.
 */
import { getLogTime } from "../../core/time/dates";
import { type Attempt, isTemporary, type UserAnswer } from "../../services/quiz/attempt";
import type { Question } from "../../services/quiz/question";

/** What a line about a question tells of it. */
export interface LogExtras {
  question: Question;
  answer?: UserAnswer;
}

/** The portal reads these fields by their places. */
export function logLine(attempt: Attempt, source: string, now: number, message: string, extras?: LogExtras) {
  // An attempt registered as 42 shows 42 even while its `result_id` is still the temporary one.
  const portalId =
    attempt.gen_result_id || (isTemporary(attempt.result_id) ? "no-resultid" : attempt.result_id);
  const { question, answer = "" } = extras ?? {};
  // A field without a value keeps its prefix and place, since a dropped one would shift those
  // behind it. No seconds left, 0, prints as empty too.
  return [
    "ip-address",
    `source-${source}`,
    `uid-${attempt.uid}`,
    `resultid-${portalId}`,
    `quiznid-${attempt.nid}`,
    `quizvid-${attempt.vid}`,
    `questionnid-${question?.nid ?? ""}`,
    `questionvid-${question?.vid ?? ""}`,
    `options-${typeof answer === "string" ? answer : Object.values(answer).join(" ")}`,
    `remainingtime-${attempt.time_left || ""}`,
    `dateandtime-${getLogTime(now)}`,
    `message-${message}`,
  ].join(",");
}
