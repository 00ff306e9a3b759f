import type { ScreenTable } from "../../core/tables";
import { coming } from "../coming";

export const storeScreens = {
  BuyNow: { load: coming<[params?: unknown]>("Store") },
  BuyNowEnrollment: { load: coming("Enrollment") },
  Offers: { load: coming("Offers") },
} satisfies ScreenTable;
