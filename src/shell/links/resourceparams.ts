import type { Resource } from "../../services/catalogue/records";

/** What a lecture or a document is opened with. */
export interface ResourceParams {
  /** The subject. */
  catid: string;
  groupid: string;
  /** The chapter. */
  courseid: string;
  /** The topic. */
  chapterid: string;
  resourceid: string;
  /** The topic's title, from the card of the chapter screen. */
  chapterTitle?: string;
  type?: string;
  mode?: "notes" | "bookmark" | "task";
  /** The task that opening it fulfils; its status is "0" until then. */
  taskid?: string;
  task_status?: string;
  /** Where a note or a bookmark is, in seconds or as a text such as "10:05m". */
  duration?: string | number;
  /** The lecture's record; the one in the store unless given. */
  resourceData?: Resource;
  /** True for a lecture among the supporting documents. */
  supportdoc?: boolean;
  /** True for a lecture that explains an answer, over the screen that asks for it; it begins at that second. */
  solution_embed?: boolean;
  solutionDuration?: number;
}
