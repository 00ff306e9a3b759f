/*
 * Two tables pin the rules for what opens. The first turns an item and the type it is asked under
 * into a kind with gateKind. The second passes kinds, with product, network and file state, to
 * decide. No app is started, as the file state is handed in.
 */
import { expect, test } from "vitest";
import type { FileStatus } from "../../native";
import { decide, gateKind } from "./gaterule";

/**
 * "coming" and "renewing" differ in the version alone: decide doesn't count an "old" one as still
 * on its way, so a hybrid package without network opens when renewing but goes to the portal when
 * coming.
 */
const FILES = {
  here: { filestatus: "Available", version: "new" },
  missing: { filestatus: "Not Available" },
  coming: { filestatus: "In Progress", version: "new" },
  renewing: { filestatus: "In Progress", version: "old" },
} satisfies Record<string, FileStatus>;

test.each([
  [{ type: "Html" }, "content", "page"],
  [{ type: "SCORM 1.2" }, "content", "package"],
  [{ type: "Assignment" }, "content", "package"],
  [{ type: "Video" }, "supportdocs", "video"],
  [{ type: "practice" }, "quiz", "quiz"],
  [{ type: "Document", filetype: "pdf" }, "book", "pdf"],
  [{ type: "Document", filetype: "doc" }, "book", "other"],
  [{ type: "Document", filetype: "pdf" }, "supportdocs", "document"],
  [{ type: "Document", filetype: "doc" }, "supportdocs", "other"],
] as const)("%o asked for as %s is a %s", (item, asked, kind) => {
  expect(gateKind(item, asked)).toBe(kind);
});

// An undefined verdict is a result too. For a missing quiz without network, the product decides:
// hybrid gives "portal", offline falls through to "open".
test.each([
  ["document", "online", true, "here", "portal"],
  ["document", "hybrid", false, "missing", undefined],
  ["page", "hybrid", false, "missing", "open"],
  ["page", "hybrid", true, "missing", "portal"],
  ["package", "hybrid", false, "missing", "portal"],
  ["package", "hybrid", false, "coming", "portal"],
  ["package", "hybrid", true, "coming", "open"],
  ["package", "offline", false, "coming", "wait"],
  ["package", "hybrid", false, "renewing", "open"],
  ["video", "hybrid", true, "here", "open"],
  ["video", "hybrid", true, "coming", "portal"],
  ["video", "offline", true, "missing", "download"],
  ["video", "offline", true, "coming", "wait"],
  ["video", "offline", false, "renewing", "open"],
  ["quiz", "hybrid", true, "coming", "wait"],
  ["quiz", "hybrid", false, "missing", "portal"],
  ["quiz", "hybrid", false, "renewing", "open"],
  ["quiz", "offline", false, "missing", "open"],
  ["pdf", "hybrid", true, "renewing", "portal"],
  ["pdf", "offline", true, "missing", undefined],
  ["other", "offline", true, "here", "portal"],
] as const)(
  "a %s of a product that is %s, online %s, file %s: %s",
  (kind, product, isOnline, file, verdict) => {
    expect(decide(kind, product, isOnline, FILES[file])).toBe(verdict);
  },
);
