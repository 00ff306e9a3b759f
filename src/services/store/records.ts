import {
  dictionary,
  flag,
  id,
  list,
  number,
  optional,
  record,
  type Shape,
  type Shaped,
  text,
} from "../../core/shape";

/** Unix seconds, or a text that is ready to show, even one of digits. */
export type Validity = number | string;
const Validity = (value: unknown): Validity => (typeof value === "number" ? value : text(value));

/** Whole or not, with commas. */
const amount: Shape<number> = (value) => number(text(value).replaceAll(",", ""));

/** The portal writes a record without any field as `[]`. */
function sparse<T>(shape: Shape<T>): Shape<T> {
  return (value) => shape(Array.isArray(value) && !value.length ? {} : value);
}

const OFFER = {
  /** Whole rupees, with commas. */
  price: text,
  subscription_type: text,
  valid_upto: Validity,
  purchase_count: text,
  filepath: text,
  // Markup. Entries that came as a list have numbers for keys.
  description: text,
  features: dictionary(text),
  package_includes: dictionary(text),
};

/** What is sold for one price: a product, or one version of a course. */
export type Offer = Shaped<ReturnType<typeof record<typeof OFFER>>>;

export type Version = Shaped<typeof Version>;
const Version = record({ ...OFFER, product_sku: text, plan_duration: optional(text) });

export type StoreProduct = Shaped<typeof StoreProduct>;
export const StoreProduct = record({
  ...OFFER,
  nid: id,
  title: text,
  /** Unix seconds. */
  created: text,
  subject: text,
  attributes: dictionary(text),
  // Chapters.
  videos_count: text,
  ebooks_count: text,
  practice_count: text,
  exams_count: text,
  // Test series.
  numberof_test: text,
  numberof_qns: text,
  // Courses.
  subjects: list(id),
  tablet: optional(Version),
  pc: optional(Version),
  online: optional(Version),
});

export type StoreSubject = Shaped<typeof StoreSubject>;
export const StoreSubject = record({ tid: id, title: text });

/** `category` is the subject's `tid`. */
export const ProductCount = record({ category: id, count: text });

export const CartSummary = sparse(record({ items_count: optional(number) }));

export type CartItem = Shaped<typeof CartItem>;
export const CartItem = record({
  cart_item_id: id,
  product_title: text,
  product_type: text,
  price: text,
  validity: Validity,
  /** The registration charges within a course's price. */
  cost: text,
});

export type Coupon = Shaped<typeof Coupon>;
export const Coupon = record({ valid: flag, amount: optional(amount), message: text });

/** An order that is paid offline may come without a link. */
export const BillingResult = sparse(record({ payment_link: text }));

export interface CartAddition {
  product_nid: string;
  subscription_type: string;
}

export function createProductObject(product_nid: string, subscription_type: string): CartAddition {
  return { product_nid, subscription_type };
}

export interface CallBackRequest {
  full_name: string;
  mobile: string;
  /** Where the student has asked. */
  id: "App-Courses" | "APP-RCBlisting" | "APP-RCBdetail";
}
