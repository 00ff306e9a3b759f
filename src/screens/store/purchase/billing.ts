import { html } from "lit-html";
import { SERVER_DOMAIN } from "../../../config/addresses";
import { COUPON_CODE_EMPTY_MESSAGE, ERROR_MESSAGE } from "../../../config/messages";
import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { showProgress } from "../../../core/life/progress";
import { portalAddress } from "../../../core/portal";
import { platform, stringify } from "../../../native";
import { beginPayment } from "../../../services/account/payments";
import type { Coupon } from "../../../services/store/records";
import { OBJECT_USER_ID, OBJECT_USER_NAME } from "../../../session/session";
import { failureNotice, failureText } from "../../../shell/frame/notloaded";
import { requireInternet } from "../../../shell/frame/online";
import { bareForm, showFieldError } from "../../../widgets/form/form";
import type { Entries } from "../../../widgets/form/rules";
import { emptyField } from "../fields";
import { StoreView } from "../storeview";
import { discountOf } from "./amounts";
import { couponPanel, paymentChoice, studentPanels, totalsPanel } from "./billing.templates";
import { billingRecord, findBillingProblem } from "./billingrules";
import { showPayOfflineInstructions } from "./payoffline";
import { purchaseStep } from "./steps";

const NO_COUPON: Coupon = { valid: false, message: "" };

/** Takes the address and a coupon, and hands the student over to the portal's payment page. */
export class BuyNowBillingView extends StoreView {
  #coupon = NO_COUPON;
  /** What was ordered last, and the way to its payment. */
  #order = { billing: "", payment_link: "" };
  #update = () => {};

  override getTitle(): string {
    return "BILLING INFORMATION";
  }

  protected override renderContent(): void {
    using _loading = showProgress();
    if (this.store.cartItemCheckOut() !== 200) {
      const failure = failureNotice(() => this.renderContent());
      return void this.renderPage(() => purchaseStep("BILLING", failure));
    }
    const student = studentPanels(CONTROLLER.getService("User").findUser("", OBJECT_USER_NAME) ?? {});
    const subtotal = CONTROLLER.getVariable("subtotal") ?? "";
    const charges = CONTROLLER.getVariable("prodcost") ?? "";
    // The order carries the code that stands in the field, so a discount for another one must not stay in sight.
    const forgetCoupon = () => this.showCoupon(NO_COUPON);
    this.#update = this.renderPage(() => {
      const fields = html`
        ${student}
        ${couponPanel(this.#coupon.message, this.#coupon.valid, () => this.applyCoupon(), forgetCoupon)}
        ${totalsPanel(subtotal, charges, discountOf(this.#coupon))}
        ${paymentChoice}`;
      return purchaseStep(
        "BILLING",
        bareForm(fields, (entries) => this.validateInfo(entries)),
      );
    });
  }

  override onBack(): void {
    CONTROLLER.loadView("BuyNowCart");
  }

  private applyCoupon(): void {
    const input = document.querySelector<HTMLInputElement>("#coupon_code");
    const code = input?.value.trim();
    if (!code) return this.showCoupon({ valid: false, message: COUPON_CODE_EMPTY_MESSAGE });
    this.whileLoading(() => {
      const coupon = this.store.applyCouponCode(code) || { valid: false, message: failureText() };
      this.showCoupon(coupon);
      document.getElementById("coupon_errmsg")?.scrollIntoView({ block: "nearest" });
      if (coupon.valid) return;
      emptyField("coupon_code");
      input?.focus();
    });
  }

  private showCoupon(coupon: Coupon): void {
    if (coupon === this.#coupon) return;
    this.#coupon = coupon;
    this.#update();
  }

  private validateInfo(entries: Entries): void {
    if (!requireInternet()) return;
    const problem = findBillingProblem(entries);
    if (problem) {
      emptyField(problem[0]);
      return showFieldError(...problem);
    }
    const billing = billingRecord(entries);
    // A code that was only typed would change the amount unseen: the student sees what it does, and orders then.
    if (billing.coupon_code && !this.#coupon.valid) this.applyCoupon();
    else this.whileLoading(() => this.saveUserInfo(billing));
  }

  private saveUserInfo(billing: Record<string, string>): void {
    const isOffline = billing.payment_method === "offline";
    // Whoever comes back to the form, and changes nothing there, has ordered already.
    if (this.#order.billing !== stringify(billing)) {
      platform.setPreference("useremail", OBJECT_USER_NAME);
      const order = this.store.saveBillingInfo(billing);
      if (typeof order === "string") return corvane_dialog_show(order);
      if (!isOffline && !order.payment_link) return corvane_dialog_show(ERROR_MESSAGE);
      this.#order = { ...order, billing: stringify(billing) };
    }
    beginPayment({ isByCheque: isOffline });
    if (isOffline) showPayOfflineInstructions(this.life);
    else goToPayment(this.#order.payment_link);
  }
}

/** The portal signs the student in on its web side, and goes on to the order's page. */
function goToPayment(path: string): void {
  const query = {
    uid: OBJECT_USER_ID,
    auth: settings.AUTH_ENABLED,
    login_history_update: false,
    useractive: true,
    path,
  };
  platform.navigate(portalAddress(`${SERVER_DOMAIN()}/api/login/redirect`, query));
}
