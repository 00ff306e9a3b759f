import { refuse } from "../../core/dialogs";
import { beginApproach } from "../../core/life/life";
import { readRecord, saveRecord } from "../../core/objectstore";
import { id, record, text } from "../../core/shape";
import { guard } from "../../native/guard";
import { quizState } from "../../quiz/place/state";
import { reportState } from "../../quiz/report/state";
import type { Quiz } from "../../services/catalogue/quiz";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { isQuizViewable } from "../../shell/access/access";
import { showLoading } from "../../shell/frame/cover";
import { requireInternet } from "../../shell/frame/online";
import { hasQuestions, beginQuiz as openQuiz } from "../../shell/links/beginquiz";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { OBJECT_QUIZ, OBJECT_TEST_COLLECTION, OBJECT_VIDEO } from "../config/constants";
import { INTERNET_ERROR, NO_QUESTIONS, QUIZ_ERROR_MESSAGE, TEST_COLLECTION_ERROR } from "../config/messages";
import { CONTROLLER } from "../controller";
import { contentViewings } from "../services/history";
import { collectionRefusal } from "./collectionrule";
import { isResourcePlayable } from "./gate";

// The screens that call these need the services "Quiz" and "Resource".

/** What the resource screen gets for a test collection: `url` names the collection, `quizid` its next test. */
type CollectionParams = ResourceParams & { url: string; quizid: string };

/** "true" as `embed` opens it within the resource screen, without a header of its own. */
export function beginQuiz(quiz: Pick<Quiz, "nid" | "type">, embed: "true" | false = false): void {
  openQuiz(quiz, quiz.type === "game" ? { embed, gamemode: true } : { embed });
}

/** The quiz, from the portal if the device lacks it. Else the learner has been told why not. */
export function readQuiz(nid: string): Quiz | undefined {
  const quiz = CONTROLLER.getService("Quiz").getQuiz(nid);
  if (typeof quiz === "object") return quiz;
  if (quiz === "error") refuse(QUIZ_ERROR_MESSAGE);
  else refuse(quiz === INTERNET_ERROR ? quiz : "Something went wrong. Please try again later");
  return undefined;
}

/** The quiz, if it may start. Else the learner has been told why not. */
export const admitQuiz = guard("admitQuiz", (nid: string, courseid: string): Quiz | undefined => {
  const quiz = readQuiz(nid);
  if (!quiz || isResourcePlayable(nid, courseid, OBJECT_QUIZ) === false) return undefined;
  return isQuizViewable(quiz) && hasQuestions(quiz, QUIZ_ERROR_MESSAGE, NO_QUESTIONS) ? quiz : undefined;
});

/** What a tap on a quiz of a list does. */
export async function startQuiz(nid: string, courseid: string, row: Element): Promise<void> {
  row.classList.add("opening");
  const approach = beginApproach();
  using _loading = await showLoading("Loading...", { life: approach });
  const quiz = approach.aborted ? undefined : admitQuiz(nid, courseid);
  if (quiz) beginQuiz(quiz);
  else row.classList.remove("opening");
}

const Collection = record({ url: id, series_attempts: text });

/** Opens the next test of a collection. False once the learner has been told why not: its row then stays. */
export function renderTestCollection(place: ResourceParams): boolean {
  if (USER_PRODUCT_TYPE !== "offline" && !requireInternet()) return false;
  const collection = readRecord(OBJECT_VIDEO, place.resourceid, Collection);
  if (!collection) return refuse(TEST_COLLECTION_ERROR);
  const { url } = collection;
  const next = CONTROLLER.getService("Resource").getNextTestOfCollection(place);
  if (typeof next !== "object") return refuse(TEST_COLLECTION_ERROR);
  const quizzes = CONTROLLER.getService("Quiz");
  const allowed = Number.parseInt(collection.series_attempts, 10);
  const onDevice = quizzes.getTestCollectionQuizResult(url).quiz_result.length;
  const refusal = collectionRefusal(next, { allowed, onDevice, isCompleted: isCompleted(place) });
  if (refusal) return refuse(refusal);

  const quiz = quizzes.getQuiz(next.quiznid);
  if (typeof quiz !== "object") return refuse(TEST_COLLECTION_ERROR);
  const mayStart = isQuizViewable(quiz) && hasQuestions(quiz, TEST_COLLECTION_ERROR);
  if (!mayStart) return false;

  // The attempts are linked to this record.
  saveRecord(OBJECT_TEST_COLLECTION, url, url);
  const params: CollectionParams = { ...place, url, quizid: quiz.nid };
  quizState.TEST_COLLECTION_MAX_ATTEMPTS = allowed;
  quizState.TEST_COLLECTION_USER_ATTEMPTS = next.attempts;
  reportState.renderTestCollection = renderTestCollection;
  CONTROLLER.setVariable("activeresourceid", place.resourceid);
  CONTROLLER.loadView("Resource", params);
  return true;
}

/** The latest viewing that has a state decides. */
function isCompleted({ groupid, courseid, resourceid }: ResourceParams): boolean {
  const viewings = contentViewings(groupid, courseid, "course");
  return (
    viewings.filter((entry) => entry.resourceid === resourceid && entry.status !== "null").at(-1)?.status ===
    "completed"
  );
}
