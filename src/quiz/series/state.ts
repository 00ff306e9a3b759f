export const testsState = {
  /** By student and groups: whether one of the student's products there asks for a roll number. */
  checkRollNoStatus: {} as Record<string, boolean | undefined>,
};
