import { CONTROLLER } from "../../core/controller";
import { keptWhileOpening } from "../../core/life/kept";
import { saveRecord } from "../../core/objectstore";
import { OBJECT_USER_ID } from "../../session/session";
import type { Product } from "../catalogue/records";

const read = keptWhileOpening(() => ({
  uid: OBJECT_USER_ID,
  products: CONTROLLER.getService("Settings").getUserProducts(OBJECT_USER_ID) ?? [],
}));

/** What the signed-in student has bought, as the device knows it. */
export function storedProducts(): Product[] {
  if (read().uid !== OBJECT_USER_ID) read.forget();
  return read().products;
}

export function saveProducts(products: Product[]): void {
  saveRecord("userproducts", OBJECT_USER_ID, products);
  read.forget();
}
