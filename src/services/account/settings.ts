import { ERROR_MESSAGE } from "../../config/messages";
import { allRecords, readRecord } from "../../core/objectstore";
import { makeHttpGetCall, resultOf } from "../../core/portal";
import { parse, platform, type Subscription, stringify } from "../../native";
import type { UserRecord } from "../../session/session";
import type { Product } from "../catalogue/records";

export interface Language {
  tid: string;
  name: string;
}

/** What the device keeps of the signed-in student, read afresh at each call. */
export class SettingsService {
  getLastLoggedinUser(): UserRecord | "" {
    return readRecord<UserRecord>("currentuser", 1) ?? "";
  }

  getUserProducts(uid: string): Product[] | "" {
    const products = readRecord<Product | Product[]>("userproducts", uid);
    return products ? [products].flat() : "";
  }

  /** Subscriptions to a product or, without one, to a chapter of the subject. They hold in all groups. */
  getUserSubscriptions(
    uid: string,
    category_id: string,
    collection_id: string,
    _groupid = "",
    sku_id = "",
  ): Subscription[] | "" {
    const query = sku_id ? { uid, sku_id } : { uid, category_id, collection_id };
    const found = parse(platform.getUserSubscription(stringify(query)));
    return found && Object.keys(found).length ? found : "";
  }

  getAllLanguages(): { lang: Language[] } {
    return { lang: allRecords<Language>("lang") };
  }

  /** "true" when the portal offers the feature to the student, else the reason. */
  isFunctionalityExist(object: string) {
    const reply = makeHttpGetCall<{ status: string; message?: string }>("/api/isfunctionalityexist", {
      object,
    });
    const { status, message = ERROR_MESSAGE } = reply.data ?? {};
    return resultOf(reply, { 200: String(status) === "true" ? "true" : message });
  }
}
