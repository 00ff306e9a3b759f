import type { Json } from "./json";
import type { Id } from "./store";

/** `columns[0]` counts most; one direction for each column. */
export interface SortOrder {
  columns: string[];
  order: ("ASC" | "DESC")[];
}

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
  /** Sends the stored attempts in the background. */
  uploadQuiz(): void;
  /** Only in a build for the web: sends that attempt now, and tells how it went. */
  uploadQuiz(attempt?: Json<object>, done?: (status: string) => void): void;
}
