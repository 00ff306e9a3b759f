/*
 * Opens the store in one of two ways, chosen by SSO_ECOMMERCE: it sends the student to a web shop
 * in the browser, or shows tiles that lead to the product lists. For the web shop the address
 * comes from the shared lecture, the settings or the sign-on site, and the screen then goes back,
 * so that the student returns to where they were. For the tiles, crash courses and test series are
 * fetched first, and their list opens only if there is something in it. Both ways read the
 * controller's origin when they go back.
 */
import { html } from "lit-html";
import { ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { beginApproach } from "../../../core/life/life";
import { showProgress } from "../../../core/life/progress";
import { capitalizeFirstLetterAllWords } from "../../../core/markup/text";
import { platform } from "../../../native";
import { beginPayment } from "../../../services/account/payments";
import { askSignOnSite } from "../../../services/account/signonsite";
import type { Products } from "../../../services/store/buynow";
import { OBJECT_USER_DATA, OBJECT_USER_GROUPS } from "../../../session/session";
import { trackClick } from "../../../shell/frame/analytics";
import type { HeaderOptions } from "../../../shell/frame/header";
import { failureNotice, sayFailure } from "../../../shell/frame/notloaded";
import { requireInternet } from "../../../shell/frame/online";
import { completeContact } from "../../../shell/frame/storevisit";
import { leaveLanding, renderFooter } from "../../../shell/places/footer";
import { visits } from "../../../shell/places/visits";
import { setUserProductType } from "../../../shell/student/product";
import { openWebAddress } from "../../../widgets/weblinks";
import { openCart, StoreView } from "../storeview";
import { BUYNOW_COURSES, KINDS, type Kind, openList, sayNoProducts } from "./kinds";

/** Milliseconds in which the screen before is back, so that the browser opens over that one. */
const RETURN = 500;

/** Every way into the store leads here: on to the institute's web shop, or to the kinds of product. */
export class BuyNowView extends StoreView {
  override getTitle(): string {
    return "Buy Now";
  }

  protected override getHeader(): HeaderOptions {
    // The web shop stands in for the app's cart, so the header offers a cart only without it.
    return { ...super.getHeader(), cart: settings.SSO_ECOMMERCE ? undefined : openCart };
  }

  protected override renderContent(): void {
    setUserProductType();
    if (settings.SSO_ECOMMERCE) this.handOver();
    else this.renderKinds();
  }

  /**
   * A shared lecture comes first, then the planner, but that only while the history holds a single
   * entry. In all other cases leaveLanding decides.
   */
  override onBack(): void {
    const shared = sharedLecture();
    if (shared?.showVideoShare) return CONTROLLER.loadView("VideoShare", shared);
    if (CONTROLLER.origin.from === "Planner" && visits.HISTORY.length === 1) CONTROLLER.loadView("Planner");
    else leaveLanding("BuyNow");
  }

  private handOver(): void {
    // Without a network nothing is opened; the notice offers handOver again.
    if (!platform.getNetworkState()) return this.showFailure();
    this.renderPage(() => html``);
    const user = OBJECT_USER_DATA;
    // The lecture's address wins. The default is for a known user without an sso_username; with
    // the username "asha" the expression is false, and so is sent on to askForShop, as is a
    // missing user.
    const url =
      sharedLecture()?.buyNowUrl || (user && !user.sso_username && settings.SSO_BUY_NOW_DEFAULT_URL);
    if (!url) return void this.askForShop(user ? user.sso_username : undefined);
    showProgress();
    this.after(0, () => {
      openShop(url);
      this.onBack();
    });
  }

  /** The address that the site signs lets the student in without a second sign-in. */
  private async askForShop(username?: string): Promise<void> {
    // The progress display ends with this scope, whichever return is taken.
    using _loading = showProgress();
    const request = { username, redirect_destination: "" };
    const { ok, answer } = await askSignOnSite(settings.SSO_AUTHORIZATION_URL, request);
    // The student may have left during the request, and then neither the browser nor a message may
    // appear.
    if (this.life.aborted) return;
    const { url, message } = answer;
    if (!ok) return this.showFailure(message);
    // onBack runs below before this timer fires. The timer is a plain one, as it has to outlast
    // the screen that is being left.
    if (url) setTimeout(() => openShop(url), RETURN);
    else corvane_dialog_show(ERROR_MESSAGE);
    this.onBack();
  }

  private showFailure(reason?: string): void {
    this.renderPage(() => failureNotice(() => this.handOver(), reason));
  }

  private renderKinds(): void {
    // The sales leads name the place.
    platform.getDeviceLocation();
    // Clears the crash courses of an earlier choice, so that a list opened next doesn't find them.
    CONTROLLER.setVariable("coursescontents", undefined);
    if (OBJECT_USER_DATA) {
      this.checkCartItems();
      completeContact(OBJECT_USER_DATA);
    }
    this.renderPage(() => buynowpage((kind) => this.choose(kind)));
    renderFooter("BuyNow");
  }

  private choose(kind: Kind): void {
    const name = capitalizeFirstLetterAllWords(KINDS[kind].title);
    trackClick(`Explore_Screen_${name}`, "Explore Screen", `Explore_${name}`);
    if (!requireInternet()) return;
    // The approach stands for the way to the list: openWith checks it, so an answer that comes
    // after it was given up opens nothing.
    const approach = beginApproach();
    const loading = showProgress("Loading...", approach);
    const openWith = (variable: "coursescontents" | "testseriescontents", products: Products) => {
      // Takes over the progress display started above, so that it closes on each path out of here.
      using _loading = loading;
      if (approach.aborted) return;
      // A missing list means that the request failed, an empty one that there is nothing to sell;
      // the student is told which.
      if (!products) return sayFailure();
      if (!products.length) return sayNoProducts();
      CONTROLLER.setVariable(variable, products);
      openList(kind);
    };
    // Crash courses arrive through a callback and test series as a return value; both end in
    // openWith. The other kinds open their list without a check.
    if (kind === "crash_course") {
      this.store.getCrashCourses(OBJECT_USER_GROUPS, (courses) => openWith("coursescontents", courses));
    } else if (kind === "test_series") {
      openWith("testseriescontents", this.store.getTestseries(OBJECT_USER_GROUPS));
    } else {
      openList(kind);
    }
  }
}

/** What is bought there reaches the app only through the portal's list of products. */
function openShop(url: string): void {
  beginPayment();
  openWebAddress(url);
}

/** The shared lecture from which the student has come, if any. */
function sharedLecture() {
  // Only an origin of "VideoShare" is read for a link, so the check must come before the access.
  const { origin } = CONTROLLER;
  return origin.from === "VideoShare" ? origin.link : undefined;
}

const buynowpage = (choose: (kind: Kind) => void) => html`
  <div class="page cards">
    ${BUYNOW_COURSES.map(
      ({ id, description, icon }) => html`
        <button type="button" id=${id} class="card bn_row" @click=${() => choose(id)}>
          <span><strong>${KINDS[id].title}</strong><span class="soft">${description}</span></span>
          <img src=${icon} alt="" />
        </button>`,
    )}
  </div>`;
