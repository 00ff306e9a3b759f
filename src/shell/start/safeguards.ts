import type { Safeguards } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { needsSignin } from "../../session/needssignin";
import { FailureView } from "./failure";
import { openSigninScreen } from "./firstscreen";

export const safeguards: Safeguards = {
  needsSignin,
  // The device may have been turned for the screen that doesn't open.
  openSignin: () => turnTo("portrait", openSigninScreen),
  FailureView,
};
