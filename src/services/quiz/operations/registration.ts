import { ERROR_MESSAGE, INTERNET_ERROR } from "../../../config/messages";
import { makeHttpGetCall, makeHttpPostCall, type Query, resultOf } from "../../../core/portal";
import { id, number, record, type Shape } from "../../../core/shape";
import { platform } from "../../../native";
import { reportAccessDenied } from "../../../session/denial";
import { OBJECT_USER_ID } from "../../../session/session";
import { dual, get, known, post } from "../../calls";
import { amount } from "../../catalogue/fields";
import { isTemporary, type QuestionResult } from "../attempt";
import { quizDataState } from "../state";

// An attempt while it runs on the portal. False means that the student was signed out.

/** Registers an attempt and gives the portal's id for it, or the temporary one back. */
export const createResultId = dual(
  (quizid: string, temporaryId: string, resume: boolean, log: { attempt_log?: string } | false) => {
    if (!platform.getNetworkState()) return known(temporaryId);
    const query = { quizid, resume, uid: OBJECT_USER_ID };
    return post("/api/quiz/start", query, log || "", record({ resultid: id }), ({ status, data }) => {
      if (status === 403) return reportAccessDenied();
      return status === 200 && data ? data.resultid : temporaryId;
    });
  },
);

/** Nobody waits for it, and it is not repeated: the upload of the whole attempt brings what got lost. */
export function saveQuestionResult(
  resultid: string,
  quizid: string,
  answer: QuestionResult & { attempt_log?: string },
): void {
  if (!isReachable(resultid)) return;
  const query = { quizid, resultid, uid: OBJECT_USER_ID };
  post("/api/quiz/updateresult", query, answer, undefined, ({ status }) => status).later((status) => {
    if (status === 403) reportAccessDenied();
    else if (status !== 200) console.warn(`The portal did not take an answer: ${status}`);
  });
}

/** Nothing calls this at present. */
export function finishQuiz(quizid: string, resultid: string, log: string): unknown {
  if (!isReachable(resultid)) return undefined;
  const query = { quizid, resultid, uid: OBJECT_USER_ID };
  const { status, data } = makeHttpPostCall("/api/quiz/finish", query, encodeURIComponent(log));
  if (status === 403) return reportAccessDenied();
  return status === 200 && data;
}

/** Seconds. Anything but a number is no answer. */
export function getTestRemainingDuration(result_id: string): number | false | undefined {
  const Remaining = record({ remaining_duration: number });
  const { status, data } = makeHttpGetCall("/api/get/testremainingduration", { result_id }, Remaining);
  if (status === 200) return data?.remaining_duration;
  if (status === 401) return undefined;
  if (status === 403) return reportAccessDenied();
  console.warn(`The portal did not tell the time left: ${status}`);
  return undefined;
}

/** How many play the game, and how many are still in it. */
export const getActiveAttemptDetails = dual((nid: string) =>
  askAboutGame(
    "/api/quiz/getactiveattemptdetails",
    { nid, start_time: quizDataState.GAME_START_TIME },
    record({ total_attempts: amount, active_attempts: amount }),
  ),
);

/** Nothing calls this at present. */
export const getFastestAttempts = dual((nid: string, limit: number, start_time: number) =>
  askAboutGame("/api/quiz/getfastestattempts", { nid, limit, start_time }, (data) => data as object),
);

function askAboutGame<T>(path: string, query: Query, shape: Shape<T>) {
  if (!platform.getNetworkState()) return known(INTERNET_ERROR);
  return get(path, { ...query, uid: OBJECT_USER_ID }, shape, (reply) =>
    resultOf(reply, { offline: ERROR_MESSAGE }),
  );
}

function isReachable(resultid: string): boolean {
  return platform.getNetworkState() && !isTemporary(resultid);
}
