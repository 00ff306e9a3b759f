import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const bookmarksScreens = {
  Bookmarks: { load: coming("Bookmarks") },
} satisfies ScreenTable;
