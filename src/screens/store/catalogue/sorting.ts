/*
 * Defines the orders a list can be sorted by and sorts products accordingly. Numbers are read from
 * the records' texts, and courses are compared by their versions' prices or purchases.
 */
import type { Offer, StoreProduct } from "../../../services/store/records";
import { wholeNumber } from "../money";

export const ORDERS = {
  low_to_high: "PRICE - LOW TO HIGH",
  high_to_low: "PRICE - HIGH TO LOW",
  popularity: "POPULARITY",
  new: "WHAT’S NEW",
};
export type Order = keyof typeof ORDERS;

/** How every list opens. */
export const FIRST_ORDER: Order = "high_to_low";

/**
 * A copy is sorted, so the caller's list keeps its order. The sort is stable, and level products
 * stay as they were.
 */
export function sortProducts(products: readonly StoreProduct[], order: Order): StoreProduct[] {
  // What is no number stands level with everything.
  return [...products].sort((a, b) => difference(a, b, order) || 0);
}

/**
 * A positive result puts b first. For prices 9 and 5, rise is 4, so low_to_high moves b ahead and
 * high_to_low, with -4, keeps a there.
 */
function difference(a: StoreProduct, b: StoreProduct, order: Order): number {
  if (order === "new") return wholeNumber(b.created) - wholeNumber(a.created);
  const [first, second] = comparedOffers(a, b);
  if (order === "popularity") return wholeNumber(second.purchase_count) - wholeNumber(first.purchase_count);
  const rise = wholeNumber(first.price) - wholeNumber(second.price);
  return order === "low_to_high" ? rise : -rise;
}

/** Two courses are compared by a version that both have. */
function comparedOffers(a: StoreProduct, b: StoreProduct): [Offer, Offer] {
  // Without pc on both sides, each falls back to its online version, or to the product itself
  // where it has none, as with modules.
  return a.pc && b.pc ? [a.pc, b.pc] : [a.online ?? a, b.online ?? b];
}
