import type { Json } from "./json";
import type { Exclusion, Id } from "./store";

/** One viewing of a resource. Sent when it opens, with `endtime` "0", and again with the same `session` when it ends. */
export interface ViewHistoryEntry {
  uid: string;
  resourceid: string;
  /** The topic. */
  chapterid: string;
  /** The chapter. */
  courseid: string;
  /** The subject. */
  categoryid: string;
  groupid: string;
  session: string;
  /** Unix seconds. */
  starttime: string;
  endtime: string;
  /** Watched seconds, or pages. */
  duration: string | number;
  /** What `duration` is once all has been seen. A quiz has 1 of 2 until it is done. */
  totalduration?: string | number;
  /** The position in seconds at which the viewing ended. */
  lastseentime?: string | number;
  lastseenduration?: string | number;
  count: string;
  timestamp: string;
  updatedtime: string;
  createdtime: string;
  agent: string;
  type?: string;
  /** 1 streamed, 0 from the device. */
  viewmode?: number;
  /** "completed", another state, or the text "null". Set by the native side, except for a SCORM package. */
  status?: string;
}

export interface ViewHistoryQuery {
  uid: string;
  resourceid: string;
  categoryid: string;
  courseid?: string;
  chapterid?: string;
  groupid?: string;
}

/** Watched seconds of the running viewing. */
export interface WatchedDuration {
  uid: string;
  group_id: string;
  resource_id: string;
  course_id: string;
  chapter_id: string;
  subject_id: string;
  duration: string;
}

/** Where an id lies: "course" is a chapter, "chapter" a topic. */
export type Level = "subject" | "course" | "chapter";

export interface Note {
  nid: string;
  uid: string;
  resourceid: string;
  /** The position in whole seconds. */
  duration: string;
  note: string;
  /** "1" removes the note. */
  delete: "0" | "1";
}

/** An empty group means all groups. Ids may be several, each in double quotes, joined by commas. */
export interface History {
  addOrUpdateVideoViewHistory(entry: Json<ViewHistoryEntry>): void;
  updateVVHDuration(watched: Json<WatchedDuration>): void;
  uploadVideoViewHistory(): void;

  /** The last viewing of one resource; "" when there is none. */
  getVideoViewHistory(query: Json<ViewHistoryQuery>): Json<ViewHistoryEntry>;
  getVideoViewHistory(
    uid: string,
    group: string,
    id: Id,
    level: Level,
  ): Json<{ videoviewed: ViewHistoryEntry[] }>;
  getVideoViewHistoryByType(
    uid: string,
    group: string,
    id: Id,
    level: Level,
    type?: string,
  ): Json<{ videoviewed: ViewHistoryEntry[] }>;
  /** Counts each resource once, however often it was seen. */
  getVideoViewHistoryCompletedCountByType(
    uid: string,
    group: string,
    id: Id,
    level: Level,
    exclusion: Json<Exclusion[]>,
  ): number;
  /** Seconds, over all resources. */
  getTotalVideoWatchedDuration(uid: string): number;

  addOrUpdateNotes(note: Json<Note>): void;
  /** The form of the execution mode "online". */
  addOrUpdateNotes(notes: Json<Note[]>, action: "create"): void;
  getAllNotesByUserID(uid: string, resourceId: string): Json<Note[]>;
}
