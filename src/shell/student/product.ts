import { CONTROLLER } from "../../core/controller";
import type { Flag } from "../../core/variables";
import { storedProducts } from "../../services/account/products";
import { chosenGroup } from "../../session/chosengroup";
import { setProductType } from "../../session/session";
import { productInUse } from "./productrule";

/** Hours of lectures that the course in use allows, "" without a limit. */
export let CONTENT_WATCH_HOURS = "";
/** "true" for a student of live classes. */
export let BLOCK_TAKE_A_LESSON: Flag = "false";

/** Brings the session in line with what the student has bought for the group in use. */
export function setUserProductType(testSeries = false): void {
  const products = storedProducts();
  const product = productInUse(products, chosenGroup(), testSeries);
  setProductType(product.type);
  CONTENT_WATCH_HOURS = product.watchHours;
  BLOCK_TAKE_A_LESSON = product.isLive ? "true" : "false";
  CONTROLLER.setVariable("activeProductType", testSeries ? "test-series" : undefined);
}
