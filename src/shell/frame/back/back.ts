import { CONTROLLER } from "../../../core/controller";
import { closeDialog } from "../../../core/dialogs";
import { endApproach } from "../../../core/life/life";
import { platform } from "../../../native";
import { backFromSolution } from "./solution";

/** What can lie over a screen, in the order in which the back key looks for something to close. */
const PLACES = ["notice", "instructions", "break", "solution", "dialog", "tour", "menu", "search"] as const;

/** Closes what is open there and says whether it took the key. */
type Closer = () => boolean;

const closers: Partial<Record<(typeof PLACES)[number], Closer>> = {
  notice: isHeld,
  solution: () => {
    const isOpen = document.querySelector(".solution_embed_wrapper") !== null;
    if (isOpen) backFromSolution();
    return isOpen;
  },
  dialog: () => closeDialog(),
};

/** A blocked student stays with the notice, and so does one who must update the app. */
export function isHeld(): boolean {
  return document.querySelector(".block_user_dialog, .forced_update") !== null;
}

/** Modules that are loaded with their own screens tell here how the back key closes what they open. */
export function closesOnBack(place: (typeof PLACES)[number], close: Closer): void {
  closers[place] = close;
}

/** Closes what is open there, beneath which something from outside would otherwise lie. */
export function closeOpen(place: (typeof PLACES)[number]): void {
  closers[place]?.();
}

/** The device's back key and every back button: closes one thing, or leaves the screen. */
export function handleBackClick(): string {
  if (closers.notice?.()) return "";
  endApproach();
  forgetMedia();
  if (!PLACES.some((place) => closers[place]?.())) CONTROLLER.onBack();
  return "";
}

/** The media notification goes with the lecture. */
export function forgetMedia(): void {
  for (const key of ["ismediaplaying", "question_break_clicked"] as const)
    platform.setPreference(key, "false");
  for (const key of ["previous_media", "media_title", "next_media", "is_media_paused"] as const) {
    platform.setPreference(key, "");
  }
}
