/*
 * Goes through the outcomes of decideByFile. The file's state comes first: an old version opens
 * even without network, and product and network count only for a file that is "Not Available".
 */
import { expect, test } from "vitest";
import { decideByFile } from "./filerule";

test.each([
  [{ filestatus: "Available" }, "offline", false, "open"],
  [{ filestatus: "In Progress", version: "old" }, "hybrid", false, "open"],
  [{ filestatus: "In Progress" }, "hybrid", true, "wait"],
  [{ filestatus: "Not Available" }, "offline", true, "download"],
  [{ filestatus: "Not Available" }, "hybrid", true, "open"],
  [{ filestatus: "Not Available" }, "hybrid", false, "offline"],
] as const)("%o on a %s product, network %s: %s", (file, product, isOnline, step) => {
  expect(decideByFile(file, product, isOnline)).toBe(step);
});
