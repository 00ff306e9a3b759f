import { expect, test } from "vitest";
import { hasMoreTime, hasNewProducts } from "./newproducts";

test.each([
  ["1 A x", "1 A x", false],
  ["1 A x", "1 A x,2 A x", true],
  ["1 A x", "1 B x", true],
  ["1 A x", "1 A y", true],
  ["1 A x,2 B y", "1 B y", false],
  ["1 A", "1 A", false],
  ["", "1 A x", true],
  ["1 A x", "", false],
])("with [%s] stored, [%s] is new: %s", (stored, listed, isNew) => {
  const products = (text: string) =>
    text
      .split(",")
      .filter(Boolean)
      .map((one) => {
        const [nid = "", title = "", model] = one.split(" ");
        return { nid, title, model };
      });
  expect(hasNewProducts(products(stored), products(listed))).toBe(isNew);
});

const YEAR = "2027-03-31 00:00:00";
const LATER = "2028-03-31 00:00:00";

test.each([
  ["as it was", [{ expiry: YEAR, watch_hours: "50" }], { expiry: YEAR, watch_hours: "50" }, false],
  ["with a later end", [{ expiry: YEAR }], { expiry: LATER }, true],
  ["with an earlier end", [{ expiry: LATER }], { expiry: YEAR }, false],
  ["with an end that wasn't told before", [{}], { expiry: YEAR }, false],
  ["with more hours", [{ watch_hours: "50" }], { watch_hours: "200" }, true],
  ["with fewer hours", [{ watch_hours: "50" }], { watch_hours: "9" }, false],
  ["without a limit now", [{ watch_hours: "50" }], { watch_hours: "" }, true],
  ["as one of two that were there", [{ expiry: YEAR }, { expiry: LATER }], { expiry: LATER }, false],
  ["for the first time", [], { expiry: YEAR }, false],
])("a product %s has more time: %s", (_, stored, listed, hasMore) => {
  const known = stored.map((product) => ({ nid: "1", ...product }));
  expect(hasMoreTime(known, [{ nid: "1", ...listed }])).toBe(hasMore);
});
