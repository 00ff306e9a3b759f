import {
  DEVICE_DATE_TIME_ERROR,
  FORCE_ONLINE_QUIZ_MESSAGE,
  FORCE_ONLINE_START_MESSAGE,
  QUIZ_END_DATE_ERROR_MESSAGE,
} from "../../../config/messages";
import { hasClosed, mayGoOffline, type Quiz } from "../../../services/catalogue/quiz";
import type { Product } from "../../../services/catalogue/records";

// Moments are Unix seconds by the portal's clock.

/** Why the test can't start without network; nothing when it can. */
export function offlineRefusal(test: Quiz): string | undefined {
  if (test.quiz_always) return test.allow_offline_attempts ? undefined : FORCE_ONLINE_QUIZ_MESSAGE;
  return mayGoOffline(test) ? FORCE_ONLINE_START_MESSAGE : FORCE_ONLINE_QUIZ_MESSAGE;
}

/** Only a test that the portal lists as open has a start button, so one that isn't open yet points at the clock. */
export function scheduleRefusal(test: Quiz, now: number): string | undefined {
  if (test.quiz_always) return undefined;
  if (test.quiz_open > now) return DEVICE_DATE_TIME_ERROR;
  return hasClosed(test, now) ? QUIZ_END_DATE_ERROR_MESSAGE : undefined;
}

export function isSkuInRollNoCaptureList(
  products: readonly Pick<Product, "model" | "groups">[],
  skus: readonly string[],
  groups: readonly string[],
): boolean {
  return products.some(
    (product) => skus.includes(product.model ?? "") && product.groups.some((nid) => groups.includes(nid)),
  );
}
