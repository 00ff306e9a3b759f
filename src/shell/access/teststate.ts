/** A test collection, as the screens of its tests hand it on. */
export interface CollectionParams {
  nid: string;
  title: string;
  subscription: string;
  syllabus: string;
  available_offline: string;
  /** The screen that started today's test. */
  preview?: string;
}

/** What the shell must know of the test at hand. */
export const testState = {
  QUIZ_TIMER: undefined as ReturnType<typeof setInterval> | undefined,
  TEST_COLL_ID: "" as CollectionParams | "",
};
