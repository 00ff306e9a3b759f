import { corvane_dialog_show } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { Group } from "../../services/catalogue/records";
import { OBJECT_GROUP } from "../config/constants";
import { NO_RESOURCE_ERROR } from "../config/messages";

/** The generic set has one content database. What belongs to a group that it lacks can't be opened. */
export async function switchGroup(group: string, { open }: { open?: () => void } = {}): Promise<void> {
  if (open && readRecord(OBJECT_GROUP, group, Group)) open();
  else corvane_dialog_show(NO_RESOURCE_ERROR);
}
