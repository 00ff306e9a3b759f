import type { ServiceTable } from "../../core/tables";

export const bookmarksServices = {
  Bookmarks: { load: async () => (await import("./bookmarks")).BookmarksService },
} satisfies ServiceTable;
