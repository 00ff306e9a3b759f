/*
 * Starts a tour once the screen has settled, if the tour is still due and at least one of its
 * elements is on the page. Two marks on the device keep the outcome: one is set as the tour
 * appears, the other when it ends in a way that counts, and it takes both for the tour to be seen.
 */
import { settings } from "../../config/settings";
import { uncovered } from "../../core/dialogs/uncovered";
import { readRecord } from "../../core/objectstore";
import { pause } from "../../core/time/pause";
import { platform } from "../../native";
import { CoachmarkService, Coachmarks } from "../../services/tours/coachmark";
import { OBJECT_USER_ID } from "../../session/session";
import { isSideMenuOpen } from "../frame/menus/sidemenu";
import { type Ending, InitiateCoachmark } from "./coachmark";
import { isTourSeen } from "./seen";
import { toursState } from "./state";
import { TOURS, type Tour, type TourName } from "./tours";

/** Milliseconds in which a screen or its menu comes to rest. */
const TO_SETTLE = 400;

export async function startTour(
  name: TourName,
  life: AbortSignal,
  onEnd?: (ending: Ending) => void,
): Promise<void> {
  const tour: Tour = TOURS[name];
  await pause(TO_SETTLE);
  // An open side menu matters to the other tours but not to "menu" itself. `isDue` is asked after
  // the waits, as the answer may have changed meanwhile.
  if (!(await uncovered(life, () => name !== "menu" && isSideMenuOpen())) || !isDue(name)) return;
  const steps = tour.steps.filter(({ element }) => document.querySelector(element));
  if (!steps.length) return;

  // Not enough by itself: until `Seen` is set too, the tour may come again.
  platform.setProperty(`${name}CoachMark`, "true");
  if (name === "allSubjects") platform.setProperty("userRegistration", "false");
  if (tour.isOncePerPage) toursState.COACH_MARK_LIST.push(name);
  const end = (ending: Ending) => {
    // Such an ending sets no mark, sends no report and doesn't reach `onEnd`.
    if (ending === "Left" && !tour.isSeenWhenLeft) return;
    platform.setProperty(`${name}Seen`, "true");
    if (settings.REPORT_TOURS) saveCoachmarkData(tour, ending);
    onEnd?.(ending);
  };
  new InitiateCoachmark(steps, end).startCoachmark(life);
}

function isDue(name: TourName): boolean {
  const elsewhere = readRecord("coachmark", OBJECT_USER_ID, Coachmarks) ?? [];
  // Records go by `screen_type` and not by the tour's key: `allSubjects` is looked up as "home".
  const isSeenElsewhere = elsewhere.some(({ screen_type }) => screen_type === TOURS[name].screen_type);
  return !isSeenElsewhere && !isTourSeen(name) && !toursState.COACH_MARK_LIST.includes(name);
}

function saveCoachmarkData({ screen_type }: Tour, ending: Ending): void {
  // Only "Done" gives status 1; "Skip", and "Left" where it counts, give 0.
  new CoachmarkService().setCoachmark(
    { uid: OBJECT_USER_ID, screen_type, time: Date.now(), status: ending === "Done" ? 1 : 0 },
    (result) => platform.logMessage(`Report of the tour "${screen_type}": ${result}`),
  );
}
