import type { TourName } from "./tours";

export const toursState = {
  /** The tours that don't come again on this page, however they have ended. */
  COACH_MARK_LIST: [] as TourName[],
};
