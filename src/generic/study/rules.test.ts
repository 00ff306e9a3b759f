import { expect, test } from "vitest";
import { attemptsText } from "./allquizzes.templates";
import { startingTab, type TabId } from "./chapter/tabrule";
import { cleanDescription, lengthOf, seenOf } from "./chapter/topicrule";
import { completion, quoted } from "./counting";

test.each([
  ["Video", "Upload", [], true, "false"],
  ["Video", "Upload", ["null"], false, "completed"],
  ["Video", "Upload", ["null"], true, "false"],
  ["Video", "Upload", ["completed", "started"], true, "inprogress"],
  ["Video", "Upload", ["started", "completed", "null"], true, "completed"],
  ["Video", "Link", ["started"], true, "completed"],
  ["Scorm 2004", "", ["incomplete"], true, "inprogress"],
  ["Document", "", ["started"], true, "completed"],
])("a %s from %s with the states %j, checked: %s, is seen as %s", (type, source, states, checks, seen) => {
  expect(seenOf({ type, source }, states, checks)).toBe(seen);
});

test.each([
  [{ type: "Video", duration: "605.9" }, "10:05"],
  [{ type: "Video", duration: "605", source: "Link" }, ""],
  [{ type: "Document", duration: "12" }, "12 Pages"],
  [{ type: "Document" }, ""],
])("the length of %j reads %j", (content, length) => {
  expect(lengthOf(content)).toBe(length);
});

test("a description loses its empty elements, in one pass", () => {
  expect(cleanDescription(`<p class="a" id='b' dir=ltr> &nbsp;&nbsp;</p><p>Text</p><div><b></b></div>`)).toBe(
    "<p>Text</p><div></div>",
  );
});

test("a description of endless open tags takes no time", () => {
  const tags = "<p a=b".repeat(100_000);
  expect(cleanDescription(tags)).toBe(tags);
});

test.each<[TabId[], string | undefined, TabId | undefined]>([
  [["videos", "quiz_tab"], undefined, "videos"],
  [["videos", "quiz_tab"], "tests", "quiz_tab"],
  [["videos", "quiz_tab", "task_tab"], "task_tab", "task_tab"],
  [["videos"], "ebooks", "videos"],
  [["quiz_tab", "forum"], undefined, "quiz_tab"],
  [["forum"], undefined, undefined],
])("a chapter with %j, asked for %s, opens on %s", (tabs, wanted, tab) => {
  expect(startingTab(tabs, wanted)).toBe(tab);
});

test.each([
  [0, 0, 0],
  [1, 8, 13],
  [5, 4, 100],
  [1, 0, 100],
])("%i viewed of %i is %i per cent", (viewed, total, percent) => {
  expect(completion(viewed, () => total)).toBe(percent);
});

test("only numbers go into the native side's query", () => {
  expect(quoted(["12", '1") OR ("1', "", "7"])).toBe('"12","7"');
});

test.each([
  ["2", "", "Attempted 0 of 2"],
  ["2", "1", "Attempted 1 of 2"],
  ["0", "3", "Attempted 3 time(s)"],
  ["0", "", "Attempted 0 times"],
  ["", "3", ""],
])("with %j takes and %j attempts a quiz says %j", (takes, attempts_count, text) => {
  expect(attemptsText({ takes, attempts_count })).toBe(text);
});
