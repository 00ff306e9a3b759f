import { beforeAll, beforeEach, expect, test } from "vitest";
import { device } from "../../../device/test";
import { SERVICECONFIG } from "../../configurations/app/services";
import { CONTROLLER } from "../../core/controller";
import { saveRecord } from "../../core/objectstore";
import { resetAllCachedConstants } from "../../services/catalogue/cache";
import type { Product } from "../../services/catalogue/records";
import { setSessionUser } from "../../session/session";
import { getGroupsWithCategories } from "./spare";

beforeAll(() => {
  CONTROLLER.loadConfig(SERVICECONFIG, {});
  return CONTROLLER.loadServices("Settings");
});

/** Group 1 has Physics and Chemistry with a chapter each, and Biology, whose chapter belongs to group 2. */
beforeEach(() => {
  resetAllCachedConstants();
  const { store } = device;
  saveRecord("group", "1", { nid: "1", title: "Class XII  Premium Board" });
  saveRecord("group", "2", { nid: "2", title: "Class XI" });
  for (const [nid, title, group] of [
    ["10", "Physics", "1"],
    ["11", "Chemistry", "1"],
    ["12", "Biology", "2"],
  ] as const) {
    saveRecord("subject", nid, { nid, title });
    saveRecord("chapter", `${nid}0`, { nid: `${nid}0`, title: "Chapter" });
    store.addRelation("group", "1", "subject", nid);
    store.addRelation("subject", nid, "chapter", `${nid}0`);
    store.addRelation("group", group, "chapter", `${nid}0`);
  }
});

const signIn = (groups: string[]) => setSessionUser({ uid: "7", username: "anita", email: "", groups });
const product = (type: string, groups: string[], subject?: string[]): Product => ({
  nid: "1",
  title: "",
  type,
  groups,
  group_data: {},
  subject,
});

test.each<[string, Product[] | undefined, string[]]>([
  ["nothing", undefined, ["Physics", "Chemistry"]],
  ["an empty list", [], ["Physics", "Chemistry"]],
  ["a course", [product("course", ["1"], ["11", "12"])], ["Chemistry"]],
  ["a course that names no subjects", [product("course", ["1"])], ["Physics", "Chemistry"]],
  [
    "a test series beside a course",
    [product("test-series", ["1"], ["10"]), product("full_course", ["1"], ["11"])],
    ["Chemistry"],
  ],
  ["a course for another group", [product("course", ["2"], ["10"])], []],
])("who has bought %s sees the subjects of it that have chapters in the group", (_, products, titles) => {
  signIn(["1"]);
  if (products) saveRecord("userproducts", "7", products);
  const { subject, groups } = getGroupsWithCategories("1");
  expect(subject.map(({ title }) => title)).toEqual(titles);
  expect(groups).toBeUndefined();
});

test("several groups come along with short titles for the tabs", () => {
  signIn(["1", "3", "2"]);
  expect(getGroupsWithCategories("1").groups).toMatchObject([
    { nid: "1", title: "Class XII", grouptitle: "CLASS XII" },
    { nid: "2", title: "Class XI", grouptitle: "CLASS XI" },
  ]);
});
