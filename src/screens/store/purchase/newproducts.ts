import type { Product } from "../../../services/catalogue/records";

type Owned = Pick<Product, "nid" | "title" | "model">;

/** Whether the portal lists an id, a title or a model that no stored product has. What it no longer lists doesn't count. */
export function hasNewProducts(stored: readonly Owned[], downloaded: readonly Owned[]): boolean {
  return downloaded.some((product) =>
    (["nid", "title", "model"] as const).some(
      (field) => !stored.some((own) => own[field] === product[field]),
    ),
  );
}
