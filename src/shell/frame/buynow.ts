// The generic build has a twin in place of this file: src/generic/access/buynow.ts.

import { CONTROLLER } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { disableZoom, replaceBody } from "../../core/dom/page";
import { requireInternet } from "./online";

/** Opens the store from any screen, also from a lecture that fills the turned device. */
export function handleBuyNowClick(): void {
  if (!requireInternet()) return;
  replaceBody();
  disableZoom();
  turnTo("portrait", () => CONTROLLER.loadView("BuyNow"));
}
