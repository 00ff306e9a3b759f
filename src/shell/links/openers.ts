import {
  OBJECT_BOOK,
  OBJECT_CATEGORY,
  OBJECT_CHAPTER,
  OBJECT_COURSE,
  OBJECT_GROUP,
  OBJECT_QUIZ,
  OBJECT_VIDEO,
} from "../../config/constants";
import { CATEGORY_OR_CHAPTER_INFO_ERROR, START_QUIZ_ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { extractQueryParam } from "../../core/markup/text";
import { allRecords, findRecord, readRecord } from "../../core/objectstore";
import { client, platform } from "../../native";
import { isAudioSubject } from "../../services/catalogue/audiosubject";
import { chaptersOf, listBelow } from "../../services/catalogue/catalogue";
import { Book, Chapter, Group, Resource, Subject } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS, USER_PRODUCT_TYPE } from "../../session/session";
import { isQuizViewable, isResourcePlayable } from "../access/access";
import { checkSdCardCompatibility } from "../access/memorycard";
import { showUserSubscriptionError } from "../access/subscription";
import { clearTestMarks } from "../access/testmarks";
import { showLoading } from "../frame/cover";
import { requireInternet } from "../frame/online";
import { switchGroup } from "../groups/groupswitch";
import { beginQuiz, hasQuestions } from "./beginquiz";
import type { Data } from "./targets";

// What notifications and links open. The student then is where the thing lies, as if they had gone there.

export async function callResourceView({ course, video, category, ...known }: Data<"video">): Promise<void> {
  noteAction();
  const { catid, groupid } = enterChapter(course, known);
  CONTROLLER.setVariable("activechapterid", category);
  const resourceData = Resource(known.resourceData);
  const params = { catid, groupid, courseid: course, chapterid: category, resourceid: video, resourceData };
  if (!(await mayOpen(video, course, OBJECT_VIDEO, catid, { isPlaying: true, params }))) return;
  noteOpening(catid);
  CONTROLLER.loadView("Resource", params);
}

/** A book, or a document among the lectures. */
export async function callEbookView({ course, video }: Data<"ebook">): Promise<void> {
  noteAction();
  const { catid } = enterChapter(course);
  const book = findRecord(video, Book);
  if (!checkSdCardCompatibility(course, catid, video, OBJECT_BOOK)) return;
  if (!(await mayOpen(video, course, OBJECT_BOOK, "", { params: { resourceData: book } })) || !book) return;
  noteOpening(catid);
  CONTROLLER.loadView("BookItem", book);
}

/** The quiz may be newer than the device's content. */
export async function callQuizView({ courseid, quiz: nid }: Data<"quiz">): Promise<void> {
  noteAction();
  CONTROLLER.setVariable("previousView", "AllSubjects");
  await CONTROLLER.loadServices("Quiz");
  const quiz = CONTROLLER.getService("Quiz").getQuiz(nid);
  if (typeof quiz !== "object") {
    if (requireInternet()) corvane_dialog_show("Something went wrong. Please try again later");
    return;
  }
  const { catid } = enterChapter(courseid, { catid: subjectWithTid(quiz.subject[0]) });
  if (!checkSdCardCompatibility(courseid, catid, "", "")) return;
  if (!(await mayOpen(nid, courseid, OBJECT_QUIZ))) return;
  if (!isQuizViewable(quiz) || !hasQuestions(quiz, START_QUIZ_ERROR_MESSAGE)) return;
  noteOpening(catid);
  CONTROLLER.setVariable("activeParentView", "");
  beginQuiz(quiz);
}

/** A chapter or, without one, a subject. */
export function callCoursePage({ courseid, tid, cat_id, download }: Data<"course">): void {
  if (download !== "true") noteAction("course");
  const catid = cat_id || subjectWithTid(tid);
  if (courseid) openCourse(courseid, catid);
  else openSubject(catid);
}

/** A chapter's tests. */
export function callQuizListView(address: string): void {
  const { chapter_id, sid, cat_id } = extractQueryParam(address);
  const courseid = chapter_id || sid;
  if (!courseid || !cat_id) return corvane_dialog_show(CATEGORY_OR_CHAPTER_INFO_ERROR);
  if (USER_PRODUCT_TYPE === "online" && !requireInternet()) return;
  noteAction("quiz");
  openCourse(courseid, subjectWithTid(cat_id));
}

export function callForum(address: string): void {
  noteAction();
  renderAskanExpertView(extractQueryParam(address).ftid);
}

