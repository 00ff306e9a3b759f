/*
 * Sorts a content into the kind that decides how it is opened, from its type, source, filetype and
 * url alone. kindOf walks the table of signs and falls back to "video". The helpers below it read
 * a SCORM version, a linked quiz and the place of a record.
 */
import type { Resource } from "../../services/catalogue/records";
import {
  ASSESSMENT_TYPES,
  OBJECT_SUPPORT_DOCS,
  OBJECT_VIDEO,
  RESOURCE_TYPE_ASSIGNMENT,
  RESOURCE_TYPE_HTML,
  RESOURCE_TYPE_LINK,
  RESOURCE_TYPE_QUIZ,
  TEST_COLLECTION_TYPES,
} from "../config/constants";

type Marks = Pick<Resource, "type" | "source" | "filetype" | "url">;

export const isScorm = (type: string) => /scorm/i.test(type);

const NEW_TAB = /new_tab=(1|true)/;

const isWebPage = ({ type, source }: Marks) =>
  type === RESOURCE_TYPE_HTML || (type === "Document" && source === RESOURCE_TYPE_LINK);

/** The first that fits holds. */
const SIGNS = {
  scorm: ({ type }) => isScorm(type),
  collection: ({ type }) => TEST_COLLECTION_TYPES.includes(type),
  // This is the type "Flash", despite the constant's name. A content of type "quiz" is an
  // assessment.
  flash: ({ type }) => type === RESOURCE_TYPE_QUIZ,
  inline: ({ type }) => type.toLowerCase() === "html",
  // Has to stand before "html", which fits each such page as well and would hide it.
  tab: (content) => isWebPage(content) && NEW_TAB.test(content.url ?? ""),
  html: isWebPage,
  assessment: ({ type }) => ASSESSMENT_TYPES.includes(type),
  assignment: ({ type }) => type === RESOURCE_TYPE_ASSIGNMENT,
  link: ({ source }) => source === RESOURCE_TYPE_LINK,
  // Linked documents never get this far, as "html" or "tab" has taken them.
  file: ({ type, filetype }) => type === "Document" && filetype !== "pdf",
  ebook: ({ type, filetype }) => type === "Document" || (filetype === "pdf" && type !== "Video"),
} satisfies Record<string, (content: Marks) => boolean>;

/**
 * "video" has no sign of its own. A sign added to the table widens this type, so tables keyed by
 * it must then name the new kind.
 */
export type Kind = keyof typeof SIGNS | "video";

export function kindOf(content: Marks): Kind {
  // Object.keys keeps the order in which the signs are written, so moving an entry can change the
  // result.
  return (Object.keys(SIGNS) as (keyof typeof SIGNS)[]).find((kind) => SIGNS[kind](content)) ?? "video";
}

/** Other SCORM contents run without a run-time, and stay out of the view history. */
export const scormVersion = (type: string) =>
  /scorm (2004|1\.2)/i.exec(type)?.[1] as "2004" | "1.2" | undefined;

/** The quiz that a Flash content only links to. */
export const linkedQuiz = (url = "") => /quiz\/([^/?#]+)/.exec(url)?.[1];

/** Where the record of a content stands. */
export const storeType = ({ type }: { type?: string }) =>
  type === OBJECT_SUPPORT_DOCS ? OBJECT_SUPPORT_DOCS : OBJECT_VIDEO;
