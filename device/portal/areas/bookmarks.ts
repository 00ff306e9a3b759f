/*
 * Keeps the students' bookmarks in one list, in the order in which they were added. One route
 * filters the list, and the other adds, renames or removes an entry.
 */
import type { Bookmark } from "../../../src/services/bookmarks/bookmarks";
import type { Routes, Surroundings } from "../routes";

/**
 * The ids are built from the topic: "1221" gives nid "511221", course "3122" and chapter "41221".
 */
const sample = (bookmark_id: string, subject: string, topic: string, title: string): Bookmark => ({
  bookmark_id,
  nid: `51${topic}`,
  user_id: "1001",
  group_nid: "233758",
  category_id: subject,
  course_id: `3${topic.slice(0, -1)}`,
  chapter_id: `4${topic}`,
  duration: "01:00",
  title,
});

export function routes({ keep }: Surroundings): Routes {
  /** The oldest first. */
  const kept = keep({
    bookmarks: [sample("1", "2726", "1221", "Ohm's Law"), sample("2", "2727", "2211", "Concentration")],
    lastId: 2,
  });
  return {
    "/api/getuserbookmarks": ({ body }) => {
      const wanted = {
        user_id: body.uid,
        group_nid: body.group,
        category_id: body.category_id,
        course_id: body.course_id,
      };
      // A field that is missing or empty in the request does not narrow the list.
      const found = kept.bookmarks.filter((bookmark) =>
        Object.entries(wanted).every(([name, value]) => !value || bookmark[name as keyof Bookmark] === value),
      );
      // Filtering has made a new array, so reversing it leaves the kept order alone.
      return [200, body.sort === "asc" ? found : found.reverse()];
    },

    "/api/update/userbookmarks": ({ body: { op, uid, group, favourite_id, ...fields } }) => {
      if (op === "add") {
        // Ids come from a counter rather than the length of the list, so that one is not given
        // again after a removal. The first new bookmark gets "3".
        const added = { ...fields, bookmark_id: String(++kept.lastId), user_id: uid, group_nid: group };
        return [200, kept.bookmarks.push(added as Bookmark)];
      }
      // The user has to match as well, so nobody changes another student's bookmark.
      const found = kept.bookmarks.find(
        ({ bookmark_id, user_id }) => bookmark_id === favourite_id && user_id === uid,
      );
      if (!found) return [404];
      // Any operation other than "add" and "update" removes the bookmark.
      if (op === "update") found.title = fields.title ?? "";
      else kept.bookmarks = kept.bookmarks.filter((bookmark) => bookmark !== found);
      return [200];
    },
  };
}
