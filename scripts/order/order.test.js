/*
 * Tries the import rules on a tiny tree of files in memory. Each case adds one file to the tree
 * and gives a piece of each message that it must cause; a case without such a piece must cause
 * none.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { findBreaches } from "./imports.js";

const FOLDERS = ["src/core", "src/shell", "src/shell/links", "src/quiz"];
/**
 * Quiz stands above core, so this import leads down and would pass if it weren't banned.
 */
const BANS = [{ from: /^src\/quiz\//, to: /^src\/core\/keys\.ts/, why: "ask shell/keys" }];
/**
 * bar.ts imports a tab.ts that isn't in the tree. That is no breach by itself, but the last case
 * adds the file and so closes a circle.
 */
const FILES = {
  "src/core/keys.ts": "",
  "src/shell/bar.ts": 'import "./tab";',
  "src/shell/links/index.ts": "",
};

/**
 * The first case also shows that a package such as lit-html is passed over, since its name doesn't
 * start with a dot.
 */
const CASES = [
  ["src/quiz/a.ts", 'import type { Bar } from "../shell/bar";\nimport { html } from "lit-html";'],
  ["src/shell/links/a.ts", 'import { tab } from "../tab";'],
  ["src/shell/a.ts", '\nimport type { Link } from "./links";', "a.ts:2 imports src/shell/links/index.ts"],
  ["src/core/a.ts", 'export * from "../shell/bar";', "src/shell is above src/core"],
  ["src/core/a.ts", 'type Bar = typeof import("../shell/bar");', "src/shell is above src/core"],
  ["src/core/a.ts", 'const bar = () => import("../shell/bar");', "src/shell is above src/core"],
  ["src/core/a.ts", 'import "../../src/core/../quiz/a.css";', "src/quiz is above src/core"],
  [
    "src/core/a.ts",
    'import { device } from "../../device/test";',
    "device/test: its folder isn't in the list",
  ],
  ["src/news/a.ts", "", "src/news/a.ts: its folder isn't in the list"],
  ["src/quiz/a.ts", 'import { KEYS } from "../core/keys";', "ask shell/keys"],
  [
    "src/shell/tab.ts",
    'import type { Bar } from "./bar";',
    "src/shell/bar.ts → src/shell/tab.ts → src/shell/bar.ts",
  ],
];

for (const [file, source, ...refused] of CASES) {
  test(`${refused.length ? "refuses" : "allows"} ${source || "a new folder"} in ${file}`, () => {
    const found = findBreaches(new Map(Object.entries({ ...FILES, [file]: source })), FOLDERS, BANS);
    // The count comes first, with all messages as its text: an unexpected extra one would slip
    // through the loop below.
    assert.equal(found.length, refused.length, found.join("\n"));
    for (const [place, text] of refused.entries()) assert.ok(found[place].includes(text), found[place]);
  });
}
