import { showProgress } from "../../core/life/progress";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { isResourcePlayable } from "./access";

/** Asks the gate behind the progress indicator. It has no say in what comes with memory cards. */
export function passesGate(...question: Parameters<typeof isResourcePlayable>): boolean {
  if (USER_PRODUCT_TYPE === "offline") return true;
  using _loading = showProgress();
  return isResourcePlayable(...question) !== false;
}
