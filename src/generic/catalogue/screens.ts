import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const catalogueScreens = {
  AllSubjects: { load: coming("Subjects") },
  Search: { load: coming<[text: string]>("Search") },
} satisfies ScreenTable;
