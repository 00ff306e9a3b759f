// The generic build has a twin in place of this file: src/generic/links/openers.ts.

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
import { beginApproach } from "../../core/life/life";
import { showProgress } from "../../core/life/progress";
import { extractQueryParam } from "../../core/markup/text";
import { allRecords, findRecord, readRecord } from "../../core/objectstore";
import type { Origin, Place } from "../../core/origin";
import { isAudioSubject } from "../../services/catalogue/audiosubject";
import { chaptersOf, listBelow } from "../../services/catalogue/catalogue";
import { Chapter, Group, Resource, Subject } from "../../services/catalogue/records";
import { chosenGroup } from "../../session/chosengroup";
import { OBJECT_USER_GROUPS, USER_PRODUCT_TYPE } from "../../session/session";
import { isQuizViewable, isResourcePlayable } from "../access/access";
import { checkSdCardCompatibility } from "../access/memorycard";
import { showUserSubscriptionError } from "../access/subscription";
import { switchGroup } from "../entry/groupswitch";
import { showLoading } from "../frame/cover";
import { requireInternet } from "../frame/online";
import { setUserProductType } from "../student/product";
import { beginQuiz, hasQuestions } from "./beginquiz";
import type { Data } from "./targets";

// What notifications and links open. The student then is where the thing lies, as if they had gone there.

const NOTIFIED: Origin = { from: "Notifications" };

/** Opens a notification's lecture or a shared one, from which back leads elsewhere. */
export function callResourceView(
  { course, video, category, ...known }: Data<"video">,
  origin: Origin = NOTIFIED,
): Promise<void> {
  return approach(() => {
    const resourceData = Resource(known.resourceData) ?? findItem(video);
    if (resourceData?.filetype === "pdf") return openDocument(resourceData, course, origin);
    const place = { ...placeOf(course, known, resourceData), chapterid: category };
    const params = { ...place, resourceid: video, resourceData };
    const options = { isPlaying: true, params, elsewhere: place };
    if (!mayOpen(video, course, OBJECT_VIDEO, place.catid, options)) return false;
    arrive(place, origin);
    CONTROLLER.loadView("Resource", params);
    return true;
  });
}

export function callEbookView({ course, video }: Data<"ebook">): Promise<void> {
  return approach(() => openDocument(findItem(video), course));
}

/** The quiz may be newer than the device's content. */
export function callQuizView({ courseid, quiz: nid }: Data<"quiz">): Promise<void> {
  return approach(() => {
    const quiz = CONTROLLER.getService("Quiz").getQuiz(nid);
    if (typeof quiz !== "object") {
      if (requireInternet()) corvane_dialog_show("Something went wrong. Please try again later");
      return false;
    }
    const place = placeOf(courseid, { catid: subjectWithTid(quiz.subject[0]) });
    if (!checkSdCardCompatibility(courseid, place.catid, "", "")) return false;
    if (!mayOpen(nid, courseid, OBJECT_QUIZ, "", { elsewhere: place })) return false;
    if (!isQuizViewable(quiz) || !hasQuestions(quiz, START_QUIZ_ERROR_MESSAGE)) return false;
    arrive(place);
    beginQuiz(quiz);
    return true;
  });
}

/** A chapter or, without one, a subject. */
export function callCoursePage({ courseid, tid, cat_id }: Data<"course">): void {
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
  openCourse(courseid, subjectWithTid(cat_id), "tests");
}

export function callForum(address: string): void {
  renderAskanExpertView(extractQueryParam(address).ftid);
}

/** The forum, or one question of it. */
export function renderAskanExpertView(question?: string): void {
  if (!requireInternet()) return;
  CONTROLLER.enter({ catid: CONTROLLER.place.catid });
  if (question) CONTROLLER.origin = NOTIFIED;
  if (mustChooseGroup("renderForum")) CONTROLLER.loadView("ChooseClass");
  else CONTROLLER.loadView("ForumTopics", question);
}

export async function callTestCollection(address: string): Promise<void> {
  const group = readRecord(OBJECT_GROUP, chosenGroup(), Group);
  if (group?.title.includes("Classic")) return showUserSubscriptionError();
  if (!requireInternet()) return;
  const approach = beginApproach();
  using _loading = showProgress("Loading", approach);
  const { askForCollections, openCollection } = await import("../places/testcollections");
  const all = await askForCollections(OBJECT_USER_GROUPS, approach);
  if (!all) return;
  if (mustChooseGroup("renderTestCollection")) CONTROLLER.loadView("ChooseClass");
  else await openCollection(extractQueryParam(address).tcid, all, approach);
}

