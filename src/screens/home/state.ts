import type { Flag } from "../../core/variables";

export const homeState = {
  CLASSROOM_USER: "false" as Flag,
  /** How often this page has offered an update that may wait. */
  UPDATE_DIALOG_MESSAGE_COUNT: 0,
};
