import { COACH_MARK_USER_TIMESTAMP } from "../../../config/constants";
import { OBJECT_USER_DATA } from "../../../session/session";
import { showRateAPP } from "../../../shell/access/watchhours";
import { offerTour } from "../../../shell/tours/offer";
import { isTourSeen } from "../../../shell/tours/seen";

/** Asks for a rating in the store; new students only once they have seen the screen's tour. */
export function askForRating(tour: "category" | "course"): void {
  const isNew =
    OBJECT_USER_DATA !== undefined && Number(OBJECT_USER_DATA.created) > COACH_MARK_USER_TIMESTAMP;
  if (!isNew || isTourSeen(tour)) showRateAPP();
}

/** A new student is asked at the end of the tour; not after the chapter's, whose last step leads on to a lecture. */
export function guideAndAsk(tour: "category" | "course", life: AbortSignal): void {
  offerTour(tour, life, (ending) => {
    if (ending === "Skip" || tour === "category") showRateAPP();
  });
}
