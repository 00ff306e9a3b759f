import { GROUP_OR_CATEGORY_INFO_ERROR, PRODUCT_OR_SUBSCRIPTION_TYPE_ERROR } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { refuse } from "../../../core/dialogs";
import { turnTo } from "../../../core/dom/orientation";
import { disableZoom, replaceBody } from "../../../core/dom/page";
import { beginApproach } from "../../../core/life/life";
import { showProgress } from "../../../core/life/progress";
import { extractQueryParam } from "../../../core/markup/text";
import { OBJECT_USER_GROUPS } from "../../../session/session";
import { sayFailure } from "../../../shell/frame/notloaded";
import { requireInternet } from "../../../shell/frame/online";
import { type Kind, openList, sayNoProducts } from "./kinds";

export interface StoreLink {
  kind: Kind;
  /** The link names a product, which its list opens at once. */
  namesProduct?: true;
  /** The list opens only where this has found products. */
  fetches?: "coursescontents" | "testseriescontents";
}

/** Opens the list that a link from outside names, over whatever is on display. */
export async function followLink({ kind, namesProduct, fetches }: StoreLink, url = ""): Promise<void> {
  if (!requireInternet()) return;
  const { gid = "", tid = "", pid = "", sub_type = "" } = extractQueryParam(url);
  const isBySubject = kind === "subject_modules" || kind === "chapter";
  if (isBySubject && !(gid && tid)) return void refuse(GROUP_OR_CATEGORY_INFO_ERROR);
  if (namesProduct && !(pid && sub_type)) return void refuse(PRODUCT_OR_SUBSCRIPTION_TYPE_ERROR);

  if (fetches) {
    const approach = beginApproach();
    using _loading = showProgress("Loading...", approach);
    await CONTROLLER.loadServices("BuyNow");
    if (approach.aborted) return;
    const query = fetches === "coursescontents" ? "getCrashCourses" : "getTestseries";
    const products = CONTROLLER.getService("BuyNow")[query](OBJECT_USER_GROUPS);
    if (!products) return sayFailure();
    if (!products.length) return sayNoProducts();
    CONTROLLER.setVariable(fetches, products);
  }

  // Another group's products are not for this student, who gets the list of their own.
  const isOwn = !isBySubject || OBJECT_USER_GROUPS.includes(gid);
  if (isBySubject && isOwn) {
    CONTROLLER.enter({ groupid: gid });
    CONTROLLER.setVariable("activetid", tid);
  }
  CONTROLLER.setVariable("curr_pid", namesProduct && isOwn ? pid : undefined);
  CONTROLLER.setVariable("sub_type", namesProduct && isOwn ? sub_type : undefined);

  replaceBody();
  disableZoom();
  turnTo("portrait", () => openList(kind));
}
