/*
 * Runs the shop from the catalogue to the payment. Items enter a user's cart only if they are on
 * sale for the groups of the account; billing turns the cart into a numbered order, and paying
 * that order adds its products and groups to the account. Carts and orders are kept apart: a
 * change to a cart replaces its array, so the lines of an earlier order stay as they were.
 */
import { product } from "../../content/accounts";
import {
  CHARGES,
  COUPONS,
  chaptersOf,
  combos,
  courses,
  crashCourses,
  modulesOf,
  testCollections,
  testSeries,
} from "../../content/shop";
import type { Reply, Request, Routes, Surroundings } from "../routes";

interface Line {
  /**
   * The product's nid and its plan joined by a hyphen, so two plans of one product are two lines.
   */
  cart_item_id: string;
  product_nid: string;
  product_title: string;
  product_type: string;
  /**
   * Text that may hold commas between the digits; sum takes them out.
   */
  price: string;
  validity: unknown;
  /**
   * Set to the charges for the tablet and PC plans of a course, and null for everything else. It
   * is not part of the sum.
   */
  cost: string | null;
  /**
   * The groups that the buyer's account gains when the line is paid for.
   */
  groups: string[];
}

/** All that a student of these groups can buy, by product and plan. */
function linesOnSale(groups: string[]): Line[] {
  // The fields that every line has, whatever kind of product it is for.
  const line = (nid: string, product_title: string, offer: (typeof courses)[number]["online"]) => ({
    cart_item_id: `${nid}-${offer.subscription_type}`,
    product_nid: nid,
    product_title,
    price: offer.price,
    validity: offer.valid_upto,
  });
  // A course gives up to three lines, one for each plan that it offers; a missing plan gives none.
  // These lines carry the course's own groups.
  const ofCourses = [...courses, ...crashCourses].flatMap(({ nid, title, groups, tablet, pc, online }) =>
    [tablet, pc, online].flatMap((offer) =>
      offer
        ? {
            ...line(nid, title, offer),
            product_type: "course",
            cost: offer === online ? null : CHARGES,
            groups,
          }
        : [],
    ),
  );
  // Combos, modules and chapters are looked up for each of the student's groups, so a student
  // without groups is offered none of them.
  const singles = groups.flatMap((group) => [...combos(group), ...modulesOf(group), ...chaptersOf(group)]);
  // Unlike courses, these carry all the groups of the student.
  const others = [...testSeries, ...testCollections, ...singles].map((offer) => ({
    ...line(offer.nid, offer.title, offer),
    product_type: "part",
    cost: null,
    groups,
  }));
  return [...ofCourses, ...others];
}

/**
 * The commas have to go first, because Number("1,250") is NaN: "1,250" and "300" give 1550. An
 * empty cart gives 0.
 */
const sum = (lines: Line[]) =>
  lines.reduce((total, { price }) => total + Number(price.replaceAll(",", "")), 0);

