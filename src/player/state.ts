import type { ViewHistoryEntry } from "../native";

export const playerState = {
  /** The viewing of the resource on display. */
  OBJECT_VIDEO_DETAILS: undefined as ViewHistoryEntry | undefined,
};
