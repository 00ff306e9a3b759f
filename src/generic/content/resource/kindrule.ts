import type { Resource } from "../../../services/catalogue/records";
import {
  RESOURCE_TYPE_ASSESSMENT,
  RESOURCE_TYPE_ASSIGNMENT,
  RESOURCE_TYPE_HTML,
  RESOURCE_TYPE_LINK,
  RESOURCE_TYPE_QUIZ,
  RESOURCE_TYPE_TEST_COLLECTION,
} from "../../config/constants";

type Marks = Pick<Resource, "type" | "source" | "filetype" | "url">;

const NEW_TAB = /new_tab=(1|true)/;

const isWebPage = ({ type, source }: Marks) =>
  type === RESOURCE_TYPE_HTML || (type === "Document" && source === RESOURCE_TYPE_LINK);

/** The first that fits holds. */
const SIGNS = {
  scorm: ({ type }) => /scorm/i.test(type),
  collection: ({ type }) => type === RESOURCE_TYPE_TEST_COLLECTION,
  flash: ({ type }) => type === RESOURCE_TYPE_QUIZ,
  inline: ({ type }) => type.toLowerCase() === "html",
  tab: (content) => isWebPage(content) && NEW_TAB.test(content.url ?? ""),
  html: isWebPage,
  file: ({ type, filetype }) => type === "Document" && filetype !== "pdf",
  ebook: ({ type }) => type === "Document",
  assessment: ({ type }) => type === RESOURCE_TYPE_ASSESSMENT,
  assignment: ({ type }) => type === RESOURCE_TYPE_ASSIGNMENT,
  link: ({ source }) => source === RESOURCE_TYPE_LINK,
} satisfies Record<string, (content: Marks) => boolean>;

export type Kind = keyof typeof SIGNS | "video";

export function kindOf(content: Marks): Kind {
  return (Object.keys(SIGNS) as (keyof typeof SIGNS)[]).find((kind) => SIGNS[kind](content)) ?? "video";
}

export const withoutTabMark = (url: string) => url.replace(/&new_tab=(1|true)/g, "");

/** The quiz that a Flash content only links to. */
export const linkedQuiz = (url = "") => /quiz\/([^/?#]+)/.exec(url)?.[1];

/** Other SCORM contents run without a run-time. */
export const scormVersion = (type: string) =>
  /scorm (2004|1\.2)/i.exec(type)?.[1] as "2004" | "1.2" | undefined;

/** Where the device serves a package's first page. Nothing when its `url` leads out of the package's folder. */
export function localAddress(
  server: string,
  { nid, url = "" }: Pick<Resource, "nid" | "url">,
): string | undefined {
  const folder = new URL(`${server}/video/${encodeURIComponent(nid)}/`).href;
  const page = /html5conversion\/*(.+)/.exec(url)?.[1];
  const address = page && new URL(folder + page).href;
  return address?.startsWith(folder) ? address : undefined;
}
