export const chapterState = {
  /** The numbers under which the chapters were listed last, by their ids. */
  COURSE_INDEX_MAP: {} as Partial<Record<string, number>>,
  /** Where the chapter was left for a content; it scrolls there and empties this. */
  SCROLL_POSITION: undefined as number | undefined,
  /** The list at which the learner has begun to browse. */
  list: "AllSubjects" as "AllSubjects" | "SubscribedCategories",
};
