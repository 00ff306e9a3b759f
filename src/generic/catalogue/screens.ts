import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const catalogueScreens = {
  AllSubjects: {
    load: async () => (await import("./allsubjects")).AllSubjectsView,
    services: ["ContentUtils", "Settings", "User"],
  },
  Search: { load: coming<[text: string]>("Search") },
} satisfies ScreenTable;
