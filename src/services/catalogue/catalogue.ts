import { OBJECT_BOOK, OBJECT_CATEGORY, OBJECT_COURSE } from "../../config/constants";
import { childrenOf, countAlong } from "../../core/objectstore";
import { cached } from "./cache";
import { Catalogue, type Chapter, type ListOf } from "./records";

// What several of the catalogue's services ask for. Answers are kept until the content changes.

/** The children in their order; with a group only those that belong to it too, in the group's order. */
export function listBelow<K extends keyof Catalogue>(
  type: keyof Catalogue,
  id: string,
  childType: K,
  groupid = "",
): ListOf<K> {
  const list = cached(["list", type, id, childType, groupid].join("/"), () =>
    childrenOf(type, id, childType, Catalogue[childType], groupid),
  );
  // The caller gets a list of its own to sort; the records are shared.
  return { [childType]: [...list] } as ListOf<K>;
}

/** A subject's chapters; with a group only the group's, in its order. */
export function chaptersOf(catid: string, groupid?: string): Chapter[] {
  return listBelow(OBJECT_CATEGORY, catid, OBJECT_COURSE, groupid).chapter;
}

/** How many records the path leads to, in the group: from the chapter or, without one, from all of the subject. */
export function countBelow(path: string[], catid: string, courseid: string, groupid: string): number {
  const [type, id, steps] = courseid
    ? [OBJECT_COURSE, courseid, path]
    : [OBJECT_CATEGORY, catid, [OBJECT_COURSE, ...path]];
  const key = ["count", type, id, ...steps, groupid].join("/");
  return cached(key, () => countAlong(type, id, steps, groupid));
}

/** A count comes much sooner than the list. None may mean that they are still on their way, so none is looked up. */
export function chapterCount(catid: string, groupid: string): number {
  return countBelow([], catid, "", groupid) || chaptersOf(catid, groupid).length;
}

export function ebookCount(catid: string, courseid: string, groupid: string): number {
  return countBelow([OBJECT_BOOK], catid, courseid, groupid);
}
