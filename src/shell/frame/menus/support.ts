import { settings } from "../../../config/settings";
import { platform } from "../../../native";

/** Messages may hold a button that calls the support; a screen binds it after showing one. */
export function bindMakeCallClick(number = settings.TECH_SUPPORT_NUMBER): void {
  for (const link of document.querySelectorAll<HTMLElement>(".make_call")) {
    link.onclick = (event) => {
      event.stopPropagation();
      platform.makeCall(number);
    };
  }
}
