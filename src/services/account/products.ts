import { CONTROLLER } from "../../core/controller";
import { saveRecord } from "../../core/objectstore";
import { OBJECT_USER_ID } from "../../session/session";
import type { Product } from "../catalogue/records";

let read: { uid: string; products: Product[] } | undefined;

/**
 * What the signed-in student has bought, as the device knows it. A screen asks for it in many places while it draws:
 * the device is asked once, and again as soon as anything else could have run in between.
 */
export function storedProducts(): Product[] {
  if (read?.uid !== OBJECT_USER_ID) {
    read = {
      uid: OBJECT_USER_ID,
      products: CONTROLLER.getService("Settings").getUserProducts(OBJECT_USER_ID) ?? [],
    };
    queueMicrotask(forget);
  }
  return read.products;
}

export function saveProducts(products: Product[]): void {
  saveRecord("userproducts", OBJECT_USER_ID, products);
  forget();
}

function forget(): void {
  read = undefined;
}
