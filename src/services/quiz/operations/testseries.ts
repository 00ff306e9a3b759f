import { ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { makeHttpGetCall, type Query } from "../../../core/portal";
import { fromJson, list } from "../../../core/shape";
import { platform, type SortOrder, stringify } from "../../../native";
import { reportAccessDenied } from "../../../session/denial";
import { OBJECT_USER_ID } from "../../../session/session";
import { dataOrRefusal, dual, get, known } from "../../calls";
import { TestCollection, TestCounts, TestRow, type TestState } from "../collection";

type Groups = string | readonly string[];

const byStart = (direction: "ASC" | "DESC"): SortOrder => ({
  columns: ["start_time", "quiz_id"],
  order: [direction, "ASC"],
});

/** How each state is read from the device's table, and the order that the portal is asked for. */
const STATES = {
  active: { reader: "getActiveQuizzes", sort: byStart("DESC"), order: undefined },
  upcoming: { reader: "getUpcomingQuizzes", sort: byStart("ASC"), order: "asc" },
  attempted: {
    reader: "getAttemptedQuizzes",
    sort: { columns: ["attempt_time"], order: ["DESC"] } as SortOrder,
    order: "desc",
  },
  missed: { reader: "getMissedQuizzes", sort: byStart("DESC"), order: "desc" },
} as const;

/** The device's table is always read by pages; no collection fills this one. */
const ALL = 10_000;

export const getTestCollection = dual((groups: Groups) => {
  if (platform.getNetworkState() || !settings.OFFLINE_TEST_SERIES) {
    return get("/api/getalltest_collection", { ...student(), groups }, list(TestCollection), dataOrRefusal);
  }
  const stored = platform.getAllTestCollections(OBJECT_USER_ID, stringify([groups].flat()));
  return known<TestCollection[]>(fromJson(stored, list(TestCollection)) ?? []);
});

/** A list whose first item is the collection; nothing without network, false when the student was signed out. */
export function getTestCollectionbyId(nid: string) {
  if (!platform.getNetworkState()) return undefined;
  const { status, data } = makeHttpGetCall("/api/gettest_collectionbyid", { nid }, list(TestCollection));
  if (status === 403) return reportAccessDenied();
  return (status === 200 && data) || ERROR_MESSAGE;
}

/** The portal's counts. Without network, those of a collection that is kept on the device come from there. */
export const getTestSeriesCount = dual((nid: string, groups: Groups, isKept: boolean) => {
  if (!isKept || platform.getNetworkState()) {
    return get("/api/test_collection/getcount", { ...student(), nid, groups }, TestCounts, dataOrRefusal);
  }
  const counts = { active: 0, upcoming: 0, attempted: 0, missed: 0 };
  for (const state of Object.keys(counts) as TestState[])
    counts[state] = storedTests(state, nid, groups).length;
  return known(counts);
});

/** One page, counted from 0. A collection that is kept on the device is read there, also with network. */
function testsIn(state: TestState) {
  return dual((nid: string, groups: Groups, isKept: boolean, page?: number, limit?: number) => {
    if (isKept) return known<{ quiz: TestRow[] }>({ quiz: storedTests(state, nid, groups, page, limit) });
    return askForTests(`/api/test_collection/${state}quiz`, {
      nid,
      groups,
      order: STATES[state].order,
      page,
      limit,
    });
  });
}

export const getActiveQuizzes = testsIn("active");
export const getUpcomingQuizzes = testsIn("upcoming");
export const getAttemptedQuizzes = testsIn("attempted");
export const getMissedQuizzes = testsIn("missed");

/** Today's tests of all collections. */
export const getTodaysActiveQuizzes = dual((page?: number, limit?: number) =>
  askForTests("/api/todaystest", { page, limit }),
);

function askForTests(path: string, query: Query) {
  return get(path, { ...student(), ...query }, list(TestRow), ({ status, data }) =>
    dataOrRefusal({ status, data: data && { quiz: data } }),
  );
}

function storedTests(state: TestState, nid: string, groups: Groups, page = 0, limit = ALL): TestRow[] {
  const { reader, sort } = STATES[state];
  const rows = platform[reader](
    OBJECT_USER_ID,
    nid,
    stringify([groups].flat()),
    limit,
    page,
    stringify(sort),
  );
  return fromJson(rows, list(TestRow)) ?? [];
}

function student() {
  return { auth: settings.AUTH_ENABLED, uid: OBJECT_USER_ID };
}
