export const studyState = {
  /** Where a list was left; the screen that restores it empties it. */
  SCROLL_POSITION: undefined as number | undefined,
};
