export const reportState = {
  // Only the generic screens set these.
  SUBSCRIBED_CATEGORIES_VIEW_USED: false,
  /** Opens the next test of a collection. */
  renderTestCollection: undefined as
    | ((place: Record<"catid" | "groupid" | "chapterid" | "courseid" | "resourceid", string>) => void)
    | undefined,
};
