/*
 * Keeps the portal's accounts as JSON text in a shelf and answers the requests for login,
 * registration, codes and profiles from them. A request first passes the check for addresses that
 * ask for a fixed status, then its route looks the account up, and changes are written back with
 * save. Lookups parse the stored text, so changing a found account has no lasting effect until it
 * is saved.
 */
import { md5 } from "../../src/core/md5";
import { parse, stringify } from "../../src/native/json";
import { type Account, newAccount, product, sampleAccounts } from "../content/accounts";
import { groupRecords } from "../content/course";
import { Shelf } from "../native/shelf";
import type { Reply, Request, Routes } from "./routes";

/** The code of every message to a mobile number; "000000" counts as one that has expired. */
const CODE = "123456";

/**
 * Holds the accounts by uid, for the routes here and in the other areas. Every search goes through
 * find, which reads the whole shelf in its order and returns the first match.
 */
export class Accounts {
  readonly #records: Shelf;

  constructor(storage?: Storage) {
    this.#records = new Shelf("account", storage);
    // The samples go in only when the shelf is empty, so accounts that it already holds are kept.
    if (!this.#records.size) this.clear();
  }

  clear() {
    this.#records.clear();
    for (const account of sampleAccounts) this.save(account);
  }

  save(account: Account) {
    this.#records.set(account.uid, stringify(account));
  }

  find(wanted: (account: Account) => boolean) {
    // A text that parses to null or undefined becomes an empty list and drops out, so the test
    // sees accounts only.
    return [...this.#records.values()].flatMap((text) => parse<Account>(text) ?? []).find(wanted);
  }

  /** Finds an account by any of the names under which requests know it. */
  named(name = "") {
    // Only the name asked for is put in lower case, so an email is found if it is stored in lower
    // case. An empty name finds nobody; without this check it would match an account whose email
    // is empty.
    return name
      ? this.find(({ uid, email, username }) => [uid, email, username].includes(name.toLowerCase()))
      : undefined;
  }

  withMobile(mobile = "") {
    return mobile ? this.find((account) => account.mobile === mobile) : undefined;
  }

  hasBought(uid?: string) {
    // The free product that every new account receives does not count as bought. An unknown uid
    // counts as having bought nothing.
    return this.named(uid)?.products.some(({ type }) => type !== "free") ?? false;
  }

  get nextUid() {
    // One above the highest uid: 1001 and 1004 give "1005". It needs numeric keys and at least one
    // account, because the maximum of nothing is -Infinity.
    return String(Math.max(...Array.from(this.#records.keys(), Number)) + 1);
  }
}

export const isBlocked = (account: Account) => account.user_status === "0";

/** What the portal tells of an account; the password never leaves it. */
export function profile({ password: _, products: __, ...fields }: Account) {
  return {
    ...fields,
    name: fields.username,
    mobile_verified: fields.mobile ? "1" : "0",
    email_verified: "1",
    sso_username: fields.username,
    address_1: "",
  };
}

export function accountRoutes(
  accounts: Accounts,
  now: () => number,
  sendText: (text: string) => void,
): Routes {
  /** Answers with the account's data, or with 404 when nobody has that name. */
  const forAccount =
    (answer: (account: Account, request: Request) => Reply) =>
    (request: Request): Reply => {
      const { query, body } = request;
      // The first name that is not empty decides, and the later ones are not tried if it is
      // unknown. A uid counts here only in the query; routes that get it in the body look it up
      // themselves.
      const account = accounts.named(
        body.email || body.username || query.email || query.username || query.uid,
      );
      return account ? answer(account, request) : [404];
    };

  const routes: Routes = {
    "/api/login/user": forAccount((account, { body }) => {
      // A blocked account gets 403 whether or not the password is right.
      if (isBlocked(account)) return [403];
      // With the hash flag the request carries the MD5 of the password, so the stored one is
      // hashed before they are compared.
      const password = body.hash ? md5(account.password) : account.password;
      return body.password === password ? [200, [profile(account)]] : [401];
    }),

    /** The id counts before the names beside it. */
    "/api/login/redirect": ({ query: { uid, email, username } }) => {
      const account = accounts.named(uid || email || username);
      return account ? [isBlocked(account) ? 403 : 200] : [404];
    },
    "/api/logout": () => [200],
    "/api/getuserinfo": forAccount((account) => [200, [profile(account)]]),

    "/api/isuserexist": ({ body }) => {
      // A taken name goes before a taken number: 409 is told even if both are in use. The reply
      // itself has status 200, and the verdict lies in its body, with 200 as the code when both
      // are free.
      const code = accounts.named(body.username) ? 409 : accounts.withMobile(body.phone) ? 405 : undefined;
      return [200, [{ status: code !== undefined, status_code: code ?? 200 }]];
    },

    "/api/createuser": ({ body }) => {
      if (accounts.named(body.email)) return [409];
      if (accounts.withMobile(body.phone)) return [405];
      const groups = groupsTitled(body.groups);
      const account = newAccount({
        uid: accounts.nextUid,
        email: body.email?.toLowerCase() ?? "",
        mobile: body.phone ?? "",
        firstname: body.username ?? "",
        password: body.password ?? "",
        created: String(Math.floor(now() / 1000)),
        user_preference: body.user_preference === "1" ? "1" : "0",
        groups,
        products: [product("500", "Free Lectures", "free", groups)],
      });
      accounts.save(account);
      return [201, [profile(account)]];
    },

    "/api/retag/usergroups": forAccount((account, { body }) => {
      const groups = groupsTitled(body.groups);
      // The products get the new groups too, otherwise they would still belong to the old ones.
      const products = account.products.map((item) => ({ ...item, groups }));
      accounts.save({ ...account, groups, products });
      return [200, [{ uid: account.uid, groups }]];
    }),

    "/api/setuser/attributes": ({ body }) => {
      const account = accounts.named(body.uid);
      if (!account) return [401];
      const owner = accounts.named(body.mail);
      // Keeping one's own address is allowed. The uids are compared because the two lookups may
      // give separate objects for the same account.
      if (owner && owner.uid !== account.uid) return [205];
      accounts.save({
        ...account,
        email: body.mail ?? account.email,
        mobile: body.field_mobile ?? account.mobile,
      });
      return [200];
    },

    "/api/generate/otp": ({ body }) => {
      const account = accounts.named(body.email);
      const owner = accounts.withMobile(body.mobile_no);
      // Only a registration may ask for a code without an account.
      if (!account && body.action !== "create_user") return [404];
      if (account && isBlocked(account)) return [401];
      // The number must not belong to somebody else. During a registration there is no account, so
      // any owner of the number leads to 406.
      if (owner && owner !== account && owner.uid !== account?.uid) return [406];
      // Without a number in the request the code goes to the account's own. If that is missing too
      // the answer is 405, and anything but exactly ten digits gives 411.
      const mobile = body.mobile_no || account?.mobile;
      if (!mobile) return [405];
      if (!/^\d{10}$/.test(mobile)) return [411];
      sendText(`Your code is ${CODE}`);
      return [200, [{ mobile_number: mobile }]];
    },

    "/api/validate/otp": ({ body }) => {
      // Has to come before the next check, which would otherwise answer 401 for this code as for
      // any wrong one.
      if (body.otp === "000000") return [403];
      if (body.otp !== CODE) return [401];
      const account = accounts.named(body.email);
      // The number is stored only when the request asks for it. A right code is accepted without
      // an account as well, as happens while one is being created.
      if (account && body.update_mobile) accounts.save({ ...account, mobile: body.mobile_no ?? "" });
      return [200];
    },

    "/api/forgot/password": forAccount((account) => (isBlocked(account) ? [401] : [200])),

    "/api/getuserproducts": forAccount((account) => {
      // The time is in milliseconds, and a product without one is listed at once. A purchase sets
      // it in the future to delay the listing.
      const products = account.products.filter(({ listedFrom = 0 }) => listedFrom <= now());
      return [200, products.length ? products : ""];
    }),
    "/api/getgroupsforuser": forAccount(({ groups }) => [
      200,
      groups.flatMap((nid) => groupRecords.filter((group) => group.nid === nid)),
    ]),

    "/api/rollnumber": forAccount((account) => {
      accounts.save({ ...account, rollno_status: "0" });
      return [200];
    }),
    "/api/send/custom/mail": () => [200],
    "/api/custom/savelead": () => [200],
  };
  // Wraps every route, so that a fixed status is answered before a handler can read or change an
  // account.
  return Object.fromEntries(
    Object.entries(routes).map(([path, answer]) => [path, (request) => refused(request) ?? answer(request)]),
  );
}

/** An address such as "status-403@example.com" gets that status for every question about it. */
export const statusOf = (name: string) => /^status-(\d{3})@/.exec(name)?.[1];

/**
 * Takes the first name that is not empty. A name that begins with "status-503@" gives the reply
 * [503]; any other gives undefined, and the route goes on.
 */
function refused({ query, body }: Request): Reply | undefined {
  const name = body.email || body.username || body.mail || query.email || query.username || "";
  const status = statusOf(name);
  return status ? [Number(status)] : undefined;
}

/** The groups of a list of titles joined by commas. */
function groupsTitled(titles = "") {
  // Titles must match exactly, without spaces around the commas. Unknown titles are dropped, and
  // the ids come in the order of groupRecords, not in that of the list.
  return groupRecords.filter(({ title }) => titles.split(",").includes(title)).map(({ nid }) => nid);
}
