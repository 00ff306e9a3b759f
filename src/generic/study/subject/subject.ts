import { readRecord } from "../../../core/objectstore";
import { record, text } from "../../../core/shape";
import { chapterState } from "../../base/chapterstate";
import { OBJECT_CATEGORY } from "../../config/constants";
import { CONTROLLER } from "../../controller";

const Details = record({ description: text, hide_label: text });

/** The subject's information, and whether its chapters and topics go without numbers. */
export function subjectDetails(catid: string): { description: string; hidesLabels: boolean } {
  const { description = "", hide_label } = readRecord(OBJECT_CATEGORY, catid, Details) ?? {};
  return { description, hidesLabels: hide_label === "1" };
}

/** The number under which the chapter was listed, else its place in the subject; nothing without either. */
export function chapterNumber(catid: string, courseid: string, groupid: string): number | undefined {
  const place = () =>
    CONTROLLER.getService("Course").getOffsetForCourse(catid, courseid, groupid) || undefined;
  return chapterState.COURSE_INDEX_MAP[courseid] ?? place()?.offset;
}

/** One build keeps a chapter for trainers in a subject that no list shows. */
export const FACULTY_NOTES = { project: "Ostrevel", shownIn: "355080", catid: "356000", courseid: "356005" };
