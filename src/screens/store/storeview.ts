import { render, type TemplateResult } from "lit-html";
import { ERROR_MESSAGE } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import type { IconName } from "../../core/markup/icons";
import { notice } from "../../core/markup/notice";
import type { ScreenKey, ScreenParams } from "../../core/tables";
import { onAccessDenied } from "../../shell/entry/denied";
import type { HeaderOptions } from "../../shell/frame/header";
import { MavrinView } from "../../shell/frame/mavrinview";
import { requireInternet } from "../../shell/frame/online";
import { oneTapAtATime } from "../../widgets/form/onetap";
import "./store.css";

/** Base of the store's screens: a plain header, no footer, and nothing that works without the portal. */
export abstract class StoreView<P extends unknown[] = []> extends MavrinView<P> {
  readonly #oneTap = oneTapAtATime(this.life);

  protected get store() {
    return CONTROLLER.getService("BuyNow");
  }

  protected override getHeader(): HeaderOptions {
    return { search: false, rightMenu: false };
  }

  protected override renderHeader(...params: P): void {
    super.renderHeader(...params);
    document.getElementById("footer_wrapper")?.replaceChildren();
  }

  /** Draws the content. The result draws what has changed, and keeps what was typed. */
  protected renderPage(template: () => TemplateResult): () => void {
    const page = document.createElement("div");
    page.className = "store";
    const update = () => void render(template(), page);
    update();
    document.getElementById("content_wrapper")?.replaceChildren(page);
    return update;
  }

  /** Runs what asks the portal, and so lets the page stand still, behind the progress indicator. */
  protected whileLoading(run: () => void): void {
    if (requireInternet()) this.#oneTap(200, run);
  }

  /** Puts the number of items on the cart in the header. */
  protected async checkCartItems(): Promise<void> {
    const cart = await this.store.getCartContents();
    if (this.life.aborted) return;
    const badge = document.getElementById("no_of_items");
    if (cart === 403) onAccessDenied();
    else if (cart === ERROR_MESSAGE) corvane_dialog_show(cart);
    else if (typeof cart === "object" && badge) {
      const count = cart.items_count;
      badge.textContent = String(count);
      badge.classList.toggle("hidden", count === 0);
      badge.closest("button")?.setAttribute("aria-label", count ? `Cart, ${count} in it` : "Cart");
    }
  }
}

/** False where the student stays, for want of a network. */
export function openOnline<K extends ScreenKey>(key: K, ...params: ScreenParams<K>): boolean {
  const isOnline = requireInternet();
  if (isOnline) CONTROLLER.loadView(key, ...params);
  return isOnline;
}

/** Where back leads from the outermost screens; the home of the web shop would lead on into that. */
export function leaveStore(): void {
  CONTROLLER.loadView(settings.SSO_ECOMMERCE ? "AllSubjects" : "BuyNow");
}

/** Back from the cart leads to the screen on display. */
export function openCart(): void {
  if (openOnline("BuyNowCart")) CONTROLLER.setVariable("buynowpreviousview", CONTROLLER.activeViewName);
}

export const nothingHere = (text: string, sign: IconName = "tag") => notice(sign, text);
