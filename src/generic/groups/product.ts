import type { Place } from "../../core/origin";
import { storedProducts } from "../../services/account/products";
import { goByProducts } from "../../shell/student/product";
import { CONTROLLER } from "../controller";
import { productsOf } from "./grouprule";

export * from "../../shell/student/product";

/** Here the open group decides how its content comes. */
export function setUserProductType(testSeries = false): void {
  goByProducts(productsOf(CONTROLLER.place.groupid, storedProducts()), testSeries);
}

/** While this runs, what was bought for that group has the say. */
export function asInGroup<Answer>(groupid: string, ask: () => Answer): Answer {
  goByProducts(productsOf(groupid, storedProducts()), false);
  try {
    return ask();
  } finally {
    setUserProductType();
  }
}

/** The learner goes on in a group that may not be the open one. */
export function enterGroup(place: Partial<Place>): void {
  CONTROLLER.enter(place);
  setUserProductType();
}
