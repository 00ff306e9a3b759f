import type { Controller } from "../../core/controller";

export const reportState = {
  /** The lecture beneath a quiz break. Whoever opens the break leaves it here, and `EndBreak` returns to it. */
  lecture: undefined as Pick<Controller, "activeView" | "activeViewName"> | undefined,

  // Only the generic screens set these.
  SUBSCRIBED_CATEGORIES_VIEW_USED: false,
  /** Opens the next test of a collection. */
  renderTestCollection: undefined as
    | ((place: Record<"catid" | "groupid" | "chapterid" | "courseid" | "resourceid", string>) => void)
    | undefined,
};
