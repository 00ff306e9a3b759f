import { ERROR_MESSAGE } from "../../config/messages";
import { allRecords, readRecord } from "../../core/objectstore";
import { makeHttpGetCall, resultOf } from "../../core/portal";
import { flag, fromJson, id, list, optional, record, type Shaped, text } from "../../core/shape";
import { platform, type Subscription, stringify } from "../../native";
import { UserRecord } from "../../session/session";
import { Product } from "../catalogue/records";

export type Language = Shaped<typeof Language>;
const Language = record({ tid: id, name: text });

const Subscriptions = list(record({ collection_id: optional(text) }));
const Functionality = record({ status: flag, message: optional(text) });

/** What the device keeps of the signed-in student, read afresh at each call. */
export class SettingsService {
  getLastLoggedinUser(): UserRecord | undefined {
    return readRecord("currentuser", 1, UserRecord);
  }

  getUserProducts(uid: string): Product[] | undefined {
    return readRecord("userproducts", uid, list(Product));
  }

  /** Subscriptions to a product or, without one, to a chapter of the subject. They hold in all groups. */
  getUserSubscriptions(
    uid: string,
    category_id: string,
    collection_id: string,
    _groupid = "",
    sku_id = "",
  ): Subscription[] | undefined {
    const query = sku_id ? { uid, sku_id } : { uid, category_id, collection_id };
    const found = fromJson(platform.getUserSubscription(stringify(query)), Subscriptions) ?? [];
    // "{}" is one of the ways in which the native side says "none".
    return found.some((subscription) => Object.keys(subscription).length) ? found : undefined;
  }

  getAllLanguages(): { lang: Language[] } {
    return { lang: allRecords("lang", Language) };
  }

  /** "true" when the portal offers the feature to the student, else the reason. */
  isFunctionalityExist(object: string) {
    const reply = makeHttpGetCall("/api/isfunctionalityexist", { object }, Functionality);
    const { status, message = ERROR_MESSAGE } = reply.data ?? {};
    return resultOf(reply, { 200: status ? "true" : message });
  }
}
