import type { Product } from "../catalogue/records";

type Owned = Pick<Product, "nid" | "title" | "model">;

/** Whether the portal lists an id, a title or a model that no stored product has. What it no longer lists doesn't count. */
export function hasNewProducts(stored: readonly Owned[], listed: readonly Owned[]): boolean {
  return listed.some((product) =>
    (["nid", "title", "model"] as const).some(
      (field) => !stored.some((own) => own[field] === product[field]),
    ),
  );
}

type Allowance = Pick<Product, "nid" | "expiry" | "watch_hours">;

/** Whether the portal lists a stored product with a later end, or with more hours of lectures. */
export function hasMoreTime(stored: readonly Allowance[], listed: readonly Allowance[]): boolean {
  return listed.some((product) => {
    const own = stored.filter(({ nid }) => nid === product.nid);
    return (
      own.length > 0 && own.every((known) => endsLater(product, known) || hoursOf(product) > hoursOf(known))
    );
  });
}

/** The portal writes a date as "2030-03-31 00:00:00". */
function endsLater({ expiry = "" }: Allowance, known: Allowance): boolean {
  return Boolean(known.expiry) && expiry > (known.expiry ?? "");
}

function hoursOf({ watch_hours }: Allowance): number {
  return Number(watch_hours) || Number.POSITIVE_INFINITY;
}
