import type { ResourceParams } from "../../shell/links/resourceparams";
import { coming, comingTab } from "../coming";
import type { ScreenTable } from "../tables";

export const contentScreens = {
  Resource: {
    load: async () => (await import("./resource/resource")).ResourceView,
    services: ["Chapter", "ContentUtils", "Course", "Quiz", "Resource", "User"],
  },
  UnsubscribedResource: { load: coming<[params: ResourceParams]>("Preview") },
  BookItem: { load: coming<[book: object]>("Book") },
  EbookList: { load: comingTab<[courseid?: string]>() },
  SupportDocsList: { load: comingTab() },
  NotesList: { load: coming("Notes") },
  InfoList: { load: coming("About Us"), withoutSignin: true },
  Glossary: { load: coming("Glossary") },
  Downloads: { load: coming("Downloads") },
} satisfies ScreenTable;
