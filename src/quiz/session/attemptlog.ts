import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { childrenOf, saveRecord } from "../../core/objectstore";
import { record, text } from "../../core/shape";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { type Attempt, isTemporary } from "../../services/quiz/attempt";
import { type LogExtras, logLine } from "../attempt/logline";

const QUIZ_LOG = "quiz_log";

/** Milliseconds that new lines wait at most for a quiet moment. */
const LONGEST_WAIT = 500;

type LogRecord = Record<"logid" | "quizid" | "userid" | "resultid" | "attempt_log", string>;

/** What the student does during an attempt, line by line. */
export class AttemptLog {
  #pending = "";
  /** The record as it was stored last, so that a long log isn't read again for every answer. */
  #record: LogRecord | undefined;
  #dueWrite: number | undefined;

  logUserAction(attempt: Attempt, message: string, extras?: LogExtras): void {
    if (!settings.TRACK_USER_ACTIONS) return;
    this.#pending += `${logLine(attempt, getUserAgent(), getSyncedServerTime(), message, extras)}\r\n`;
  }

  /** Hands out each line once. */
  getAttemptLog(): string {
    const lines = this.#pending;
    this.#pending = "";
    return lines;
  }

  /**
   * Adds the pending lines to the log of the attempt's present id, and hands them out. The store takes a log only
   * whole, and it grows with every tap, so it is written once the next question is on screen.
   */
  saveAttemptLogsToDatabase({ result_id: resultid, nid: quizid, uid: userid }: Attempt): string {
    if (this.#record?.resultid !== resultid) {
      this.flush();
      const logid = isTemporary(resultid) ? `temp_quiz_log_${userid}_${quizid}_${resultid}` : resultid;
      const attempt_log = getAttemptLogsFromDatabase(resultid) ?? "";
      this.#record = { logid, quizid, userid, resultid, attempt_log };
    }
    this.#record.attempt_log += this.#pending;
    this.#dueWrite ??= requestIdleCallback(() => this.flush(), { timeout: LONGEST_WAIT });
    return this.getAttemptLog();
  }

  flush(): void {
    if (!this.#record || this.#dueWrite === undefined) return;
    cancelIdleCallback(this.#dueWrite);
    this.#dueWrite = undefined;
    storeLog(this.#record);
  }
}

// A log that fails must not hold up an answer or the submission.

const storeLog = guard("saveAttemptLogsToDatabase", (log: LogRecord) => {
  saveRecord(QUIZ_LOG, log.logid, log);
  platform.addRelation("quiz_result", log.resultid, QUIZ_LOG, log.logid);
});

const getAttemptLogsFromDatabase = guard(
  "getAttemptLogsFromDatabase",
  (resultid: string) =>
    childrenOf("quiz_result", resultid, QUIZ_LOG, record({ attempt_log: text }))[0]?.attempt_log,
);

export const isAndroid = () => /android/i.test(navigator.userAgent);

function getUserAgent(): string {
  if (settings.DESKTOP_BUILD) return "windows";
  if (isAndroid() && settings.EXEC_MODE === "mobile") return "android";
  return isAndroid() && settings.EXEC_MODE === "online" ? "mobile web" : "offline web";
}
