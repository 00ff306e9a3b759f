import { record, text } from "../../../core/shape";
import type { Resource, Topic } from "../../../services/catalogue/records";
import { checkScheduleOfChaptersInCourse } from "../../access/schedule";
import { getAllResourcesWithChapter } from "../../access/sequence";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../controller";
import { contentViewings } from "../../services/history";
import { groupsOfBatch } from "../counting";
import { cleanDescription, type Seen, seenOf } from "./topicrule";

export interface ListedContent extends Resource {
  seen: Seen;
}

export interface ListedTopic extends Topic {
  /** Markup; nothing for a topic without notes. */
  description?: string;
  content: ListedContent[];
}

const Notes = record({ description: text });

/** The chapter's topics that have contents and are due, and whether any was left out for its dates. */
export function getResourcesWithChapter(courseid: string, groupid: string) {
  const schedule = CONTROLLER.getService("Course").getBatchScheduleOfCourse(groupid, courseid);
  const filled = getAllResourcesWithChapter(courseid);
  // Under a schedule that closes its topics all are listed, and a tap tells the dates.
  const due = filled.filter(({ nid }) => schedule?.status || checkScheduleOfChaptersInCourse(schedule, nid));

  const groups = settings.GET_VVH_BY_USER_GROUPS ? groupsOfBatch() : "";
  const viewings = contentViewings(groups, courseid, "course");
  const topics = due.map((topic): ListedTopic => {
    const isBegun = viewings.length > 0 && contentViewings(groups, topic.nid, "chapter").length > 0;
    const statusesOf = (nid: string) =>
      viewings.filter(({ resourceid }) => isBegun && resourceid === nid).map(({ status }) => status);
    const notes = Notes(topic)?.description;
    return {
      ...topic,
      description: notes ? cleanDescription(notes) : undefined,
      content: topic.content.map((content) => ({
        ...content,
        seen: seenOf(content, statusesOf(content.nid), settings.CHECK_VIDEO_STATUS),
      })),
    };
  });
  return { topics, removedUnscheduledChapters: due.length < filled.length };
}
