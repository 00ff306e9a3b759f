/*
 * Counts a tour as seen only when both its device properties, such as `menuCoachMark` and
 * `menuSeen`, hold "true".
 */
import { platform } from "../../native";
import type { TourName } from "./tours";

export function isTourSeen(name: TourName): boolean {
  return (["CoachMark", "Seen"] as const).every((mark) => platform.getProperty(`${name}${mark}`) === "true");
}
