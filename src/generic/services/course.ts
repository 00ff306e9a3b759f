import { SERVER_DOMAIN_OBJECT } from "../../config/addresses";
import { readRecord } from "../../core/objectstore";
import { makeAsyncTaskCall, makeHttpGetCall, type Query } from "../../core/portal";
import { flag, id, list, number, optional, record, type Shaped, text } from "../../core/shape";
import { type Exclusion, platform, stringify } from "../../native";
import { MobileCourseService } from "../../services/catalogue/course";
import { Chapter } from "../../services/catalogue/records";
import { type Item, isLink } from "../../services/content/contentfiles";
import { OBJECT_USER_ID } from "../../session/session";
import {
  OBJECT_ASSIGNMENT,
  OBJECT_BATCH_SCHEDULE,
  OBJECT_CHAPTER,
  OBJECT_COURSE,
  OBJECT_SUPPORT_DOCS,
  OBJECT_VIDEO,
  TEST_COLLECTION_TYPES,
} from "../config/constants";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";
import { fileItemOf } from "./contentutils";

/** When a batch may see the topics of a chapter, in Unix seconds. `status` closes them after their last day. */
export type ChapterSchedule = Shaped<typeof ChapterSchedule>;
const ChapterSchedule = record({
  nid: id,
  status: flag,
  topic: list(record({ nid: id, start_date: optional(number), end_date: optional(number) })),
});
const BatchSchedule = record({ chapter: list(ChapterSchedule) });

/** Its title is markup, its times are Unix seconds. */
export type Assignment = Shaped<typeof Assignment>;
const Assignment = record({
  nid: id,
  title: text,
  /** "0", or missing, until it is submitted. */
  attempt_status: text,
  start_date: optional(number),
  submitted_date: optional(number),
});

const MISSING = 0;
const RUNNING = 2;

export class GenericCourseService extends MobileCourseService {
  getCourseById(courseid: string): Chapter | undefined {
    return readRecord(OBJECT_COURSE, courseid, Chapter);
  }

  getBatchScheduleOfCourse(groupid: string, courseid: string): ChapterSchedule | undefined {
    return readRecord(OBJECT_BATCH_SCHEDULE, groupid, BatchSchedule)?.chapter.find(
      ({ nid }) => nid === courseid,
    );
  }

  /** The status is "0" for those not submitted, "1" for the others, "" for all. */
  getAllAssignment(courseid: string, status = "0"): Assignment[] | "error" {
    const reply = makeHttpGetCall(...assignmentsRequest(courseid, status), list(Assignment));
    return reply.status === 200 ? (reply.data ?? []) : "error";
  }

  /** Whether any is still to be submitted. */
  async hasAssignments(courseid: string): Promise<boolean> {
    const request = assignmentsRequest(courseid, "0");
    const { status, data } = await makeAsyncTaskCall("get", ...request, "", list(Assignment));
    return status === 200 && !!data?.length;
  }

  getResourcesCountByType(courseid: string, groupid: string, without?: Exclusion): number {
    return countInTopics(courseid, OBJECT_VIDEO, counted(groupid), without);
  }

  /** Whatever their groups, as their list shows them. */
  getSupportDocsCount(courseid: string): number {
    return countInTopics(courseid, OBJECT_SUPPORT_DOCS, "");
  }

  getCompletedVideosOfCourseCount(groupid: string, courseid: string, without?: Exclusion): number {
    const [group, excluded] = [counted(groupid), excluding(without)];
    return platform.getVideoViewHistoryCompletedCountByType(
      OBJECT_USER_ID,
      group,
      courseid,
      "course",
      excluded,
    );
  }

  /** Queues what the device lacks, without a notice for each file. It counts for that subject, else the open one. */
  downloadAllResourcesOfCourse(courseid: string, catid?: string): void {
    queueMissing(this.#resourcesOf(courseid), courseid, catid);
  }

  downloadAllBooksOfCourse(courseid: string, catid?: string): void {
    queueMissing(this.getEbooksForCourse(courseid).book, courseid, catid);
  }

  pauseAllDownloadsOfCourse(courseid: string): void {
    for (const { nid, status } of this.#filesOf(courseid))
      if (status === RUNNING) platform.pauseDownload(nid);
  }

  resumeAllDownloadsOfCourse(courseid: string): void {
    for (const { nid, status } of this.#filesOf(courseid))
      if (status === RUNNING) platform.resumeDownload(nid);
  }

  /** Makes room for a new download of all. What wouldn't come again stays. */
  deleteAllDownloadsOfCourse(courseid: string): void {
    const files = CONTROLLER.getService("ContentUtils");
    for (const { item, nid, status } of this.#filesOf(courseid)) {
      if (status === MISSING || files.downloadRefusal(item, courseid)) continue;
      if (status === RUNNING) platform.cancelDownloads(nid);
      platform.deleteFileFromInternalMemory(nid);
      files.showDownloadMessage(nid);
    }
  }

  #resourcesOf(courseid: string): Item[] {
    const topics = CONTROLLER.getService("Chapter");
    const ofTopics = this.getChaptersForCourse(courseid).topic.flatMap(({ nid }) => [
      ...topics.getSupportDocsForChapter(nid).supportdocs,
      ...topics.getResourcesForChapter(nid).content,
    ]);
    return [...this.getQuizForCourse(courseid).quiz, ...ofTopics.filter(hasFile)];
  }

  #filesOf(courseid: string) {
    return [...this.#resourcesOf(courseid), ...this.getEbooksForCourse(courseid).book].flatMap((item) => {
      const file = fileItemOf(item);
      return file ? { item, nid: file.nid, status: statusOf(file, courseid) } : [];
    });
  }
}

const assignmentsRequest = (course_id: string, status: string): [path: string, query: Query] => [
  `/api/getalluser${OBJECT_ASSIGNMENT}`,
  { uid: OBJECT_USER_ID, course_id, status },
];

/** How many records of that type the chapter's topics hold in those groups. */
export function countInTopics(courseid: string, type: string, groups: string, without?: Exclusion): number {
  const path = stringify([{ object_type: OBJECT_CHAPTER }, { object_type: type }]);
  return platform.getRelationObjectCount(groups, OBJECT_COURSE, courseid, path, excluding(without));
}

function queueMissing(items: Item[], courseid: string, catid?: string): void {
  for (const item of items) {
    const file = fileItemOf(item);
    if (!file || statusOf(file, courseid) !== MISSING) continue;
    CONTROLLER.getService("ContentUtils").fileDownload(item, courseid, catid, true);
  }
}

const statusOf = (file: Item, courseid: string) =>
  CONTROLLER.getService("ContentUtils").checkResourceDownloadStatus(file, courseid);

/** Among links, only the portal's own pages can be kept. A test collection is no file at all. */
export function hasFile(item: Item & { filetype?: string; url?: string }): boolean {
  if (!isLink(item)) return !TEST_COLLECTION_TYPES.includes(item.type ?? "");
  return (
    item.filetype === "html" && (item.url ?? "").includes(SERVER_DOMAIN_OBJECT.domain_url_without_protocol)
  );
}

const counted = (groupid: string) => (settings.GET_VVH_BY_USER_GROUPS ? groupid : "");
const excluding = (without?: Exclusion) => stringify(without ? [without] : []);
