import type { FileStatus } from "../../native";
import type { ProductType } from "../../session/session";

/** "offline": it would open with a network. */
type FileStep = "open" | "download" | "wait" | "offline";

/** What the state of its file means for a document that the student may have. */
export function decideByFile(file: FileStatus, product: ProductType, isOnline: boolean): FileStep {
  if (file.filestatus === "In Progress") return file.version === "old" ? "open" : "wait";
  if (file.filestatus === "Available") return "open";
  if (product === "offline") return "download";
  return isOnline ? "open" : "offline";
}
