import type { storeScreens } from "../../src/screens/store/screens";
import type { Samples } from "./sample";

export const store = {
  BuyNow: {},
  BuyNowEnrollment: {},
  Offers: {},
} satisfies Samples<typeof storeScreens>;
