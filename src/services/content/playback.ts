import { FILE_NOT_AVAILABLE, NO_INTERNET_AND_FILE_NOT_AVAILABLE } from "../../config/messages";
import type { DownloadStatus, FileStatus } from "../../native";
import type { ProductType } from "../../session/session";
import { type Item, isLink, isOnDevice, isPdf } from "./contentfiles";

/** A lecture plays from the portal, from a file on the device, or not at all. */
export type PlayMode = "online" | "offline" | "error";

export function playMode(product: ProductType, isOnline: boolean, file: FileStatus): PlayMode {
  if (isOnDevice(file) && product !== "online") return "offline";
  return isOnline && product !== "offline" ? "online" : "error";
}

/** Why a resource plays neither from the portal nor from the device. */
export function playError(product: ProductType, resource: Item): string {
  if (isPdf(resource)) return FILE_NOT_AVAILABLE;
  if (isLink(resource) || product === "online") {
    return "Internet connectivity is required to view this content";
  }
  return NO_INTERNET_AND_FILE_NOT_AVAILABLE;
}

/** The code of a file's state; none for an answer that fits none. */
export function downloadStatus({ filestatus, version }: FileStatus): DownloadStatus["status"] | undefined {
  if (filestatus === "Not Available") return 0;
  if (filestatus === "In Progress") return 2;
  return version && (version === "old" ? 3 : 1);
}
