import { fromJson, record, text } from "../../core/shape";
import { platform } from "../../native";

const AppUpdate = record({
  force: (value) => text(value) || undefined,
  title: text,
  description: text,
  message_cycle: text,
});

/**
 * Notes an update of the app for the subjects screen, which offers it. An optional one is offered at once and
 * then at every so many starts ("message_cycle"); the starts are counted from the first offer on.
 */
export function noteAppUpdate(): void {
  const update = fromJson(platform.isUpdateAvailable(), AppUpdate);
  if (!update) {
    const isNoted =
      platform.getPreference("force_update_app") === "true" || platform.getPreference("message_cycle") !== "";
    if (!isNoted) return;
    for (const key of ["session_count", "dailog_title", "dailog_description", "message_cycle"] as const) {
      platform.deletePreference(key);
    }
    platform.setPreference("force_update_app", "false");
    return;
  }
  platform.setPreference("force_update_app", update.force);
  platform.setPreference("update_app_dailog", "false");
  platform.setPreference("dailog_title", update.title);
  platform.setPreference("dailog_description", update.description);
  platform.setPreference("message_cycle", String(Number.parseInt(update.message_cycle, 10)));
  if (update.force === "false") countStart();
}

function countStart(): void {
  const starts = platform.getPreference("session_count");
  if (!starts) platform.setPreference("update_dialog", "false");
  const isOffered = platform.getPreference("update_dialog") !== "false";
  platform.setPreference("session_count", isOffered ? String(Number(starts) + 1) : "0");
}
