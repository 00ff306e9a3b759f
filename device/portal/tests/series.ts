/*
 * Answers the portal's requests for test collections, lists of tests by state, today's tests and
 * calendar events. Each request works out the states afresh from the clock and the register, so a
 * test moves between lists without anything being stored. The lists by state, the counts and
 * today's tests go through inState, while the calendar uses listed directly because it shows every
 * state. The lists of tests are sorted and cut in page.
 */
import type { TestState } from "../../../src/services/quiz/collection";
import {
  collectionsOf,
  findCollection,
  type SentTest,
  STATES,
  stateByDates,
  testsOf,
} from "../../content/collections";
import type { Fields, Reply, Request, Routes } from "../routes";
import type { Register } from "./register";

const CLASS_NAMES = {
  active: "event-active",
  upcoming: "event-future",
  attempted: "event-attempted",
  missed: "event-past",
};

export function seriesRoutes(
  register: Register,
  now: () => number,
  groupsOf: (uid?: string) => string[],
): Routes {
  const listed = (collection: string, uid?: string) =>
    testsOf(collection, now()).map((test) => {
      const attempt_time = register.lastFinished(uid, test.nid)?.time_start;
      // An evaluated attempt outranks the dates, so a test counts as attempted even while it is
      // still open. A running or unevaluated attempt leaves the dates to decide.
      const state: TestState = attempt_time ? "attempted" : stateByDates(test, now());
      return { ...test, attempt_time, state };
    });
  const inState = (wanted: TestState, { nid = "", uid }: Fields) =>
    listed(nid, uid).filter(({ state }) => state === wanted);

  /** Today's tests come from all collections, so these alone tell to which one they belong. */
  const list =
    (state: TestState) =>
    ({ query }: Request) =>
      page(
        inState(state, query).map((test) => ({
          ...test,
          test_collection_titles: null,
          group_display_name: null,
        })),
        query,
      );

  return {
    "/api/getalltest_collection": ({ query }) => [
      200,
      (query.groups ?? "").split(",").flatMap(collectionsOf),
    ],
    "/api/gettest_collectionbyid": ({ query }) => {
      const collection = findCollection(query.nid ?? "");
      return collection ? [200, [collection]] : [404];
    },
    "/api/test_collection/getcount": ({ query }) => [
      200,
      Object.fromEntries(STATES.map((state) => [state, inState(state, query).length])),
    ],
    ...Object.fromEntries(STATES.map((state) => [`/api/test_collection/${state}quiz`, list(state)])),

    /** A test may stand in a collection of each of the student's groups. */
    "/api/todaystest": ({ query }) => {
      const tests = groupsOf(query.uid)
        .flatMap(collectionsOf)
        .filter(({ subscription }) => subscription === "1")
        .flatMap(({ nid }) => inState("active", { ...query, nid }));
      // Keeps the first row of each test: the ids 7, 8, 7 leave the rows at places 0 and 1.
      const once = tests.filter((test, place) => tests.findIndex(({ nid }) => nid === test.nid) === place);
      // Reads the full list, not the one without duplicates, since each repeated row brings the
      // ids of its own collection. Rows with [a] and [b] give the remaining test [a, b].
      const collections = (test: SentTest) =>
        tests.filter(({ nid }) => nid === test.nid).flatMap((row: SentTest) => row.test_collection_nids);
      return page(
        once.map((test) => ({ ...test, test_collection_nids: collections(test) })),
        query,
      );
    },

    "/api/getcalendarevents": ({ query: { groupid = "", uid, start, end } }) => [
      200,
      collectionsOf(groupid).flatMap(({ nid, subscription }) =>
        listed(nid, uid)
          // The exams alone, and the chapters' tests of one series: more would crowd a month.
          .filter((test) => test.paper || nid.startsWith("91"))
          .filter((test) => Number(test.quiz_close) >= Number(start) && Number(test.quiz_open) < Number(end))
          .map((test) => ({
            ...test,
            className: CLASS_NAMES[test.state],
            due: test.paper ? test.quiz_close : null,
            test_collection: nid,
            subscription: subscription === "1",
          })),
      ),
    ],
  };
}

function page(tests: SentTest[], { page = "0", limit = "1000", order }: Fields): Reply {
  // Sorts the given array in place, which is harmless as the callers pass a fresh one from map.
  // Without "asc" the latest opening comes first.
  const sorted = tests.sort(
    (one, other) => (Number(one.quiz_open) - Number(other.quiz_open)) * (order === "asc" ? 1 : -1),
  );
  // Pages count from 0: page 1 with a limit of 20 takes places 20 to 39. A page past the end is an
  // empty list, still with status 200.
  return [200, sorted.slice(Number(page) * Number(limit), (Number(page) + 1) * Number(limit))];
}
