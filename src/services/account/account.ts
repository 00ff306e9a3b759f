import {
  CHANGE_CLASS_SUBSCRIPTION_ERROR,
  EMAIL_ID_DOES_NOT_EXIST_MESSAGE,
  ERROR_MESSAGE,
  INTERNET_ERROR,
  INVALID_MOBILE_NUMBER_MESSAGE,
  LOGIN_FAILURE,
  LOGOUT_FAILURE,
  MOBILE_NO_ALREADY_EXIST,
  MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE,
  MOBILE_NO_ASSOCIATED_WITH_MULTIPLE_ACC_MESSAGE,
  MOBILE_NO_NOT_VERIFIED_MESSAGE,
  OPERATION_ERROR,
  OTP_DOES_NOT_MATCH_MESSAGE,
  OTP_EXPIRED_MESSAGE,
  USER_ALREADY_EXIST,
  USER_ALREADY_REGISTERED,
  USER_BLOCKED,
  USER_CREATION_FAILURE,
  USER_EXIST_CHECK_ERROR,
  USER_HAS_BLOCKED_MESSAGE,
  USER_HAS_MORE_THEN_ONE_EMAIL_ID_MESSAGE,
  USER_LOGIN_FAILURE,
  USER_NOT_REGISTERED,
} from "../../config/messages";
import { settings } from "../../config/settings";
import { showProgress } from "../../core/life/progress";
import {
  makeHttpGetCall,
  makeHttpPostCall,
  NO_ANSWER,
  type Query,
  type Reply,
  renewSessionBy,
  renewSessionOnceOnline,
  resultOf,
} from "../../core/portal";
import { flag, list, number, optional, record, type Shape, type Shaped, text } from "../../core/shape";
import { platform } from "../../native";
import {
  OBJECT_USER_DATA,
  OBJECT_USER_ID,
  setSessionUser,
  storeSessionUser,
  UserRecord,
  updateSessionUser,
} from "../../session/session";
import { signinState } from "../../session/signinstate";

interface Credentials {
  password: string;
  /** The password is already its digest. */
  hash?: boolean;
}

export interface LoginRequest extends Credentials {
  username: string;
  email?: string;
}

/** A new account, as the steps of the registration fill it in. */
export interface Registration {
  /** The student's own name; the account goes by the e-mail address. */
  username: string;
  email: string;
  phone: string;
  password: string;
  mobile_verified?: string;
  sso_username?: string;
  /** Titles of groups, separated by commas. */
  groups?: string;
  stream?: string;
  class?: string;
  survey?: string[];
  user_preference?: string;
  utm_location?: string;
  utm_source?: string;
  login_source?: string;
}

/** The portal's status, with its data when that is 200, else with a text for the student. */
export interface Answer<T = undefined> {
  status: number;
  data?: T | string;
}

/** The ways into an account, and changes of it. The texts that come back are for the student. */
export class AccountService {
  loginUser(request: LoginRequest) {
    const reply = makeHttpPostCall(
      "/api/login/user",
      { useractive: true, ...auth() },
      request,
      list(UserRecord),
    );
    const user = userOf(reply);
    if (!user) {
      return resultOf(reply, {
        200: USER_LOGIN_FAILURE,
        401: LOGIN_FAILURE,
        403: USER_BLOCKED,
        404: USER_NOT_REGISTERED,
        other: USER_LOGIN_FAILURE,
      });
    }
    const session = { ...user, password: digestOf(request), isloggedin: true, loginRequiredOnline: false };
    // Where a content database is still to come, the session is stored with it.
    if (settings.DOWNLOAD_DATABASE) setSessionUser(session);
    else storeSessionUser(session);
    platform.setUserID(user.uid);
    return "true";
  }

  /** Checks the password against the digest in the record. */
  loginUserOffline(password: string, user: UserRecord) {
    if (digestOf({ password }) !== user.password) return LOGIN_FAILURE;
    storeSessionUser({ ...user, loginRequiredOffline: false });
    return "true";
  }

