/*
 * Reads what already lies in dist, so a build has to come first, and compares the settings byte
 * for byte with the source.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";

test("a build brings the deployment's settings, and the licences of its libraries where Android keeps them", () => {
  expect(readFileSync("dist/config/settings.js")).toEqual(readFileSync("public/config/settings.js"));
  const licences = readFileSync("dist/licenses.md", "utf8");
  expect(licences.match(/(?<=^## )\S+/gm)).toEqual(expect.arrayContaining(["hls.js", "lit-html", "preact"]));
});
