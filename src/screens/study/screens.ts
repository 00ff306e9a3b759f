import type { ScreenTable } from "../../core/tables";

export const studyScreens = {
  Category: {
    load: async () => (await import("./category")).CategoryView,
    services: ["Category", "Course", "Settings", "Toc"],
  },
  Course: {
    load: async () => (await import("./course")).CourseView,
    services: ["Bookmarks", "Category", "Chapter", "Course", "Resource", "User"],
  },
} satisfies ScreenTable;
