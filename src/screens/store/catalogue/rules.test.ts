/*
 * Checks the catalogue's pure rules with tables of cases: how long a version is valid and for
 * which year, how products are sorted, and which picture address is used. Each case passes raw
 * fields through StoreProduct, so the rules are tested on records of the shape that the screens
 * receive.
 */
import { expect, test } from "vitest";
import { STATIC_SERVER } from "../../../config/addresses";
import { StoreProduct } from "../../../services/store/records";
import { pictureOf } from "./product";
import { type Order, sortProducts } from "./sorting";
import { targetYearOf, validityOf } from "./versions";

/**
 * The id is filled in because the cases list only the fields that matter to them.
 */
const product = (fields: object) => StoreProduct({ nid: "1", ...fields }) as StoreProduct;
/**
 * Months count from zero, so 2 is March. The division turns milliseconds into the seconds that the
 * records use.
 */
const MARCH_21 = new Date(2027, 2, 21, 12).getTime() / 1000;

// A crash course counts its duration in months of 30 days, so "45" gives one month and 15 days,
// and "60" gives no days. An empty duration falls back to the date, but a missing one doesn't.
// Text dates pass unchanged and yield no year.
test.each([
  [{ valid_upto: MARCH_21 }, false, "21st Mar 2027", "2027"],
  [{ valid_upto: "20270321" }, false, "20270321", ""],
  [{ valid_upto: null }, false, "", ""],
  [{ plan_duration: "45" }, true, "1 months 15 days", ""],
  [{ plan_duration: "60" }, true, "2 months", ""],
  [{ plan_duration: "20" }, true, "20 days", ""],
  [{ plan_duration: "0" }, true, "0 months", ""],
  [{ plan_duration: "", valid_upto: "May" }, true, "May", ""],
  [{ valid_upto: "May" }, true, "", ""],
])("the version %j (crash: %s) is valid up to '%s', for the year '%s'", (pc, isCrash, validity, year) => {
  const version = product({ pc }).pc;
  expect([validityOf(version, isCrash), targetYearOf(version)]).toEqual([validity, year]);
});

// The prices with commas and the mixed 1000 and "999" would come out wrong if compared as text.
// The last two rows show that pc prices decide only when both courses have them; otherwise the
// online prices do.
test.each<[Order, object, object]>([
  ["high_to_low", { price: "12,500" }, { price: "9,999" }],
  ["low_to_high", { price: "9,999" }, { price: "12,500" }],
  ["popularity", { purchase_count: "1,200" }, { purchase_count: 90 }],
  ["new", { created: 1000 }, { created: "999" }],
  [
    "high_to_low",
    { pc: { price: "9" }, online: { price: "1" } },
    { pc: { price: "8" }, online: { price: "2" } },
  ],
  ["high_to_low", { online: { price: "2" } }, { pc: { price: "9" }, online: { price: "1" } }],
])("by %s, %j comes before %j", (order, ...pair) => {
  const sorted = pair.map(product);
  // The pair goes in reversed, so a sort that changed nothing would fail.
  expect(sortProducts([...sorted].reverse(), order)).toEqual(sorted);
});

// A relative path gets the server in front, while the online version's full address wins and stays
// as it is.
test.each([
  [{ filepath: "a.png" }, `${STATIC_SERVER}/a.png`],
  [{ filepath: "a.png", online: { filepath: `${STATIC_SERVER}/b.png` } }, `${STATIC_SERVER}/b.png`],
  [{ filepath: null }, ""],
])("the picture of %j is '%s'", (fields, address) => {
  expect(pictureOf(product(fields))).toBe(address);
});
