import {
  OBJECT_CATEGORY,
  OBJECT_CHAPTER,
  OBJECT_GROUP,
  OBJECT_QUIZ,
  OBJECT_VIDEO,
} from "../../config/constants";
import { allRecords, readRecord } from "../../core/objectstore";
import { chaptersOf, countBelow, ebookCount, listBelow } from "./catalogue";
import { notesOfChapter, type TopicNotes } from "./notes";
import { type ListOf, Subject } from "./records";

/** Subjects, their chapters, and how much lies in them. A count covers one chapter, or without one the subject. */
export class MobileCategoryService {
  getAllCategories(): ListOf<"subject"> {
    return { subject: allRecords(OBJECT_CATEGORY, Subject) };
  }

  getCategoriesForGroup(groupid: string): ListOf<"subject"> {
    return listBelow(OBJECT_GROUP, groupid, OBJECT_CATEGORY);
  }

  /** The group's chapters in its order; without a group all of the subject's. */
  getCoursesForCategory(catid: string, groupid?: string): ListOf<"chapter"> {
    return { chapter: chaptersOf(catid, groupid) };
  }

  getTitle(catid: string): string {
    return readRecord(OBJECT_CATEGORY, catid, Subject)?.title ?? "";
  }

  getVideosCount(catid: string, courseid: string, groupid: string): number {
    return this.getResourcesCount(catid, courseid, groupid);
  }

  getResourcesCount(catid: string, courseid: string, groupid: string): number {
    return countBelow([OBJECT_CHAPTER, OBJECT_VIDEO], catid, courseid, groupid);
  }

  getEbookCount(catid: string, courseid: string, groupid: string): number {
    return ebookCount(catid, courseid, groupid);
  }

  getQuizzesCount(catid: string, courseid: string, groupid: string): number {
    return countBelow([OBJECT_QUIZ], catid, courseid, groupid);
  }

  /** The student's notes in the subject, by chapter and topic. Chapters without notes are left out. */
  getNotesForCategory(catid: string, groupid: string): { chapter: { topic: TopicNotes[] }[] } {
    const chapters = chaptersOf(catid, groupid).map(({ nid }) => ({ topic: notesOfChapter(catid, nid) }));
    return { chapter: chapters.filter(({ topic }) => topic.length) };
  }
}
