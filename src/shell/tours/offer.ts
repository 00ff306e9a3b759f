import { platform } from "../../native";
import { guard } from "../../native/guard";
import type { Ending } from "./coachmark";
import { isTourSeen } from "./seen";
import type { TourName } from "./tours";

/**
 * Guides a new student through the screen that has just drawn, as soon as no dialog is open. The tour ends with the
 * screen. Nobody else loads its code.
 */
export const offerTour = guard(
  "offerTour",
  async (name: TourName, life: AbortSignal, onEnd?: (ending: Ending) => void) => {
    if (platform.getProperty("showCoachMark") !== "true" || isTourSeen(name)) return;
    const { startTour } = await import("./starttour");
    await startTour(name, life, onEnd);
  },
);
