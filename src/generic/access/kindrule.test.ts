/*
 * Checks the order in which kindOf tries its signs, then how linkedQuiz reads a quiz out of an
 * address.
 */
import { expect, test } from "vitest";
import { kindOf, linkedQuiz } from "./kindrule";

// Several rows fit two signs and so fix their order: "SCORM Resource" with the source "Link" has
// to stay "scorm", and an "Assessment" with a pdf mustn't become an "ebook". "Audio" fits no sign
// and falls back to "video".
test.each([
  [{ type: "Video", source: "Upload" }, "video"],
  [{ type: "Audio" }, "video"],
  [{ type: "Video", source: "Link" }, "link"],
  [{ type: "SCORM Resource", source: "Link" }, "scorm"],
  [{ type: "test_collection" }, "collection"],
  [{ type: "Flash", source: "Link" }, "flash"],
  [{ type: "HTML" }, "inline"],
  [{ type: "HTML5", url: "https://a.example/?new_tab=0" }, "html"],
  [{ type: "HTML5", url: "https://a.example/?a&new_tab=true" }, "tab"],
  [{ type: "Document", source: "Link", filetype: "docx" }, "html"],
  [{ type: "Document", source: "Upload", filetype: "docx", url: "?new_tab=1" }, "file"],
  [{ type: "Document", source: "Upload", filetype: "pdf" }, "ebook"],
  [{ type: "quiz", source: "Link" }, "assessment"],
  [{ type: "Assessment", filetype: "pdf" }, "assessment"],
  [{ type: "Test Collection" }, "collection"],
  [{ type: "Slides", filetype: "pdf" }, "ebook"],
  [{ type: "Assignment", source: "Link" }, "assignment"],
])("%o is of the kind %s", (content, kind) => {
  expect(kindOf(content)).toBe(kind);
});

// The id ends at a slash, a question mark or a hash. "/quizzical.swf" has no slash right after
// "quiz", so it names none.
test("a Flash content may only link to a quiz", () => {
  expect(["/quiz/81/take", "/quiz/81?x", "/quizzical.swf"].map(linkedQuiz)).toEqual(["81", "81", undefined]);
});
