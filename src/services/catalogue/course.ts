import { OBJECT_BOOK, OBJECT_CHAPTER, OBJECT_COURSE, OBJECT_QUIZ } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import { chaptersOf, ebookCount, listBelow } from "./catalogue";
import { notesOfChapter, type TopicNotes } from "./notes";
import type { Chapter, ListOf } from "./records";

/** What a chapter holds, and its place in the subject. */
export class MobileCourseService {
  getChaptersForCourse(courseid: string): ListOf<"topic"> {
    return listBelow(OBJECT_COURSE, courseid, OBJECT_CHAPTER);
  }

  getEbooksForCourse(courseid: string): ListOf<"book"> {
    return listBelow(OBJECT_COURSE, courseid, OBJECT_BOOK);
  }

  getQuizForCourse(courseid: string): ListOf<"quiz"> {
    return listBelow(OBJECT_COURSE, courseid, OBJECT_QUIZ);
  }

  getEbookCount(catid: string, courseid: string, groupid: string): number {
    return ebookCount(catid, courseid, groupid);
  }

  /** The chapter with its place among the group's chapters of the subject, from 1; nothing when it isn't among them. */
  getOffsetForCourse(
    catid: string,
    courseid: string,
    groupid: string,
  ): (Chapter & { offset: number }) | undefined {
    const chapters = chaptersOf(catid, groupid);
    const index = chapters.findIndex(({ nid }) => nid === courseid);
    const chapter = chapters[index];
    return chapter ? { ...chapter, offset: index + 1 } : undefined;
  }

  /** "3. Optics". */
  getTitle(catid: string, courseid: string, groupid: string): string {
    const chapter = this.getOffsetForCourse(catid, courseid, groupid);
    return chapter ? `${chapter.offset}. ${chapter.title}` : "";
  }

  /** The student's notes on the chapter's resources, by topic. */
  getNotesForCourse(courseid: string): { chapterToRender: TopicNotes[] } {
    return { chapterToRender: notesOfChapter(CONTROLLER.getVariable("activecatid") ?? "", courseid) };
  }
}
