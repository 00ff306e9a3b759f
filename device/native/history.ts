/*
 * Keeps viewings and notes as JSON text on two shelves, one record per session and one per note
 * id, and answers queries by parsing and filtering them. The status is worked out when a viewing
 * is saved, so the count of completed ones need only read it. Queries see viewings in order of
 * start time, which is why the last match is the latest. The object store supplies video lengths,
 * types and exclusions.
 */
import type {
  Exclusion,
  History,
  Id,
  Level,
  Note,
  ViewHistoryEntry,
  ViewHistoryQuery,
  WatchedDuration,
} from "../../src/native";
import { type Json, parse, stringify } from "../../src/native/json";
import { Shelf } from "./shelf";
import { idList, type ObjectStore } from "./store";

const fieldOfLevel = { subject: "categoryid", course: "courseid", chapter: "chapterid" } as const;

/** Viewings and notes of all users of the device. */
export class HistoryTables implements History {
  readonly #viewings: Shelf;
  readonly #notes: Shelf;

  readonly #store: ObjectStore;

  constructor(store: ObjectStore, storage?: Storage) {
    this.#store = store;
    this.#viewings = new Shelf("viewing", storage);
    this.#notes = new Shelf("note", storage);
  }

  clear() {
    this.#viewings.clear();
    this.#notes.clear();
  }

  addOrUpdateVideoViewHistory(entry: Json<ViewHistoryEntry>) {
    const viewing = parse(entry);
    if (!viewing) return;
    const stored = parse<ViewHistoryEntry>(this.#viewings.get(viewing.session) ?? "");
    // Fields missing from the new entry keep their stored values; the status is worked out afresh
    // from the new entry alone.
    this.#viewings.set(
      viewing.session,
      stringify({ ...stored, ...viewing, status: this.#statusOf(viewing) }),
    );
  }

  updateVVHDuration(watched: Json<WatchedDuration>) {
    const { uid, resource_id, duration = "0" } = parse(watched) ?? {};
    // The duration goes to the user's latest viewing of the resource and leaves its status as it
    // was; without a viewing nothing is stored.
    const last = this.#entries((entry) => entry.uid === uid && entry.resourceid === resource_id).at(-1);
    if (last) this.#viewings.set(last.session, stringify({ ...last, duration }));
  }

  uploadVideoViewHistory() {}

  getVideoViewHistory(query: Json<ViewHistoryQuery>): Json<ViewHistoryEntry>;
  getVideoViewHistory(
    uid: string,
    group: string,
    id: Id,
    level: Level,
  ): Json<{ videoviewed: ViewHistoryEntry[] }>;
  getVideoViewHistory(first: string, group?: string, id: Id = "", level: Level = "subject") {
    // A group marks the second form, which lists viewings; without one, the first argument is a
    // JSON query for the latest viewing.
    if (group !== undefined) return this.getVideoViewHistoryByType(first, group, id, level);
    const query = parse<ViewHistoryQuery>(first);
    const last = this.#entries(
      (entry) =>
        entry.uid === query?.uid &&
        entry.resourceid === query.resourceid &&
        (!query.groupid || entry.groupid === query.groupid),
    ).at(-1);
    return last ? stringify(last) : "";
  }

  getVideoViewHistoryByType(uid: string, group: string, id: Id, level: Level, type?: string) {
    const isOfType = (entry: ViewHistoryEntry) =>
      !type || entry.type === type || this.#store.getObjectProperty(type, entry.resourceid) !== "";
    return stringify({ videoviewed: this.#under(uid, group, id, level).filter(isOfType) });
  }

  getVideoViewHistoryCompletedCountByType(
    uid: string,
    group: string,
    id: Id,
    level: Level,
    exclusion: Json<Exclusion[]>,
  ) {
    const completed = this.#under(uid, group, id, level).filter((entry) => entry.status === "completed");
    const excluded = parse(exclusion) ?? [];
    // Counts resources, not viewings: two completed viewings of one lecture add 1.
    return resources(completed).filter((nid) => !this.#store.isExcluded("content", nid, excluded)).length;
  }

  getTotalVideoWatchedDuration(uid: string) {
    return this.#entries((entry) => entry.uid === uid).reduce(
      (sum, entry) => sum + Number(entry.duration),
      0,
    );
  }

  addOrUpdateNotes(text: string, action?: "create") {
    // With an action the text is already a list; a single note is wrapped in brackets to become
    // one.
    for (const note of parse<Note[]>(action ? text : `[${text}]`) ?? []) {
      if (Number(note.delete)) this.#notes.delete(note.nid);
      else this.#notes.set(note.nid, stringify(note));
    }
  }

  getAllNotesByUserID(uid: string, resourceId: string) {
    const notes = [...this.#notes.values()].flatMap((text) => parse<Note>(text) ?? []);
    return stringify(notes.filter((note) => note.uid === uid && note.resourceid === resourceId));
  }

  /** A closed viewing is complete from nine tenths of the video on; one that names its total needn't be closed. */
  #statusOf({ endtime, resourceid, lastseentime, duration, totalduration }: ViewHistoryEntry) {
    // A total of 600 needs a duration of at least 540.
    if (totalduration) return Number(duration) >= 0.9 * Number(totalduration) ? "completed" : "null";
    const length = parse(
      this.#store.getObjectProperty<{ duration?: string }>("content", resourceid),
    )?.duration;
    // A length of 600 needs 540 here too; an entry without lastseentime passes, and an unknown
    // length counts as 0.
    const seen = lastseentime === undefined || Number(lastseentime) >= 0.9 * Number(length ?? 0);
    // An endtime of "0" marks a viewing that is still open.
    return endtime !== "0" && seen ? "completed" : "null";
  }

  #under(uid: string, group: string, id: Id, level: Level) {
    const groups = idList(group);
    const ids = idList(id);
    // An empty group list lets every group through, while an empty id list matches nothing.
    return this.#entries(
      (entry) =>
        entry.uid === uid &&
        (!groups.length || groups.includes(entry.groupid)) &&
        ids.includes(entry[fieldOfLevel[level]]),
    );
  }

  #entries(wanted: (entry: ViewHistoryEntry) => boolean) {
    const all = [...this.#viewings.values()].flatMap((text) => parse<ViewHistoryEntry>(text) ?? []);
    return all.filter(wanted).sort((a, b) => Number(a.starttime) - Number(b.starttime));
  }
}

function resources(entries: ViewHistoryEntry[]) {
  return [...new Set(entries.map((entry) => entry.resourceid))];
}
