/*
 * Runs the two checkers for old browsers over short sources, one test for each row of two tables.
 * A row holds a source and then the names that must be reported; a row with a source alone must
 * pass. The names have to match exactly and in order, while the reported places are ignored.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { newerInScript } from "./scripts.js";
import { newerInStyles } from "./styles.js";

/**
 * The checker reads a sheet after it is lowered for the oldest browser. So "width > 600px" turns
 * into a negated max-width and is refused as "not (", while "width >= 600px" turns into min-width
 * and passes.
 */
const STYLES = [
  ["a:has(b) { color: red }", ":has"],
  ["li:nth-child(2 of .row) { color: red }", ":nth-child(2 of "],
  ["a { height: 100dvh }", "dvh"],
  ["a { --top: 10dvh }", "dvh"],
  ["a { height: 100vh; height: calc(100dvh - var(--top)) }", "dvh"],
  ["a { color: color-mix(in srgb, var(--ink), white) }", "color-mix"],
  ["a { translate: 0 4px }", "translate"],
  ["a { grid-template-columns: subgrid }", "grid-template-columns: subgrid"],
  ["@container (width > 1px) { a { color: red } }", "@container"],
  ["@media (width > 600px) { a { color: red } }", "not ("],
  ["@media (width >= 600px) { a { color: red } }"],
  ["a { height: 100vh; height: 100dvh }"],
  ["a { @supports (text-wrap: balance) { text-wrap: balance } }"],
  ["a { & b { transform: translate(0, 4px); mask: none } @media (width >= 1px) { color: red } }"],
];

/**
 * A row can pass because of "?.()" after the name, or because of an "Old phones" remark on the
 * line straight above.
 */
const SCRIPTS = [
  ["const copy = structuredClone(list);", "structuredClone"],
  ["fetch(url, { signal: AbortSignal.timeout(5) });", "AbortSignal.timeout"],
  ["if (row.checkVisibility()) show();", "checkVisibility"],
  ["html`<div @scrollend=..>`", "scrollend"],
  ['this.listen(list, "scrollend", show);', "scrollend"],
  ["page.inert = true;", "inert"],
  ["html`<div inert>`", "inert"],
  ['page.querySelector("li:has(img)");', ":has("],
  ["row.checkVisibility?.();"],
  ["// Old phones: the page can still be read out.\npage.inert = true;"],
  ["user.login(); page.replaceChildren(); new AbortController(); lock.reason;"],
];

for (const [newerIn, cases] of [
  [newerInStyles, STYLES],
  [newerInScript, SCRIPTS],
]) {
  for (const [source, ...refused] of cases) {
    // Called inside the test, so that a source on which the checker throws fails one test and not
    // the whole run.
    const names = () => newerIn(source).map(({ name }) => name);
    test(`${refused.length ? "refuses" : "allows"} ${source}`, () => assert.deepEqual(names(), refused));
  }
}
