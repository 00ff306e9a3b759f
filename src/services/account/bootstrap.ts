import {
  OBJECT_CATEGORIES,
  OBJECT_GROUP,
  OBJECT_GROUPS,
  OBJECT_PRESET,
  OBJECT_QUIZ,
  OBJECT_TEST_COLLECTION,
} from "../../config/constants";
import { settings } from "../../config/settings";
import { childrenOf, readRecord, saveRecord } from "../../core/objectstore";
import { makeAsyncTaskCall, NO_ANSWER, type Query, type Reply } from "../../core/portal";
import { dictionary, fromJson, id, list, oneOf, record, type Shape, text } from "../../core/shape";
import { pause, RETRY_PAUSE } from "../../core/time/pause";
import { type BootstrapStatus, platform, stringify } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { Quiz } from "../catalogue/quiz";
import { Group } from "../catalogue/records";
import { saveCatalogue, saveGroup, Tree } from "../catalogue/savecatalogue";
import { contentPath } from "../content/contentfiles";

/** The portal's status while it is still putting a catalogue together. */
const NOT_READY = 103;
const NOT_SUBSCRIBED = 401;
const TRIES = 101;

const GROUP_BOOTSTRAP = `${OBJECT_GROUP}_bootstrap`;
/** The versions of the quizzes whose questions have come, by the quizzes' ids. Groups share many of them. */
const QUIZ_VERSIONS = [`${OBJECT_QUIZ}_versions`, 1] as const;

/** A download is true once all has come. A failure ends it, is logged, and gives nothing. */
type Download = Promise<boolean | undefined>;

/** Asks the student whether to go on after many tries. */
type WantsToRetry = () => Promise<boolean>;

/** Brings the portal's content onto the device, and knows how far each group is. */
export class BootstrapService {
  async downloadAllGroups(): Download {
    const groups = dataOf(await ask(`/api/getall${OBJECT_GROUPS}`, { preset: OBJECT_PRESET }, Group));
    for (const group of groups) saveGroup(group);
    return true;
  }

  /** The languages, for choosing one by its name. A student can begin without them, so a failure is only noted. */
  async downloadAllLanguages(): Promise<void> {
    const { status, data } = await ask("/api/getalllanguages", {}, record({ tid: id }));
    if (status !== 200 || !data) return platform.logMessage("The languages did not come.");
    for (const language of data) saveRecord("lang", language.tid, language);
  }

  /** The group's subjects with all below them, and the questions of the chapters' quizzes. */
  async downloadAllCategories(groupid: string, wantsToRetry: WantsToRetry): Download {
    const query = {
      preset: OBJECT_PRESET,
      groups: readRecord(OBJECT_GROUP, groupid, Group)?.title,
      t: Date.now(),
    };
    const request = () => ask(`/api/getall${OBJECT_CATEGORIES}`, query, Tree);
    saveCatalogue(groupid, dataOf(await this.whenReady(request, wantsToRetry)));
    await downloadQuestions(groupid);
    return true;
  }

  /** The group's test collections that can be taken without network, with their tests. */
  async downloadTestCollections(groupid: string): Download {
    const query = { auth: settings.AUTH_ENABLED, groups: groupid };
    const reply = await ask("/api/getalltest_collection", query, TestCollection);
    const collections = reply.status === NOT_SUBSCRIBED ? [] : dataOf(reply);
    for (const [index, collection] of collections.entries()) {
      if (collection.available_offline !== "1") continue;
      const { nid } = collection;
      saveRecord(OBJECT_TEST_COLLECTION, nid, { ...collection, body: undefined });
      platform.addRelation(OBJECT_GROUP, groupid, OBJECT_TEST_COLLECTION, nid, index + 1);
      for (const state of ["active", "upcoming", "attempted", "missed"]) {
        await downloadTests(`/api/test_collection/${state}quiz`, nid, query);
      }
    }
    return true;
  }

  /** The reply, once the portal has put it together. */
  async whenReady<T>(request: () => Promise<Reply<T>>, wantsToRetry: WantsToRetry) {
    const reply = await request();
    return reply.status === NOT_READY ? this.retry(request, wantsToRetry) : reply;
  }

  /** Asks again every five seconds until a good reply comes; after many tries only if the student wants it. */
  async retry<T>(
    request: () => Promise<Reply<T>>,
    wantsToRetry: WantsToRetry,
  ): Promise<Reply<T> | undefined> {
    for (let tries = 0; tries < TRIES; tries++) {
      await pause(RETRY_PAUSE);
      const reply = await request();
      if (reply.status === 200) return reply;
    }
    return (await wantsToRetry()) ? this.retry(request, wantsToRetry) : undefined;
  }

  /** How far the device is and, with a group, how far that one is. */
  setBootstrapStatus(status: BootstrapStatus, group?: Group): void {
    // The group first: a download that no group is noted for is the native side's, and the pages never take it up.
    if (group) this.setGroupStatus(status, group);
    platform.setBootstrapStatus(status);
  }

  setGroupStatus(bootstrapStatus: BootstrapStatus, group: Group): void {
    saveRecord(GROUP_BOOTSTRAP, group.nid, { ...group, bootstrapStatus });
  }

  getGroupStatus(groupid: string): BootstrapStatus {
    return readRecord(GROUP_BOOTSTRAP, groupid, GroupStatus)?.bootstrapStatus ?? "ready";
  }
}

const GroupStatus = record({ bootstrapStatus: oneOf("ready", "started", "completed", "failed") });
const TestCollection = record({ nid: id, available_offline: text });
const Test = record({ nid: id });
const QuestionList = list(record({ nid: id }));
/** The portal may encode them twice. */
const Questions = (value: unknown) => QuestionList(value) ?? fromJson(value, QuestionList);

function ask<T>(path: string, query: Query, entry: Shape<T>): Promise<Reply<T[]>> {
  return makeAsyncTaskCall("get", path, { uid: OBJECT_USER_ID, ...query }, "", list(entry));
}

function dataOf<T>(reply: Reply<T> | undefined): T {
  if (reply?.status !== 200 || !reply.data) throw new Error("The portal's content did not come");
  return reply.data;
}

/**
 * A quiz can be taken without network once its questions are there. Another try leaves out those that have come. Their
 * files can't tell which: they outlive a reset.
 */
async function downloadQuestions(groupid: string): Promise<void> {
  const versions = readRecord(...QUIZ_VERSIONS, dictionary(text)) ?? {};
  for (const { nid, changed } of childrenOf(OBJECT_GROUP, groupid, OBJECT_QUIZ, Quiz)) {
    if (versions[nid] === changed) continue;
    const reply = await makeAsyncTaskCall("get", "/api/getquestionsforquiz", { nid }, "", Questions);
    if (reply.status === NO_ANSWER) throw new Error("The network was lost");
    if (reply.status !== 200) continue;
    // The portal may have none for it.
    if (reply.data) platform.saveDataToFileSystem(contentPath(nid, `${nid}.quiz`), stringify(reply.data));
    versions[nid] = changed;
    saveRecord(...QUIZ_VERSIONS, versions);
  }
}

async function downloadTests(path: string, collection: string, query: Query): Promise<void> {
  for (let page = 0; ; page++) {
    const tests = dataOf(await ask(path, { ...query, nid: collection, page, limit: 50 }, Test));
    if (!tests.length) return;
    for (const test of tests) {
      const kept = { ...test, external_id: undefined, external_name: undefined };
      saveRecord(OBJECT_QUIZ, test.nid, kept);
      platform.addOrUpdateTestSeries(stringify(kept), collection);
    }
  }
}
