/*
 * Ties the names of the activity screens to the services they need and to loaders that import
 * their modules on demand.
 */
import { GATES } from "../access/needs";
import type { ScreenTable } from "../tables";

export const activityScreens = {
  MyActivities: {
    load: async () => (await import("./myactivities")).MyActivitiesView,
    services: [...GATES, "Task"],
  },
  Assignment: { load: async () => (await import("./assignment")).AssignmentView, services: ["Course"] },
} satisfies ScreenTable;
