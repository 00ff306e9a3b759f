import { DOCUMENT_FORMAT, RESOURCE_FORMAT, RESOURCE_TYPE_LINK } from "../../config/constants";
import { CERTIFICATE, PRACTICE } from "../../config/quiz";
import { settings } from "../../config/settings";
import type { FileStatus } from "../../native";
import type { Quiz } from "../catalogue/quiz";
import type { Book, Resource } from "../catalogue/records";

export type Item = (Resource | Book | Quiz) & {
  /** A quiz has it: the content that stands for the quiz in a list, and has its poster. */
  contentid?: string;
};

/** A lecture, a document, or the package of a quiz. */
export type FileKind = "video" | "ebook" | "quiz";

/** The file behind an item, as the portal has it now. */
export function fileOf(item: Item): { kind: FileKind; version: string; format: string | number } {
  if (isQuiz(item)) return { kind: "quiz", version: item.changed, format: "" };
  if (item.type === "Video") return { kind: "video", version: item.youtube_id, format: RESOURCE_FORMAT };
  return { kind: "ebook", version: item.youtube_id, format: DOCUMENT_FORMAT };
}

/** An older version serves until the new one has come. */
export const isOnDevice = ({ filestatus, version }: FileStatus) =>
  filestatus === "Available" || version === "old";

/** Where a version of the file lies below the document root. */
export function pathOf(item: Item, version: string): string {
  const { kind, format } = fileOf(item);
  if (kind === "quiz") return contentPath(item.nid, `${item.nid}_${version}.zip`);
  if (kind === "video") return contentPath(item.nid, `${version}_${format}.mp4`);
  return contentPath(item.nid, isPageSet(item) ? `${version}.zip` : version);
}

/** Names come from outside and must not lead out of the item's folder. */
export function contentPath(nid: string, name: string): string {
  const isSafe = /^\d+$/.test(nid) && /^[^./\\][^/\\]*$/.test(name);
  if (!isSafe) throw new Error(`No content file: ${nid}/${name}`);
  return `video/${nid}/${name}`;
}

/** The portal hands out a PDF as a package of pages. */
export function isPageSet(item: Item): boolean {
  return isPdf(item) && settings.DOCUMENT_TRANSCODE;
}

/** The device can't tell the state of other documents. */
export function hasFileState(item: Item): boolean {
  return item.type !== "Document" || isPdf(item) || isLink(item);
}

export function isPdf(item: Item): boolean {
  return "filetype" in item && item.filetype === "pdf";
}

export function isLink(item: Item): boolean {
  return "source" in item && item.source === RESOURCE_TYPE_LINK;
}

function isQuiz(item: Item): item is Quiz {
  return item.type === PRACTICE || item.type === CERTIFICATE;
}
