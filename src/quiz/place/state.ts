export const quizState = {
  /** The quiz at hand was opened within another screen. */
  QUIZ_EMBED: false,
  /** A collection that is opened as a resource counts the attempts at its tests itself. */
  TEST_COLLECTION_USER_ATTEMPTS: 0,
  TEST_COLLECTION_MAX_ATTEMPTS: 0,
};
