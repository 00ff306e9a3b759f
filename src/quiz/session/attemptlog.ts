import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { childrenOf, saveRecord } from "../../core/objectstore";
import { record, text } from "../../core/shape";
import { platform } from "../../native";
import { type Attempt, isTemporary } from "../../services/quiz/attempt";
import { type LogExtras, logLine } from "../attempt/logline";

const QUIZ_LOG = "quiz_log";

/** What the student does during an attempt, line by line. */
export class AttemptLog {
  #pending = "";
  /** What the store holds, so that a long log isn't read again for every answer. */
  #stored: { resultid: string; attempt_log: string } | undefined;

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

  /** Adds the pending lines to the log of the attempt's present id, and hands them out. */
  saveAttemptLogsToDatabase({ result_id: resultid, nid: quizid, uid: userid }: Attempt): string {
    const logid = isTemporary(resultid) ? `temp_quiz_log_${userid}_${quizid}_${resultid}` : resultid;
    const earlier =
      this.#stored?.resultid === resultid ? this.#stored.attempt_log : getAttemptLogsFromDatabase(resultid);
    const log = { logid, quizid, userid, resultid, attempt_log: earlier + this.#pending };
    saveRecord(QUIZ_LOG, logid, log);
    platform.addRelation("quiz_result", resultid, QUIZ_LOG, logid);
    this.#stored = log;
    return this.getAttemptLog();
  }
}

function getAttemptLogsFromDatabase(resultid: string): string {
  return childrenOf("quiz_result", resultid, QUIZ_LOG, record({ attempt_log: text }))[0]?.attempt_log ?? "";
}

export const isAndroid = () => /android/i.test(navigator.userAgent);

function getUserAgent(): string {
  if (settings.DESKTOP_BUILD) return "windows";
  if (isAndroid() && settings.EXEC_MODE === "mobile") return "android";
  return isAndroid() && settings.EXEC_MODE === "online" ? "mobile web" : "offline web";
}
