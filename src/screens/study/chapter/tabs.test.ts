/*
 * Checks `arrangeTabs` against a table of chapters. A row holds the name of the case, the chapter,
 * the expected tabs as words in their order, and the list that opens. Most rows vary one of two
 * base chapters in the fields that matter to the case.
 */
import { expect, test } from "vitest";
import { arrangeTabs, type ChapterCase, type ChapterList } from "./tabs";

/**
 * The product is not a "Classic" one, so the tabs vanish only when both books and tests are
 * missing.
 */
const full: ChapterCase = { contents: 9, ebooks: 1, quizzes: 2, product: "Medical" };
const empty: ChapterCase = { contents: 0, ebooks: 0, quizzes: 0, product: "Medical" };

test.each<[string, ChapterCase, tabs: string, opens: ChapterList]>([
  ["a full chapter", full, "videos ebooks tests", "videos"],
  ["without books", { ...full, ebooks: 0 }, "videos tests", "videos"],
  ["without tests", { ...full, quizzes: 0 }, "videos ebooks", "videos"],
  ["lectures alone", { ...full, ebooks: 0, quizzes: 0 }, "", "videos"],
  ["lectures alone, nothing bought", { contents: 9, ebooks: 0, quizzes: 0 }, "videos", "videos"],
  ["a Classic product without books", { ...full, ebooks: 0, product: "Medical Classic" }, "", "videos"],
  ["a Classic product with books", { ...full, product: "Medical Classic" }, "videos ebooks tests", "videos"],
  ["books and tests", { ...full, contents: 0 }, "ebooks tests", "ebooks"],
  ["tests alone", { ...empty, quizzes: 2 }, "tests", "tests"],
  ["nothing but documents", empty, "", "documents"],
  ["Learn More", { ...full, isLearnMore: true }, "videos ebooks tests", "documents"],
  ["Learn More without lectures", { ...full, contents: 0, isLearnMore: true }, "ebooks tests", "ebooks"],
  ["back from a test", { ...full, contents: 0, wanted: "tests" }, "ebooks tests", "tests"],
  ["back from a book", { ...full, wanted: "ebooks" }, "videos ebooks tests", "ebooks"],
])("%s", (_name, chapter, tabs, opens) => {
  // Splitting an empty string gives one empty word; the filter removes it, so that "" stands for
  // no tabs.
  expect(arrangeTabs(chapter)).toEqual({ tabs: tabs.split(" ").filter(Boolean), opens });
});
