/*
 * Names the services that the bookmarks screen needs and imports its view only inside load.
 */
import type { ScreenTable } from "../../core/tables";

export const bookmarksScreens = {
  Bookmarks: {
    load: async () => (await import("./bookmarks")).BookmarksView,
    services: ["Bookmarks", "Category", "ContentUtils", "Group", "Resource", "Settings", "User"],
  },
} satisfies ScreenTable;
