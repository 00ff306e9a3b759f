/*
 * Holds decideAccess to a table that gives, for a kind of item, a product and a network state, the
 * answer expected for each state of the file. The rule works on its arguments alone, so no device
 * or portal has to be set up. The table covers opening; the last test covers downloading.
 */
import { expect, test } from "vitest";
import type { FileStatus } from "../../native";
import type { ProductType } from "../../session/session";
import { type Access, type AccessKind, decideAccess } from "./accessrule";

/**
 * The order is that of the table's columns. A file in progress that has a version counts as on the
 * device, since the older copy can be opened.
 */
const files: FileStatus[] = [
  { filestatus: "Available", version: "new" },
  { filestatus: "In Progress", version: "old" },
  { filestatus: "In Progress" },
  { filestatus: "Not Available" },
];

type Row = [AccessKind, ProductType, network: "online" | "offline" | "any", ...(Access | undefined)[]];

// The columns: the file is on the device, an older version is, the file is on its way, and there is none.
// biome-ignore format: a table
const rows: Row[] = [
  ["lecture",      "online",  "any",     "portal", "portal", "portal",   "portal"],
  ["lecture",      "hybrid",  "any",     "open",   "open",   "portal",   "portal"],
  ["lecture",      "offline", "any",     "open",   "open",   "wait",     "download"],
  ["book",         "hybrid",  "any",     "open",   "open",   "wait",     "portal"],
  ["book",         "offline", "any",     "open",   "open",   "wait",     undefined],
  ["document",     "online",  "any",     "portal", "portal", "portal",   "portal"],
  ["document",     "hybrid",  "any",     undefined, undefined, undefined, undefined],
  ["quiz",         "hybrid",  "online",  "portal", "portal", "portal",   "portal"],
  ["quiz",         "hybrid",  "offline", "open",   "open",   "portal",   "portal"],
  ["quiz",         "offline", "online",  "portal", "portal", "portal",   "portal"],
  ["quiz",         "offline", "offline", "open",   "open",   "download", "download"],
  ["test",         "offline", "online",  "portal", "portal", "portal",   "portal"],
  ["test",         "offline", "offline", "open",   "open",   "portal",   "portal"],
  ["offline test", "hybrid",  "offline", "open",   "open",   "portal",   "portal"],
  ["offline test", "offline", "online",  "portal", "portal", "download", "download"],
  ["offline test", "offline", "offline", "open",   "open",   "download", "download"],
];

test.each(rows)("%s, %s product, network %s", (kind, product, network, ...expected) => {
  for (const isOnline of network === "any" ? [true, false] : [network === "online"]) {
    // For an "offline test" on cards with network, the first two files give "portal" and the other
    // two "download".
    expect(files.map((file) => decideAccess(kind, { product, isOnline, file }))).toEqual(expected);
  }
});

test("the download of a file that is on its way can always be reached", () => {
  const [, , file = { filestatus: "In Progress" }] = files;
  for (const kind of ["lecture", "book", "quiz"] as const) {
    // Without `isDownload` the same file would give "portal" for the lecture and the quiz, and
    // "wait" for the book.
    expect(decideAccess(kind, { product: "hybrid", isOnline: false, file, isDownload: true })).toBe("open");
  }
});
