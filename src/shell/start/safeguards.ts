import type { Safeguards } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { client } from "../../native";
import { needsSignin } from "../../session/needssignin";
import { FailureView } from "./failure";
import { openSigninScreen } from "./firstscreen";

export const safeguards: Safeguards = {
  needsSignin,
  openSignin() {
    // Both may have been set for the screen that doesn't open.
    client.closeProgressBar();
    turnTo("portrait", openSigninScreen);
  },
  FailureView,
};
