import type { FileStatus } from "../../native";
import { isOnDevice } from "../../services/content/contentfiles";
import type { ProductType } from "../../session/session";

/**
 * What is to open. A "test" belongs to a collection of tests; the ones of an "offline collection" come as packages
 * for use without network.
 */
export type AccessKind = "lecture" | "book" | "document" | "quiz" | "test" | "offline test";

/** The portal has the say, the file is still on its way, or it has to be downloaded first. */
export type Access = "open" | "portal" | "wait" | "download";

interface AccessCase {
  product: ProductType;
  isOnline: boolean;
  file: FileStatus;
  /** The item is to be downloaded, not opened. */
  isDownload?: boolean;
}

/** Whether an item may open. Nothing means that its screen decides. */
export function decideAccess(
  kind: AccessKind,
  { product, isOnline, file, isDownload = false }: AccessCase,
): Access | undefined {
  if (product === "online") return "portal";
  const isOnCards = product === "offline";
  const isHere = isOnDevice(file);
  const isComing = !isHere && file.filestatus === "In Progress";
  // The student may want to pause it.
  if (isComing && isDownload) return "open";

  switch (kind) {
    case "lecture":
      if (isHere) return "open";
      if (!isOnCards) return "portal";
      return isComing ? "wait" : "download";
    case "book":
      if (isHere) return "open";
      if (isComing) return "wait";
      return isOnCards ? undefined : "portal";
    case "document":
      return undefined;
    case "quiz":
      if (isOnline) return "portal";
      if (isHere) return "open";
      return isOnCards ? "download" : "portal";
    case "test":
      return isHere && !isOnline ? "open" : "portal";
    case "offline test":
      if (isHere) return isOnline ? "portal" : "open";
      return isOnCards ? "download" : "portal";
  }
}
