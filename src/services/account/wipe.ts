import { type PreferenceName, platform } from "../../native";
import { OPEN_PAYMENTS } from "./payments";

/** Removes all that the app has stored, but these preferences and what was paid and hasn't come yet. */
export function wipeDevice(...kept: PreferenceName[]): void {
  const preferences = [OPEN_PAYMENTS, ...kept].map((key) => [key, platform.getPreference(key)] as const);
  platform.deleteDatabase();
  // It outlives the database, and would tell of content that has gone.
  platform.setBootstrapStatus("ready");
  for (const [key, value] of preferences) if (value) platform.setPreference(key, value);
}
