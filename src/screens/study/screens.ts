/*
 * Names the services listed for each study screen; its view's module is imported only when `load`
 * is called.
 */
import type { ScreenTable } from "../../core/tables";

export const studyScreens = {
  Category: {
    load: async () => (await import("./subject/category")).CategoryView,
    services: ["Category", "Course", "Settings", "Toc"],
  },
  Course: {
    load: async () => (await import("./chapter/course")).CourseView,
    services: ["Bookmarks", "Category", "Chapter", "Course", "Resource", "User"],
  },
} satisfies ScreenTable;
