export const subjectsState = {
  /** How many subjects were listed last. */
  CATEGORY_COUNT: 0,
};
