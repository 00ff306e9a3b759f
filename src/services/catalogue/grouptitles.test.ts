/*
 * Checks that groups sharing a short title are told apart by their last word, or by the whole
 * title when that matches too.
 */
import { expect, test } from "vitest";
import { titleAmong } from "./grouptitles";

test.each([
  [
    ["Class XII Premium JEE", "Class XI Premium JEE"],
    ["Class XII", "Class XI"],
  ],
  [
    ["Class XII Premium JEE", "Class XII Premium NEET", "Class XII", "Class X Foundation"],
    ["Class XII JEE", "Class XII NEET", "Class XII", "Class X"],
  ],
  [
    ["Class XII Premium JEE", "Class XII Classic JEE"],
    ["Class XII Premium JEE", "Class XII Classic JEE"],
  ],
])("the groups %j are offered as %j", (titles, offered) => {
  // The place serves as nid, by which titleAmong keeps a group from counting as its own twin.
  const groups = titles.map((title, place) => ({ nid: String(place), title }));
  expect(groups.map((group) => titleAmong(groups, group))).toEqual(offered);
});
