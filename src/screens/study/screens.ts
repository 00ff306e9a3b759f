import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const studyScreens = {
  Category: {
    load: async () => (await import("./category")).CategoryView,
    services: ["Category", "Course", "Settings", "Toc"],
  },
  Course: {
    load: async () => (await import("./course")).CourseView,
    services: ["Bookmarks", "Category", "Chapter", "Course", "Resource", "User"],
  },
  EbookList: { load: async () => (await import("./coming")).ComingEbookListView },
  SupportDocsList: {
    load: async () => (await import("./coming")).ComingSupportDocsListView,
  },
  BookItem: { load: coming<[book: object]>("Book") },
  NotesList: { load: coming("Notes") },
  InfoList: { load: coming("About Us"), withoutSignin: true },
} satisfies ScreenTable;
