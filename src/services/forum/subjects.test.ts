/*
 * Checks which groups and subjects the forum offers. The rules read the store, the session and the
 * variables when they are called, so the app is started and Category loaded before a test sets its
 * own products, chosen class or subscriptions.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { startApp } from "../../../device/app";
import { CHAPTER, GROUP, SUBJECT } from "../../../device/screens/places";
import { device } from "../../../device/test";
import { CONTROLLER } from "../../core/controller";
import { saveRecord } from "../../core/objectstore";
import { stringify } from "../../native";
import { OBJECT_USER_GROUPS } from "../../session/session";
import { forumGroups, getUserGroupsToBeShown, getUserProductCategories } from "./subjects";
import { getSubscribedGroupsWithCategories } from "./subscribed";

const JEE = "218151";
const product = (group: string, ...subject: string[]) => ({ nid: "1", groups: [group], subject });

beforeEach(async () => {
  await startApp();
  await CONTROLLER.loadServices("Category");
});

// In the second case the products of the asked group name only 2715, so 2727, held in the other
// group, drops out. In the last the product is stored by itself, not in a list, so its group is
// ignored.
test.each([
  ["none", [], ["2726", "2727", "2715"]],
  ["of two groups", [product(JEE, "2715"), product(GROUP, "2727"), product(JEE, "2715")], ["2715"]],
  ["one without a group", [{ ...product(JEE, "2726"), groups: [] }, product(GROUP, "2727")], ["2726"]],
  ["a lone one of another group", product(GROUP, "2727"), ["2727"]],
])("subjects of a group that isn't the active one, with products: %s", (_, products, subjects) => {
  saveRecord("userproducts", "1001", products);
  const offered = getUserProductCategories(JEE).map(({ nid }) => nid);
  expect(offered.filter((nid) => nid.startsWith("27"))).toEqual(subjects);
});

test("the chosen class narrows and orders the forum's groups, not the session's", () => {
  // GROUP is named first, but its title has "Class XII", so the two change places.
  CONTROLLER.setVariable("chosenClass", `${GROUP},226489`);
  expect([forumGroups(), OBJECT_USER_GROUPS]).toEqual([
    ["226489", GROUP],
    [GROUP, JEE],
  ]);
});

// A group alone goes by its short title, and two of one class need the longer ones. "none" has no
// record and is dropped.
test.each([
  [[GROUP], ["Class XII"]],
  [
    [GROUP, "none", JEE],
    ["Class XII AIPMT(Medical)", "Class XII JEE(Main)"],
  ],
])("the groups %j are shown as %j", (groups, titles) => {
  expect(getUserGroupsToBeShown(groups).map(({ title }) => title)).toEqual(titles);
});

test("subscribed subjects come once: by themselves, through a chapter, then with the group", () => {
  window.SETTINGS = { PRODUCT_SUBSCRIPTION: true, SHOW_UNSUBSCRIBED_CATEGORIES: true };
  // The mock finds a subscription only for a query that quotes 2729 or CHAPTER. The latter brings
  // in SUBJECT, marked as "course"; 2727 and 2728 come with the group.
  const held = vi
    .spyOn(device.platform, "getUserSubscription")
    .mockImplementation((query) =>
      stringify(query.includes('"2729"') || query.includes(`"${CHAPTER}"`) ? [{ collection_id: "1" }] : []),
    );
  const subjects = getSubscribedGroupsWithCategories(GROUP).map(
    ({ nid, subscription_type = "" }) => nid + subscription_type,
  );
  held.mockRestore();
  expect(subjects.slice(0, 4)).toEqual(["2729", `${SUBJECT}course`, "2727", "2728"]);
});
