import { OBJECT_GROUP } from "../../config/constants";
import {
  ERROR_MESSAGE,
  GET_USER_GROUPS_FAILURE,
  GET_USER_INFO_FAILURE,
  INTERNET_ERROR,
} from "../../config/messages";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { allRecords, readRecord, saveRecord } from "../../core/objectstore";
import {
  makeAsyncTaskCall,
  makeHttpGetCall,
  makeHttpPostCall,
  NO_ANSWER,
  type Query,
  resultOf,
} from "../../core/portal";
import { platform } from "../../native";
import { OBJECT_USER_GROUPS, OBJECT_USER_ID } from "../../session/session";
import { signinState } from "../../session/signinstate";
import type { Group, ListOf, Product } from "../catalogue/records";
import { AccountService } from "./account";

/** An account as the portal describes it, with what the student has filled in when enrolling. */
export interface UserInfo extends Partial<Record<EnrollmentField, string>> {
  uid: string;
  /** The user name. */
  name: string;
  email: string;
  mobile: string;
  firstname: string;
  lastname: string;
  mobile_verified: string;
  email_verified: string;
  /** Unix seconds. */
  created: string;
  /** "0" when the account is blocked. */
  user_status: string;
  rollno_status: string;
  user_preference: string;
  sso_username: string;
}

type EnrollmentField =
  | `${"address" | "state" | "city" | "pincode"}_${1 | 2}`
  | "permanent_address_1"
  | "cor_address_2"
  | "father_name"
  | "parent_contactno"
  | "parent_email"
  | "dob"
  | "gender"
  | "school_name"
  | "student_class"
  | "class_category"
  | "package"
  | "know_abt_dorvik";

interface Offer {
  nid: string;
  link: string;
  /** Markup. */
  text: string;
}

interface BlockNotice {
  /** Markup. */
  block_user_description: string;
  /** The address of the app that takes the place of this one. */
  new_app_url: string;
}

/** A file of the static server: for a part of a class's name, an entry for each stream. */
export interface ClassFile<Entry> {
  classes: Record<string, ({ stream: string } & Entry)[]>[];
}

export interface Banner {
  banner: string;
  type: "internal" | "external" | "call";
  link: string;
}

export type BannerFile = ClassFile<{ bannersdata: Banner[] }>;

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
    if (!callback) return resultOf(makeHttpPostCall<UserInfo[]>(path, query), { other });
    if (!platform.getNetworkState()) return INTERNET_ERROR;
    return makeAsyncTaskCall<UserInfo[]>("post", path, query).then((reply) =>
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
    const query = { uid: OBJECT_USER_ID, auth: settings.AUTH_ENABLED };
    const reply = makeHttpGetCall<Product[]>("/api/getuserproducts", query);
    if (reply.status === 200 && reply.data && signinState.DATABASE_DOWNLOADED) {
      saveRecord("userproducts", OBJECT_USER_ID, reply.data);
    }
    return resultOf(reply, {
      200: reply.data ?? "",
      401: "subscription error",
      403: "access forbidden",
      offline: undefined,
      other: "error",
    });
  }

  getGroupsForUser(uid: string) {
    const reply = makeHttpPostCall<Group[]>("/api/getgroupsforuser", { uid });
    return resultOf(reply, { other: GET_USER_GROUPS_FAILURE });
  }

  getAllgroupsFromDatabase(): ListOf<"group"> | undefined {
    const group = allRecords<Group>(OBJECT_GROUP);
    return group.length ? { group } : undefined;
  }

  /** Sorts the student's groups into those that hold content and the batches that are still taught. */
  getUserGroupsData(): { batches: Group[] } {
    const groups = OBJECT_USER_GROUPS.flatMap((nid) => readRecord<Group>(OBJECT_GROUP, nid) ?? []);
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
    const reply = makeHttpGetCall<Offer[]>("/api/get/promo", { auth: settings.AUTH_ENABLED });
    return resultOf(reply, { 200: { offers: reply.data ?? [] }, other: false });
  }

  /** What a student reads whose account is blocked. */
  getBlockUserDetails() {
    const reply = makeHttpGetCall<BlockNotice>(settings.BLOCK_USER_JSON_URL);
    return resultOf(reply, { 401: 401, 403: 403, offline: ERROR_MESSAGE });
  }

  getBannersInfo(address: string, callback: (file: BannerFile | typeof ERROR_MESSAGE) => void) {
    if (!platform.getNetworkState()) return INTERNET_ERROR;
    return makeAsyncTaskCall<BannerFile>("get", address).then((reply) =>
      callback(resultOf(reply, { offline: ERROR_MESSAGE })),
    );
  }

  getKivroSolutionInfo(address: string) {
    const reply = makeHttpGetCall<ClassFile<{ solutions: { type: string; link: string } }>>(address);
    return resultOf(reply, { 201: reply.data ?? ERROR_MESSAGE });
  }
}
