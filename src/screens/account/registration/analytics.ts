import { settings } from "../../../config/settings";
import { client } from "../../../native";

/** An event of somebody who has no account yet. */
export function trackGuest(name: string, category: string, action: string): void {
  client.trackScreen(name, category, action, "", settings.GUEST_USER_NAME, "");
}
