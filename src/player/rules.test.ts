/*
 * Holds the player's rules that can be checked without a video element: the choice of a rendition,
 * the second to start at, the seconds watched, the break on offer and the signing of addresses.
 * Most tests are tables that pair an input with the result expected of it. Where a rule depends on
 * what came before, the test carries that state from step to step itself.
 */
import { expect, test, vi } from "vitest";
import { BreakSchedule } from "../services/catalogue/records";
import { type Cue, cuesOf, dueCue } from "./cuepoints";
import { nearestRendition, renditionsOf } from "./engines/renditions";
import { signed } from "./engines/signing";
import { TimeTracker } from "./tracker";
import { startPoint } from "./watching/startpoint";

// The highest resolution is offered first, and one with an empty address is left out. In the
// second row 240 and 720 are equally far from 480, and the lower one wins.
test.each<[playerUrl: Record<string, string>, wanted: string, offered: string[], first: string | undefined]>([
  [{ 240: "a", 480: "b", 720: "c" }, "480", ["720", "480", "240"], "b"],
  [{ 240: "a", 480: "", 720: "c" }, "480", ["720", "240"], "a"],
  [{ 240: "a", 480: "b" }, "720", ["480", "240"], "b"],
  [{ 240: "a" }, "480", ["240"], "a"],
  [{ "240,480,720": "file" }, "480", ["240,480,720"], "file"],
  [{}, "480", [], undefined],
])("%o offers its addresses and starts next to %s", (playerUrl, wanted, offered, first) => {
  const renditions = renditionsOf(playerUrl);
  expect(renditions.map(({ resolution }) => resolution)).toEqual(offered);
  expect(nearestRendition(renditions, wanted)?.src).toBe(first);
});

// Resuming goes back ten seconds and drops the fraction: 11.4 gives 1. A wanted zero is a place
// like any other and beats the last position. A wanted place beyond the end is ignored, so "10:05"
// in a lecture of 100 seconds falls back to 50 and gives 40.
test.each([
  [95, "", undefined, { time: 0, isResumed: false }],
  // The student has left it there earlier.
  ["100", "", { lastseentime: "11.4" }, { time: 1, isResumed: true }],
  ["01:40", undefined, { lastseentime: 10, lastseenduration: 50 }, { time: 0, isResumed: false }],
  [100, "", { lastseentime: "0", lastseenduration: "50" }, { time: 40, isResumed: true }],
  [100, "", { lastseentime: 90 }, { time: 0, isResumed: false }],
  [100, "", { endtime: "1700000000" }, { time: 0, isResumed: false }],
  [undefined, "", { lastseentime: 50 }, { time: 0, isResumed: false }],
  // A note, a bookmark, a solution.
  [700, "10:05m", { lastseentime: 50 }, { time: 605, isResumed: false }],
  [undefined, 12.6, undefined, { time: 12.6, isResumed: false }],
  [100, "00:00m", { lastseentime: 50 }, { time: 0, isResumed: false }],
  [100, 0, { lastseentime: 50 }, { time: 0, isResumed: false }],
  [100, "10:05", { lastseentime: 50 }, { time: 40, isResumed: true }],
  ["119.6", "01:59", undefined, { time: 0, isResumed: false }],
  ["119.6", "01:58", undefined, { time: 118, isResumed: false }],
])("a lecture of %s s asked for %s starts at the right second", (duration, wanted, last, start) => {
  // The default stands first, so that a row's own `endtime` replaces it.
  expect(startPoint(duration, wanted, last && { endtime: "0", ...last })).toEqual(start);
});

// What is played twice counts twice: the second row is 20 + 10 + 10 + 5 = 45. Jumps between
// stretches add nothing, and the result is in whole seconds, so 1.2 gives 1.
test.each<[watched: number, ...stretches: [from: number, to: number][]]>([
  [65, [0, 65]],
  // Back and forward by ten, then far ahead.
  [45, [0, 20], [10, 20], [30, 40], [900, 905]],
  [1, [0, 1.2], [290, 290]],
  [0, [30, 30]],
])("%s s are watched in the stretches %o %o %o %o", (watched, ...stretches) => {
  const tracker = new TimeTracker();
  for (const [from, to] of stretches) {
    tracker.start(from);
    // Quarter seconds stand for the updates of a playing lecture, so `end` must carry a stretch on
    // and not close it. The call after the loop adds the exact end, such as 1.2, which the steps
    // miss.
    for (let position = from; position < to; position += 0.25) tracker.end(position);
    tracker.end(to);
  }
  expect(tracker.getDuration()).toBe(watched);
});

// A schedule maps a start to break ids, and each id to its end or null. The start belongs to the
// break and the end does not: from 60 to 90 it is offered at 60 and 89, but not at 59 or 90. A
// start of -1 means the end of the lecture, here 600.
test.each<[offered: string, schedule: unknown, ...positions: number[]]>([
  ["- 1 1 -", { 60: { 1: "90" } }, 59, 60, 89, 90],
  // One without an end is followed by others, and does not come again behind them.
  ["1 2 - 3", { 10: { 1: null }, 60: { 2: 90 }, 100: { 3: null } }, 50, 60, 95, 100],
  // The lower id wins of two at once, and the later one of two that a jump has passed.
  ["7 -", { 60: { 12: null, 7: 90 }, 10: { 3: null } }, 70, 9],
  ["1 - 1", { 60: { 1: 90 } }, 60, 30, 61],
  ["1 - 1", { 60: { 1: 90 } }, 60, 95, 80],
  // A break before the lecture is not repeated after a jump back.
  ["1 2 -", { 0: { 1: null }, 60: { 2: 90 } }, 0, 60, 30],
  ["- 1", { "-1": { 1: null } }, 599, 600],
  ["- 1", { "-1000": { 1: -1000 } }, 599, 600],
  ["-", {}, 10],
])("offers %s for %o at %i, %i, %i, %i", (offered, schedule, ...positions) => {
  let last: Cue | undefined;
  // The order of the positions matters. `last` keeps the latest cue through positions without one,
  // and by it `dueCue` tells a break that is already over from one that a jump back makes due
  // again.
  const due = positions.map((position) => {
    const cue = dueCue(cuesOf(BreakSchedule(schedule) ?? {}, 600), position, last);
    last = cue ?? last;
    return cue?.breakId ?? "-";
  });
  expect(due.join(" ")).toBe(offered);
});

test("requests of a stream say how they are signed, or are", () => {
  // The signature holds the time, so the clock must stand still. `signed` rounds to whole seconds,
  // which turns the 600 ms into the 1700000001 of the header.
  vi.useFakeTimers({ now: 1_700_000_000_600 });
  const sign = (path: string) => signed(`https://cdn.example.com${path}`);
  expect(sign("/a.ts")).toEqual({ uri: "https://cdn.example.com/a.ts", headers: {} });
  expect(sign("/getplaylistm3u8?nid=1").uri).toBe("https://cdn.example.com/getplaylistm3u8?nid=1&signtype=2");
  expect(sign("/gettsm3u8?nid=1").headers).toEqual({
    "corvane-auth": "1700000001-8c72599d65e031b493dc8141f7851844",
  });
  vi.useRealTimers();
});