  /** Renews the session on the portal without a password; 403 when the portal refuses. */
  loginRedirect(email?: string, path?: string, username?: string) {
    return renewed(makeHttpGetCall("/api/login/redirect", renewal(email, path, username)));
  }

  /** The same in the background, again and again until the portal answers. */
  async loginUserAsync(email?: string, path?: string, username?: string) {
    return renewed({ status: await renewSessionOnceOnline(renewal(email, path, username)) });
  }

  /** Ends the session on the portal. */
  logout() {
    const reply = makeHttpPostCall("/api/logout");
    return resultOf(reply, { 200: "true", offline: LOGOUT_FAILURE, other: LOGOUT_FAILURE });
  }

  /** 409 when the e-mail address is taken, 405 when the number is. */
  doesUserExist(user: { username: string; phone?: string; ignore_phone_number?: "true" }) {
    const reply = makeHttpPostCall("/api/isuserexist", auth(), user, Existences);
    return resultOf(reply, {
      200: reply.data ? takenBy(reply.data[0]) : USER_EXIST_CHECK_ERROR,
      offline: undefined,
      other: USER_EXIST_CHECK_ERROR,
    });
  }

  createUser(registration: Registration) {
    const { email, phone } = registration;
    const reply = makeHttpPostCall(
      "/api/createuser",
      auth(),
      { ...registration, ...emailMark() },
      list(UserRecord),
    );
    const user = userOf(reply);
    if (user) {
      const names = { username: user.username || email, email: user.email || email };
      const password = digestOf(registration);
      // Their content is still to come, with the sign-in; what is on the device may be another student's.
      storeSessionUser({ mobile: phone, ...user, ...names, password, loginRequiredOnline: true });
    }
    return resultOf(reply, {
      200: "true",
      201: "true",
      205: USER_ALREADY_REGISTERED,
      405: MOBILE_NO_ALREADY_EXIST_ERROR_MESSAGE,
      409: USER_ALREADY_REGISTERED,
      other: USER_CREATION_FAILURE,
    });
  }

  /** Moves the student to other groups, which `groups` names by their titles. */
  retagUser(user: Omit<UserRecord, "groups"> & { groups: string }) {
    const reply = makeHttpPostCall(
      "/api/retag/usergroups",
      auth(),
      { ...user, ...emailMark() },
      // The portal may confirm the move without sending the student's record.
      (data) => list(UserRecord)(data) ?? [],
    );
    const retagged = userOf(reply);
    if (retagged) storeSessionUser({ ...user, uid: retagged.uid, groups: retagged.groups });
    return resultOf(reply, {
      200: "true",
      201: "true",
      401: CHANGE_CLASS_SUBSCRIPTION_ERROR,
      other: OPERATION_ERROR,
    });
  }

  setUserAttributes(attributes: { uid: string; mail: string; field_mobile: string }) {
    using _loading = showProgress("Loading");
    const reply = makeHttpPostCall("/api/setuser/attributes", auth(), attributes);
    if (reply.status === 200) updateSessionUser({ email: attributes.mail });
    return resultOf(reply, {
      200: true,
      205: USER_ALREADY_EXIST,
      401: USER_NOT_REGISTERED,
      403: USER_BLOCKED,
    });
  }

  /** Sends a one-time password: to the given number, or to the one that the account has. */
  generateOtp(request: { email: string; mobile_no?: string; action?: "create_user" }) {
    return answerOf(
      makeHttpPostCall("/api/generate/otp", { uid: idOf(request.email) }, request, list(OtpReceiver)),
      {
        401: USER_HAS_BLOCKED_MESSAGE,
        403: USER_HAS_MORE_THEN_ONE_EMAIL_ID_MESSAGE,
        404: EMAIL_ID_DOES_NOT_EXIST_MESSAGE,
        405: MOBILE_NO_NOT_VERIFIED_MESSAGE,
        406: MOBILE_NO_ALREADY_EXIST,
        409: MOBILE_NO_ASSOCIATED_WITH_MULTIPLE_ACC_MESSAGE,
        411: INVALID_MOBILE_NUMBER_MESSAGE,
      },
    );
  }

