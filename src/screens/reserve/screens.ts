/*
 * Registers the class chooser and the popup screens, with two of them marked as open without
 * sign-in.
 */
import type { ScreenTable } from "../../core/tables";

/**
 * A function, so that nothing is fetched before a screen is loaded. A module is evaluated once, so
 * the four loaders share it.
 */
const reserve = () => import("./reserve");

/** Nothing leads to these at present. */
export const reserveScreens = {
  Classes: { load: async () => (await reserve()).ClassesView, withoutSignin: true },
  BuyNowFilter: { load: async () => (await reserve()).BuyNowFilterView },
  BuyNowUnableToUpload: { load: async () => (await reserve()).BuyNowUnableToUploadView },
  TermsAndConditions: { load: async () => (await reserve()).TermsAndConditionsView, withoutSignin: true },
} satisfies ScreenTable;
