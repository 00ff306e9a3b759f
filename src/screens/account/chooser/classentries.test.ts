/*
 * Pins down how group titles are shortened for students and how whole premium pairs merge into one
 * row.
 */
import { expect, test } from "vitest";
import { checkMainCourseGroups, classTitle } from "./classentries";

// "Class X Foundation 2015" keeps its first two words and the last, giving "Class X 2015", which
// has its own rule.
test.each([
  ["Class XII AIPMT(Medical)-English", "NEET - English Crash (Classes XI & XII)"],
  ["Class VIII Foundation", "Class VIII Full Course"],
  ["Class IX Premium FOUNDATION ", "Class IX Full Course"],
  ["Class X Foundation 2015", "Class X Full Course"],
  ["Class XI Premium NEET (Medical)-VER2", "Class XI (Medical)-VER2"],
  ["Class XI", "Class XI"],
])("%j reads %j", (title, shown) => {
  expect(classTitle(title)).toBe(shown);
});

// A pair's nids follow the order of the configuration, not that of the owned groups.
test.each([
  ["a whole pair goes in front", ["7", "218151", "218152"], ["218152,218151", "7"]],
  ["NEET before JEE", ["218151", "233758", "7", "218152", "226489"], ["226489,233758", "218152,218151", "7"]],
  ["halves of pairs stay as they are", ["7", "218151", "226489"], ["7", "218151", "226489"]],
])("%s", (_, owned, listed) => {
  const entries = checkMainCourseGroups(owned.map((nid) => ({ nid, title: "" })));
  expect(entries.map(({ nid }) => nid)).toEqual(listed);
});
