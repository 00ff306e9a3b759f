import type { Landing } from "../../shell/places/visits";
import { openFirstScreen } from "./firstscreen";

export * from "../../shell/places/footer";

// The generic set has no places at the foot of the page, also on the screens that it takes from the app.

export function renderFooter(_active?: Landing): void {
  document.getElementById("footer_wrapper")?.replaceChildren();
}

export function leaveLanding(_from: Landing): void {
  openFirstScreen();
}
