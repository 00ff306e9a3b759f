import { client } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";

/** The kind of student that every event names. */
export const TYPE_OF_USER = "Paid";

/** Tells the institute's statistics what the signed-in student has tapped. */
export function trackClick(name: string, category: string, label: string): void {
  client.trackScreen(name, category, "click", label, OBJECT_USER_ID, TYPE_OF_USER);
}
