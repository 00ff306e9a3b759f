import { html } from "lit-html";
import { reloadStartPage } from "../../core/startpage";
import { handleBuyNowClick } from "../access/buynow";
import { action, EntryView } from "./entryview";

/** Follows a registration: to the portal's shop, or on into the app. */
export class BuyNowView extends EntryView {
  protected override renderContent(): void {
    this.renderCard("Thank you for registration. ", buynowpage, "Congratulations!");
  }

  /** The account is made; there is nothing to go back to. */
  override onBack(): void {}
}

const buynowpage = html`
  ${action("Buy Now", handleBuyNowClick, "accent")} ${action("Continue", () => reloadStartPage(), "outlined")}`;
