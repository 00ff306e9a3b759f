import type { ScreenTable } from "../tables";

/** All that the gates to a content ask. */
const GATES = ["Chapter", "ContentUtils", "Course", "Quiz", "Resource", "User"] as const;

export const contentScreens = {
  Resource: { load: async () => (await import("./resource/resource")).ResourceView, services: GATES },
  UnsubscribedResource: {
    load: async () => (await import("./unsubscribed")).UnsubscribedResourceView,
    services: GATES,
  },
  BookItem: { load: async () => (await import("./bookitem")).BookItemView, services: ["ContentUtils"] },
  EbookList: { load: async () => (await import("./lists")).EbookListView, services: GATES },
  SupportDocsList: { load: async () => (await import("./lists")).SupportDocsListView, services: GATES },
  NotesList: {
    load: async () => (await import("./notes")).NotesListView,
    services: ["Category", "Course", "User"],
  },
  NotesItem: { load: async () => (await import("./notes")).NotesItemView },
  InfoList: {
    load: async () => (await import("./infolist")).InfoListView,
    services: ["Settings"],
    withoutSignin: true,
  },
} satisfies ScreenTable;
