/*
 * Files tests under their collections, sorts them into states and hands finished attempts to the
 * portal. fillGroup writes collections and quizzes to the object store and the tests also to
 * #rows; the four readers filter those rows at the moment of asking, so a test changes state as
 * time passes. A mark in #attempted outranks the dates. uploadQuiz works the other way, from the
 * quiz_result records in the store to the portal.
 */
import type { Id, SortOrder, Tests } from "../../src/native";
import { type Json, parse, stringify } from "../../src/native/json";
import type { Attempt } from "../../src/services/quiz/attempt";
import type { TestState } from "../../src/services/quiz/collection";
import { collectionsOf, stateByDates, testsOf } from "../content/collections";
import type { SentQuiz } from "../content/sent";
import type { Portal } from "../portal";
import { Shelf } from "./shelf";
import type { ObjectStore } from "./store";

/** The tests that are kept for use without network, and the uploader of attempts. */
export class TestTables implements Tests {
  /** The records of the tests, by collection and test. */
  readonly #rows: Shelf;
  /** Unix seconds by test. */
  readonly #attempted: Shelf;
  /**
   * The portal's reply by temporary result id. Having an entry is what keeps an attempt from being
   * sent twice.
   */
  readonly #uploaded: Shelf;
  readonly #store: ObjectStore;
  readonly #portal: Portal;
  readonly #isOnline: () => boolean;

  constructor(store: ObjectStore, portal: Portal, isOnline: () => boolean, storage?: Storage) {
    this.#store = store;
    this.#portal = portal;
    this.#isOnline = isOnline;
    this.#rows = new Shelf("test", storage);
    this.#attempted = new Shelf("attempted", storage);
    this.#uploaded = new Shelf("uploaded", storage);
  }

  clear() {
    for (const shelf of [this.#rows, this.#attempted, this.#uploaded]) shelf.clear();
  }

  /** What the database that a sign-in downloads holds of them. */
  fillGroup(group: string) {
    for (const { body, ...collection } of collectionsOf(group)) {
      if (collection.available_offline !== "1") continue;
      this.#store.saveObject("test_collection", collection.nid, "content", stringify(collection));
      this.#store.addRelation("group", group, "test_collection", collection.nid);
      for (const test of testsOf(collection.nid, Date.now())) {
        // A test planned as attempted takes its opening time as the time of the attempt, which
        // makes addOrUpdateTestSeries mark it. The others get no time and no mark.
        const attempt_time = test.planned === "attempted" ? test.quiz_open : undefined;
        this.#store.saveObject("quiz", test.nid, "content", stringify(test));
        this.addOrUpdateTestSeries(stringify({ ...test, attempt_time }), collection.nid);
      }
    }
  }

  getAllTestCollections<T>(_uid: string, groups: Json<string[]>): Json<T[]> {
    const ofGroup = (group: string) =>
      parse(this.#store.getRelatedObjects<T>("group", group, "test_collection"))?.test_collection ?? [];
    return stringify((parse(groups) ?? []).flatMap(ofGroup));
  }

  /**
   * These fields are set before the constructor body runs. That works because #reader only returns
   * a function, which touches the shelves when it is called.
   */
  getActiveQuizzes = this.#reader("active");
  getUpcomingQuizzes = this.#reader("upcoming");
  getAttemptedQuizzes = this.#reader("attempted");
  getMissedQuizzes = this.#reader("missed");

  addOrUpdateTestSeries<T>(test: Json<T>, collectionId: Id) {
    const { nid, attempt_time } = JSON.parse(test) as SentQuiz;
    this.#rows.set(`${collectionId}/${nid}`, test);
    // A record without a time leaves an earlier mark in place, so updating a test does not undo
    // its attempt.
    if (attempt_time) this.#attempted.set(nid, String(attempt_time));
  }

  markQuizAsAttempted(quizId: Id) {
    this.#attempted.set(String(quizId), String(Math.floor(Date.now() / 1000)));
  }

  /** Sends what was submitted on this device, each once, and notes the portal's id. What it refuses waits. */
  uploadQuiz() {
    if (!this.#isOnline()) return;
    for (const attempt of parse(this.#store.getObjectsOfType<Attempt>("quiz_result"))?.quiz_result ?? []) {
      // After an upload result_id holds the portal's id, and temp_result_id keeps the key under
      // which the attempt is known here.
      const key = attempt.temp_result_id ?? attempt.result_id;
      // Passes over attempts that are not evaluated, have no temporary id, or were sent before.
      if (Number(attempt.is_evaluated) !== 1 || !key.includes("temp_") || this.#uploaded.has(key)) continue;
      const { status, data } = this.#portal.answer("/api/quiz/upload", JSON.stringify(attempt));
      // A refused attempt gets no entry in #uploaded, so the next call tries it again, and the
      // loop goes on with the others.
      if (status !== 200) continue;
      this.#uploaded.set(key, data);
      const known = { ...attempt, result_id: String(JSON.parse(data)), temp_result_id: key };
      this.#store.saveObject("quiz_result", key, "content", stringify(known));
    }
  }

  #reader(state: TestState): Tests["getActiveQuizzes"] {
    return (_uid, collectionId, _groups, limit, page, order) => {
      // The slash in the prefix matters: without it collection 1 would also take the rows of
      // collection 12.
      const rows = [...this.#rows]
        .filter(([key]) => key.startsWith(`${collectionId}/`))
        .map(([, row]) => JSON.parse(row) as SentQuiz)
        .filter(
          (row) => (this.#attempted.has(row.nid) ? "attempted" : stateByDates(row, Date.now())) === state,
        )
        .sort(this.#comparison(parse(order)));
      // Pages start at 0 and are cut after sorting: limit 10 and page 1 give rows 10 to 19.
      return JSON.stringify(rows.slice(page * limit, (page + 1) * limit));
    };
  }

  #comparison({ columns, order }: SortOrder = { columns: [], order: [] }) {
    const cell = ({ nid, quiz_open }: SentQuiz, column: string) =>
      Number({ start_time: quiz_open, quiz_id: nid, attempt_time: this.#attempted.get(nid) }[column]);
    // The first column with a difference decides, and DESC turns its sign. For start_time then
    // quiz_id, two tests that open together are ordered by id. A value that is no number gives
    // NaN, which find skips like 0; with nothing left the rows keep their order.
    return (one: SentQuiz, other: SentQuiz) =>
      columns
        .map(
          (column, place) => (cell(one, column) - cell(other, column)) * (order[place] === "DESC" ? -1 : 1),
        )
        .find(Boolean) ?? 0;
  }
}
