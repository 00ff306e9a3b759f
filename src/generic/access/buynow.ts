/*
 * Leads the learner from the app to the portal's pages. A purchase is first noted through
 * `beginPayment`, then the shop's page opens the same way as any other: through the portal's login
 * redirect, which receives the user's id and the page to go on to.
 */
import { SERVER_DOMAIN } from "../../config/addresses";
import { corvane_dialog_show } from "../../core/dialogs";
import { portalAddress } from "../../core/portal";
import { platform } from "../../native";
import { logError } from "../../native/guard";
import { beginPayment } from "../../services/account/payments";
import { OBJECT_USER_ID } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import { settings } from "../config/settings";

export * from "../../shell/frame/buynow";

export function handleBuyNowClick(): void {
  if (!requireInternet()) return;
  beginPayment();
  openPortalPage(settings.BUY_NOW_URL);
}

/** Opens a page in the native browser view, with the learner signed in there. `page` is an address or a path. */
export function openPortalPage(page: string): void {
  // Asked here as well, because callers can come without passing through `handleBuyNowClick`.
  if (!requireInternet()) return;
  try {
    const base = SERVER_DOMAIN();
    // Text containing "http" is taken as a whole address. Anything else is appended to the domain
    // as it stands, so a path has to bring its own leading slash.
    const path = /http/i.test(page) ? page : base + page;
    const query = { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED, useractive: true, path };
    platform.navigate(portalAddress(`${base}/api/login/redirect`, query));
  } catch (error) {
    logError("function : openPortalPage\n message:", error);
    corvane_dialog_show("Something went wrong. Please check your internet connection and try again");
  }
}
