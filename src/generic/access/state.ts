export const sequenceState = {
  /** The chapters that the subject screen has listed last, under their subject's id. */
  ALL_COURSES: {} as Partial<Record<string, string[]>>,
  /** Whether the player lets the learner seek. */
  SEEK_ENABLED: true,
};
