import { OBJECT_GROUP } from "../../config/constants";
import {
  ERROR_MESSAGE,
  GET_USER_GROUPS_FAILURE,
  GET_USER_INFO_FAILURE,
  INTERNET_ERROR,
} from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { allRecords, readRecord } from "../../core/objectstore";
import {
  makeAsyncTaskCall,
  makeHttpGetCall,
  makeHttpPostCall,
  NO_ANSWER,
  type Query,
  type Reply,
  resultOf,
} from "../../core/portal";
import { dictionary, id, list, optional, record, type Shape, type Shaped, text } from "../../core/shape";
import { platform } from "../../native";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { signinState } from "../../session/signinstate";
import { Group, type ListOf, Product } from "../catalogue/records";
import { AccountService } from "./account";
import { storeProducts } from "./payments";

/** An account as the portal describes it, with what the student has filled in when enrolling. */
export type UserInfo = Shaped<typeof UserInfo>;
const UserInfo = record({
  uid: id,
  /** The user name. */
  name: text,
  email: text,
  mobile: text,
  firstname: text,
  lastname: text,
  mobile_verified: text,
  email_verified: text,
  /** Unix seconds. */
  created: text,
  /** "0" when the account is blocked. */
  user_status: text,
  /** "" when no roll number was submitted; missing for who needs none. */
  rollno_status: optional(text),
  user_preference: text,
  sso_username: text,
  address_1: optional(text),
  address_2: optional(text),
  state_1: optional(text),
  state_2: optional(text),
  city_1: optional(text),
  city_2: optional(text),
  pincode_1: optional(text),
  pincode_2: optional(text),
  permanent_address_1: optional(text),
  cor_address_2: optional(text),
  father_name: optional(text),
  parent_contactno: optional(text),
  parent_email: optional(text),
  dob: optional(text),
  gender: optional(text),
  school_name: optional(text),
  student_class: optional(text),
  class_category: optional(text),
  package: optional(text),
  know_abt_dorvik: optional(text),
});

/** Its text is markup. */
const Offer = record({ nid: id, link: text, text });

const BlockNotice = record({
  /** Markup. */
  block_user_description: text,
  /** The address of the app that takes the place of this one. */
  new_app_url: text,
});

/** A file of the static server: for a part of a class's name, an entry for each stream. */
const classFile = <Entry extends { stream: string }>(entry: Shape<Entry>) =>
  record({ classes: list(dictionary(list(entry))) });

export type Banner = Shaped<typeof Banner>;
const Banner = record({ banner: id, type: text, link: text });

export type BannerFile = Shaped<typeof BannerFile>;
const BannerFile = classFile(record({ stream: text, bannersdata: list(Banner) }));

export type SolutionFile = Shaped<typeof SolutionFile>;
const SolutionFile = classFile(record({ stream: text, solutions: record({ type: text, link: text }) }));

type UserInfoResult = UserInfo[] | typeof GET_USER_INFO_FAILURE;

/** The student's account: what the portal and the device know of it, and news from and to the institute. */
export class MobileUserService extends AccountService {
  /** Asks by the e-mail address or, when that is empty, by the user name. With a callback it doesn't wait. */
  getUserInfo(username: string, email: string): UserInfoResult | typeof INTERNET_ERROR;
  getUserInfo(
    username: string,
    email: string,
    callback: (info: UserInfoResult) => void,
  ): Promise<void> | typeof INTERNET_ERROR;
  getUserInfo(username: string, email: string, callback?: (info: UserInfoResult) => void) {
    const path = "/api/getuserinfo";
    const query: Query = { auth: settings.AUTH_ENABLED, ...(email ? { email } : { username }) };
    const other = GET_USER_INFO_FAILURE;
    if (!callback) return resultOf(makeHttpPostCall(path, query, "", list(UserInfo)), { other });
    if (!platform.getNetworkState()) return INTERNET_ERROR;
    return makeAsyncTaskCall("post", path, query, "", list(UserInfo)).then((reply) =>
      callback(resultOf(reply, { offline: other, other })),
    );
  }

