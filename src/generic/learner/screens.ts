import { coming, comingTab } from "../coming";
import type { ScreenTable } from "../tables";

export const learnerScreens = {
  Webinar: { load: async () => (await import("./webinar")).WebinarView },
  Assignment: { load: comingTab() },
  ForumTopics: { load: comingTab() },
  ListTask: { load: comingTab() },
  MyBlogs: { load: coming("Blogs") },
  Sync: { load: coming("Share Content") },
  ForumTopics: { load: coming("Ask an Expert") },
  TestCollection: { load: coming("Tests") },
} satisfies ScreenTable;
