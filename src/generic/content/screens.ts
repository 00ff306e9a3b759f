import { GATES } from "../access/needs";
import type { ScreenTable } from "../tables";

export const contentScreens = {
  Resource: { load: async () => (await import("./resource/resource")).ResourceView, services: GATES },
  UnsubscribedResource: {
    load: async () => (await import("./unsubscribed")).UnsubscribedResourceView,
    services: GATES,
  },
  BookItem: { load: async () => (await import("./bookitem")).BookItemView, services: ["ContentUtils"] },
  EbookList: { load: async () => (await import("./lists")).EbookListView, services: GATES },
  QuizList: { load: async () => (await import("./lists")).QuizListView, services: GATES },
  SupportDocsList: { load: async () => (await import("./lists")).SupportDocsListView, services: GATES },
  NotesList: {
    load: async () => (await import("./notes")).NotesListView,
    services: [...GATES, "Category"],
  },
  NotesItem: { load: async () => (await import("./notes")).NotesItemView },
  InfoList: {
    load: async () => (await import("./infolist")).InfoListView,
    services: ["Settings"],
    withoutSignin: true,
  },
} satisfies ScreenTable;
