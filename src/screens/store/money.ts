import { sum } from "../../core/lists";
import { getNumberFormat } from "../../core/markup/text";

/** The whole number that a text of the portal begins with, its commas aside; NaN where there is none. */
export function wholeNumber(text: string): number {
  return Number.parseInt(text.replaceAll(",", ""), 10);
}

export function getTotAmount(items: readonly { price: string }[]): number {
  return sum(items.map(({ price }) => wholeNumber(price) || 0));
}

/** A price of the portal stands as it came, an amount that we have worked out in the Indian grouping. */
export function rupees(amount: string | number, gap = " "): string {
  return `₹${gap}${typeof amount === "number" ? getNumberFormat(amount) : amount}/-`;
}
