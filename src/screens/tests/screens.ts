import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const testsScreens = {
  TestCollection: { load: coming<[id?: string]>("Tests") },
  Planner: { load: coming("Planner") },
} satisfies ScreenTable;
