/*
 * Ties screen keys to loaders of their view classes and to the names of the services listed for
 * them. The satisfies check holds the table to ScreenTable and still keeps its literal keys.
 */
import type { ScreenTable } from "../../core/tables";

export const materialScreens = {
  EbookList: {
    // The import stands inside load, so the view's module is fetched when load is called, not with
    // this table.
    load: async () => (await import("./ebooklist")).EbookListView,
    services: ["ContentUtils", "Course"],
  },
  SupportDocsList: {
    load: async () => (await import("./supportdocslist")).SupportDocsListView,
    services: ["Chapter", "Course", "Resource"],
  },
  BookItem: {
    load: async () => (await import("./bookitem")).BookItemView,
    services: ["ContentUtils", "Course"],
  },
  /** Nothing leads here at present. */
  Books: { load: async () => (await import("../../shell/documents/books")).BooksView, services: ["Books"] },
  NotesList: {
    load: async () => (await import("./notes")).NotesListView,
    services: ["Category", "Course", "Resource"],
  },
  NotesItem: { load: async () => (await import("./notes")).NotesItemView },
  InfoList: {
    load: async () => (await import("./infolist")).InfoListView,
    services: ["Settings"],
    withoutSignin: true,
  },
} satisfies ScreenTable;
