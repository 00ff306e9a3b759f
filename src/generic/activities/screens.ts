import type { ScreenTable } from "../tables";

export const activityScreens = {
  MyActivities: {
    load: async () => (await import("./myactivities")).MyActivitiesView,
    services: ["ContentUtils", "Quiz", "Task", "User"],
  },
  Assignment: { load: async () => (await import("./assignment")).AssignmentView, services: ["Course"] },
} satisfies ScreenTable;
