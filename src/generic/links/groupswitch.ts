import { corvane_dialog_show } from "../../core/dialogs";
import { NO_RESOURCE_ERROR } from "../config/messages";

/** The generic set has one content database. What belongs to a group that it lacks can't be opened. */
export async function switchGroup(_group: string, _options?: object): Promise<void> {
  corvane_dialog_show(NO_RESOURCE_ERROR);
}
