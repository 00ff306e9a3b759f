export const bookmarksState = {
  /** Stays until the student leaves the bookmarks by going back. */
  sort_timings: "desc" as "desc" | "asc",
};
