import { coming } from "../coming";
import type { ScreenTable } from "../tables";

export const activityScreens = {
  MyActivities: { load: coming<[filter?: string]>("My Activities") },
  Assignment: { load: coming<[filter?: string]>("Assignments") },
} satisfies ScreenTable;
