import { openBrowsedPlace } from "../../shell/frame/back/wayback";
import { CONTROLLER } from "../controller";
import { chapterState } from "./chapterstate";

/** Leads to the deepest level of the catalogue that is open. */
export function backToCatalogue(): void {
  if (!CONTROLLER.place.catid && chapterState.list === "SubscribedCategories")
    CONTROLLER.loadView("SubscribedCategories");
  else openBrowsedPlace();
}
