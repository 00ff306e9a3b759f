import { groupRecords, subjectsOfGroup, type Tree } from "../../content/course";
import type { SentQuiz } from "../../content/sent";
import type { Reply, Request, Routes, Surroundings } from "../routes";

const DAY = 24 * 60 * 60;

/** When the tests of a state open and close, in seconds from now. */
const times = {
  active: [-DAY, DAY],
  upcoming: [DAY, 2 * DAY],
  attempted: [-3 * DAY, -2 * DAY],
  missed: [-2 * DAY, -DAY],
} as const;
const states = Object.keys(times) as (keyof typeof times)[];

/** Each group has two collections of tests; those of the first can be taken without network. */
function collectionsOf(group: string) {
  return groupRecords
    .filter(({ nid }) => nid === group)
    .flatMap(({ nid, title }) => [
      collection(`91${nid}`, `Weekly Tests: ${title}`, "1"),
      collection(`92${nid}`, `All India Tests: ${title}`, "0"),
    ]);
}

function collection(nid: string, title: string, available_offline: string) {
  const quiz_count = testsOf(nid).length;
  return {
    nid,
    title,
    subscription: "1",
    visibility: "0",
    available_offline,
    quiz_count,
    syllabus: "",
    body: title,
  };
}

/** One test for each chapter of the group. */
function testsOf(collectionNid: string) {
  const group = collectionNid.slice(2);
  const chapters = subjectsOfGroup(group).flatMap(({ chapter }) => chapter as Tree[]);
  return chapters.flatMap(({ quiz }) => {
    const test = (quiz as Tree<SentQuiz>[]).find(({ type }) => type === "certificate");
    return test
      ? [{ ...test, nid: collectionNid.slice(0, 2) + test.nid, quiz_always: "0", groups: [group] }]
      : [];
  });
}

export function routes({ now }: Surroundings): Routes {
  const list =
    (state: keyof typeof times) =>
    ({ query }: Request): Reply => {
      const { nid = "", page = "0", limit = "6" } = query;
      const [opens, closes] = times[state];
      const seconds = Math.floor(now() / 1000);
      const tests = testsOf(nid).filter((_, index) => states[index % states.length] === state);
      return [
        200,
        tests.slice(Number(page) * Number(limit), (Number(page) + 1) * Number(limit)).map((test) => ({
          ...test,
          quiz_open: String(seconds + opens),
          quiz_close: String(seconds + closes),
          allow_offline_attempts: "1",
          test_collection_nids: [nid],
          external_id: "",
          external_name: "",
        })),
      ];
    };

  return {
    "/api/getalltest_collection": ({ query }) => [
      200,
      (query.groups ?? "").split(",").flatMap(collectionsOf),
    ],
    ...Object.fromEntries(states.map((state) => [`/api/test_collection/${state}quiz`, list(state)])),
  };
}
