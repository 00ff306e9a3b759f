import type { ScreenTable } from "../../generic/tables";

export const taskScreens = {
  ListTask: {
    load: async () => (await import("./listtask")).ListTaskView,
    services: ["ContentUtils", "Quiz", "Task", "User"],
  },
  CreateTask: { load: async () => (await import("./createtask")).CreateTaskView, services: ["Settings"] },
} satisfies ScreenTable;
