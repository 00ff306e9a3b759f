/*
 * Checks how a document's query survives the trip through the viewer's address, which page it
 * starts at, where its files are looked for, and what is left of a page's markup.
 */
import { expect, test } from "vitest";
import { pageOnDevice, pageRequest, readQuery, startPage, styleSheets, viewerAddress } from "./addresses";
import { safePage } from "./pages";

/**
 * `nstatus` and `page` are left out and so read as "null"; the title becomes empty.
 */
const query = readQuery(
  "?uid=1&nid=7&totalpages=10&serverurl=https://api&value=x_3&videosdomain=cdn&courseid=2",
);

test("every value comes through the address as it is", () => {
  // Unescaped, the `courseid` would smuggle in a second `page`, and the title would break off at
  // its "&".
  const odd = { ...query, title: "Acids & bases + 50% #1 अम्ल", courseid: "2&page=9" };
  expect(readQuery(new URL(viewerAddress(odd), location.href).search)).toEqual(odd);
  expect(readQuery("?doctitle=a+b").title).toBe("a+b");
});

// The document has 10 pages. Text that is no number parses to NaN, which fails both comparisons in
// `hasPage`.
test.each([
  ["7", 7],
  ["10", 10],
  ["11", 1],
  ["0", 1],
  ["", 1],
  ["null", 1],
])("asked for page %j, it starts at %i", (page, first) => expect(startPage({ ...query, page })).toBe(first));

test("where the files lie", () => {
  // The 3 after the underscore in `x_3` goes into the page's file name; a plain `x` adds nothing.
  const local = { ...query, nstatus: "offline", serverurl: "http://here", videosdomain: "http://here" };
  expect([
    pageOnDevice(local, 12),
    pageOnDevice({ ...local, value: "x", nid: "a/b" }, 12),
    styleSheets(local)[2],
    styleSheets(query)[0],
    pageRequest(query, 3),
  ]).toEqual([
    "http://here/video/7/page_3-12.page",
    "http://here/video/a%2Fb/page-12.page",
    "http://here/video/7/x_3.css",
    "https://cdn/7/base.css",
    "/api/downloadcontent?nid=7&page=3&format=ebook&auth=true&uid=1&courseid=2",
  ]);
});

test("a page keeps its layout and pictures, and nothing that acts", () => {
  const kept =
    '<div class="pd w0" style="top:1px"><img src="data:image/png;base64,AA"><svg><path d="M0 0"></path></svg></div>';
  const place = document.createElement("div");
  // The `b` stays and loses only its handler; the other elements go entirely.
  const acting = '<script>x()</script><iframe src="/"></iframe><form><input></form><b onclick="x()"></b>';
  place.append(safePage(kept + acting) ?? "");
  expect(place.innerHTML).toBe(`${kept}<b></b>`);
});
