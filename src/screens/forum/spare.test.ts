/*
 * Renders lit templates into an element outside the page and matches their words against patterns,
 * so no screen has to be opened.
 */
import { render } from "lit-html";
import { expect, test, vi } from "vitest";
import { askanexpert_filter, openforum_confirm } from "./spare.templates";

const run = vi.fn();
const groups = [{ title: "Class XI", subjects: [{ title: "Physics" }] }];
const filter = { groups, chapters: [], close: run, clear: run, apply: run };
const chapters = [{ nid: "1", title: "Waves", price: "90" }];

test.each([
  [/Class XI Physics No Chapters/, askanexpert_filter(filter)],
  [/Physics SELECT ALL Waves ₹ 90/, askanexpert_filter({ ...filter, chapters })],
  [/discussion forum\. HAPPY LEARNING! OK/, openforum_confirm(run)],
])("a spare layout reads %s", (words, layout) => {
  const box = document.createElement("div");
  render(layout, box);
  // Line breaks and indentation of a template end up in its text, so each run of whitespace
  // becomes one space first.
  expect(box.textContent?.replace(/\s+/g, " ")).toMatch(words);
});