export function routes({ accounts, keep, now }: Surroundings): Routes {
  const carts = keep<Record<string, Line[]>>({});
  const orders = keep<{ uid: string; lines: Line[] }[]>([]);
  /** The count of the cart is asked without a name: it is that of whoever has shopped last. */
  const session = keep({ uid: "" });

  // Finds the user's cart before the route runs, and answers 403 when the uid in the query belongs
  // to nobody. It also notes the user as the last shopper, which the count of the cart relies on.
  const withCart =
    (answer: (cart: Line[], request: Request, uid: string) => Reply) =>
    (request: Request): Reply => {
      const uid = accounts.named(request.query.uid)?.uid;
      if (!uid) return [403];
      session.uid = uid;
      // The first request of a user creates an empty cart, so the routes need not check for a
      // missing one.
      carts[uid] ??= [];
      return answer(carts[uid], request, uid);
    };

  return {
    "/api/get/product/course": () => [200, courses],
    "/api/get/product/crashcourse": () => [200, crashCourses],
    "/api/get/product/testseries": () => [200, testSeries],
    "/api/get/product/testcollection": () => [200, testCollections],
    "/api/get/product/module": ({ query: { groups = "", category } }) => [
      200,
      category === "combo" ? combos(groups) : modulesOf(groups).filter(({ tid }) => tid === category),
    ],
    "/api/get/product/chapters": ({ query }) => [
      200,
      chaptersOf(query.groups ?? "").filter(({ tid }) => !query.tid || tid === query.tid),
    ],
    "/api/getpublishedproductsforsubjects/count": ({ query }) => {
      // One tid for each module, repeats included: "5", "5" and "7" give a count of 2 for category
      // 5 and of 1 for category 7.
      const tids = modulesOf(query.groupid ?? "").map(({ tid }) => tid);
      return [
        200,
        [...new Set(tids)].map((category) => ({
          category,
          count: tids.filter((tid) => tid === category).length,
        })),
      ];
    },

    "/api/user/cart/contents": () => {
      const items_count = carts[session.uid]?.length;
      // An empty or unknown cart is told as an empty list, not as a count of 0.
      return [200, items_count ? { items_count } : []];
    },
    "/api/getcartitems": withCart((cart) => [200, cart]),
    "/api/addtocart": withCart((cart, { body }, uid) => {
      // The body of this request is a list of items, not a set of fields, hence the cast. The ids
      // are built as linesOnSale builds them and must keep the same form.
      const wanted = (body as unknown as Record<string, string>[]).map(
        (one) => `${one.product_nid}-${one.subscription_type}`,
      );
      const onSale = linesOnSale(accounts.named(uid)?.groups ?? []);
      const lines = wanted.flatMap((id) => onSale.find(({ cart_item_id }) => cart_item_id === id) ?? []);
      // An item that is not on sale has dropped out of the lines. One such item is enough for 404,
      // and the cart then stays as it was.
      if (lines.length < wanted.length) return [404];
      // An item that is already in the cart is taken out and put at the end, so adding it again
      // does not double it.
      carts[uid] = [...cart.filter(({ cart_item_id }) => !wanted.includes(cart_item_id)), ...lines];
      return [200];
    }),
    "/api/removecartitems": withCart((cart, { body }, uid) => {
      carts[uid] = cart.filter(({ cart_item_id }) => cart_item_id !== body.cartitem_id);
      return [200];
    }),

    "/api/cartitemcheckout": withCart((cart) => [cart.length ? 200 : 404]),
    "/api/coupon/apply": withCart((cart, { body }) => {
      // A coupon is a function from the sum to the discount. An unknown code gives undefined, and
      // the reply then says that the coupon is not valid.
      const amount = COUPONS[body.coupon ?? ""]?.(sum(cart));
      const valid = amount !== undefined;
      return [
        200,
        {
          valid,
          amount: amount?.toLocaleString("en-IN"),
          message: valid ? "The coupon has been applied." : "This coupon is not valid.",
        },
      ];
    }),
    "/api/cartitembilling": withCart((lines, { body }, uid) => {
      // An unknown coupon takes nothing off, and a discount above the sum gives 0, not a negative
      // amount: 1000 less 1200 is 0.
      const amount = Math.max(
        0,
        Math.round(sum(lines) - (COUPONS[body.coupon_code ?? ""]?.(sum(lines)) ?? 0)),
      );
      // Returns before an order is recorded, and the cart stays full.
      if (body.payment_method === "offline") return [200, []];
      // The push returns the new length, so orders are numbered from 1 and the first one gets
      // order=1 in the link.
      return [200, { payment_link: `/shop?order=${orders.push({ uid, lines })}&amount=${amount}.00` }];
    }),

    // The payment page's own call.
    "/api/shop/pay": ({ body }) => {
      // Turns the number back into an index: order 1 is entry 0. A number without an order gives
      // undefined and leads to 404.
      const order = orders[Number(body.order) - 1];
      const account = accounts.named(order?.uid);
      if (!order || !account) return [404];
      // The products are listed only after the delay, given in milliseconds, has passed; until
      // then the route for a user's products leaves them out.
      const bought = order.lines.map((line) => ({
        ...product(line.product_nid, line.product_title, line.product_type, line.groups),
        listedFrom: now() + Number(body.delay),
      }));
      // The set drops groups that the account already has and keeps its old ones in front.
      const groups = [...new Set([...account.groups, ...bought.flatMap((one) => one.groups)])];
      // New products go before the older ones. Groups and products are saved together, so the
      // groups count at once even while the products are not yet listed.
      accounts.save({ ...account, groups, products: [...bought, ...account.products] });
      carts[account.uid] = [];
      return [200, { txnid: `TXN${1000 + Number(body.order)}` }];
    },

    "/api/userenrollment": () => [200],
    "/api/zoho": () => [200],
  };
}
