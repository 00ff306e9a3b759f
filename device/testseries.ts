import type { Tests } from "../src/native";

/** No tests are kept for use without network. */
export const testSeries: Tests = {
  getAllTestCollections: () => "[]",
  getActiveQuizzes: () => "[]",
  getUpcomingQuizzes: () => "[]",
  getAttemptedQuizzes: () => "[]",
  getMissedQuizzes: () => "[]",
  addOrUpdateTestSeries() {},
  markQuizAsAttempted() {},
  uploadQuiz() {},
};
