import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { resultOf } from "../../core/portal";
import { id, list, record, type Shaped, text } from "../../core/shape";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { dual, known, post } from "../calls";

export type Bookmark = Shaped<typeof Bookmark>;
const Bookmark = record({
  bookmark_id: id,
  /** The lecture or document. */
  nid: id,
  user_id: text,
  group_nid: text,
  /** The subject's taxonomy id. */
  category_id: text,
  /** The chapter. */
  course_id: text,
  /** The topic. */
  chapter_id: text,
  /** A place in a lecture, or a document's page. */
  duration: text,
  title: text,
});

export interface BookmarkQuery {
  uid: string;
  group_id?: string;
  filter?: "subject" | "course" | "timings" | "get_bookmarks";
  /** The subject's taxonomy id; "get_bookmarks" takes it from `category_id`. */
  tid?: string;
  category_id?: string;
  course_id?: string;
  /** "desc" is the newest first. */
  sort?: "desc" | "asc";
}

export interface NewBookmark extends Omit<Bookmark, "bookmark_id" | "user_id" | "group_nid"> {
  group_id?: string;
  global_pin: 0 | 1;
}

export type Change =
  | ({ action: "add" } & NewBookmark)
  | { action: "delete"; nid: string; bookmark_id: string; group_id?: string }
  | { action: "update"; bookmark_id: string; title: string };

/** Bookmarks are kept on the portal alone. */
export class BookmarksService {
  readonly getAllBookmarks = dual((params: BookmarkQuery) => {
    if (!platform.getNetworkState()) return known(INTERNET_ERROR);
    const query = { uid: params.uid, auth: settings.AUTH_ENABLED };
    return post("/api/getuserbookmarks", query, asTexts(listBody(params)), list(Bookmark), (reply) =>
      resultOf(reply, { 200: reply.data ?? [], other: "error" }),
    );
  });

  readonly updateBookmark = dual((change: Change) => {
    if (!platform.getNetworkState()) return known(INTERNET_ERROR);
    const body = asTexts({ uid: OBJECT_USER_ID, ...changeBody(change), op: change.action });
    return post("/api/update/userbookmarks", { auth: settings.AUTH_ENABLED }, body, undefined, (reply) =>
      resultOf(reply, { 200: "success", other: "error" }),
    );
  });
}

function listBody({ uid, group_id: group, filter, tid, category_id, course_id, sort }: BookmarkQuery) {
  if (!filter) return { uid, group, sort };
  if (filter === "subject") return { uid, group, category_id: tid, sort };
  if (filter === "get_bookmarks") return { uid, group, category_id, course_id };
  return { uid, group, category_id: tid, course_id, sort };
}

function changeBody(change: Change) {
  if (change.action === "update") return { title: change.title, favourite_id: change.bookmark_id };
  const { nid, group_id: group } = change;
  if (change.action === "delete") return { nid, group, favourite_id: change.bookmark_id };
  const { global_pin, category_id, course_id, chapter_id, duration, title } = change;
  return { nid, global_pin, group, category_id, course_id, chapter_id, duration, title };
}

/** The portal takes every value as a text, and an empty one for what isn't given. */
function asTexts(fields: object): Record<string, string> {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, text(value)]));
}
