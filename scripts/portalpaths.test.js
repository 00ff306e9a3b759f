import assert from "node:assert/strict";
import { readdirSync, readFileSync } from "node:fs";
import { test } from "node:test";

/** A path at the beginning of a text, or after one of the portal's addresses. */
const PATH = /(?:["`]|DOMAIN(?:\(\))?\})(\/(?:\$\{\w+\}\/)?[a-z](?:\$\{[^}]*\}|[^"`?\s$])*)/gi;

/** What the device or the build has, other sites, and parts of paths. */
const OTHERS = /^\/(node_modules\/|embed\/|sites\/default\/|i\.exec|(api|share)\/$|(video|zip)$)/;

const sources = readdirSync("src", { recursive: true, encoding: "utf8" })
  .filter((file) => /(?<!\.test|\.fixture)\.ts$/.test(file))
  .map((file) => readFileSync(`src/${file}`, "utf8"));
const used = new Set(sources.flatMap((text) => Array.from(text.matchAll(PATH), ([, path = ""]) => path)));

/** A device nearby answers these, so they are the Android developer's. */
const NEARBY = /^\/api\/getlistof\w+todownload/;

const toldIn = (/** @type {string} */ paper) =>
  Array.from(
    readFileSync(paper, "utf8").matchAll(/^\| `(?:GET|POST) (\/[^`]*)` *\|/gm),
    ([, path = ""]) => path,
  );

/** What the code puts in may be anything, and a few paths follow another one. */
const pattern = (/** @type {string} */ path) =>
  new RegExp(`${path.replaceAll(".", "\\.").replace(/\$\{[^}]*\}/g, ".+")}(/|$)`);

for (const paper of ["docs/portal.md", "docs/android.md"]) {
  test(`${paper} tells of all paths that the app asks there, and of no other`, () => {
    const patterns = [...used]
      .filter((path) => !OTHERS.test(path) && NEARBY.test(path) === (paper === "docs/android.md"))
      .map(pattern);
    // The portal's first page has no path to look for.
    const told = toldIn(paper).filter((path) => path !== "/");
    assert.deepEqual(
      patterns.filter((each) => !told.some((path) => each.test(path))),
      [],
    );
    assert.deepEqual(
      told.filter((path) => !patterns.some((each) => each.test(path))),
      [],
    );
  });
}
