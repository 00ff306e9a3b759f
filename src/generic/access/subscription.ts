import { openChoices, type Text } from "../../core/dialogs";
import { USER_SUBSCRIPTION_ERROR } from "../config/messages";
import { handleBuyNowClick } from "./buynow";

export * from "../../shell/access/subscription";

/** Always the same words, whatever shared code would have it say. The shop opens above the screen, which stays. */
export function showUserSubscriptionError(_text?: Text, onClose: () => void = () => {}): void {
  openChoices(USER_SUBSCRIPTION_ERROR(), { "Buy Now": handleBuyNowClick, Cancel: () => {} });
  document.getElementById("alert_dialog")?.addEventListener("dialogclose", onClose);
}
