import type { Product } from "../../services/catalogue/records";
import type { ProductType } from "../../session/session";

interface ProductInUse {
  type: ProductType;
  /** Hours of lectures that may be watched, "" without a limit. */
  watchHours: string;
  /** The group is also taught in live classes. */
  isLive: boolean;
}

/** Of what was bought for a group a course counts or, with the flag, a test series; the other only where there is none. */
export function productInUse(bought: Product[], testSeries: boolean): ProductInUse {
  const find = (series: boolean) => bought.find((product) => isTestSeries(product) === series) ?? bought[0];
  const hours = find(false)?.watch_hours ?? "";
  return {
    type: productType(find(testSeries)?.type),
    watchHours: Number(hours) > 0 ? hours : "",
    isLive: bought.some(isLiveClass),
  };
}

/** The products for the chosen group, which may be two joined by a comma; all of them where none is chosen. */
export function productsFor(products: Product[], chosenGroup: string): Product[] {
  const chosen = chosenGroup.split(",");
  return products.filter(({ groups }) => !chosenGroup || groups.some((nid) => chosen.includes(nid)));
}

export function productType(type = ""): ProductType {
  if (/offline|sdcard/.test(type)) return "offline";
  return type.includes("online") && !type.includes("test-series") ? "online" : "hybrid";
}

export function isLiveClass({ title }: Product): boolean {
  return title.toLowerCase().includes("dorvik live");
}

function isTestSeries({ type }: Product): boolean {
  return type.includes("test-series");
}
