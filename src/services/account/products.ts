import { CONTROLLER } from "../../core/controller";
import { OBJECT_USER_ID } from "../../session/session";
import type { Product } from "../catalogue/records";

/** What the signed-in student has bought, as the device knows it. */
export function storedProducts(): Product[] {
  return CONTROLLER.getService("Settings").getUserProducts(OBJECT_USER_ID) || [];
}
