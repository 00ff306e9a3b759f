/*
 * Checks the links of short and long bars, with the page shown at an end or in the middle.
 */
import { expect, test } from "vitest";
import { pageLinks } from "./paging";

test.each([
  [1, 3, 1, [0, 1, 2]],
  [0, 9, 1, [0, "gap", 8]],
  [4, 9, 1, [0, "gap", 4, "gap", 8]],
  [2, 9, 1, [0, 1, 2, "gap", 8]],
  [5, 12, 2, [0, 1, "gap", 5, 6, "gap", 10, 11]],
])("the bar on page %i of %i, with %i at each end", (shown, count, span, links) => {
  expect(pageLinks(shown, count, span)).toEqual(links);
});
