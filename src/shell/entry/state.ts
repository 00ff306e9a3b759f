import type { Product } from "../../services/catalogue/records";

export const purchaseState = {
  /** What the portal listed when its content failed to come. Only the next start tries these again. */
  failed: [] as Product[],
};
