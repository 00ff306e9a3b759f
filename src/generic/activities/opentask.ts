import { getSyncedServerTime } from "../../core/clock";
import { refuse } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { Chapter } from "../../services/catalogue/records";
import { unlessUnfinished } from "../../shell/access/access";
import { windowRefusal } from "../../shell/access/quizrule";
import { beginQuiz, hasQuestions } from "../../shell/links/beginquiz";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { openContent } from "../access/opencontent";
import { OBJECT_COURSE } from "../config/constants";
import { PROBLEM_STARTING_QUIZ_MSG } from "../config/messages";
import { CONTROLLER } from "../controller";

// These open activities and the tasks of a chapter. The screen that opens tells the portal that the task is done.
// Both give false once the learner has been told why nothing opens.

interface TaskRef {
  task_id: string;
  task_status: string;
}

type Place = Pick<ResourceParams, "resourceid" | "courseid" | "chapterid">;

export function watchContent(place: Place, { task_id, task_status }: TaskRef, isTask = false): boolean {
  const task = { mode: "task", taskid: task_id, task_status } as const;
  return openContent({ ...place, ...homeOf(place.courseid), ...task }, { isTask }) === true;
}

/** An activity may belong to another chapter than the one that is open. */
function homeOf(courseid: string): Pick<ResourceParams, "catid" | "groupid"> {
  const { subject = [], group = [] } = readRecord(OBJECT_COURSE, courseid, Chapter) ?? {};
  const { catid, groupid } = CONTROLLER.place;
  const oneOf = (ids: string[], open: string) => (ids.includes(open) ? open : (ids[0] ?? open));
  return { catid: oneOf(subject, catid), groupid: oneOf(group, groupid) };
}

export function takeQuiz(nid: string, { task_id, task_status }: TaskRef): boolean {
  const quiz = CONTROLLER.getService("Quiz").getQuiz(nid);
  if (typeof quiz !== "object") return refuse(PROBLEM_STARTING_QUIZ_MSG);
  if (!hasQuestions(quiz, PROBLEM_STARTING_QUIZ_MSG)) return false;
  const refusal = unlessUnfinished(windowRefusal(quiz, getSyncedServerTime() / 1000), quiz);
  if (refusal) return refuse(refusal);
  beginQuiz(quiz, { embed: false, task_id, status: task_status });
  return true;
}
