import type { ScreenTable } from "../../core/tables";

const services = ["BuyNow", "Settings", "User"] as const;

export const storeScreens = {
  // A shared lecture leads anybody to the web shop.
  BuyNow: { load: async () => (await import("./home/home")).BuyNowView, services, withoutSignin: true },

  BuyNowCourseList: {
    load: async () => (await import("./catalogue/courselist")).BuyNowCourseListView,
    services,
  },
  BuyNowProductdetails: {
    load: async () => (await import("./catalogue/coursedetails")).BuyNowProductdetailsView,
    services,
  },
  BuynowModulesList: {
    load: async () => (await import("./catalogue/modules")).BuynowModulesListView,
    services,
  },
  BuyNowModuledetail: {
    load: async () => (await import("./catalogue/modules")).BuyNowModuledetailView,
    services,
  },
  BuynowChapterList: {
    load: async () => (await import("./catalogue/chapters")).BuynowChapterListView,
    services,
  },
  BuyNowChapterdetails: {
    load: async () => (await import("./catalogue/chapters")).BuyNowChapterdetailsView,
    services,
  },
  BuynowTestseriesList: {
    load: async () => (await import("./catalogue/testlist")).BuynowTestseriesListView,
    services,
  },
  BuyNowTestseriesdetail: {
    load: async () => (await import("./catalogue/testdetails")).BuyNowTestseriesdetailView,
    services,
  },

  BuyNowCart: { load: async () => (await import("./purchase/cart")).BuyNowCartView, services },
  BuyNowBilling: { load: async () => (await import("./purchase/billing")).BuyNowBillingView, services },
  BuyNowEnrollment: {
    load: async () => (await import("./purchase/enrollment")).BuyNowEnrollmentView,
    services,
  },
  BuyNowConfiramation: {
    load: async () => (await import("./purchase/confirmation")).BuyNowConfiramationView,
    services,
  },

  Offers: { load: async () => (await import("./offers/offers")).OffersView, services: ["User"] },
  OfferDetails: { load: async () => (await import("./offers/offers")).OfferDetailsView },
} satisfies ScreenTable;
