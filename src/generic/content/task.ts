/*
 * Tells the Task service that a due task's content has opened; when the answer is 403, the device
 * is given back before the denied access is reported.
 */
import { platform } from "../../native";
import { guard } from "../../native/guard";
import { onAccessDenied } from "../../shell/entry/denied";
import { giveBackDevice } from "../../shell/links/afterlecture";
import { settings } from "../config/settings";
import { CONTROLLER } from "../controller";

/** A task counts as done once its content opens. */
export const updateTask = guard(
  "updateTask",
  async (mode?: string, taskid?: string, status?: string | number) => {
    // Both 0 and "0" count as due, while a missing status turns into "undefined" and doesn't.
    const isDue = mode === "task" && String(status) === "0";
    if (!settings.TASK_ENABLED || !isDue || !taskid || !platform.getNetworkState()) return;
    await CONTROLLER.loadServices("Task");
    if (CONTROLLER.getService("Task").updateTask(taskid) !== 403) return;
    giveBackDevice();
    onAccessDenied();
  },
);
