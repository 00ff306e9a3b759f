import { platform } from "../../../native";
import { corvane_update_dialog_show, showForcedUpdate } from "../../../widgets/popups/updatedialog";
import { homeState } from "../state";
import { isUpdateOffered } from "./rules";

/** Offers an update of the app when it is due. True for a forced one: the student can then do nothing else. */
export function showUpdateDialog(): boolean {
  if (showForcedUpdate()) return true;
  const read = platform.getPreference;
  const isOffered =
    platform.getNetworkState() &&
    read("force_update_app") === "false" &&
    read("update_app_dailog") === "false" &&
    homeState.UPDATE_DIALOG_MESSAGE_COUNT === 0 &&
    isUpdateOffered(read("session_count"), read("message_cycle"));
  if (isOffered) {
    platform.setPreference("update_dialog", "true");
    homeState.UPDATE_DIALOG_MESSAGE_COUNT++;
    corvane_update_dialog_show();
  }
  return false;
}
