export const testsState = {
  /** Whether one of a student's products asks for a roll number, by student and groups. */
  checkRollNoStatus: {} as Record<string, boolean | undefined>,
};
