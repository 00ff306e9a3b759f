import { getSyncedServerTime } from "../../core/clock";
import { refuse } from "../../core/dialogs";
import { getFormattedDate } from "../../core/time/dates";
import { CONTROLLER } from "../controller";
import type { ChapterSchedule } from "../services/course";

const REST_OF_DAY = 86_399;

/** False once the learner has read when the topic is open to their batch. */
export function isDue({
  groupid,
  courseid,
  chapterid,
}: Record<"groupid" | "courseid" | "chapterid", string>): boolean {
  const schedule = CONTROLLER.getService("Course").getBatchScheduleOfCourse(groupid, courseid);
  return checkScheduleOfChaptersInCourse(schedule, chapterid, true);
}

/** Whether the batch may see the topic now. With `tells`, a learner who may not reads when. */
export function checkScheduleOfChaptersInCourse(
  schedule: ChapterSchedule | undefined,
  chapterid: string,
  tells = false,
): boolean {
  const { start_date: start, end_date: end } = schedule?.topic.find(({ nid }) => nid === chapterid) ?? {};
  const now = getSyncedServerTime() / 1000;
  const isAhead = !!start && now < start;
  const hasPassed = !!end && now > end + REST_OF_DAY;
  if (!tells) return !isAhead && !(hasPassed && schedule?.status);
  if (!isAhead && !hasPassed) return true;
  const from = start ? ` from ${getFormattedDate(start)}` : "";
  const until = end ? ` ${start ? "to" : "till"} ${getFormattedDate(end)}` : "";
  return refuse(`The content is scheduled to be available${from}${until}.`);
}
