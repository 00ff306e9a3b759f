import type { Subject } from "../catalogue/records";

export const forumSubjectsState = {
  /** All subjects of the group that was last asked for. */
  CATEGORIES_OBJECT: [] as Subject[],
};
