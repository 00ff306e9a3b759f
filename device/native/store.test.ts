/*
 * Checks the object store through its public methods: the order of related records, counts along a
 * path, title search, and what a second store finds in the same storage. Each test begins with the
 * same small tree, built anew in memory. Only the last test puts its stores on localStorage, and
 * it empties them before it ends.
 */
import { beforeEach, expect, test } from "vitest";
import { stringify } from "../../src/native/json";
import { ObjectStore } from "./store";

/**
 * Keeps the order of the list, so toEqual on the result checks the order as well as the titles.
 */
const titles = (list: string, type: string) =>
  JSON.parse(list)[type].map((record: { title: string }) => record.title);

let store: ObjectStore;

/** Physics has Waves and Optics; group 1 orders them the other way round, group 2 knows only Optics. */
beforeEach(() => {
  store = new ObjectStore();
  const save = (type: string, nid: string, title: string, fields = {}) =>
    store.saveObject(type, nid, "content", stringify({ nid, title, ...fields }));
  save("subject", "10", "Physics");
  save("chapter", "21", "Waves");
  save("chapter", "20", "Optics");
  save("topic", "30", "Lenses");
  save("content", "40", "Thin lenses", { filetype: "mp4", type: "Video" });
  save("content", "41", "Lens formula sheet", { filetype: "pdf", type: "Document" });
  // Optics is linked first but at place 2, so a correct answer has to come from the places and not
  // from the order of the calls.
  store.addRelation("subject", "10", "chapter", "20", 2);
  store.addRelation("subject", "10", "chapter", "21", 1);
  store.addRelation("group", "1", "chapter", "20", 1);
  store.addRelation("group", "1", "chapter", "21", 2);
  store.addRelation("group", "2", "chapter", "20");
  store.addRelation("chapter", "20", "topic", "30");
  for (const nid of ["40", "41"]) store.addRelation("topic", "30", "content", nid);
  for (const group of ["1", "2"]) store.addRelation("group", group, "content", "40");
  // Group 2 gets no link to the formula sheet, which is what sets its counts and searches apart
  // from those of group 1.
  store.addRelation("group", "1", "content", "41");
});

test("related records come in the order of their links, or in the group's", () => {
  const inGroup = (object_id: string) =>
    stringify([{ object_type: "group" as const, object_id, relation_object_type: "chapter" }]);
  expect(titles(store.getRelatedObjects("subject", "10", "chapter"), "chapter")).toEqual(["Waves", "Optics"]);
  expect(titles(store.getRelatedObjectsFilter("subject", "10", "chapter", inGroup("1")), "chapter")).toEqual([
    "Optics",
    "Waves",
  ]);
  expect(titles(store.getRelatedObjectsFilter("subject", "10", "chapter", inGroup("2")), "chapter")).toEqual([
    "Optics",
  ]);
  // A filter with an empty id limits nothing, so both chapters stay.
  expect(
    titles(store.getRelatedObjectsFilter("subject", "10", "chapter", inGroup("")), "chapter"),
  ).toHaveLength(2);

  // Ids given as numbers meet the same link as texts. Chapter 21 moves from place 1 to 3, behind
  // chapter 20 at place 2.
  store.addRelation("subject", 10, "chapter", 21, 3);
  expect(store.getRelationsOfType("subject", "10", "chapter")).toBe("[20,21]");
  store.removeRelation("subject", "10", "chapter", "20");
  expect(store.getObjectFromRelations("chapter", "20", "subject")).toBe('{"subject":[]}');
  expect(store.getObjectFromRelations("chapter", "21", "subject")).toBe('{"subject":[{"objectid":"10"}]}');
});

test("counts follow the path, the groups and the exclusions", () => {
  const path = stringify([{ object_type: "chapter" }, { object_type: "topic" }, { object_type: "content" }]);
  // Chapter 21 has no topics, so a path pinned to it reaches nothing.
  const one = stringify([{ object_type: "chapter", object_id: "21" }, { object_type: "topic" }]);
  const noDocuments = stringify([{ filetype: "pdf", type: "Document" }]);
  expect(store.getRelationObjectCount("", "subject", "10", path)).toBe(2);
  expect(store.getRelationObjectCount("2", "subject", "10", path)).toBe(1);
  // Several groups widen the count: record 40 is in both and counts once, 41 comes from group 1,
  // which makes 2.
  expect(store.getRelationObjectCount('"1","2"', "subject", "10", path)).toBe(2);
  expect(store.getRelationObjectCount("1", "subject", "10", path, noDocuments)).toBe(1);
  expect(store.getRelationObjectCount("", "subject", "10", one)).toBe(0);
});

test("a search finds titles along the path", () => {
  const path = stringify([{ object_type: "chapter" }, { object_type: "topic" }, { object_type: "content" }]);
  const search = (text: string, group: string, subject: string) =>
    store.searchObject(text, "content", 100, 0, "7", group, "subject", subject, path);
  expect(titles(search("LENS", "1", "10"), "search")).toEqual(["Thin lenses", "Lens formula sheet"]);
  // Without a subject the search starts at group 1. "Thin lenses" contains "lens" but not
  // "formula", and every word has to match.
  expect(titles(search("lens formula", "1", ""), "search")).toEqual(["Lens formula sheet"]);
  expect(search("formula", "2", "10")).toBe("{}");
});

test("a new page finds what the last one stored", () => {
  const before = new ObjectStore(localStorage);
  before.saveObject("subject", "1", "content", '{"nid":"1"}');
  before.saveObject("chapter", "2", "content", '{"nid":"2"}');
  before.saveObject("chapter", "3", "content", '{"nid":"3"}');
  // Links without an order take the next place, so chapter 3 gets 1 and chapter 2 gets 2. The
  // second store has to give them back in that order, not by id.
  before.addRelation("subject", "1", "chapter", "3");
  before.addRelation("subject", "1", "chapter", "2");
  // Removing a record leaves its links, so the chapters of subject 1 are still found below.
  before.removeObject("subject", "1");

  const after = new ObjectStore(localStorage);
  expect(after.getObjectProperty("subject", "1")).toBe("");
  expect(after.getRelatedObjects("subject", "1", "chapter")).toBe('{"chapter":[{"nid":"3"},{"nid":"2"}]}');
  after.clear();
  expect(new ObjectStore(localStorage).getObjectsOfType("chapter")).toBe("");
});
