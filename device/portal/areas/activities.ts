/*
 * Answers the requests for a student's tasks, assignments and badges from fixed lists. Their dates
 * are stored as days from today and turned into times at each request, so a task stays open, late
 * or upcoming whatever the day. Finished tasks are remembered for each user in one kept list,
 * which both task routes read through statusOf.
 */
import { getDateFormated } from "../../../src/core/time/dates";
import { CHAPTER, LECTURE, QUIZ, TEST, TOPIC } from "../../screens/places";
import type { Routes, Surroundings } from "../routes";

/**
 * In seconds, like the timestamps that the routes send.
 */
const DAY = 24 * 3600;

export const BADGES = [
  { body: "<p><b>Early Bird</b></p><p>Five lectures before eight in the morning</p>" },
  { body: "<p><b>Full Marks</b></p><p>A test without a mistake</p>" },
];

/** All of one chapter. Start and end are in days from today. */
const WORK = [
  { nid: "9501", title: "Watch the first lecture", video: LECTURE, start: -2, end: 3 },
  { nid: "9502", title: "Read the notes", video: "531211", start: -2, end: 4 },
  { nid: "9503", title: "Do the exercise", quiz: QUIZ, start: -1, end: 5 },
  { nid: "9504", title: "Revise the basics", video: LECTURE, start: -9, end: -2 },
  { nid: "9505", title: "Take the chapter test", quiz: TEST, start: 4, end: 9 },
];

/**
 * Days count from today as above. The day of submission must not be 0, because the routes take a
 * missing or zero value as not submitted.
 */
const ASSIGNMENTS = [
  { nid: "9601", title: "Field lines of a <i>dipole</i>", start: -3, end: 6 },
  { nid: "9602", title: "Report on an experiment", start: -12, end: 2, submitted: -4 },
];

/** The generic set's tasks, assignments and badges. */
export function routes({ keep, now }: Surroundings): Routes {
  // Holds keys of user and task, such as "1001/9501", so one student's finished task stays open
  // for the others. The update route answers with the new length of this list.
  const done = keep<string[]>([]);
  // Whole seconds since the epoch, moved by days: -2 gives the present time minus 172800.
  const seconds = (days: number) => Math.floor(now() / 1000) + days * DAY;
  // The seconds are turned back into milliseconds for the date function.
  const date = (days: number) => getDateFormated(seconds(days) * 1000, "/");
  // Gives 1 for a finished task, 3 for one that has not begun, 2 for one whose end has passed and
  // 0 for one that is open.
  const statusOf = ({ nid, start, end }: (typeof WORK)[number], uid = "") => {
    // Comes first, so that a finished task stays finished after its end.
    if (done.includes(`${uid}/${nid}`)) return 1;
    // Task 9505 starts in 4 days and gives 3, 9504 ended 2 days ago and gives 2, and 9501 runs
    // from -2 to 3 and gives 0. A start or end of today still counts as open.
    return start > 0 ? 3 : end < 0 ? 2 : 0;
  };
  // The part that tasks and assignments have in common. Tags are cut out of the title here, while
  // the assignment list sends the title with them. The start goes out as a number and the end as
  // text.
  const activity = ({ nid, title, start, end }: Omit<(typeof WORK)[number], "video" | "quiz">) => ({
    task_nid: nid,
    title: title.replace(/<.*?>/g, ""),
    course_id: CHAPTER,
    topic_id: TOPIC,
    start_timestamp: seconds(start),
    end_timestamp: String(seconds(end)),
  });

  return {
    "/api/getuserbadges": () => [200, BADGES],
    "/api/task/update": ({ body }) => [200, done.push(`${body.uid}/${body.nid}`)],
    "/api/gettaskofuser": ({ query }) => [
      200,
      (query.cid === CHAPTER ? WORK : [])
        .map((work) => ({
          task_id: work.nid,
          task_title: work.title,
          task_type: work.video ? "wv" : "ta",
          task_status: statusOf(work, query.uid),
          resource_id: work.video ?? null,
          quiz_id: work.quiz ?? null,
          startdate: date(work.start),
          enddate: date(work.end),
          endtime: "18:00",
        }))
        .filter(({ task_status }) => !query.status || String(task_status) === query.status),
    ],
    "/api/getactivitiesofuser": ({ query }) => [
      200,
      [
        ...WORK.map((work) => ({
          ...activity(work),
          task_type: work.video ? "watch video" : "take assessment",
          status: statusOf(work, query.uid),
          video_nid: work.video ?? null,
          quiz_nid: work.quiz ?? null,
        })),
        ...ASSIGNMENTS.map((work) => ({
          ...activity(work),
          task_type: "assignment",
          status: work.submitted ? "1" : "0",
          assg_nid: work.nid,
          due_timestamp: seconds(work.end - 1),
        })),
      ],
    ],
    "/api/getalluserassignment": ({ query }) => [
      200,
      (query.course_id === CHAPTER ? ASSIGNMENTS : [])
        .map(({ nid, title, start, submitted }) => ({
          nid,
          title,
          attempt_status: submitted ? "1" : "0",
          start_date: seconds(start),
          submitted_date: submitted ? seconds(submitted) : null,
        }))
        .filter(({ attempt_status }) => !query.status || attempt_status === query.status),
    ],
  };
}
