/*
 * Compares the app's main waits, from the start to a playing lecture, with the least that a bare
 * page needs for the same picture. Each comparison gives compare a ratio to reach, a way to time
 * the app and a way to time the bare page, and may fill the store before the start. The helpers
 * build on each other: openLecture goes through openChapter, which goes through the start page,
 * and each returns only the time of its last tap.
 */
import type { Page } from "playwright";
import { START_PAGE } from "../roads/kit/webview";
import { type Copy, compare, openBare } from "./kit/compare";
import { timeBare, timeLoad, timeTap } from "./kit/times";

/** The stream's library as a page without modules has it. */
declare const Hls: typeof import("hls.js").default;

const CARD = ".category .card";
const CHAPTER = "#course_detail_wrapper_3121";
const ROW = ".row .resource";
const lecture = (nid: string) => `#topic_title_wrapper_${nid} .resource`;

compare("start to the subjects' cards", {
  goal: 1.5,
  fill: twelveSubjects,
  app: (page) => timeLoad(page, CARD, () => page.goto(START_PAGE)),
  // Here the copy's body is part of the loaded markup, as the app's side is also timed from the
  // loading of a page.
  bare: (page, copy) => timeLoad(page, CARD, () => openBare(page, copy, copy.body)),
});

compare("chapter with 300 contents", {
  goal: 1.2,
  fill: longChapter,
  app: openChapter,
  bare: timeBare,
});

compare("back from a lecture to that chapter", {
  goal: 1.5,
  fill: longChapter,
  async app(page) {
    // The time that openLecture returns is dropped; only the way back counts.
    await openLecture(page, "92005");
    return timeTap(page, "back", ROW);
  },
  bare: timeBare,
});

compare("first lecture, file", {
  goal: 1.8,
  // With the file on the device the lecture need not be streamed. The next comparison opens the
  // same lecture without this step.
  fill: () => window.device?.files.put("511211", "v1-511211"),
  app: (page) => openLecture(page, "511211"),
  bare: bareVideo,
});

compare("first lecture, stream", {
  goal: 3.2,
  app: (page) => openLecture(page, "511211"),
  bare: bareVideo,
});

compare("later lecture, stream", {
  goal: 2.2,
  async app(page) {
    // Another lecture is opened and left first, so that what the first playback sets up is not in
    // the time of the second.
    await openLecture(page, "521211");
    await timeTap(page, "back", ROW);
    return timeTap(page, lecture("511211"), "video");
  },
  bare: bareVideo,
});

compare("first lecture, stream, weak network", {
  goal: 2,
  app: (page) => openLecture(page, "521212", weaken),
  bare: bareStream,
});

async function openChapter(page: Page): Promise<number> {
  await page.goto(START_PAGE);
  await page.click("#category_2726 .card");
  return timeTap(page, CHAPTER, ROW);
}

async function openLecture(page: Page, nid: string, prepare?: typeof weaken): Promise<number> {
  await openChapter(page);
  // The network slows down only once the chapter is on the screen, so just the lecture's own
  // loading suffers from it.
  await prepare?.(page);
  return timeTap(page, lecture(nid), "video");
}

function bareVideo(page: Page, copy: Copy): Promise<number> {
  // The copied screen's body gives way to a lone video element; only the styles of the copy
  // remain.
  const body = '<video src="/video/511211/lecture_480.mp4" width="360" autoplay></video>';
  return timeBare(page, { ...copy, body }, "video");
}

/** The stream's library alone in the page. */
async function bareStream(page: Page, copy: Copy): Promise<number> {
  await openBare(page, copy, '<video width="360" muted autoplay></video>');
  await page.addScriptTag({ url: "/node_modules/hls.js/dist/hls.light.min.js" });
  // Comes after the library has loaded, so its download at full speed is outside the measured
  // time, and the stream alone meets the weak network.
  await weaken(page);
  return page.evaluate(async () => {
    const [end, start] = [shown("video"), performance.now()];
    const player = new Hls({ enableWorker: false, progressive: true });
    player.loadSource("/stream/heavylist");
    player.attachMedia(document.querySelector("video") as HTMLVideoElement);
    return (await end) - start;
  });
}

/** From now on the page has the network of a student outside the towns. */
async function weaken(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  // The protocol counts bytes per second: 1.6 megabits are 200,000 bytes.
  const throughput = 1_600_000 / 8;
  await session.send("Network.emulateNetworkConditions", {
    offline: false,
    latency: 150,
    downloadThroughput: throughput,
    uploadThroughput: throughput,
  });
}

/** Runs in the page: as many cards as a whole course has. */
function twelveSubjects(): void {
  // The source text of this function is put into the page's script by compare, so it can use the
  // page's globals but no constant or import of this module. The same holds for longChapter.
  const store = window.device?.store;
  for (let nid = 9701; nid <= 9708; nid++) {
    const record = { nid: `${nid}`, tid: `${nid}`, title: `Subject ${nid}` };
    store?.saveObject("subject", nid, "content", JSON.stringify(record));
    store?.addRelation("group", "233758", "subject", nid);
    // All the added subjects share the one chapter 3121.
    store?.addRelation("subject", nid, "chapter", "3121");
  }
}

/** Runs in the page: 30 topics of 10 lectures, many with titles that wrap. */
function longChapter(): void {
  const store = window.device?.store;
  const add = (parent: string, parentId: string, type: string, record: { nid: string; title: string }) => {
    store?.saveObject(type, record.nid, "content", JSON.stringify(record));
    store?.addRelation(parent, parentId, type, record.nid);
    store?.addRelation("group", "233758", type, record.nid);
  };
  // Takes the chapter's present topics away, so that it has just the 30 added below, with 300
  // lectures.
  store?.removeRelationOfType("chapter", "3121", "topic");
  for (let topic = 900; topic < 930; topic++) {
    add("chapter", "3121", "topic", { nid: `${topic}`, title: `Topic ${topic}` });
    for (let place = 0; place < 10; place++) {
      // Topic 920 and place 5 give 92005, the lecture that the comparison "back from a lecture to
      // that chapter" opens. A change to this pattern must be made there too.
      const nid = `${topic}0${place}`;
      // The addition is repeated 0 to 3 times: place 4 has the bare title, place 7 the longest.
      const title = `Lecture ${nid}${" on charges and fields".repeat(place % 4)}`;
      const video = { nid, title, type: "Video", filetype: "mp4", youtube_id: `v1-${nid}`, duration: "60" };
      add("topic", `${topic}`, "content", video);
    }
  }
}
