/*
 * Feeds each shape good, missing and wrong values and compares the results one by one. The line
 * drawn throughout is between what is missing, which may become an empty value, and what is wrong,
 * which gives undefined.
 */
import { expect, test } from "vitest";
import {
  dictionary,
  flag,
  fromJson,
  id,
  list,
  number,
  oneOf,
  optional,
  record,
  type Shape,
  text,
} from "./shape";

const Topic = record({ nid: id, title: text, tags: list(id), price: optional(text) });
/**
 * What `Topic` makes of a record with nothing but its id: `title` and `tags` fall back to empty,
 * and `price` is absent.
 */
const bare = { nid: "1", title: "", tags: [] };

// Each given value is matched with the shaped one at the same position. The strict comparison
// matters for `price`: a key that holds undefined would not equal a missing key.
test.each<[string, Shape<unknown>, given: unknown[], shaped: unknown[]]>([
  ["a text", text, ["a", 754, 0, null, undefined, {}, ["a"]], ["a", "754", "0", "", "", "", ""]],
  ["an id", id, ["7", 0, "", null, false, {}], ["7", "0", undefined, undefined, undefined, undefined]],
  ["a number", number, [0, "1.5", "", null, "many"], [0, 1.5, undefined, undefined, undefined]],
  ["a flag", flag, [true, "true", 1, "false", "0", null], [true, true, true, false, false, false]],
  ["a word", oneOf("0", "1"), [1, "0", "2", null], ["1", "0", undefined, undefined]],
  ["a list", list(id), [null, "", [], 7, [7, null, "8"]], [[], [], [], ["7"], ["7", "8"]]],
  ["no list", list(Topic), [[null], [{}], "Bad Gateway", { error: 1 }], Array(4).fill(undefined)],
  ["a dictionary", dictionary(number), [null, [], { a: "1", b: null }], [{}, {}, { a: 1 }]],
  ["no dictionary", dictionary(number), ["a", [null], { a: "many" }], Array(3).fill(undefined)],
  ["no record", Topic, [null, "1", [bare], { title: "Optics" }], Array(4).fill(undefined)],
  [
    "a record with null, missing or wrong fields",
    Topic,
    [{ nid: 1 }, { nid: 1, title: null, tags: null, price: null }, { nid: 1, title: {}, tags: [null] }],
    [bare, bare, bare],
  ],
])("%s", (_, shape, given, shaped) => expect(given.map((value) => shape(value))).toStrictEqual(shaped));

test("fields that a shape doesn't name survive at every depth, and the given value stays as it was", () => {
  // Frozen objects make any write to the input throw, so the shape has to work on a copy.
  const given = Object.freeze({ vid: 9, topic: [Object.freeze({ nid: 1, language: null })] });
  expect(record({ topic: list(Topic) })(given)).toEqual({ vid: 9, topic: [{ ...bare, language: null }] });
});

// `list` by itself turns null or an empty text into `[]`, so `fromJson` must stop before it
// applies the shape.
test.each(["", "null", "<html>", undefined])("the text %j is not an empty list", (json) => {
  expect(fromJson(json, list(id))).toBeUndefined();
});
