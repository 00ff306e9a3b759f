import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { CONTENT_WATCH_HOURS } from "../student/product";

/** True once the student has watched all the hours that the course allows: then nothing more can be downloaded. */
export let WATCH_HOURS_EXCEEDED = false;

/** The whole hours for which the student was last asked to rate the app. */
let LAST_SHOWN_RATE_TIME = 0;

/** Screens with download buttons ask this when they draw. */
export function checkWatchedHours(): void {
  WATCH_HOURS_EXCEEDED = CONTENT_WATCH_HOURS !== "" && watchedHours() >= Number(CONTENT_WATCH_HOURS);
  // Hides the buttons that are drawn later too.
  document.body.classList.toggle("watch_hours_exceeded", WATCH_HOURS_EXCEEDED);
}

/** Asks for a rating in the store, once for each hour that the student has watched. */
export function showRateAPP(): void {
  const hours = watchedHours();
  if (hours <= LAST_SHOWN_RATE_TIME) return;
  LAST_SHOWN_RATE_TIME = hours;
  platform.rateMyApp();
}

function watchedHours(): number {
  return Math.floor(platform.getTotalVideoWatchedDuration(OBJECT_USER_ID) / 3600);
}
