import { refuse } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { Resource } from "../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { windowRefusal } from "../../shell/access/quizrule";
import { requireInternet } from "../../shell/frame/online";
import { beginQuiz, hasQuestions } from "../../shell/links/beginquiz";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { isResourcePlayable } from "../access/gate";
import { isFileAtHand } from "../access/opencontent";
import { OBJECT_VIDEO, RESOURCE_TYPE_QUIZ } from "../config/constants";
import { NO_RESOURCE_ERROR, PROBLEM_STARTING_QUIZ_MSG } from "../config/messages";
import { type Kind, kindOf } from "../content/resource/kindrule";
import { CONTROLLER } from "../controller";

// For activities and for the tasks of a chapter. The screen that opens tells the portal that the task is done.
// Both give false once the learner has been told why nothing opens.

export interface TaskRef {
  task_id: string;
  task_status: string;
}

type Place = Pick<ResourceParams, "resourceid" | "courseid" | "chapterid">;

/** Documents, and what has no known kind. */
const PAGED: Kind[] = ["ebook", "file", "video"];

export function watchContent(place: Place, { task_id, task_status }: TaskRef, isTask = false): boolean {
  const { resourceid, courseid } = place;
  const content = readRecord(OBJECT_VIDEO, resourceid, Resource);
  if (!content) return refuse(NO_RESOURCE_ERROR);
  const catid = CONTROLLER.getVariable("activecatid") ?? "";
  const groupid = CONTROLLER.getVariable("activegroupid") ?? "";
  const params: ResourceParams = { ...place, catid, groupid, mode: "task", taskid: task_id, task_status };
  const { type } = content;

  if (type === "Video") {
    if (isResourcePlayable(resourceid, courseid, OBJECT_VIDEO, catid, { playing: params, isTask }) === false)
      return false;
  } else if (!PAGED.includes(kindOf(content))) {
    if (USER_PRODUCT_TYPE !== "offline" && !requireInternet()) return false;
  } else {
    if (!isFileAtHand(content, courseid, true)) return false;
    const book = {
      ...content,
      courseid,
      mode: "task",
      task_id,
      task_status,
      updateVideoViewHistory: "false",
    } as const;
    CONTROLLER.loadView("BookItem", book);
    return true;
  }
  CONTROLLER.loadView("Resource", type === RESOURCE_TYPE_QUIZ ? { ...params, type } : params);
  return true;
}

export function takeQuiz(nid: string, { task_id, task_status }: TaskRef): boolean {
  const quiz = CONTROLLER.getService("Quiz").getQuiz(nid);
  if (typeof quiz !== "object") return refuse(PROBLEM_STARTING_QUIZ_MSG);
  if (!hasQuestions(quiz, PROBLEM_STARTING_QUIZ_MSG)) return false;
  const refusal = windowRefusal(quiz, Math.round(Date.now() / 1000));
  if (refusal) return refuse(refusal);
  beginQuiz(quiz, { embed: false, task_id, status: task_status });
  return true;
}
