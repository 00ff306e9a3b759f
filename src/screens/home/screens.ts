import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const homeScreens = {
  AllSubjects: {
    load: async () => (await import("./subjects/allsubjects")).AllSubjectsView,
    services: ["Category", "Group", "Settings", "User"],
  },
  Dashboard: { load: coming("My Dashboard") },
  Notifications: { load: coming("Notifications") },
  Search: { load: coming<[text: string]>("Search") },
  ServerConnection: { load: coming("Sync") },
} satisfies ScreenTable;
