import { closeLayer } from "../../core/dialogs";
import { readRecord, saveRecord } from "../../core/objectstore";
import { fromJson, id, record, text } from "../../core/shape";
import { client, platform } from "../../native";
import { PlayerManager } from "../../player/manager";
import { quizState } from "../../quiz/session/state";
import type { Quiz } from "../../services/quiz/quiz";
import { OBJECT_USER_ID, USER_PRODUCT_TYPE } from "../../session/session";
import { isQuizViewable } from "../../shell/access/access";
import { requireInternet } from "../../shell/frame/online";
import { hasQuestions, beginQuiz as openQuiz } from "../../shell/links/beginquiz";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { OBJECT_TEST_COLLECTION, OBJECT_VIDEO, RESOURCE_TYPE_TEST_COLLECTION } from "../config/constants";
import { TEST_COLLECTION_ERROR } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { collectionRefusal } from "./collectionrule";
import { refuse } from "./gate";
import { History } from "./sequence";

// The screens that call these need the services "Quiz" and "Resource".

/** What the resource screen gets for a test collection: `url` names the collection, `quizid` its next test. */
export type CollectionParams = ResourceParams & { url: string; quizid: string };

/** "true" as `embed` opens it within the resource screen, without a header of its own. */
export function beginQuiz(quiz: Pick<Quiz, "nid" | "type">, embed: "true" | false = false): void {
  openQuiz(quiz, quiz.type === "game" ? { embed, gamemode: true } : { embed });
}

const Collection = record({ url: id, series_attempts: text });

/** Opens the next test of a collection. False once the learner has been told why not: its row then stays. */
export function renderTestCollection(place: ResourceParams): boolean {
  if (USER_PRODUCT_TYPE !== "offline" && !requireInternet()) return false;
  const collection = readRecord(OBJECT_VIDEO, place.resourceid, Collection);
  if (!collection) return refuse(TEST_COLLECTION_ERROR);
  const { url } = collection;
  // The attempts are linked to this record.
  saveRecord(OBJECT_TEST_COLLECTION, url, url);
  CONTROLLER.setVariable("activeresourceid", place.resourceid);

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
  client.closeProgressBar();
  if (!mayStart) return false;

  // Only now: after a refusal the next quiz would count for this collection.
  const params: CollectionParams = { ...place, type: RESOURCE_TYPE_TEST_COLLECTION, url, quizid: quiz.nid };
  quizState.QUIZ_RESOURCE_PARAMS = params;
  quizState.TEST_COLLECTION_MAX_ATTEMPTS = allowed;
  quizState.TEST_COLLECTION_USER_ATTEMPTS = next.attempts;
  CONTROLLER.setVariable("content_type", OBJECT_TEST_COLLECTION);
  CONTROLLER.loadView("Resource", params);
  return true;
}

/** Closes the break over a lecture, which plays on. */
export function EndBreak(): void {
  const layer = document.getElementById("quiz_breaks_outer_wrapper");
  if (layer) closeLayer(layer);
  if (!PlayerManager.isPlaying()) PlayerManager.systemPlayVideo();
}

/** By the latest viewing that has a state. */
function isCompleted({ groupid, courseid, resourceid }: ResourceParams): boolean {
  const type = settings.VIDEOVIEW_HISTORY_VERSION === "1.0" ? ([OBJECT_VIDEO] as const) : ([] as const);
  const answer =
    settings.PLATFORM_VERSION === 4
      ? platform.getVideoViewHistoryByType(OBJECT_USER_ID, groupid, courseid, "course", ...type)
      : platform.getVideoViewHistory(OBJECT_USER_ID, groupid, courseid, "course");
  const viewings = fromJson(answer, History)?.videoviewed ?? [];
  return (
    viewings.filter((entry) => entry.resourceid === resourceid && entry.status !== "null").at(-1)?.status ===
    "completed"
  );
}
