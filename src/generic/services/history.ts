import { readRecord } from "../../core/objectstore";
import { fromJson, id, list, record, type Shaped, text } from "../../core/shape";
import { type Exclusion, type Level, platform } from "../../native";
import { Resource } from "../../services/catalogue/records";
import { OBJECT_USER_ID } from "../../session/session";
import { OBJECT_VIDEO } from "../config/constants";
import { settings } from "../config/settings";

/** A `status` of "null" is none. */
type ContentViewing = Shaped<typeof ContentViewing>;
const ContentViewing = record({ resourceid: id, chapterid: text, courseid: text, status: text });
const History = record({ videoviewed: list(ContentViewing) });

/** The viewings of the contents of a chapter ("course") or a topic ("chapter"), the latest last. */
export function contentViewings(
  groupid: string,
  nid: string,
  level: Level,
  kind = OBJECT_VIDEO,
): ContentViewing[] {
  const type = settings.VIDEOVIEW_HISTORY_VERSION === "1.0" ? ([kind] as const) : ([] as const);
  const answer =
    settings.PLATFORM_VERSION === 4
      ? platform.getVideoViewHistoryByType(OBJECT_USER_ID, groupid, nid, level, ...type)
      : platform.getVideoViewHistory(OBJECT_USER_ID, groupid, nid, level);
  return fromJson(answer, History)?.videoviewed ?? [];
}

/** How many contents the learner has seen below these. The history also holds books, which are none. */
export function viewedCount(
  groupid: string,
  ids: readonly string[],
  level: Level,
  without?: Exclusion,
): number {
  const viewings = ids.flatMap((nid) => contentViewings(groupid, nid, level));
  const viewed = new Set(viewings.map(({ resourceid }) => resourceid));
  return without ? [...viewed].filter((nid) => !isExcluded(nid, without)).length : viewed.size;
}

function isExcluded(nid: string, { filetype, type }: Exclusion): boolean {
  const content = readRecord(OBJECT_VIDEO, nid, Resource);
  return content?.filetype === filetype && content.type === type;
}
