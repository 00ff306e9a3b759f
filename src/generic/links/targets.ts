/*
 * Takes the learner from a notification's data to an item, quiz, chapter, subject or list of
 * tests. Each target is first turned into a place, that is group, subject and chapter, by looking
 * the chapter up on the device. Items and chapters then open through within, which records the
 * place only after the opening succeeded; a quiz is admitted first, then its place is entered,
 * then it begins.
 */
import { refuse } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { extractQueryParam } from "../../core/markup/text";
import { readRecord } from "../../core/objectstore";
import { chaptersOf } from "../../services/catalogue/catalogue";
import { Resource } from "../../services/catalogue/records";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { subjectWithTid } from "../../shell/links/openers";
import type { Data } from "../../shell/links/targets";
import { openContent } from "../access/opencontent";
import { admitQuiz, beginQuiz } from "../access/quizstart";
import { chapterState } from "../base/chapterstate";
import { forgetScrollPosition } from "../base/scrollposition";
import { openEbook } from "../catalogue/openebook";
import { activeGroup } from "../catalogue/subjectlist";
import { OBJECT_CATEGORY, OBJECT_COURSE, OBJECT_VIDEO } from "../config/constants";
import { CATEGORY_OR_CHAPTER_INFO_ERROR, NO_RESOURCE_ERROR } from "../config/messages";
import { CONTROLLER } from "../controller";
import { groupWith } from "../groups/groups";
import { asInGroup, enterGroup } from "../groups/product";

export function openItem({ course, video: nid, category: chapterid, catid }: Data<"video">): void {
  // An nid without a video record is taken for an ebook.
  const isContent = readRecord(OBJECT_VIDEO, nid, Resource) !== undefined;
  within(course, catid, (place) =>
    isContent ? openContent({ ...place, chapterid, resourceid: nid }) : openEbook({ ...place, nid }),
  );
}

/** The quiz may be newer than the device's content. */
export function openQuiz({ courseid, quiz: nid }: Data<"quiz">): void {
  using _loading = showProgress();
  // The chapter's group applies during the admission; the active group stands in when the chapter
  // isn't found.
  const quiz = asInGroup(placeOf(courseid)?.groupid ?? activeGroup(), () => admitQuiz(nid, courseid));
  if (!quiz) return;
  // Looked up afresh, since the chapter may be there only after the admission. If it still isn't,
  // the place has an empty subject and chapter and no group.
  enter(placeOf(courseid, subjectWithTid(quiz.subject[0])) ?? { catid: "", courseid: "" });
  beginQuiz(quiz);
}

/** A chapter or, without one, a subject. */
export function openPlace({ courseid, tid, cat_id }: Data<"course">): void {
  const catid = cat_id || subjectWithTid(tid);
  if (courseid) return within(courseid, catid, (place) => openChapter(place));
  // The active group comes first and wins if it has chapters in this subject; otherwise the first
  // of the user's groups that has some.
  const groupid = [activeGroup(), ...OBJECT_USER_GROUPS].find((nid) => chaptersOf(catid, nid).length);
  if (!groupid) return void refuse(`There are no ${OBJECT_COURSE}s under this ${OBJECT_CATEGORY}`);
  enter({ groupid, catid, courseid: "" });
  CONTROLLER.loadView("Category", catid);
}

export function openQuizList(address: string): void {
  const { chapter_id, sid, cat_id } = extractQueryParam(address);
  const courseid = chapter_id || sid;
  if (!courseid || !cat_id) return void refuse(CATEGORY_OR_CHAPTER_INFO_ERROR);
  within(courseid, subjectWithTid(cat_id), (place) => openChapter(place, "tests"));
}

type Place = NonNullable<ReturnType<typeof placeOf>>;

/**
 * Returns true because within enters the place only after a truthy result.
 */
function openChapter({ courseid }: Place, ...wanted: [] | ["tests"]): true {
  CONTROLLER.loadView("Course", courseid, ...wanted);
  return true;
}

/** The learner then is in that chapter, as if they had gone there. After a refusal they are where they were. */
function within(courseid: string, catid: string | undefined, open: (place: Place) => unknown): void {
  const place = placeOf(courseid, catid);
  if (!place) refuse(NO_RESOURCE_ERROR);
  else if (asInGroup(place.groupid, () => open(place))) enter(place);
}

function placeOf(courseid: string, catid?: string) {
  const chapter = CONTROLLER.getService("Course").getCourseById(courseid);
  if (!chapter) return undefined;
  // An empty catid counts as missing too, and the chapter's first subject takes over.
  return { groupid: groupWith(chapter, activeGroup()), catid: catid || (chapter.subject[0] ?? ""), courseid };
}

/**
 * The group may be left out, as openQuiz does for an unknown chapter.
 */
function enter({ groupid, catid, courseid }: Omit<Place, "groupid"> & Partial<Place>): void {
  forgetScrollPosition();
  enterGroup({ groupid, catid, courseid });
  CONTROLLER.origin = { from: "Course" };
  chapterState.list = "AllSubjects";
}
