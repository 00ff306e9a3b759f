import { getVideoDurationFromSeconds } from "../../../core/time/dates";
import type { Resource } from "../../../services/catalogue/records";
import {
  ASSESSMENT_TYPES,
  RESOURCE_TYPE_ASSIGNMENT,
  RESOURCE_TYPE_LINK,
  TEST_COLLECTION_TYPES,
} from "../../config/constants";

export type Seen = "false" | "inprogress" | "completed";
type Content = Pick<Resource, "type" | "source" | "duration">;

export const TEST_TYPES = [...ASSESSMENT_TYPES, ...TEST_COLLECTION_TYPES];

/** How far a content is, by its viewings' states, the latest last. Unless they count, any viewing completes it. */
export function seenOf(content: Content, statuses: readonly string[], checksStatus: boolean): Seen {
  const last = statuses.filter((status) => !checksStatus || status !== "null").at(-1);
  if (last === undefined) return "false";
  return checksStatus && hasProgress(content) && last !== "completed" ? "inprogress" : "completed";
}

function hasProgress({ type, source }: Content): boolean {
  if (type === "Video") return source === "Upload";
  return type === RESOURCE_TYPE_ASSIGNMENT || TEST_TYPES.includes(type) || /scorm/i.test(type);
}

/** "10:05" for a video; the duration of anything else is the number of its pages. */
export function lengthOf({ type, source, duration }: Content): string {
  if (!duration || source === RESOURCE_TYPE_LINK) return "";
  if (type !== "Video") return `${duration} Pages`;
  return duration.includes(":") ? duration : getVideoDurationFromSeconds(Number.parseInt(duration, 10));
}

const EMPTY_ELEMENT = /<(\w+)(?:\s+[\w-]+(?:=(?:"[^"<]*"|'[^'<]*'|[^\s"'<>]+))?)*\s*>\s*(?:&nbsp;)*<\/\1>/gi;

/** Editors leave empty paragraphs behind. */
export const cleanDescription = (markup: string) => markup.replace(EMPTY_ELEMENT, "");
