import { CONTROLLER } from "../../../core/controller";
import { type Opened, type Step, wayBack } from "../../../core/origin";
import type { ScreenKey, ScreenParams } from "../../../core/tables";

/** Where back leads from what the student has open. */
export const currentWayBack = (opened: Opened = "lecture") =>
  wayBack(CONTROLLER.origin, CONTROLLER.place, opened);

export const openWayBack = (opened?: Opened) => follow(currentWayBack(opened));

/** Leads to the chapter or the subject that the student is in, else to the subjects. */
export const openBrowsedPlace = () => follow(wayBack({ from: "Course" }, CONTROLLER.place, "lecture"));

export function follow([screen, ...params]: Step): void {
  CONTROLLER.loadView(screen as ScreenKey, ...(params as ScreenParams<ScreenKey>));
}
