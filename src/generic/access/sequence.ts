import { refuse } from "../../core/dialogs";
import { sortByRank } from "../../core/lists";
import { readRecord } from "../../core/objectstore";
import { fromJson, id, list, optional, record, text } from "../../core/shape";
import { platform } from "../../native";
import { chaptersOf } from "../../services/catalogue/catalogue";
import type { Chapter, Resource, Topic } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import type { ResourceParams } from "../../shell/links/resourceparams";
import {
  OBJECT_CATEGORY,
  OBJECT_CHAPTER,
  OBJECT_COURSE,
  RESOURCE_TYPE_ASSIGNMENT,
} from "../config/constants";
import { RECOMMENDED_COURSE_ERROR, SEQUENTIAL_LEARNING_ERROR } from "../config/messages";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { contentsOfTopic } from "../groups/groups";
import { isScorm, scormVersion } from "./kindrule";
import { sequenceState } from "./state";

// Holds a learner to the order of the course. Its screens need the services "Course" and "Chapter".

type Place = Pick<ResourceParams, "groupid" | "catid" | "courseid" | "chapterid" | "resourceid">;
type FilledTopic = Topic & { content: Resource[] };

/** What a subject, a chapter or a topic says of the way through it. "-1" is "as the level above". */
const Flow = record({
  learning_flow: optional(text),
  seek: optional(text),
  enforce: optional(text),
  recommended_courses: list(id),
});
const flowOf = (type: string, nid: string) => readRecord(type, nid, Flow);
const isInOrder = (type: string, nid: string) => ["1", "-1"].includes(flowOf(type, nid)?.learning_flow ?? "");

/** A viewing may be noted under a batch, or under another of the learner's groups. It counts all the same. */
const ANY_GROUP = "";
const History = record({ videoviewed: list(record({ resourceid: id, status: text })) });

/** False, after a message, while something else has to be completed first. */
export function isVideoViewable(place: Place): boolean {
  const { catid, courseid, chapterid } = place;
  if (!checkRecommendedCourses(courseid)) return false;
  if (!settings.SEQUENTIAL_LEARNING_ENABLED) return true;
  checkSeekEnabled(courseid, chapterid);
  const topics = topicsOf(courseid);
  const isDue =
    (!isInOrder(OBJECT_CATEGORY, catid) || followsCompletedChapter(place)) &&
    (!isInOrder(OBJECT_COURSE, courseid) || checkCourseLevelSequentialLearning(place, topics)) &&
    (!isInOrder(OBJECT_CHAPTER, chapterid) || checkChapterLevelSequentialLearning(place, topics));
  return isDue || refuse(SEQUENTIAL_LEARNING_ERROR);
}

/** False, after a message, for a chapter that insists on others that aren't completed. */
function checkRecommendedCourses(courseid: string): boolean {
  const flow = settings.RECOMMENDED_COURSES ? flowOf(OBJECT_COURSE, courseid) : undefined;
  if (flow?.enforce !== "1") return true;
  return flow.recommended_courses.every(isCompleted) || refuse(RECOMMENDED_COURSE_ERROR);
}

/** The chapter's topics that have contents. */
export function getAllResourcesWithChapter(courseid: string): FilledTopic[] {
  return topicsOf(courseid).filter(({ content }) => content.length);
}

export function getAllCourses(catid: string, chapters: { nid: string }[]): void {
  sequenceState.ALL_COURSES = { [catid]: chapters.map(({ nid }) => nid) };
}

function checkSeekEnabled(courseid: string, chapterid: string): void {
  const seek = flowOf(OBJECT_CHAPTER, chapterid)?.seek;
  sequenceState.SEEK_ENABLED = (seek === "-1" ? flowOf(OBJECT_COURSE, courseid)?.seek : seek) !== "0";
}

function followsCompletedChapter({ groupid, catid, courseid }: Place): boolean {
  // A search reaches a chapter past the subject screen.
  const stored = () =>
    sortByRank<Chapter & { rank?: unknown }>(chaptersOf(catid, groupid)).map(({ nid }) => nid);
  const chapters = sequenceState.ALL_COURSES[catid] ?? stored();
  const previous = chapters[chapters.indexOf(courseid) - 1];
  return !previous || isCompleted(previous);
}

function checkCourseLevelSequentialLearning({ chapterid }: Place, topics: FilledTopic[]): boolean {
  const previous = before(topics, chapterid);
  if (!previous) return true;
  const completed = CONTROLLER.getService("Chapter").getCompletedVideosOfChapterCount(
    ANY_GROUP,
    previous.nid,
  );
  return completed >= previous.content.filter(leavesViewing).length;
}

function checkChapterLevelSequentialLearning(place: Place, topics: FilledTopic[]): boolean {
  const { chapterid, resourceid } = place;
  const contents = topics.find(({ nid }) => nid === chapterid)?.content ?? [];
  const previous = before(
    contents.filter((content) => leavesViewing(content) || content.nid === resourceid),
    resourceid,
  );
  if (!previous) return true;
  const history = fromJson(
    platform.getVideoViewHistory(OBJECT_USER_ID, ANY_GROUP, chapterid, "chapter"),
    History,
  );
  return !!history?.videoviewed.some(
    (entry) => entry.resourceid === previous.nid && entry.status === "completed",
  );
}

function isCompleted(courseid: string): boolean {
  const awaited = topicsOf(courseid).flatMap(({ content }) => content.filter(leavesViewing));
  const completed = CONTROLLER.getService("Course").getCompletedVideosOfCourseCount(ANY_GROUP, courseid);
  return completed >= new Set(awaited.map(({ nid }) => nid)).size;
}

/** The portal keeps the attempts at an assignment, and some packages tell nothing. Nothing here could wait for them. */
const leavesViewing = ({ type }: Resource) =>
  type !== RESOURCE_TYPE_ASSIGNMENT && (!isScorm(type) || scormVersion(type) !== undefined);

function topicsOf(courseid: string): FilledTopic[] {
  const { topic } = CONTROLLER.getService("Course").getChaptersForCourse(courseid);
  return topic.map((each) => ({ ...each, content: contentsOfTopic(each.nid) }));
}

function before<T extends { nid: string }>(items: T[], wanted: string): T | undefined {
  return items[items.findIndex(({ nid }) => nid === wanted) - 1];
}
