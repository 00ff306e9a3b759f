import { STATIC_SERVER } from "../../../config/addresses";
import { CANNOT_ADD_PRODUCT_TO_CART } from "../../../config/messages";
import { text } from "../../../core/shape";
import { getDateFormat } from "../../../core/time/dates";
import {
  createProductObject,
  type Offer,
  type StoreProduct,
  type Validity,
} from "../../../services/store/records";

// What the screens show of a product. "" stands for what it lacks.

export function validtill(validity: Validity): string {
  return typeof validity === "number" ? getDateFormat(validity) : validity;
}

/** The address of its picture; a course has that of its online version. */
export function pictureOf({ filepath, online }: StoreProduct): string {
  const path = online?.filepath || filepath;
  return !path || /^https?:\/\//.test(path) ? path : `${STATIC_SERVER}/${path}`;
}

export type Counted = "videos" | "ebooks" | "practice" | "exams";

const ATTRIBUTES = {
  videos: "video count",
  ebooks: "ebook count",
  practice: "practice count",
  exams: "exam count",
};

export function countOf(product: StoreProduct, what: Counted): string {
  return product.attributes[ATTRIBUTES[what]] || product[`${what}_count`];
}

/** The portal names a series' counts as it likes: the last field with the word in its name holds. */
export function testCountOf(series: StoreProduct, word: "daily" | "previous" | "mock" | "kivro"): string {
  const fields = Object.entries(series).filter(([name]) => name.toLowerCase().includes(word));
  return text(fields.at(-1)?.[1]);
}

export function hasPrice({ price }: Offer): boolean {
  return price !== "0";
}

/** What goes into the cart for an offer, or why it can't. */
export function unlessFree(nid: string, offer: Offer) {
  return hasPrice(offer) ? [createProductObject(nid, offer.subscription_type)] : CANNOT_ADD_PRODUCT_TO_CART;
}
