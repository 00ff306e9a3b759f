import { CONTROLLER } from "../../core/controller";
import { type PreferenceName, platform } from "../../native";
import { guard } from "../../native/guard";
import { OPEN_PAYMENTS } from "./payments";

/**
 * Before a wipe, while the portal still knows the student: has it take what was watched and what was handed in without
 * network. False when it still lacks an attempt.
 */
export const sendHistory = guard("sendHistory", async () => {
  platform.uploadVideoViewHistory();
  await CONTROLLER.loadServices("Quiz");
  return CONTROLLER.getService("Quiz").sendAttempts();
});

/** Removes all that the app has stored, but these preferences and what was paid and hasn't come yet. */
export function wipeDevice(...kept: PreferenceName[]): void {
  const preferences = [OPEN_PAYMENTS, ...kept].map((key) => [key, platform.getPreference(key)] as const);
  platform.deleteDatabase();
  // It outlives the database, and would tell of content that has gone.
  platform.setBootstrapStatus("ready");
  for (const [key, value] of preferences) if (value) platform.setPreference(key, value);
}
