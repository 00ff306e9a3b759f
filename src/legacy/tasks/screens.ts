import { coming } from "../../generic/coming";
import type { ScreenTable } from "../../generic/tables";

export const taskScreens = {
  ListTask: { load: coming("Tasks") },
} satisfies ScreenTable;
