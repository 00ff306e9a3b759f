import { GATES } from "../access/needs";
import type { ScreenTable } from "../tables";

export const catalogueScreens = {
  AllSubjects: {
    load: async () => (await import("./allsubjects")).AllSubjectsView,
    services: ["ContentUtils", "Settings", "User"],
  },
  Search: {
    load: async () => (await import("./search")).SearchView,
    services: GATES,
  },
} satisfies ScreenTable;
