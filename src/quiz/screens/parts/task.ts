import { CONTROLLER } from "../../../core/controller";
import type { ServiceKey } from "../../../core/tables";
import { platform } from "../../../native";
import { guard } from "../../../native/guard";
import { onAccessDenied } from "../../../shell/entry/denied";
import type { QuizParams } from "../params";

/** Only a configuration with tasks has this service and its list. */
const TASK = "Task" as ServiceKey;
type TaskService = { updateTask(id: string): unknown };

/** A task counts as done once its quiz opens. */
export const markTaskDone = guard("markTaskDone", async ({ task_id, status }: QuizParams) => {
  const isFromList = String(CONTROLLER.activeViewName) === "ListTask";
  if (!isFromList || !task_id || String(status) !== "0" || !platform.getNetworkState()) return;
  await CONTROLLER.loadServices(TASK);
  const tasks = CONTROLLER.getService(TASK) as object as TaskService;
  if (tasks.updateTask(task_id) === 403) onAccessDenied();
});