/** The forum, or one question of it. */
export function renderAskanExpertView(question?: string): void {
  CONTROLLER.setVariable("activecourseid", "");
  if (!requireInternet()) return;
  if (mustChooseGroup("renderForum")) CONTROLLER.loadView("ChooseClass");
  else CONTROLLER.loadView("ForumTopics", question);
}

export async function callTestCollection(address: string): Promise<void> {
  const group = readRecord(OBJECT_GROUP, groupInUse(), Group);
  if (group?.title.includes("Classic")) return showUserSubscriptionError();
  if (!requireInternet()) return;
  const { askForCollections, openCollection } = await import("./testcollections");
  const all = await askForCollections(OBJECT_USER_GROUPS);
  if (!all) return;
  if (!mustChooseGroup("renderTestCollection")) {
    return openCollection(extractQueryParam(address).tcid, all, noteAction);
  }
  noteAction();
  client.closeProgressBar();
  CONTROLLER.loadView("ChooseClass");
}

/** Decides where back leads. A chapter is left like any other; "quiz" makes it show its tests. */
function noteAction(notificationUrlType: "" | "course" | "quiz" = ""): void {
  CONTROLLER.setVariable("notificationType", "action");
  CONTROLLER.setVariable("notificationUrlType", notificationUrlType);
}

/** Back leads to the notifications, also where the tap has come in the midst of a series or the planner. */
function noteOpening(catid: string): void {
  enterSectionOf(catid);
  clearTestMarks();
  CONTROLLER.setVariable("notificationView", "true");
}

/** With more than two groups the student chooses one first; the class chooser goes on to the goal, or the subjects. */
export function mustChooseGroup(goal?: "renderForum" | "renderTestCollection"): boolean {
  if (OBJECT_USER_GROUPS.length <= 2) return false;
  for (const name of ["renderForum", "renderTestCollection"] as const) {
    CONTROLLER.setVariable(name, name === goal ? "true" : "");
  }
  return true;
}

/** Asks the gate, with the progress indicator before the page stands still. */
async function mayOpen(...question: Parameters<typeof isResourcePlayable>): Promise<boolean> {
  await showLoading();
  const answer = isResourcePlayable(...question);
  client.closeProgressBar();
  if (answer === undefined) corvane_dialog_show("File is not available to view the content.");
  return answer === true;
}

function openSubject(catid: string): void {
  if (!chaptersOf(catid, groupInUse()).length) {
    return corvane_dialog_show(`There are no ${OBJECT_COURSE}s under this ${OBJECT_CATEGORY}`);
  }
  enterSectionOf(catid);
  CONTROLLER.loadView("Category", catid);
}

/** The tap may come among the audio lessons for a lecture, or the other way round. */
function enterSectionOf(catid: string): void {
  const subject = readRecord(OBJECT_CATEGORY, catid, Subject);
  if (subject) CONTROLLER.setVariable("audioPrep", isAudioSubject(subject));
}

function openCourse(courseid: string, subject: string): void {
  if (!listBelow(OBJECT_COURSE, courseid, OBJECT_CHAPTER).topic.length) {
    return corvane_dialog_show(`There are no ${OBJECT_CHAPTER}s under this ${OBJECT_COURSE}`);
  }
  const { catid, groupid } = enterChapter(courseid, { catid: subject });
  const open = () => {
    enterSectionOf(catid);
    CONTROLLER.loadView("Course", courseid);
  };
  if (groupid === groupInUse()) open();
  else switchGroup(groupid, { open });
}

function enterChapter(courseid: string, known: { catid?: string; groupid?: string } = {}) {
  const chapter = readRecord(OBJECT_COURSE, courseid, Chapter);
  const catid = known.catid || chapter?.subject[0] || "";
  const groupid = known.groupid || groupOf(chapter?.group ?? []);
  CONTROLLER.setVariable("activegroupid", groupid);
  CONTROLLER.setVariable("activecatid", catid);
  CONTROLLER.setVariable("activecourseid", courseid);
  return { catid, groupid };
}

/** The group in use if the chapter belongs to it, else another one that is on the device. */
function groupOf(groups: string[]): string {
  const inUse = groupInUse();
  if (groups.includes(inUse)) return inUse;
  return groups.find((nid) => readRecord(OBJECT_GROUP, nid, Group)) ?? inUse;
}

function groupInUse(): string {
  return platform.getPreference("chosenDbGroup");
}

export function subjectWithTid(wanted: string): string {
  return allRecords(OBJECT_CATEGORY, Subject).find(({ tid }) => tid === wanted)?.nid ?? "";
}
