/*
 * Gathers the data behind the app's first lists and prints, for each list, the milliseconds and
 * the number of native calls it took. The list functions only call the services and drop the
 * results, so no drawing is in the times. The device is installed first, then the app's modules
 * and services load, and the test fills the device's store before it measures. Each list runs
 * twice in a row, so the second column shows what the caches save.
 */
import { test } from "vitest";
import { install } from "../../device";
import { stringify } from "../../src/native/json";

const SUBJECTS = 20;
const CHAPTERS = 20; // of a subject
const TOPICS = 5; // of a chapter
const RESOURCES = 10; // of a topic

// The native objects must be there before the app's modules load.
const device = install({ persistent: false });
const { SERVICECONFIG } = await import("../../src/configurations/app/services");
const { CONTROLLER } = await import("../../src/core/controller");
const { resetAllCachedConstants } = await import("../../src/services/catalogue/cache");
const { viewedByChapter, viewingsBelow } = await import("../../src/services/catalogue/viewings");
const { progressByChapter, progressBySubject } = await import("../../src/services/progress/progress");
const { getSubjectsWithChapters } = await import("../../src/shell/groups/groups");

// The configuration goes in before the services are loaded, and the services are loaded before
// getService asks for them. A list that needs another service must have it named in loadServices
// too.
CONTROLLER.loadConfig(SERVICECONFIG, {});
await CONTROLLER.loadServices("Category", "Chapter", "Course", "Settings");
const category = CONTROLLER.getService("Category");
const chapter = CONTROLLER.getService("Chapter");
const course = CONTROLLER.getService("Course");

/** The lists that the first screens draw, each with all that its rows tell. */
const lists: Record<string, () => void> = {
  "subjects with their counts"() {
    for (const { nid } of getSubjectsWithChapters("1")) {
      category.getVideosCount(nid, "", "1");
      category.getEbookCount(nid, "", "1");
      category.getQuizzesCount(nid, "", "1");
    }
  },
  "a subject's chapters with progress"() {
    viewedByChapter("s0", "1");
    for (const { nid } of category.getCoursesForCategory("s0", "1").chapter) {
      course.getEbookCount("s0", nid, "1");
      category.getResourcesCount("s0", nid, "1");
    }
  },
  "a chapter's topics with contents"() {
    viewingsBelow("s0c0", "course", "1");
    // One call for each topic of the chapter, so five with TOPICS at 5.
    for (const { nid } of course.getChaptersForCourse("s0c0").topic) chapter.getResourcesForChapter(nid);
  },
  "the dashboard of the subjects": () => progressBySubject(getSubjectsWithChapters("1"), ["1"]),
  "the dashboard of a subject": () => progressByChapter("s0", "1"),
};

test("lists of the first screens", () => {
  fillStore();
  const row = (...cells: string[]) => cells.map((cell) => cell.padEnd(36)).join("");
  const rows = Object.entries(lists).map(([name, draw]) => {
    // Without this, a list would find what the lists before it had left in the caches, and "first
    // time" would depend on their order. The two measurements in the row run from left to right,
    // so the second meets what the first cached.
    resetAllCachedConstants();
    return row(name, measure(draw), measure(draw));
  });
  console.log([row("", "first time", "again"), ...rows].join("\n"));
});

function measure(draw: () => void): string {
  // The device's log of calls keeps growing, so the cost of a step is the difference in its
  // length. The calls that fillStore or an earlier list made do not count.
  const calls = device.calls().length;
  const start = performance.now();
  draw();
  const time = performance.now() - start;
  return `${time.toFixed(1)} ms, ${device.calls().length - calls} native calls`;
}

function fillStore() {
  const { store } = device;
  const add = (parent: string, parentId: string, type: string, nid: string) => {
    store.saveObject(type, nid, "content", stringify({ nid, title: `The ${type} ${nid}`, type: "Video" }));
    store.addRelation(parent, parentId, type, nid);
    // Each record also hangs directly on group "1", the group that the lists pass to the services.
    store.addRelation("group", "1", type, nid);
    return nid;
  };
  // A single result, for the quiz of the first subject's first chapter, whose id the loops below
  // build as "s0" + "c0" + "q".
  store.saveObject("quiz_result", "1", "content", stringify({ result_id: "1", nid: "s0c0q", score: 50 }));
  for (let s = 0; s < SUBJECTS; s++) {
    // Ids grow with the depth: subject s0, chapter s0c0, topic s0c0t0, content s0c0t0r0. The lists
    // above rely on this when they ask for "s0" and "s0c0". In all there are 400 chapters, 2,000
    // topics and 20,000 contents.
    const subject = add("group", "1", "subject", `s${s}`);
    for (let c = 0; c < CHAPTERS; c++) {
      const chapter = add("subject", subject, "chapter", `${subject}c${c}`);
      add("chapter", chapter, "book", `${chapter}b`);
      add("chapter", chapter, "quiz", `${chapter}q`);
      for (let t = 0; t < TOPICS; t++) {
        const topic = add("chapter", chapter, "topic", `${chapter}t${t}`);
        for (let r = 0; r < RESOURCES; r++) add("topic", topic, "content", `${topic}r${r}`);
      }
    }
  }
}
