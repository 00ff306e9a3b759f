/*
 * Checks the pure decisions about playing: the numeric code of a file's state, the mode that
 * follows from product, network and file, and the reason given when nothing plays. The five file
 * states below are shared by the first two tests, which list them in different orders.
 */
import { expect, test } from "vitest";
import { FILE_NOT_AVAILABLE } from "../../config/messages";
import type { FileStatus } from "../../native";
import type { ProductType } from "../../session/session";
import { downloadStatus, playError, playMode } from "./playback";

const none: FileStatus = { filestatus: "Not Available" };
const coming: FileStatus = { filestatus: "In Progress" };
const renewing: FileStatus = { filestatus: "In Progress", version: "old" };
const older: FileStatus = { filestatus: "Available", version: "old" };
const current: FileStatus = { filestatus: "Available", version: "new" };

test("the code of a file's state", () => {
  // "In Progress" is decided before the version is looked at, so `renewing` gives 2 and not 3.
  expect([none, current, coming, renewing, older].map(downloadStatus)).toEqual([0, 1, 2, 2, 3]);
  expect(downloadStatus({ filestatus: "Available" })).toBeUndefined();
});

// The modes are for: no file, first download running, new version coming, older version, current version.
test.each<[ProductType, network: boolean, modes: string]>([
  ["online", true, "online online online online online"],
  ["online", false, "error error error error error"],
  ["hybrid", true, "online online offline offline offline"],
  ["hybrid", false, "error error offline offline offline"],
  ["offline", true, "error error offline offline offline"],
  ["offline", false, "error error offline offline offline"],
])("%s product, network %s", (product, isOnline, modes) => {
  // The order must match the words in the table. `renewing` differs from `coming` in that its old
  // file can still play.
  const found = [none, coming, renewing, older, current].map((file) => playMode(product, isOnline, file));
  expect(found.join(" ")).toBe(modes);
});

test("why nothing plays", () => {
  const resource = { nid: "1", title: "Lenses", type: "Video", youtube_id: "v1" };
  const needsNetwork = "Internet connectivity is required to view this content";
  // `playError` returns `NO_INTERNET_AND_FILE_NOT_AVAILABLE` here, so both constants must hold the
  // same text.
  expect(playError("hybrid", resource)).toBe(FILE_NOT_AVAILABLE);
  expect(playError("online", resource)).toBe(needsNetwork);
  expect(playError("hybrid", { ...resource, source: "Flash" })).toBe(needsNetwork);
  // The check for a PDF comes before the one for the product, so "online" doesn't change the
  // reason.
  expect(playError("online", { ...resource, type: "Document", filetype: "pdf" })).toBe(FILE_NOT_AVAILABLE);
});
