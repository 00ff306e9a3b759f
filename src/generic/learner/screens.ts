import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const learnerScreens = {
  Webinar: { load: async () => (await import("./webinar")).WebinarView },
  TestCollection: { load: coming("Tests") },
} satisfies ScreenTable;
