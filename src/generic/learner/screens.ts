import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const learnerScreens = {
  Webinar: { load: async () => (await import("./webinar")).WebinarView },
  MyBlogs: { load: coming("Blogs") },
  Sync: { load: coming("Share Content") },
  ForumTopics: { load: coming("Ask an Expert") },
  TestCollection: { load: coming("Tests") },
} satisfies ScreenTable;
