/*
 * Checks how a product's type becomes a way of delivery, and which product counts for a chosen
 * group.
 */
import { expect, test } from "vitest";
import type { Product } from "../../services/catalogue/records";
import { productInUse, productsFor, productType } from "./productrule";

const product = (type: string, fields: Partial<Product> = {}): Product => ({
  nid: "1",
  title: "Course",
  type,
  groups: ["10"],
  group_data: {},
  ...fields,
});

// The offline words are looked for first, so they win even for a test series, while "online"
// counts only outside one.
test.each([
  ["course sdcard", "offline"],
  ["course offline", "offline"],
  ["course online", "online"],
  ["course", "hybrid"],
  ["", "hybrid"],
  ["test-series online", "hybrid"],
  ["test-series sdcard", "offline"],
])("content of the type %j comes %s", (type, way) => {
  expect(productType(type)).toBe(way);
});

test("the session follows the products of the chosen group", () => {
  const products = [
    product("course sdcard", { groups: ["101"] }),
    product("test-series"),
    product("course online", { watch_hours: "50" }),
    product("course", { groups: ["12"], title: "Dorvik Live Class X", watch_hours: "0" }),
  ];
  const inUse = (group: string, testSeries = false) => productInUse(productsFor(products, group), testSeries);
  expect(inUse("10")).toEqual({ type: "online", watchHours: "50", isLive: false });
  // The type now comes from the test series, but the hours still come from the course.
  expect(inUse("10", true)).toEqual({ type: "hybrid", watchHours: "50", isLive: false });
  // Group 101 has no test series, so its only product, the sdcard course, stands in.
  expect(inUse("101", true).type).toBe("offline");
  // A limit of "0" hours counts as no limit.
  expect(inUse("12")).toEqual({ type: "hybrid", watchHours: "", isLive: true });
  expect(inUse("10,12").isLive).toBe(true);
  expect(productInUse([], false)).toEqual({ type: "hybrid", watchHours: "", isLive: false });
});
