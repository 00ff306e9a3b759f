import type { Flag } from "../../core/variables";
import type { BannerFile, SolutionFile } from "../../services/account/user";

export const homeState = {
  CLASSROOM_USER: "false" as Flag,
  /** How often this page has offered an update that may wait. */
  UPDATE_DIALOG_MESSAGE_COUNT: 0,
  /** Whether this page has said why there are no groups to change to. */
  HAS_TOLD_OF_GROUPS: false,
  /** Where the list of notifications was left, and for which of them. */
  notificationsLeft: undefined as { top?: number; opened: string } | undefined,
  BANNER_URLS_ONLINE: undefined as BannerFile | undefined,
  KIVRO_SOLUTIONS: undefined as SolutionFile | undefined,
};
