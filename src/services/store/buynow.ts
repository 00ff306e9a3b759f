import { OBJECT_CATEGORIES } from "../../config/constants";
import { INTERNET_ERROR } from "../../config/messages";
import { settings } from "../../config/settings";
import {
  makeAsyncTaskCall,
  makeHttpGetCall,
  makeHttpPostCall,
  NO_ANSWER,
  type Query,
  type Reply,
  resultOf,
} from "../../core/portal";
import { list } from "../../core/shape";
import { platform } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import {
  BillingResult,
  type CallBackRequest,
  type CartAddition,
  CartItem,
  CartSummary,
  Coupon,
  ProductCount,
  StoreProduct,
  StoreSubject,
} from "./records";

/** Nothing where the request has failed. */
export type Products = StoreProduct[] | undefined;
const Products = list(StoreProduct);

const NOTHING = { offline: "", other: "" } as const;

/** The portal's shop: its catalogues, the cart and the steps of a purchase. */
export class BuyNowService {
  async getFullCourses(groups: string[], callback: (products: Products) => void) {
    const path = "/api/get/product/course";
    callback(listOf(await makeAsyncTaskCall("post", path, forGroups(groups), "", Products)));
  }

  /** The page waits for the answer, unless a callback is given. */
  getCrashCourses(groups: string[]): Products;
  getCrashCourses(groups: string[], callback: (products: Products) => void): Promise<void>;
  getCrashCourses(groups: string[], callback?: (products: Products) => void): Products | Promise<void> {
    const request = ["/api/get/product/crashcourse", forGroups(groups), "", Products] as const;
    if (!callback) return listOf(makeHttpPostCall(...request));
    return makeAsyncTaskCall("post", ...request).then((reply) => callback(listOf(reply)));
  }

  getTestseries(groups: string[]): Products {
    return listOf(makeHttpGetCall("/api/get/product/testseries", forGroups(groups), Products));
  }

  getTestcollection(groups: string[]): Products {
    return listOf(makeHttpGetCall("/api/get/product/testcollection", forGroups(groups), Products));
  }

  /** An empty `tid` asks for those of all subjects. */
  getChapters(groups: string, tid: string): Products {
    return listOf(
      makeHttpGetCall("/api/get/product/chapters", { groups, tid, uid: OBJECT_USER_ID }, Products),
    );
  }

  /** `category` is a subject's `tid`, or "combo". */
  getModules(groups: string, category: string): Products {
    const query = { groups, category, uid: OBJECT_USER_ID };
    return listOf(makeHttpGetCall("/api/get/product/module", query, Products));
  }

  getAllcategoriesForUserGroups(groups: string) {
    const query = { uid: OBJECT_USER_ID, groups };
    return listOf(makeHttpGetCall(`/api/getall${OBJECT_CATEGORIES}`, query, list(StoreSubject)));
  }

  getproductcountforsubjects(tids: string[], groupid: string, type: string) {
    const path = `/api/getpublishedproductsfor${OBJECT_CATEGORIES}/count`;
    return listOf(
      makeHttpGetCall(path, { tids, groupid, type, auth: settings.AUTH_ENABLED }, list(ProductCount)),
    );
  }

  /** How many items the cart holds; 403 where the portal refuses the session. */
  async getCartContents() {
    if (!platform.getNetworkState()) return INTERNET_ERROR;
    const reply = await makeAsyncTaskCall("post", "/api/user/cart/contents", {}, "", CartSummary);
    return resultOf(reply, { 200: { items_count: reply.data?.items_count ?? 0 }, 403: 403 });
  }

  addToCart(additions: CartAddition[]) {
    return resultOf(makeHttpPostCall("/api/addtocart", forUser(), additions), { 200: 200, ...NOTHING });
  }

  removeCartContents(cartitem_id: string): boolean {
    return makeHttpPostCall("/api/removecartitems", forUser(), { cartitem_id }).status === 200;
  }

  getCartItems() {
    const reply = makeHttpGetCall("/api/getcartitems", forUser(), list(CartItem));
    return resultOf(reply, { 200: reply.data ?? [] });
  }

  applyCouponCode(coupon: string) {
    return resultOf(makeHttpPostCall("/api/coupon/apply", forUser(), { coupon }, Coupon), NOTHING);
  }

  cartItemCheckOut() {
    return resultOf(makeHttpGetCall("/api/cartitemcheckout", forUser()), { 200: 200 });
  }

  saveBillingInfo(billing: Record<string, string>) {
    const reply = makeHttpPostCall("/api/cartitembilling", { uid: OBJECT_USER_ID }, billing, BillingResult);
    return resultOf(reply, { 200: { payment_link: reply.data?.payment_link ?? "" } });
  }

  /** The portal's status. */
  saveEnrollmentInfo(enrollment: Record<string, string>) {
    const { status } = makeHttpPostCall("/api/userenrollment", { uid: OBJECT_USER_ID }, enrollment);
    return status === NO_ANSWER ? INTERNET_ERROR : status;
  }

  /** Asks the institute to call the student. True once the portal has taken the request. */
  async Zoho(request: CallBackRequest): Promise<boolean> {
    if (!platform.getNetworkState()) return false;
    return (await makeAsyncTaskCall("post", "/api/zoho", {}, request)).status === 200;
  }
}

function forGroups(groups: string[]): Query {
  return { groups, uid: OBJECT_USER_ID };
}

function forUser(): Query {
  return { auth: settings.AUTH_ENABLED, uid: OBJECT_USER_ID };
}

function listOf<T>({ status, data }: Reply<T[]>): T[] | undefined {
  return status === 200 ? (data ?? []) : undefined;
}
