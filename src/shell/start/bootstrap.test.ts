import { beforeEach, expect, test, vi } from "vitest";
import { StandInDevice } from "../../../device";
import { LECTURE_WITH_BREAKS } from "../../../device/content/breaks";
import { device, expectError } from "../../../device/test";
import { VIEWCONFIG } from "../../configurations/app/screens";
import { SERVICECONFIG } from "../../configurations/app/services";
import { CONTROLLER } from "../../core/controller";
import { saveRecord } from "../../core/objectstore";
import { navigation } from "../../core/startpage";
import { storeSessionUser } from "../../session/session";

const MEDICAL = "233758";
const JEE = "218151";
const FOUNDATION = "252310";
const { platform, portal } = device;

const opened = vi.spyOn(navigation, "open").mockImplementation(() => {});

/** Runs the bootstrap and gives the one page that it opens at its end. */
async function bootstrap(groups: string[]) {
  const student = { uid: "1001", username: "student@example.com", email: "student@example.com" };
  storeSessionUser({ ...student, groups });
  // A test may run this several times. Without clearing, the page of the earlier run would satisfy
  // the poll at once.
  opened.mockClear();
  CONTROLLER.loadView("Bootstrap");
  await expect.poll(() => opened).toHaveBeenCalled();
  expect(opened).toHaveBeenCalledOnce();
  return opened.mock.lastCall?.[0];
}

/**
 * Gives undefined for a group without a record, since an empty answer is replaced by "{}", which
 * holds no status.
 */
const statusOf = (group: string) =>
  JSON.parse(platform.getObjectProperty("group_bootstrap", group, "content") || "{}").bootstrapStatus;

/** What that path of the portal has been asked for, by this key of the query. */
const askedFor = (path: string, key: string) =>
  device.calls("makeAsyncTaskCall").flatMap(({ values: [task] }) => {
    const { pathname, searchParams } = new URL(JSON.parse(String(task)).url);
    // flatMap drops the empty array, so requests to other paths leave no trace in the list.
    return pathname === path ? searchParams.get(key) : [];
  });

beforeEach(() => {
  window.SETTINGS = {};
  CONTROLLER.loadConfig(SERVICECONFIG, VIEWCONFIG);
});

test("an empty device gets all that the native side would have put there", async () => {
  window.SETTINGS = { VIDEO_INDEX_ENABLED: true };
  expect(await bootstrap([MEDICAL, JEE])).toBe("index.html");
  expect(platform.getBootstrapStatus()).toBe("completed");

  // A second device, filled at its sign-in, is the model for what the bootstrap has to store.
  const native = new StandInDevice({ persistent: false });
  native.signIn();
  for (const type of ["subject", "chapter", "topic", "content", "book", "quiz"]) {
    for (const group of [MEDICAL, JEE]) {
      // The raw strings are compared, so the order of the objects and their fields count as well,
      // not just their ids.
      expect(platform.getRelatedObjects("group", group, type)).toBe(
        native.platform.getRelatedObjects("group", group, type),
      );
    }
  }

  const list = (type: string) => JSON.parse(platform.getRelatedObjects("group", JEE, type))[type];
  const questions = platform.getDataFromFileSystem(
    `video/${list("quiz")[0].nid}/${list("quiz")[0].nid}.quiz`,
  );
  expect(JSON.parse(questions)).toContainEqual(expect.objectContaining({ type: "multichoice" }));
  const [collection, ...others] = list("test_collection");
  expect([collection.available_offline, collection.body, others.length]).toEqual(["1", undefined, 0]);
  // The second argument of the call is the collection's nid, so the count covers the tests stored
  // for this collection.
  const tests = device.calls("addOrUpdateTestSeries").filter(({ values }) => values[1] === collection.nid);
  expect(tests).toHaveLength(collection.quiz_count);
  // One job for each of the two groups, registered before its download.
  expect(JSON.parse(platform.getAllCronJobs())).toHaveLength(2);
});

