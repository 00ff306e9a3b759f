import { ERROR_MESSAGE, INTERNET_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { hasId } from "../../../core/lists";
import { makeHttpGetCall, makeHttpPostCall } from "../../../core/portal";
import { fromJson, list, record, type Shape } from "../../../core/shape";
import { platform, stringify } from "../../../native";
import { isNid } from "../../catalogue/fields";
import { contentPath } from "../../content/contentfiles";
import { cached, keep } from "../cache";
import { updateQuestionLocale } from "../languages";
import { packageOf, readQuestionFile, withLocalAddresses } from "../package";
import { Question } from "../question";
import { getUnfinishedAnswers } from "./attempts";

const NO_FILE = "Something went wrong";

/** Some packages hold the list as a text within the text. */
const QuestionFile: Shape<Question[]> = (value) =>
  typeof value === "string" ? fromJson(value, QuestionFile) : list(Question)(value);

/**
 * The questions from the package or, without one or with `getLatest`, from the portal. A text tells why there is no list: the
 * caller shows it, or a message of its own where there is no text either.
 */
export function getQuestionsForQuiz(
  nid: string,
  changed = "",
  getLatest = false,
): { question: Question[] } | undefined | typeof INTERNET_ERROR | typeof NO_FILE {
  if (!isNid(nid)) return undefined;
  const questions = cached(nid, "questions", list(Question)) ?? readQuestions(nid, changed, getLatest);
  return typeof questions === "object"
    ? { question: updateQuestionLocale(questions) }
    : questions || undefined;
}

function readQuestions(nid: string, changed: string, getLatest: boolean) {
  const packaged = getLatest ? undefined : fromPackage(nid, changed);
  if (packaged) return packaged;
  if (!platform.getNetworkState()) return INTERNET_ERROR;
  const questions = fetchQuestions(nid, contentPath(nid, `${nid}.quiz`));
  if (questions) return keep(nid, "questions", questions);
  // Nothing is kept of a failure: another try asks the portal again.
  return getLatest ? undefined : fromPackage(nid, changed, false);
}

/**
 * An older package doesn't serve where it lacks a question that the student has answered: the attempt would go on
 * without the answer. The present one always serves, since what it lacks has been taken out of the quiz.
 */
function fromPackage(nid: string, changed: string, hasPortal?: boolean) {
  const file = packageOf(nid, changed, hasPortal);
  if (!file?.version) return undefined;
  const questions = fromJson(readQuestionFile(nid, changed, file), QuestionFile);
  if (!questions) return NO_FILE;
  const isWhole =
    file.version === "new" || getUnfinishedAnswers(nid).every((answer) => hasId(questions, answer.nid));
  return isWhole ? withLocalAddresses(nid, questions) : undefined;
}

/** Keeps a good list in a file, as it came. A quiz without questions has an empty one; nothing comes of a failure. */
function fetchQuestions(nid: string, path: string): Question[] | undefined {
  const { status, data } = makeHttpGetCall("/api/getquestionsforquiz", { nid }, list(record({})));
  const questions = status === 200 ? list(Question)(data) : undefined;
  if (questions && data) platform.saveDataToFileSystem(path, stringify(data));
  return questions;
}

/** Nothing calls this at present. */
export function downloadQuestionsOfQuiz(nids: readonly string[]): void {
  for (const nid of nids.filter(isNid)) fetchQuestions(nid, `video1/${nid}/${nid}.quiz`);
}

/** The first of the list is the question. */
export function getQuestionFromId(nid: string) {
  if (!platform.getNetworkState()) return INTERNET_ERROR;
  if (!isNid(nid)) return ERROR_MESSAGE;
  const { status, data } = makeHttpPostCall("/api/getQuestionFromId", { nid }, "", list(Question));
  return status === 200 && data ? { questiondata: data } : ERROR_MESSAGE;
}

/** The languages to choose from, in the store's order. */
export function getQuestionLocaleInfo(tids: readonly string[], active: string) {
  const { lang } = CONTROLLER.getService("Settings").getAllLanguages();
  return lang
    .filter(({ tid }) => tids.includes(tid))
    .map(({ tid, name }) => ({ tid, name, selected: tid === active ? "selected" : "" }));
}
