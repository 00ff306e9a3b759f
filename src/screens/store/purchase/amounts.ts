import type { CartItem, Coupon } from "../../../services/store/records";
import { wholeNumber } from "../money";

/** The registration charges of the course in the cart, of the last one among several; "" for none. */
export function registrationCharges(items: readonly Pick<CartItem, "product_type" | "cost">[]): string {
  return items.filter(({ product_type, cost }) => product_type === "course" && cost).at(-1)?.cost ?? "";
}

export function discountOf({ valid, amount = 0 }: Coupon): number {
  return valid ? Math.max(amount, 0) : 0;
}

/** The total as it stands, or less the discount as the payment page writes it: "11500.00". */
export function getPayableAmount(subtotal: string, discount: number): string {
  return discount ? Math.max(Math.round(wholeNumber(subtotal) - discount), 0).toFixed(2) : subtotal;
}