/** The student then is where the thing lies, which may be among the audio lessons, or the other way round. */
function arrive(place: Place, origin: Origin = NOTIFIED): void {
  enterSectionOf(place.catid);
  CONTROLLER.enter(place);
  CONTROLLER.origin = origin;
}

/** With more than two groups the student chooses one first; the class chooser goes on to the goal, or the subjects. */
export function mustChooseGroup(goal?: "renderForum" | "renderTestCollection"): boolean {
  if (OBJECT_USER_GROUPS.length <= 2) return false;
  for (const name of ["renderForum", "renderTestCollection"] as const) {
    CONTROLLER.setVariable(name, name === goal ? "true" : undefined);
  }
  return true;
}

/**
 * Opens it unless the student has gone on by then. The page stands still while the portal is asked, so the progress
 * indicator has to show before. The tests have a product of their own, which holds again where nothing opens.
 */
async function approach(open: () => boolean): Promise<void> {
  const approach = beginApproach();
  using _loading = await showLoading("Loading...", { life: approach });
  await CONTROLLER.loadServices("Quiz", "Resource");
  if (approach.aborted) return;
  const cameFromTests = isAmongTests();
  if (cameFromTests) setUserProductType();
  if (!open() && cameFromTests) setUserProductType(true);
}

/** A lecture or a document. The portal knows also what is newer than the device's content. */
function findItem(nid: string): Resource | undefined {
  return findRecord(nid, Resource) ?? CONTROLLER.getService("Resource").findOnPortal(nid);
}

/** A book, or a document among the lectures. */
function openDocument(book: Resource | undefined, course: string, origin?: Origin): boolean {
  const place = placeOf(course);
  const { nid = "" } = book ?? {};
  if (!checkSdCardCompatibility(course, place.catid, nid, OBJECT_BOOK)) return false;
  const options = { params: { resourceData: book }, elsewhere: place };
  if (!mayOpen(nid, course, OBJECT_BOOK, "", options) || !book) return false;
  arrive(place, origin);
  CONTROLLER.loadView("BookItem", book);
  return true;
}

function mayOpen(...question: Parameters<typeof isResourcePlayable>): boolean {
  const answer = isResourcePlayable(...question);
  if (answer === undefined) corvane_dialog_show("File is not available to view the content.");
  return answer === true;
}

function openSubject(catid: string): void {
  if (!chaptersOf(catid, chosenGroup()).length) {
    return corvane_dialog_show(`There are no ${OBJECT_COURSE}s under this ${OBJECT_CATEGORY}`);
  }
  enterSectionOf(catid);
  CONTROLLER.loadView("Category", catid);
}

const isAmongTests = () => CONTROLLER.getVariable("activeProductType") === "test-series";

function enterSectionOf(catid: string): void {
  if (isAmongTests()) setUserProductType();
  const subject = readRecord(OBJECT_CATEGORY, catid, Subject);
  if (subject) CONTROLLER.setVariable("audioPrep", isAudioSubject(subject));
}

function openCourse(courseid: string, subject: string, ...list: [] | ["tests"]): void {
  if (!listBelow(OBJECT_COURSE, courseid, OBJECT_CHAPTER).topic.length) {
    return corvane_dialog_show(`There are no ${OBJECT_CHAPTER}s under this ${OBJECT_COURSE}`);
  }
  const place = placeOf(courseid, { catid: subject });
  const open = () => {
    arrive(place);
    CONTROLLER.loadView("Course", courseid, ...list);
  };
  if (place.groupid === chosenGroup()) open();
  else switchGroup(place.groupid, { open });
}

/** A chapter may be as new to the device as the item, whose own record then tells where both belong. */
function placeOf(courseid: string, known: { catid?: string; groupid?: string } = {}, item?: Resource): Place {
  const chapter = readRecord(OBJECT_COURSE, courseid, Chapter) ?? Chapter(item);
  const catid = known.catid || chapter?.subject[0] || "";
  const groupid = known.groupid || groupOf(chapter?.group ?? []);
  return { groupid, catid, courseid, chapterid: "" };
}

/** The group in use if the chapter belongs to it, else another one that is on the device. */
function groupOf(groups: string[]): string {
  const inUse = chosenGroup();
  if (groups.includes(inUse)) return inUse;
  return groups.find((nid) => readRecord(OBJECT_GROUP, nid, Group)) ?? inUse;
}

export function subjectWithTid(wanted: string): string {
  return allRecords(OBJECT_CATEGORY, Subject).find(({ tid }) => tid === wanted)?.nid ?? "";
}
