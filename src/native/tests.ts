import type { Json } from "./json";
import type { Id } from "./store";

/** `columns[0]` counts most; one direction for each column. */
export interface SortOrder {
  columns: ("start_time" | "quiz_id" | "attempt_time")[];
  order: ("ASC" | "DESC")[];
}

/** Pages count from 0. */
type TestList = <T>(
  uid: string,
  collectionId: Id,
  groups: Json<string[]>,
  limit: number,
  page: number,
  order: Json<SortOrder>,
) => Json<T[]>;

/** Tests and their collections, for use without network. */
export interface Tests {
  getAllTestCollections<T>(uid: string, groups: Json<string[]>): Json<T[]>;
  getActiveQuizzes: TestList;
  getUpcomingQuizzes: TestList;
  getAttemptedQuizzes: TestList;
  getMissedQuizzes: TestList;
  addOrUpdateTestSeries<T>(test: Json<T>, collectionId: Id): void;

  markQuizAsAttempted(quizId: Id): void;
  /**
   * Sends the attempts that have been handed in and not been sent yet, in the background. They are the records of
   * the type "quiz_result" with `is_evaluated` 1 and a key that begins with "temp_". A sent one stays under its key and
   * gets the portal's id as `result_id`, and the key as `temp_result_id`.
   */
  uploadQuiz(): void;
  /** Only in a build for the web: sends that attempt now, and tells how it went. */
  uploadQuiz(attempt?: Json<object>, done?: (status: string) => void): void;
}
