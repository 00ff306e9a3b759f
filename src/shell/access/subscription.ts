// The generic build has a twin in place of this file: src/generic/access/subscription.ts.

import { html, nothing, render } from "lit-html";
import { INTERNET_ERROR, USER_SUBSCRIPTION_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { openDialog, type Text } from "../../core/dialogs";
import { button, closeButton, closeOpenDialog } from "../../core/dialogs/box";
import { PAGE_LIFE } from "../../core/life/life";
import { platform } from "../../native";
import { handleBuyNowClick } from "../frame/buynow";
import { MavrinView } from "../frame/mavrinview";

/** Tells that something must be bought first, and leads to the store. `onClose` runs when the student doesn't go there. */
export function showUserSubscriptionError(
  text: Text = USER_SUBSCRIPTION_ERROR(),
  onClose: () => void = () => {},
): void {
  const choices = document.createElement("div");
  let isBuying = false;

  const draw = (error?: string) =>
    render(
      html`
        ${error ? html`<p class="error" role="alert">${error}</p>` : nothing}
        ${button("Buy Now", buy)} ${button("Call", () => platform.makeCall(settings.DORVIK_SUPPORT_NO))}`,
      choices,
    );

  const buy = () => {
    if (!platform.getNetworkState()) return draw(INTERNET_ERROR);
    isBuying = true;
    closeOpenDialog();
    const screen = CONTROLLER.activeView;
    if (screen instanceof MavrinView) screen.handleBuyNowClick();
    else handleBuyNowClick();
  };

  draw();
  const [title, kind] = [html`${closeButton}${text}`, "usersubscriptionerror_wrapper"];
  const dialog = openDialog(title, html`${choices}`, kind, PAGE_LIFE);
  dialog.addEventListener("dialogclose", () => isBuying || onClose());
}