  /** The one account of that e-mail address or user name; nothing when the portal doesn't tell. */
  findUser(username: string, email: string): UserInfo | undefined {
    const info = this.getUserInfo(username, email);
    return Array.isArray(info) ? info[0] : undefined;
  }

  /** "" when the student has bought nothing. The products are stored once the content is on the device. */
  downloadUserProducts() {
    const reply = makeHttpGetCall(PRODUCTS, productsQuery(), list(Product));
    if (reply.status === 200 && reply.data && signinState.DATABASE_DOWNLOADED) storeProducts(reply.data);
    return productsOf(reply);
  }

  /** The same in the background. It stores nothing: the content of what is new has yet to come. */
  async downloadUserProductsAsync() {
    return productsOf(await makeAsyncTaskCall("get", PRODUCTS, productsQuery(), "", list(Product)));
  }

  getGroupsForUser(uid: string) {
    const reply = makeHttpPostCall("/api/getgroupsforuser", { uid }, "", list(Group));
    return resultOf(reply, { other: GET_USER_GROUPS_FAILURE });
  }

  getAllgroupsFromDatabase(): ListOf<"group"> | undefined {
    const group = allRecords(OBJECT_GROUP, Group);
    return group.length ? { group } : undefined;
  }

  /** Sorts the student's groups into those that hold content and the batches that are still taught. */
  getUserGroupsData(): { batches: Group[] } {
    const groups = OBJECT_USER_GROUPS.flatMap((nid) => readRecord(OBJECT_GROUP, nid, Group) ?? []);
    const active = groups.filter(({ type, status }) => type !== "content" && status !== "0");
    const batches = active.filter(({ nid }) => !active.some(({ parent }) => parent === nid));
    CONTROLLER.setVariable("activebatches", { batches });
    CONTROLLER.setVariable(
      "contentGroups",
      groups.filter(({ type }) => type === "content"),
    );
    return { batches };
  }

  /** Recipients are separated by commas; the body is markup. The page doesn't stand still for it. */
  async sendMail(to: string, subject: string, body: string) {
    const query = { auth: settings.AUTH_ENABLED };
    const mail = { to, subject, body };
    return resultOf(await makeAsyncTaskCall("post", "/api/send/custom/mail", query, mail), {
      200: true,
      400: "error while sending mail",
      403: "Not Authorized to access callback.",
      other: INTERNET_ERROR,
    });
  }

  /** Keeps on the portal what was sent to the service for sales leads, and its answer. */
  leadLog(log: { input: unknown; output: unknown }) {
    const { status } = makeHttpPostCall("/api/custom/savelead", { auth: settings.AUTH_ENABLED }, log);
    return status === NO_ANSWER ? INTERNET_ERROR : { status };
  }

  getOffers() {
    const reply = makeHttpGetCall("/api/get/promo", { auth: settings.AUTH_ENABLED }, list(Offer));
    return resultOf(reply, { 200: { offers: reply.data ?? [] }, other: false });
  }

  /** What a student reads whose account is blocked. */
  getBlockUserDetails() {
    const reply = makeHttpGetCall(settings.BLOCK_USER_JSON_URL, {}, BlockNotice);
    return resultOf(reply, { 401: 401, 403: 403, offline: ERROR_MESSAGE });
  }

  getBannersInfo(address: string, callback: (file: BannerFile | typeof ERROR_MESSAGE) => void) {
    if (!platform.getNetworkState()) return INTERNET_ERROR;
    return makeAsyncTaskCall("get", address, {}, "", BannerFile).then((reply) =>
      callback(resultOf(reply, { offline: ERROR_MESSAGE })),
    );
  }

  getKivroSolutionInfo(address: string) {
    const reply = makeHttpGetCall(address, {}, SolutionFile);
    return resultOf(reply, { 201: reply.data ?? ERROR_MESSAGE });
  }
}

const PRODUCTS = "/api/getuserproducts";

function productsQuery(): Query {
  return { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
}

function productsOf(reply: Reply<Product[]>) {
  return resultOf(reply, {
    200: reply.data ?? "",
    401: "subscription error",
    403: "access forbidden",
    offline: undefined,
    other: "error",
  });
}
