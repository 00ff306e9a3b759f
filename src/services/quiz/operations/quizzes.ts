import { OBJECT_QUIZ } from "../../../config/constants";
import { ERROR_MESSAGE, INTERNET_ERROR, NO_QOTD_ERROR } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { allRecords, readRecord, saveRecord } from "../../../core/objectstore";
import { makeHttpGetCall, resultOf } from "../../../core/portal";
import { id, list, record, type Shape, type Shaped, text } from "../../../core/shape";
import { platform, stringify } from "../../../native";
import { OBJECT_USER_ID } from "../../../session/session";
import { isNid } from "../../catalogue/fields";
import { Quiz } from "../../catalogue/quiz";
import { downloadRequest } from "../../content/downloadrequest";
import { followDownload } from "../../content/downloads";
import { cached, keep } from "../cache";
import { updateQuizLocale } from "../languages";
import { packageOf, withLocalAddresses } from "../package";

/** The store holds a quiz as the portal wrote it, since the native side reads it too. */
const AsSent = record({ nid: id });

/** The quiz from the device, else from the portal. `newquiz` passes over the record that the device has stored. */
export function getQuiz(nid: string, newquiz = false): Quiz | "error" | typeof INTERNET_ERROR {
  if (!isNid(nid)) return "error";
  const recent = cached(nid, "quizData", Quiz);
  if (recent) return recent;
  const stored = newquiz ? undefined : readRecord(OBJECT_QUIZ, nid, list(Quiz))?.[0];
  const quiz = stored ?? fetchQuiz(nid);
  if (typeof quiz === "string") return quiz;
  const local = packageOf(nid, quiz.changed) ? withLocalAddresses(nid, quiz) : quiz;
  return keep(nid, "quizData", updateQuizLocale(local));
}

function fetchQuiz(nid: string) {
  if (!platform.getNetworkState()) return INTERNET_ERROR;
  const isOfTheDay = CONTROLLER.getVariable("quizoftheday") === "true";
  const { status, data } = isOfTheDay
    ? askQuizOfTheDay()
    : makeHttpGetCall("/api/getquizfromid", { nid }, list(AsSent));
  const sent = status === 200 ? data?.[0] : undefined;
  if (sent && !isOfTheDay) saveRecord(OBJECT_QUIZ, nid, sent);
  return Quiz(sent) ?? "error";
}

/** Nothing calls this at present. */
export function getQuizOfTheDay() {
  if (!platform.getNetworkState()) return INTERNET_ERROR;
  const result = resultOf(askQuizOfTheDay(), { 403: 403, offline: ERROR_MESSAGE });
  return Array.isArray(result) ? (result.at(0) ?? NO_QOTD_ERROR) : result;
}

function askQuizOfTheDay() {
  return makeHttpGetCall(
    "/api/getquizofday",
    { auth: settings.AUTH_ENABLED, uid: OBJECT_USER_ID },
    list(Quiz),
  );
}

/** Nothing calls this at present. */
export const getAllQuizzes = () => fetchList("/api/getallquiz", Quiz);

/** `takes` is "0" for no limit, and "" where the portal doesn't count attempts. */
export type ListedQuiz = Shaped<typeof ListedQuiz>;
const ListedQuiz = record({
  nid: id,
  title: text,
  type: text,
  question_count: text,
  takes: text,
  attempts_count: text,
});

/** The quizzes that belong to no chapter have no title above them. */
export type ChapterQuizzes = Shaped<typeof ChapterQuizzes>;
const ChapterQuizzes = record({ course_title: text, quizes: list(ListedQuiz) });

export const getAllModuleQuizzes = () => fetchList("/api/getallchapterquiz", ChapterQuizzes);

function fetchList<T>(path: string, entry: Shape<T>): { quiz: T[] } | undefined {
  const { status, data } = makeHttpGetCall(path, { uid: OBJECT_USER_ID }, list(entry));
  return status === 200 && data ? { quiz: data } : undefined;
}

/** All quizzes on the device. Nothing calls this at present. */
export function getAllQuiz(): { quiz: Quiz[] } {
  return { quiz: allRecords(OBJECT_QUIZ, Quiz) };
}

/** Keeps the count, so that the next list need not read the questions for it. */
export function saveQuestionCount(nid: string, question_count: number): void {
  const stored = readRecord(OBJECT_QUIZ, nid, AsSent);
  if (stored) saveRecord(OBJECT_QUIZ, nid, { ...stored, questions: [], question_count });
}

/** Queues the package; `message` is shown when it has come. Nothing calls this at present. */
export function downloadQuiz(quiz: Quiz, message: string): void {
  platform.downloadFile(stringify(downloadRequest(quiz, message)));
  followDownload({ nid: quiz.nid, version: quiz.changed, type: "quiz" });
}
