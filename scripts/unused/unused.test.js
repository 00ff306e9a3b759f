/*
 * Checks findUnused against small programs held in memory, without reading any file. Each case
 * gives a title, the files by path and the findings to expect. The loop at the end turns each case
 * into a test, and compares the whole list, so an extra finding fails as much as a missing one.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { findUnused } from "./exports.js";

/**
 * The path alone decides: "a.test.ts" is a test, "spare.ts" is spare, and "src/a.ts" is code.
 */
const kindOf = (file) => /test|spare/.exec(file)?.[0] ?? "code";

const CASES = [
  ["a name that nobody imports", { "src/a.ts": "const b = 1;\nexport const a = b;" }, "src/a.ts:2 a"],
  [
    "a type that only its own file uses",
    { "src/a.ts": "export type A = 1; const a: A = 1;" },
    "src/a.ts:1 A",
  ],
  [
    "one that only a test imports",
    { "src/a.ts": "export const a = 1;", "a.test.ts": 'import { a } from "./src/a";' },
    "src/a.ts:1 a",
  ],
  [
    "a spare one that the app uses",
    { "spare.ts": "export const a = 1;", "b.ts": 'import { a } from "./spare";' },
    "spare.ts:1 a",
  ],
  [
    "the other names of a module that is loaded for one",
    { "a.ts": "export class A {}\nexport class B {}", "b.ts": '(await import("./a")).A;' },
    "a.ts:2 B",
  ],
  [
    "a part that its own file and a test use",
    { "a.ts": "export const a = 1; a;", "a.test.ts": 'import { a } from "./a";' },
  ],
  ["a spare one", { "spare.ts": "export const a = 1;" }],
  [
    "what a folder's index hands on",
    {
      "a/b.ts": "export const b = 1;",
      "a/index.ts": 'export * from "./b";',
      "c.ts": 'import { b } from "./a";',
    },
  ],
  [
    "names taken from a module as it loads",
    { "a.ts": "export const a = 1;", "b.ts": 'const { a } = await import("./a");' },
  ],
  [
    "a module that is imported whole",
    { "a.ts": "export default 1; export const a = 1;", "b.ts": 'import * as a from "./a";' },
  ],
  [
    "an interface that another file adds to",
    {
      "a.ts": "export interface A {}",
      "b.ts": 'import "./a"; declare module "./a" { interface A { b: 1 } }',
    },
  ],
  [
    "a twin, whose original is used",
    { "a.ts": "export const a = 1;", "twin.ts": "export const a = 2;", "b.ts": 'import { a } from "./a";' },
  ],
];

// A case without a third entry leaves this list empty: the title then says "allows", and no
// finding may come.
for (const [name, files, ...unused] of CASES) {
  test(`${unused.length ? "refuses" : "allows"} ${name}`, () => {
    // The key "a" has no extension because twins are looked up by the path as imported. Cases
    // without a twin.ts aren't affected.
    assert.deepEqual(findUnused(new Map(Object.entries(files)), kindOf, { a: "twin.ts" }), unused);
  });
}
