import { expect, test } from "vitest";
import { kindOf, linkedQuiz, localAddress, scormVersion, withoutTabMark } from "./kindrule";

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
  [{ type: "Assignment", source: "Link" }, "assignment"],
])("%o is of the kind %s", (content, kind) => {
  expect(kindOf(content)).toBe(kind);
});

test.each([
  ["https://portal/html5conversion/a b/index.html?x=1", "http://local/video/7/a%20b/index.html?x=1"],
  ["https://portal/html5conversion/../../app/Mavrin2/html/index.html", undefined],
  ["https://portal/html5conversion/%2e%2e/8/index.html", undefined],
  ["https://portal/elsewhere/index.html", undefined],
])("the device serves %s as %s", (url, address) => {
  expect(localAddress("http://local", { nid: "7", url })).toBe(address);
});

test("marks are read from addresses and type words", () => {
  expect(withoutTabMark("https://a.example/?a=1&new_tab=1&b&new_tab=true")).toBe("https://a.example/?a=1&b");
  expect(["/quiz/81/take", "/quiz/81?x", "/quizzical.swf"].map(linkedQuiz)).toEqual(["81", "81", undefined]);
  expect(["Scorm 1.2", "SCORM 2004", "Scorm Resource"].map(scormVersion)).toEqual(["1.2", "2004", undefined]);
});
