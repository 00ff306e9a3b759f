import { expect, test } from "vitest";
import { scormVersion } from "../../access/kindrule";
import { localAddress, withoutTabMark } from "./packagerule";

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
  expect(["Scorm 1.2", "SCORM 2004", "Scorm Resource"].map(scormVersion)).toEqual(["1.2", "2004", undefined]);
});
