/*
 * Samples for the store screens. Detail screens get their product through a variable that is set
 * right before they open, the cart is filled in the portal before the app starts, and the other
 * screens need at most a few variables or settings.
 */
import type { storeScreens } from "../../src/screens/store/screens";
import { StoreProduct } from "../../src/services/store/records";
import type { StandInDevice } from "..";
import { chaptersOf, courses, modulesOf, testSeries } from "../content/shop";
import { GROUP } from "./places";
import type { Samples } from "./sample";

/**
 * The constant type keeps "BuyNow" a screen key instead of a plain string, which the check against
 * the table needs.
 */
const showing = (product: unknown) =>
  ({ from: "BuyNow", variables: { currentproduct: StoreProduct(product) } }) as const;

/** Puts products into the cart of student@example.com, each named by its id and its plan. */
export function fillCart(device: StandInDevice, ...products: [nid: string, plan: string][]) {
  // The pair ["701", "7012"] becomes product_nid "701" with subscription_type "7012".
  const additions = products.map(([product_nid, subscription_type]) => ({ product_nid, subscription_type }));
  device.portal.answer("/api/addtocart?uid=1001", JSON.stringify(additions) as never);
}

/**
 * Billing comes from the cart, and the preparations of every screen on the way are run, so its
 * cart is filled as well.
 */
export const store = {
  BuyNow: { settings: { SSO_ECOMMERCE: false } },
  BuyNowCourseList: {
    from: "BuyNow",
    variables: { coursetype: "full_time_course", coursetitle: "FULL COURSES" },
    shows: "Medical, Class XII",
  },
  BuyNowProductdetails: showing(courses[0]),
  BuynowModulesList: { from: "BuyNow" },
  BuyNowModuledetail: showing(modulesOf(GROUP)[0]),
  BuynowChapterList: { from: "BuyNow" },
  BuyNowChapterdetails: showing(chaptersOf(GROUP)[1]),
  BuynowTestseriesList: { from: "BuyNow" },
  BuyNowTestseriesdetail: showing(testSeries[0]),
  BuyNowCart: { from: "BuyNow", prepare: (device) => fillCart(device, ["701", "7012"], ["731", "7311"]) },
  BuyNowBilling: { from: "BuyNowCart", variables: { subtotal: "25,999", prodcost: "1,500" } },
  BuyNowEnrollment: {
    prepare({ platform }) {
      // Preferences are stored as text, so the amount is a string too.
      platform.setPreference("paymet_amount", "150000.00");
      platform.setPreference("paymet_txnid", "TXN1001");
    },
  },
  BuyNowConfiramation: {},
  Offers: {},
  OfferDetails: { params: [`${globalThis.location?.origin}/static/pictures/lens.svg`] },
} satisfies Samples<typeof storeScreens>;
