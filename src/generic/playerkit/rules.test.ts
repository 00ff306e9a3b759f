/*
 * Checks the kit's rules on plain values, without loading a video: cues, timed windows, the kind
 * of player, index items, formats and markup. The cue functions write to the marks they are given,
 * so tests take new ones from `marks`. The dispatcher also looks at `PlayerManager.activeBreak`,
 * which is shared state and has to be undefined again after use.
 */
import { expect, test } from "vitest";
import { PlayerManager } from "../../player/manager";
import { barTime } from "./bar/pages";
import { chainOf, type IndexItem, lineAt } from "./items/items";
import { playerWidth } from "./offline";
import { safeNodes } from "./page/markup";
import { notePosition, takeCue } from "./player/cues";
import { playerKind } from "./player/kind";
import { dueWindows } from "./player/windows";
import { CuePointDispatcher } from "./youtube/dispatcher";

/**
 * -1 means no break so far; 0 would be the time of a possible break.
 */
const marks = (skipPreBreak = false) => ({
  skipPreBreak,
  currentDuration: 0,
  lastStoppedDuration: -1,
  prevBreakDuration: -1,
});

test("a cue is handled once, and again after the position has gone back before it", () => {
  const own = marks();
  // Times are in milliseconds. The second 0 and the second 5000 are refused, as each has just been
  // handled.
  expect([0, 0, 5000, 5000, 9000].map((time) => takeCue(own, time))).toEqual([
    true,
    false,
    true,
    false,
    true,
  ]);
  expect(own).toMatchObject({ currentDuration: 9000, lastStoppedDuration: 9000, prevBreakDuration: 5000 });
  // 7000 lies before 9000, so the later cue is free again.
  notePosition(own, 7000);
  expect(takeCue(own, 9000)).toBe(true);
  expect(takeCue(marks(true), 0)).toBe(false);
});

// From 4.9 to 6.0 the step is 2, and seconds 5 and 6 are both looked at. From 4.9 to 9.9 it is 5,
// more than the longest step, so only second 9 is. The cue at 4600 is no whole second and is never
// looked up.
test.each([
  ["a whole second is found once", [4.9, 5.0, 5.9], false, [5000]],
  ["one that a fast video passes between two polls", [4.9, 6.0], false, [5000]],
  ["a jump skips it", [4.9, 9.9], false, []],
  ["a break between seconds never opens", [4.6], false, []],
  ["going back frees it", [5.2, 3, 5.1], false, [5000, 5000]],
  ["the one at the start", [0.4], false, [0]],
  ["unless a preview skips it", [0.4], true, []],
])("polling for cues: %s", (_, positions, skips, expected) => {
  const [own, opened] = [marks(skips), [] as number[]];
  const left = [...positions];
  // Each dispatch reads the position once, so the loop below uses up the list.
  const dispatcher = new CuePointDispatcher(own, () => left.shift() ?? 0);
  for (const cue of [0, 4600, 5000])
    dispatcher.addCuePoint(cue, (time) => takeCue(own, time) && opened.push(time));
  while (left.length) dispatcher.dispatch();
  expect(opened).toEqual(expected);
});

test("two breaks that a fast video passes between two polls open one after the other", () => {
  // The second look opens 5000 and stops there, the third finds that break still open, and the
  // fourth, after it is cleared, opens 6000.
  const positions = [4.9, 6.1, 6.1, 6.1];
  const opened: number[] = [];
  const dispatcher = new CuePointDispatcher(marks(), () => positions.shift() ?? 0);
  const open = (time: number) => {
    opened.push(time);
    PlayerManager.activeBreak = { breakId: "1", type: "html", duration: "" };
  };
  for (const cue of [5000, 6000]) dispatcher.addCuePoint(cue, open);
  for (const _ of [1, 2, 3]) dispatcher.dispatch();
  expect(opened).toEqual([5000]);
  PlayerManager.activeBreak = undefined;
  dispatcher.dispatch();
  PlayerManager.activeBreak = undefined;
  expect(opened).toEqual([5000, 6000]);
});

// In 0.1 seconds a step of up to 0.7 counts as played, so 0.2 passes and 20 is a jump. The window
// from 0.6 to 807 holds each of these positions.
test.each([
  ["a long window hides no other", 19.9, 20, [0.6, 20]],
  ["a moment between two looks counts", 19.9, 20.1, [0.6, 20]],
  ["but only once", 20, 20.1, [0.6]],
  ["a jump skips it", 5, 25, [0.6]],
])("timed callbacks: %s", (_, from, to, starts) => {
  const windows = [
    { start: 20, end: 20, callback() {} },
    { start: 0.6, end: 807, callback() {} },
  ];
  expect(dueWindows(windows, from, to, 0.1).map(({ start }) => start)).toEqual(starts);
});

// Each row changes only what it names. The version "10" shows that versions are compared as
// numbers, since as text it would come before "4".
test.each([
  [{}, {}, "html5"],
  [{ html5: false }, {}, "flash"],
  [{}, { streamType: "rtmp" }, "flash"],
  [{ flash: true }, { streamType: "live" }, "flash"],
  [{ android: "2" }, { streamType: "live", mobile: true }, "rtsp"],
  [{ android: "10" }, { streamType: "live", mobile: true }, "html5"],
  [{ flash: true }, { checkCookie: true }, "html5"],
  [{ flash: true }, { checkCookie: true, showFlashPlayer: true }, "flash"],
])("a browser with %j plays %j through %s", (abilities, embedding, kind) => {
  const usual = { checkCookie: false, showFlashPlayer: false, mobile: false, streamType: "http" };
  expect(playerKind({ html5: true, flash: false, ...abilities }, { ...usual, ...embedding })).toBe(kind);
});

test("items lead to each other, and a line is found wherever it stands in the list", () => {
  const item = (startduration: number, endduration?: number): IndexItem => {
    return { title: `from ${startduration}`, description: "", poster: "", startduration, endduration };
  };
  // The first item leads from its end, 20, to the next start, 30. The second has no end and gives
  // no link, and the last has nowhere to lead.
  expect(chainOf([item(10, 20), item(30), item(50, 60)])).toEqual([{ at: 20, to: 30 }, { at: 60 }]);
  expect(chainOf([item(10, 20)])).toEqual([]);
  // 64 lies between 63.4 and 66.1, although a later line stands before that one in the list. 5
  // lies in none.
  expect([5, 64].map((time) => lineAt([item(1.4, 3.9), item(70, 92), item(63.4, 66.1)], time))).toEqual([
    "",
    "from 63.4",
  ]);
});

test("times and widths", () => {
  // Negative times become 0, 59.6 rounds up to a full minute, and hours appear from 3600 on.
  expect([-2, 59.6, 3599, 3600].map(barTime)).toEqual(["00:00", "01:00", "59:59", "01:00:00"]);
  expect([playerWidth(1280, 720), playerWidth(1024, 768)]).toEqual([1195.2, 1024]);
});

test("a form keeps what it works by, and nothing that runs or leads elsewhere", () => {
  const box = document.createElement("div");
  const kept =
    '<a class="playlist-name" playlist_name="Physics: Optics">x</a><input id="edit-name" name="name">';
  // The link stays but loses its attributes, while the image and the script go altogether.
  const harm = '<a href="javascript:a()" onclick="a()"></a><img src="x" onerror="a()"><script>a()</script>';
  box.append(safeNodes(`<form name="cookie" action="//elsewhere.test">${kept}${harm}</form>`, "form"));
  expect(box.innerHTML).toBe(`<form>${kept}<a></a></form>`);
});
