import type { ServiceTable } from "../../core/tables";

export const storeServices = {
  BuyNow: { load: async () => (await import("./buynow")).BuyNowService },
} satisfies ServiceTable;
