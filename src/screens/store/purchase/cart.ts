import { html, nothing } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { showProgress } from "../../../core/life/progress";
import { icon } from "../../../core/markup/icons";
import { getNumberFormat } from "../../../core/markup/text";
import type { CartItem } from "../../../services/store/records";
import type { HeaderOptions } from "../../../shell/frame/header";
import { failureNotice, sayFailure } from "../../../shell/frame/notloaded";
import { validtill } from "../catalogue/product";
import { getTotAmount, rupees } from "../money";
import { leaveStore, nothingHere, openOnline, StoreView } from "../storeview";
import { registrationCharges } from "./amounts";
import { purchaseStep } from "./steps";

export class BuyNowCartView extends StoreView {
  override getTitle(): string {
    return "Cart";
  }

  protected override getHeader(): HeaderOptions {
    return { ...super.getHeader(), cart: () => this.whileLoading(() => this.renderContent()) };
  }

  protected override renderContent(): void {
    using _loading = showProgress();
    const items = this.store.getCartItems();
    if (typeof items === "string") {
      const failure = failureNotice(() => this.renderContent());
      return void this.renderPage(() => purchaseStep("CART", failure));
    }
    const content = items.length
      ? buynowcartpage(
          items,
          (item) => this.remove(item),
          () => placeOrder(items),
        )
      : nothingHere("Your cart is empty", "cart");
    this.renderPage(() => purchaseStep("CART", content));
    this.checkCartItems();
  }

  override onBack(): void {
    const previous = CONTROLLER.getVariable("buynowpreviousview");
    CONTROLLER.setVariable("buynowpreviousview", undefined);
    if (previous) CONTROLLER.loadView(previous);
    else leaveStore();
  }

  private remove({ cart_item_id }: CartItem): void {
    this.whileLoading(() => {
      if (this.store.removeCartContents(cart_item_id)) this.renderContent();
      else sayFailure();
    });
  }
}

function placeOrder(items: CartItem[]): void {
  CONTROLLER.setVariable("subtotal", getNumberFormat(getTotAmount(items)));
  CONTROLLER.setVariable("prodcost", registrationCharges(items));
  openOnline("BuyNowBilling");
}

const buynowcartpage = (items: CartItem[], remove: (item: CartItem) => void, order: () => void) => html`
  <ul class="list">
    ${items.map(
      (item) => html`
        <li class="row">
          <div class="grow">
            <span>${item.product_title}${item.validity ? html`<small>Valid Upto : ${validtill(item.validity)}</small>` : nothing}</span>
          </div>
          <strong class="price">${rupees(item.price, "")}</strong>
          <button type="button" class="icon_button" aria-label="Remove ${item.product_title}"
            @click=${() => remove(item)}>${icon("delete")}</button>
        </li>`,
    )}
  </ul>
  <dl class="card figures">
    <div class="payable"><dt>AMOUNT PAYABLE</dt><dd>${rupees(getTotAmount(items), "")}</dd></div>
  </dl>
  <div class="bottom_bar"><button type="button" class="button accent" @click=${order}>PLACE ORDER</button></div>`;
