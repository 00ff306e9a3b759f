import { OBJECT_COURSE, OBJECT_QUIZ, OBJECT_TEST_COLLECTION } from "../../../config/constants";
import { ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { childrenOf, saveRecord } from "../../../core/objectstore";
import { makeHttpGetCall, makeHttpPostCall } from "../../../core/portal";
import { list, record } from "../../../core/shape";
import { platform } from "../../../native";
import { reportAccessDenied } from "../../../session/denial";
import { OBJECT_USER_ID } from "../../../session/session";
import { dual, get, known } from "../../calls";
import { isNid } from "../../catalogue/fields";
import {
  Attempt,
  AttemptsReply,
  isAnswered,
  isHandedIn,
  isRunning,
  isSubmitted,
  type QuestionResult,
  resultsOf,
} from "../attempt";
import { cached, forget, keep } from "../cache";
import { addIdleTimeToQuizResult, readIdleTime } from "../idletime";
import { isOwn } from "../results";
import { quizDataState } from "../state";

const QUIZ_RESULT = "quiz_result";

type Attempts = { quiz_result: Attempt[] };
const Attempts = record({ quiz_result: list(Attempt) });

/** The attempts to resume from, the newest last. The cache may be older than the last answer, so the store goes first. */
export function getLatestAttempts(quizid: string): Attempt[] {
  const stored = storedAttempts(OBJECT_QUIZ, quizid);
  if (stored.length) return stored;
  return getQuizResult(quizid)?.quiz_result ?? [];
}

/**
 * The answers of this student on the device that were never handed in. The one that was on screen when the app ended
 * may be the only one.
 */
export const getUnfinishedAnswers = (quizid: string): QuestionResult[] =>
  storedAttempts(OBJECT_QUIZ, quizid)
    .filter(isRunning)
    .map((attempt) => addIdleTimeToQuizResult(attempt, readIdleTime(attempt)))
    .flatMap(resultsOf)
    .filter(isAnswered);

export const hasUnfinishedAnswers = (quizid: string) => getUnfinishedAnswers(quizid).length > 0;

/** The last one that was handed in: on this device or, where it has none, on another. */
export function getLastResult(quizid: string): Attempt | undefined {
  const last = (attempts?: Attempts) => attempts?.quiz_result.filter(isHandedIn).at(-1);
  return last(getQuizResult(quizid)) ?? last(getQuizResult(quizid, true));
}

/** The attempts on the device. Where there are none, or with `getLatest`, those of the portal; nothing when it has none. */
export function getQuizResult(quizid: string, getLatest = false): Attempts | undefined {
  if (!isNid(quizid)) return undefined;
  const recent = getLatest ? undefined : cached(quizid, "quizUserResults", Attempts);
  if (recent !== undefined) return recent || undefined;
  const quiz_result = getLatest ? [] : storedAttempts(OBJECT_QUIZ, quizid);
  if (quiz_result.length) return keep(quizid, "quizUserResults", { quiz_result });
  const fetched = platform.getNetworkState() ? fetchAttempts(quizid, !getLatest) : undefined;
  // Another try asks the portal again.
  return fetched === undefined ? { quiz_result } : keep(quizid, "quizUserResults", fetched) || undefined;
}

/** "" when the portal has none; nothing when it doesn't tell. */
function fetchAttempts(quiz_id: string, isKept: boolean): Attempts | "" | undefined {
  const query = { quiz_id, uid: OBJECT_USER_ID };
  const { status, data } = makeHttpGetCall("/api/getquizresults", query, list(record({})));
  if (status === 403) reportAccessDenied();
  if (status !== 200) return undefined;
  const quiz_result = (data ?? []).flatMap((sent) => {
    const attempt = Attempt(sent);
    if (attempt && isKept && isSubmitted(attempt)) save(attempt.result_id, attempt.nid || quiz_id, sent);
    return attempt ?? [];
  });
  return quiz_result.length ? { quiz_result } : "";
}

export function getTestCollectionQuizResult(collectionId: string): Attempts {
  return { quiz_result: storedAttempts(OBJECT_TEST_COLLECTION, collectionId) };
}

const storedAttempts = (type: string, nid: string) =>
  childrenOf(type, nid, QUIZ_RESULT, Attempt).filter(isOwn);

/** `key` is the attempt's `result_id`, or the temporary id of a registered one. */
export function quizResultSave(key: string, quizid: string, attempt: Attempt, collectionId = ""): void {
  save(key, quizid, attempt);
  if (!collectionId) return;
  const courseid = CONTROLLER.getVariable("activecourseid") ?? "";
  platform.addRelation(OBJECT_COURSE, courseid, OBJECT_TEST_COLLECTION, collectionId);
  platform.addRelation(OBJECT_TEST_COLLECTION, collectionId, QUIZ_RESULT, key);
}

function save(key: string, quizid: string, attempt: object): void {
  saveRecord(QUIZ_RESULT, key, attempt);
  platform.addRelation(OBJECT_QUIZ, quizid, QUIZ_RESULT, key);
}

/** Drops what is cached of a quiz's attempts: after a submission every count is one short. */
export function forgetAttempts(quizid: string): void {
  forget(quizid, "quizUserResults");
  delete quizDataState.GET_QUIZ_ATTEMPTS[quizid];
}

/** The portal's account of the attempts; nothing when it gives none. */
export function getQuizAttempts(
  quizid: string,
): { attempts: AttemptsReply } | typeof ERROR_MESSAGE | undefined {
  if (!platform.getNetworkState()) return ERROR_MESSAGE;
  if (!isNid(quizid)) return undefined;
  quizDataState.GET_QUIZ_ATTEMPTS[quizid] ??= countOnPortal(quizid);
  return quizDataState.GET_QUIZ_ATTEMPTS[quizid];
}

function countOnPortal(quizid: string) {
  const [query, body] = [{ auth: settings.AUTH_ENABLED }, { uid: OBJECT_USER_ID, quizid }];
  const { status, data } = makeHttpPostCall("/api/getquizattempts", query, body, AttemptsReply);
  return status === 200 && data ? { attempts: data } : undefined;
}

/** How many attempts are finished, as far as the device knows. */
export function getQuizAttemptsinOffline(quizid: string): number {
  return getLatestAttempts(quizid).filter(({ is_evaluated }) => is_evaluated === 1).length;
}

/**
 * The portal's copy of an attempt, or "" when it has none; nothing without network, false when the student was signed
 * out.
 */
export const getQuizResultFromResultId = dual((resultid: string) => {
  if (!platform.getNetworkState()) return known(undefined);
  const query = { resultid, uid: OBJECT_USER_ID };
  return get("/api/getquizresultfromid", query, list(Attempt), ({ status, data }) => {
    if (status === 403) return reportAccessDenied();
    if (status === 404) return "";
    return status === 200 ? (data?.[0] ?? "") : ERROR_MESSAGE;
  });
});