test("a bootstrap stops at the first failure and is taken up from there", async () => {
  expect(await bootstrap([MEDICAL])).toBe("index.html");
  // Unless the deployment asks for them, the lectures get no index.
  expect(platform.getRelatedObjects("content", LECTURE_WITH_BREAKS, "videoindex")).not.toContain("Flux");
  // MEDICAL is complete from the run before and is passed over, so this failure hits JEE. The loop
  // ends there and FOUNDATION isn't begun, which leaves completed, failed and undefined.
  portal.force("/api/test_collection/missedquiz", 500);
  expectError("The portal's content did not come");
  expect(await bootstrap([MEDICAL, JEE, FOUNDATION])).toMatch(
    /^bootstrapfailed.html\?classname=Class%20XII%20%26/,
  );
  expect([platform.getBootstrapStatus(), ...[MEDICAL, JEE, FOUNDATION].map(statusOf)]).toEqual([
    "failed",
    "completed",
    "failed",
    undefined,
  ]);

  // Without a status the portal answers this path as usual again.
  portal.force("/api/test_collection/missedquiz");
  portal.force("/api/getallsubjects", 500);
  expectError("The portal's content did not come");
  expect(await bootstrap([FOUNDATION]), "a group without its subjects").toMatch(/^bootstrapfailed/);
  portal.force("/api/getallsubjects");
  // The app was closed while this group's content was on its way.
  saveRecord("group_bootstrap", FOUNDATION, { nid: FOUNDATION, bootstrapStatus: "started" });
  // A group counts as done at "completed" alone, so both the failed JEE and the started FOUNDATION
  // are taken up, while MEDICAL is left as it is.
  expect(await bootstrap([MEDICAL, JEE, FOUNDATION])).toBe("index.html");
  expect([MEDICAL, JEE, FOUNDATION].map(statusOf)).toEqual(["completed", "completed", "completed"]);
  // One request for each time that a group's download was begun: MEDICAL once, JEE and FOUNDATION
  // twice, first for the try that failed and then for the one that succeeded. The pattern keeps
  // the last word of the title with at most one sign after it.
  expect(askedFor("/api/getallsubjects", "groups").map((title) => /\w+\W?$/.exec(title ?? "")?.[0])).toEqual([
    "Medical)",
    "Main)",
    "Foundation",
    "Main)",
    "Foundation",
  ]);
});

test("another try asks only for the questions that haven't come, and after a reset for all, once", async () => {
  const path = "/api/getquestionsforquiz";
  const { saveDataToFileSystem } = platform;
  // The first file is still saved, but from then on the portal refuses questions, so the second
  // quiz is the one that gets lost. Later saves go to the real operation again.
  vi.spyOn(platform, "saveDataToFileSystem").mockImplementationOnce((...file) => {
    portal.force(path, 400);
    return saveDataToFileSystem(...file);
  });
  expectError("The network was lost");
  expect(await bootstrap([JEE])).toMatch(/^bootstrapfailed/);
  portal.force(path);
  expect(await bootstrap([JEE])).toBe("index.html");
  const quizzesOf = (group: string): string[] =>
    JSON.parse(platform.getRelatedObjects("group", group, "quiz")).quiz.map(
      ({ nid }: { nid: string }) => nid,
    );
  // With quizzes A, B and C the log reads A, B, B, C. The first B is the lost request, and the
  // rest begins with its repetition; A isn't asked for again.
  const [first, lost, ...rest] = askedFor(path, "nid");
  expect([first, ...rest]).toEqual(quizzesOf(JEE));
  expect(lost).toBe(rest[0]);

  platform.deleteDatabase();
  await bootstrap([JEE, MEDICAL]);
  const ofBoth = new Set([...quizzesOf(JEE), ...quizzesOf(MEDICAL)]);
  // The offset skips the requests of the first two runs: those in rest, and the two taken out
  // before it. The Set keeps a quiz that both groups share at its first place, so a second request
  // for it would fail the test.
  expect(askedFor(path, "nid").slice(rest.length + 2)).toEqual([...ofBoth]);
});

test("the group is noted before the device, so that the next start finds it whenever the app ends", async () => {
  // Taken before the spy is set, since the replacement calls it and would otherwise call itself.
  const { setBootstrapStatus } = platform;
  const noted: unknown[] = [];
  vi.spyOn(platform, "setBootstrapStatus").mockImplementation((status) => {
    // The group's status is read before the device's is passed on. A pair of equal words therefore
    // proves that the group's record was written first.
    noted.push([status, statusOf(JEE)]);
    setBootstrapStatus(status);
  });
  await bootstrap([JEE]);
  expect(noted).toEqual([
    ["started", "started"],
    ["completed", "completed"],
  ]);
});