  validateOtp(request: { email: string; mobile_no: string; otp: string; update_mobile?: "true" }) {
    return answerOf(makeHttpPostCall("/api/validate/otp", { uid: idOf(request.email) }, request), {
      401: OTP_DOES_NOT_MATCH_MESSAGE,
      403: OTP_EXPIRED_MESSAGE,
      406: MOBILE_NO_ALREADY_EXIST,
      409: MOBILE_NO_ASSOCIATED_WITH_MULTIPLE_ACC_MESSAGE,
    });
  }

  forgotPassword(request: { email: string }) {
    return answerOf(makeHttpPostCall("/api/forgot/password", { uid: idOf(request.email) }, request), {
      401: USER_HAS_BLOCKED_MESSAGE,
      404: USER_NOT_REGISTERED,
    });
  }
}

/** Their refusals speak of an account, a password or a code, not of the student's session. */
const REFUSING_OTHERWISE = [
  "/api/login/user",
  "/api/logout",
  "/api/isuserexist",
  "/api/createuser",
  "/api/setuser/attributes",
  "/api/generate/otp",
  "/api/validate/otp",
  "/api/forgot/password",
  "/api/send/custom/mail",
];

renewSessionBy((refusedPath) => {
  if (!OBJECT_USER_DATA || OBJECT_USER_DATA.loginRequiredOnline) return undefined;
  if (REFUSING_OTHERWISE.includes(refusedPath)) return undefined;
  const isSignOn = platform.getPreference("samlLogin") === "true";
  return { ...renewal(isSignOn ? platform.getPreference("emailid") : ""), uid: OBJECT_USER_ID };
});

const plainAnswer: Shape<boolean> = (value) =>
  flag(value) || (["false", "0"].includes(text(value)) ? false : undefined);

const Existence = record({ status: optional(plainAnswer), status_code: optional(number) });

/** A missing list must not pass for an empty one, which says that there is no such account. */
const Existences: Shape<Shaped<typeof Existence>[]> = (value) => (value ? list(Existence)(value) : undefined);

/** Only a plain "no" means that there is no such account: its student would be led to register again. */
function takenBy({ status, status_code }: Shaped<typeof Existence> = { status: false }) {
  if (status === undefined) return USER_EXIST_CHECK_ERROR;
  if (!status) return "false";
  return status_code === 409 || status_code === 405 ? status_code : "true";
}

const OtpReceiver = record({ mobile_number: text });

function auth(): Query {
  return { auth: settings.AUTH_ENABLED };
}

/** The one user of a good reply. */
function userOf<T>({ status, data }: Reply<T[]>): T | undefined {
  return status === 200 || status === 201 ? data?.[0] : undefined;
}

/** The form in which the device keeps a password. */
function digestOf({ password, hash }: Credentials): string {
  return hash ? password : platform.getMD5String(password);
}

function emailMark() {
  return signinState.EMAIL_VERIFIED ? { email_verified: true } : {};
}

/**
 * The id of the signed-in student, by one of their names. Whoever signs in after them on the same phone has none yet:
 * with another's id beside the new name, the portal might open the wrong account.
 */
function idOf(name: string): string {
  const isOwn = OBJECT_USER_DATA && [OBJECT_USER_DATA.email, OBJECT_USER_DATA.username].includes(name);
  return isOwn ? OBJECT_USER_ID : "";
}

function renewal(email = "", path = "", username = ""): Query {
  const name = email || username;
  return {
    uid: name ? idOf(name) : OBJECT_USER_ID,
    email: email || undefined,
    username: username || undefined,
    path,
    login_source: platform.getPreference("loginsource"),
    useractive: true,
    ...auth(),
  };
}

function renewed(reply: Reply<unknown>) {
  return resultOf(reply, { 200: true, 403: 403, other: false });
}

function answerOf<T>(
  { status, data }: Reply<T>,
  refusals: Record<number, string>,
): Answer<T> | typeof INTERNET_ERROR {
  if (status === NO_ANSWER) return INTERNET_ERROR;
  return { status, data: status === 200 ? data : (refusals[status] ?? ERROR_MESSAGE) };
}
