import type { FileStatus } from "../../native";
import { playMode } from "../../services/content/playback";
import type { ProductType } from "../../session/session";
import {
  OBJECT_BOOK,
  OBJECT_QUIZ,
  OBJECT_SCORM,
  OBJECT_VIDEO,
  RESOURCE_TYPE_ASSIGNMENT,
  RESOURCE_TYPE_HTML,
} from "../config/constants";

/** The type under which an item is asked for. */
export type ItemType = "content" | "supportdocs" | "book" | "quiz";

/** A "page" is the one package that opens without network whatever the device holds. */
export type GateKind = "page" | "package" | "video" | "quiz" | "pdf" | "other" | "document";

/** The portal has the say, the file is still on its way, or it has to be downloaded first. */
type Verdict = "open" | "portal" | "wait" | "download";

export function isPackage(type: string): boolean {
  return (
    [RESOURCE_TYPE_HTML, RESOURCE_TYPE_ASSIGNMENT, OBJECT_SCORM].includes(type) || /^html$|scorm/i.test(type)
  );
}

export function gateKind(
  { type = "", filetype }: { type?: string; filetype?: string },
  asked: ItemType,
): GateKind {
  if (isPackage(type)) return type.toLowerCase() === "html" ? "page" : "package";
  if (asked === OBJECT_VIDEO || type === "Video") return "video";
  if (asked === OBJECT_QUIZ) return "quiz";
  // Only the portal knows the address at which the browser opens it.
  if (filetype !== "pdf") return "other";
  return asked !== OBJECT_BOOK && type === "Document" ? "document" : "pdf";
}

/** Without a verdict the caller decides. Without network, "portal" tells the learner that it is needed. */
export function decide(
  kind: GateKind,
  product: ProductType,
  isOnline: boolean,
  file: FileStatus,
): Verdict | undefined {
  if (product === "online" || kind === "other") return "portal";
  if (kind === "document") return undefined;
  if (kind === "page" && !isOnline) return "open";

  const isComing = file.filestatus === "In Progress" && file.version !== "old";
  if (kind === "page" || kind === "package") {
    // Until it has come, the portal shows it.
    if (isComing && !isOnline) return product === "hybrid" ? "portal" : "wait";
    return file.filestatus === "Not Available" ? "portal" : "open";
  }
  if (kind === "video") {
    if (playMode(product, isOnline, file) === "offline") return "open";
    if (product === "hybrid") return "portal";
    return isComing ? "wait" : "download";
  }
  if (file.filestatus === "Available") return "open";
  if (isComing) return "wait";
  if (product === "hybrid" && (isOnline || file.filestatus === "Not Available")) return "portal";
  return kind === "quiz" ? "open" : undefined;
}
