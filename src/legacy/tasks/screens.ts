import { GATES } from "../../generic/access/needs";
import type { ScreenTable } from "../../generic/tables";

export const taskScreens = {
  ListTask: {
    load: async () => (await import("./listtask")).ListTaskView,
    services: [...GATES, "Task"],
  },
  /** Nothing leads here at present. */
  CreateTask: { load: async () => (await import("./createtask")).CreateTaskView, services: ["Settings"] },
} satisfies ScreenTable;
