// The generic build has a twin in place of this file: src/generic/groups/product.ts.

import { CONTROLLER } from "../../core/controller";
import type { Flag } from "../../core/variables";
import { storedProducts } from "../../services/account/products";
import type { Product } from "../../services/catalogue/records";
import { chosenGroup } from "../../session/chosengroup";
import { setProductType } from "../../session/session";
import { productInUse, productsFor } from "./productrule";

/** Hours of lectures that the course in use allows, "" without a limit. */
export let CONTENT_WATCH_HOURS = "";
/** "true" for a student of live classes. */
export let BLOCK_TAKE_A_LESSON: Flag = "false";

/** Brings the session in line with what the student has bought for the group in use. */
export function setUserProductType(testSeries = false): void {
  goByProducts(productsFor(storedProducts(), chosenGroup()), testSeries);
}

export function goByProducts(bought: Product[], testSeries: boolean): void {
  const product = productInUse(bought, testSeries);
  setProductType(product.type);
  CONTENT_WATCH_HOURS = product.watchHours;
  BLOCK_TAKE_A_LESSON = product.isLive ? "true" : "false";
  CONTROLLER.setVariable("activeProductType", testSeries ? "test-series" : undefined);
}
