export const questionsState = {
  /** "manual" once a question that only a person can mark has been shown; the test report takes it back. */
  EVALUATION_MODE: undefined as "manual" | undefined,
};
