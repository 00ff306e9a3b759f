import { beforeEach, expect, test, vi } from "vitest";
import { device } from "../../../device/test";
import { list } from "../../core/shape";
import { stringify } from "../../native";
import { setSessionUser } from "../../session/session";
import { resetAllCachedConstants, syncContent, updateContent } from "./cache";
import { MobileCategoryService } from "./category";
import { MobileCourseService } from "./course";
import { MobileGroupService } from "./group";
import { saveCatalogue, Tree } from "./savecatalogue";

const category = new MobileCategoryService();
const course = new MobileCourseService();
const group = new MobileGroupService();

/** Physics lists Waves, Optics and Heat. Group 1 has the first two the other way round, group 2 Heat and Optics. */
beforeEach(() => {
  resetAllCachedConstants();
  const { store } = device;
  const chapters = { "20": "Optics", "21": "Waves", "22": "Heat" };
  for (const [nid, title] of Object.entries(chapters)) {
    store.saveObject("chapter", nid, "content", stringify({ nid, title }));
  }
  for (const nid of ["21", "20", "22"]) store.addRelation("subject", "10", "chapter", nid);
  for (const nid of ["20", "21"]) store.addRelation("group", "1", "chapter", nid);
  for (const nid of ["22", "20"]) store.addRelation("group", "2", "chapter", nid);
});

const titles = ({ chapter }: { chapter: { title: string }[] }) => chapter.map(({ title }) => title);

test("each group has its own chapters in its own order, and numbers them so", () => {
  expect(titles(category.getCoursesForCategory("10", "1"))).toEqual(["Optics", "Waves"]);
  expect(titles(category.getCoursesForCategory("10", "2"))).toEqual(["Heat", "Optics"]);
  expect(titles(category.getCoursesForCategory("10"))).toEqual(["Waves", "Optics", "Heat"]);
  expect(course.getTitle("10", "20", "1")).toBe("1. Optics");
  expect(course.getTitle("10", "20", "2")).toBe("2. Optics");
  expect(course.getOffsetForCourse("10", "21", "1")).toMatchObject({ nid: "21", title: "Waves", offset: 2 });
  expect(course.getOffsetForCourse("10", "21", "2")).toBeUndefined();
  expect(titles(group.getCoursesForUserGroups(["2", "1"]))).toEqual(["Heat", "Optics", "Waves"]);
});

test("a list costs one call until the content changes, and a caller may sort what it gets", () => {
  const before = device.calls().length;
  category.getCoursesForCategory("10", "1").chapter.reverse();
  expect(titles(category.getCoursesForCategory("10", "1"))).toEqual(["Optics", "Waves"]);
  expect(course.getTitle("10", "21", "1")).toBe("2. Waves");
  expect(device.calls().length - before).toBe(1);

  device.store.removeRelation("group", "1", "chapter", "20");
  resetAllCachedConstants();
  expect(titles(category.getCoursesForCategory("10", "1"))).toEqual(["Waves"]);
});

test("a count covers the subject or one chapter, and only the group's records", () => {
  for (const [nid, chapter] of Object.entries({ "61": "20", "62": "20", "63": "21" })) {
    device.store.saveObject("book", nid, "content", stringify({ nid }));
    device.store.addRelation("chapter", chapter, "book", nid);
    if (nid !== "62") device.store.addRelation("group", "1", "book", nid);
  }
  expect(category.getEbookCount("10", "", "1")).toBe(2);
  expect(category.getEbookCount("10", "20", "1")).toBe(1);
  expect(course.getEbookCount("10", "20", "")).toBe(2);
});

test.each([
  ["a sync", syncContent],
  ["an update", updateContent],
])("what %s brings shows without a new start, and is kept once it is over", (_, bring) => {
  const chapters = () => titles(category.getCoursesForCategory("10", "1"));
  const isHappening = vi.spyOn(device.platform, "isDataSyncHappening").mockReturnValue("1");
  bring();
  expect(chapters()).toEqual(["Optics", "Waves"]);

  device.store.addRelation("group", "1", "chapter", "22");
  isHappening.mockReturnValue("0");
  expect(chapters()).toEqual(["Optics", "Waves", "Heat"]);
  const calls = device.calls().length;
  chapters();
  expect(device.calls()).toHaveLength(calls);
  isHappening.mockRestore();
});

test("an entry without an id in the portal's catalogue is left out", () => {
  const physics = { nid: "10", title: "Physics" };
  saveCatalogue(
    "1",
    list(Tree)([
      { ...physics, nid: "" },
      { ...physics, chapter: [null, { nid: 20 }] },
    ]) ?? [],
  );
  expect(category.getCategoriesForGroup("1")).toMatchObject({ subject: [{ ...physics, chapter: ["20"] }] });
});

test("the portal's groups are kept for the student, a failed fetch is not", () => {
  setSessionUser({ uid: "7", username: "asha", email: "", groups: [] });
  const stored = () => device.store.getObjectProperty("usergroups", "7");
  device.portal.force("/api/getallgroups", 500);
  device.store.saveObject("usergroups", "7", "content", "undefined");
  expect(group.getPortalGroups()).toBeUndefined();
  expect(stored()).toBe("undefined");

  device.portal.force("/api/getallgroups");
  const groups = group.getPortalGroups();
  expect(groups?.length).toBeGreaterThan(1);
  device.setOnline(false);
  expect(group.getPortalGroups()).toEqual(groups);
});
