import { type Level, parse, platform, type ViewHistoryEntry } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";

/** The student's viewings below a subject, a chapter ("course") or a topic ("chapter"), the latest last. */
export function viewingsBelow(id: string, level: Level, groupid: string): ViewHistoryEntry[] {
  return parse(platform.getVideoViewHistoryByType(OBJECT_USER_ID, groupid, id, level))?.videoviewed ?? [];
}

/** The resources of each chapter that the student has viewed: one call for all chapters of a subject. */
export function viewedByChapter(catid: string, groupid: string): Map<string, Set<string>> {
  const viewed = new Map<string, Set<string>>();
  for (const { courseid, resourceid } of viewingsBelow(catid, "subject", groupid)) {
    viewed.set(courseid, (viewed.get(courseid) ?? new Set()).add(resourceid));
  }
  return viewed;
}

/** The viewed share in per cent. More may have been viewed than counts. */
export function getVideoPercentageCount(viewed: number, total: number): number {
  return total ? Math.round((100 * Math.min(viewed, total)) / total) : 0;
}
