/*
 * Checks the forum's text and thread rules by plain calls, with no app started: typed text becomes
 * a comment, a question or nothing, and a flat list becomes a tree.
 */
import { expect, test } from "vitest";
import { commentJson, forumTopic, removeSpace } from "./postrecord";
import { filterAllComments } from "./thread";

const PICTURE = '<img id="questiontext_image" href="/a&quot;b" src="/a&quot;b">';

test.each([
  ["a\nb", undefined, "<p>a<br />b</p>"],
  ['<b> & "', undefined, "<p>&lt;b&gt; &amp; &quot;</p>"],
  ["", '/a"b', `<p>${PICTURE}</p>`],
  ["See", '/a"b', `<p>See<div></div>${PICTURE}</p>`],
])("the comment %j with the picture %s", (text, picture, comment) => {
  expect(commentJson("1", text, undefined, picture)).toMatchObject({ op: "add", comment });
});

test("a question's quotes lose their semicolon, those of its picture's path don't", () => {
  // `&quota` is the bare `&quot` followed by the letter a, and the backslash passes unchanged.
  expect(forumTopic('"a\\b"', '/"')).toBe(
    '&quota\\b&quot<div></div><img src="/&quot;" id="questiontext_image" href="/&quot;">',
  );
});

test.each([
  ["&nbsp; &nbsp;\u2003", ""],
  ["<div> <br></div><div><br></div>", ""],
  [" bin ", "bin"],
  ["a&nbsp;b<div><br></div>", "ab<div><br></div>"],
])("removeSpace(%j)", (typed, kept) => {
  expect(removeSpace(typed)).toBe(kept);
});

test("a thread has three levels; what is deeper, orphaned or answers itself is left out", () => {
  // Each text reads as cid>pid: the destructuring skips the sign and gathers the rest, so "5>99"
  // gives pid "99". No chain of answers leads from "0" to 5 or 6.
  const comments = ["3>2", "1>0", "2>1", "4>3", "5>99", "6>6", "7>0"].map(([cid, , ...pid]) => ({
    cid,
    pid: pid.join(""),
  }));
  expect(filterAllComments(comments)).toEqual([
    { cid: "1", pid: "0", replies: [{ cid: "2", pid: "1", replies: [{ cid: "3", pid: "2" }] }] },
    { cid: "7", pid: "0", replies: [] },
  ]);
});
