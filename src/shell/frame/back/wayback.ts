import { CONTROLLER } from "../../../core/controller";
import { type Step, wayBack } from "../../../core/origin";
import type { ScreenKey, ScreenParams } from "../../../core/tables";

/** Where back leads from a lecture or a document. */
export const currentWayBack = () => wayBack(CONTROLLER.origin, CONTROLLER.place, "lecture");

export const openWayBack = () => follow(currentWayBack());

/** Leads to the chapter or the subject that the student is in, else to the subjects. */
export const openBrowsedPlace = () => follow(wayBack({ from: "Course" }, CONTROLLER.place, "lecture"));

export function follow([screen, ...params]: Step): void {
  CONTROLLER.loadView(screen as ScreenKey, ...(params as ScreenParams<ScreenKey>));
}
