import { platform } from "../../native";
import type { TourName } from "./tours";

export function isTourSeen(name: TourName): boolean {
  return ["CoachMark", "Seen"].every((mark) => platform.getProperty(name + mark) === "true");
}
