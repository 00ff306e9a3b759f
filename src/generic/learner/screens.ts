import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const learnerScreens = {
  HomePage: { load: coming("Home") },
  Dashboard: { load: coming("Dashboard") },
  Notifications: { load: coming("Notifications") },
  Webinar: { load: async () => (await import("./webinar")).WebinarView },
  MyBlogs: { load: coming("Blogs") },
  Sync: { load: coming("Share Content") },
} satisfies ScreenTable;
