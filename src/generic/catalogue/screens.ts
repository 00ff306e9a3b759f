import type { ScreenTable } from "../tables";

export const catalogueScreens = {
  AllSubjects: {
    load: async () => (await import("./allsubjects")).AllSubjectsView,
    services: ["ContentUtils", "Settings", "User"],
  },
  Search: {
    load: async () => (await import("./search")).SearchView,
    services: ["Course", "Quiz", "Resource", "User"],
  },
} satisfies ScreenTable;
