import { openChoices, type Text } from "../../core/dialogs";
import { PAGE_LIFE } from "../../core/life/life";
import { USER_SUBSCRIPTION_ERROR } from "../config/messages";
import { handleBuyNowClick } from "./buynow";

export * from "../../shell/access/subscription";

/** Always the same words, whatever shared code would have it say. The shop opens above the screen, which stays. */
export function showUserSubscriptionError(_text?: Text, onClose: () => void = () => {}): void {
  const choices = { "Buy Now": handleBuyNowClick, Cancel: () => {} };
  openChoices(USER_SUBSCRIPTION_ERROR(), choices, PAGE_LIFE).addEventListener("dialogclose", onClose);
}
