import { expect, test } from "vitest";
import { hasId, shuffleArray, sortByRank, sortJSONArray } from "./lists";
import { findIndexByKeyValue } from "./spare";

const order = (...ranks: (string | number | undefined)[]) =>
  sortByRank(ranks.map((rank, nid) => ({ rank, nid }))).map(({ nid }) => nid);

test("ranks sort as numbers, then as texts; equal ones keep their order, missing ones come last", () => {
  expect(order("10", 9, "-1")).toEqual([2, 1, 0]);
  expect(order(2, "1", 2, "01")).toEqual([1, 3, 0, 2]);
  expect(order("2", undefined, "1", "", "b", "a")).toEqual([2, 0, 5, 4, 1, 3]);
  expect(order(undefined, undefined)).toEqual([0, 1]);
});

test("sorting changes the list itself", () => {
  const groups = [{ nid: "218152" }, { nid: "9" }];
  expect(sortJSONArray(groups, "nid")).toBe(groups);
  expect(groups[0].nid).toBe("9");
});

test("an index is found by text, an id only as it is", () => {
  const records = [{ nid: "7" }, { nid: "12" }];
  expect(findIndexByKeyValue(records, "nid", 12)).toBe(1);
  expect(findIndexByKeyValue(records, "nid", 13)).toBeNull();
  expect(hasId(records, "12")).toBe(true);
  expect(hasId<string | number>(records, 12)).toBe(false);
});

test("shuffling keeps every item and leaves the list alone", () => {
  const list = Array.from({ length: 50 }, (_, number) => number);
  const shuffled = shuffleArray(list);
  expect(shuffled).not.toEqual(list);
  expect([...shuffled].sort((a, b) => a - b)).toEqual(list);
});
