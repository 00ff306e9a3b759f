import { OBJECT_VIDEO } from "../../config/constants";
import { fromJson, id, list, optional, record, type Shaped, text } from "../../core/shape";
import { type Level, platform, stringify, type ViewHistoryQuery } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { cached } from "./cache";

/** What is read of an entry of the view history. */
export type Viewing = Shaped<typeof Viewing>;
const Viewing = record({
  resourceid: id,
  chapterid: text,
  courseid: text,
  endtime: text,
  lastseentime: optional(text),
  lastseenduration: optional(text),
});
const Viewings = record({ videoviewed: list(Viewing) });

export function lastViewing(query: ViewHistoryQuery): Viewing | undefined {
  return fromJson(platform.getVideoViewHistory(stringify(query)), Viewing);
}

/** The student's viewings below a subject, a chapter ("course") or a topic ("chapter"), the latest last. */
export function viewingsBelow(nid: string, level: Level, groupid: string): Viewing[] {
  const json = platform.getVideoViewHistoryByType(OBJECT_USER_ID, groupid, nid, level);
  return fromJson(json, Viewings)?.videoviewed ?? [];
}

/** What the student has seen of each chapter's contents: one call for all chapters of a subject. */
export function viewedByChapter(catid: string, groupid: string): Map<string, Set<string>> {
  const viewed = new Map<string, Set<string>>();
  for (const { courseid, resourceid } of viewingsBelow(catid, "subject", groupid)) {
    if (isContent(resourceid)) viewed.set(courseid, (viewed.get(courseid) ?? new Set()).add(resourceid));
  }
  return viewed;
}

/** The history also holds books and supporting documents, which are no part of what there is to see. */
function isContent(nid: string): boolean {
  return cached(`content/${nid}`, () => platform.getObjectProperty(OBJECT_VIDEO, nid, "content") !== "");
}

/** The viewed share in per cent. More may have been viewed than counts. */
export function getVideoPercentageCount(viewed: number, total: number): number {
  return total ? Math.round((100 * Math.min(viewed, total)) / total) : 0;
}
