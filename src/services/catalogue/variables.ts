/*
 * Merges two entries that hold groups into the shared Variables interface.
 */
import type { Group } from "./records";

declare module "../../core/variables" {
  interface Variables {
    activebatches: { batches: Group[] };
    contentGroups: Group[];
  }
}
