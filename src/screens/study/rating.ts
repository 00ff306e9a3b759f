import { COACH_MARK_USER_TIMESTAMP } from "../../config/constants";
import { platform } from "../../native";
import { OBJECT_USER_DATA } from "../../session/session";
import { showRateAPP } from "../../shell/access/watchhours";

/** Asks for a rating in the store; new students only once they have seen the screen's tour. */
export function askForRating(tour: "category" | "course"): void {
  const isNew = OBJECT_USER_DATA !== "" && Number(OBJECT_USER_DATA.created) > COACH_MARK_USER_TIMESTAMP;
  const isSeen = ["CoachMark", "Seen"].every((mark) => platform.getProperty(tour + mark) === "true");
  if (!isNew || isSeen) showRateAPP();
}
