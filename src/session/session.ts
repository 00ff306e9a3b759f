import { readRecord, saveRecord } from "../core/objectstore";
import { flag, id, list, optional, record, type Shaped, text } from "../core/shape";
import { type PreferenceName, platform } from "../native";

/** The signed-in user as the portal describes them, and how far this session may be trusted. */
export type UserRecord = Shaped<typeof UserRecord>;
export const UserRecord = record({
  uid: id,
  username: text,
  email: text,
  firstname: optional(text),
  lastname: optional(text),
  mobile: optional(text),
  mobile_verified: optional(text),
  email_verified: optional(text),
  address: optional(text),
  sso_username: optional(text),
  /** The digest, never the password itself. */
  password: optional(text),
  groups: list(id),
  groupstitle: optional(list(text)),
  stream: optional(text),
  /** Unix seconds. */
  created: optional(text),
  /** "1" for a student who signed in with a roll number. */
  rollno_status: optional(text),
  user_preference: optional(text),
  /** "0" when the account is blocked. */
  user_status: optional(text),
  /** What a blocked student reads, as markup. */
  block_user_description: optional(text),
  isloggedin: optional(flag),
  /** The portal has refused the session: the student must sign in there again. */
  loginRequiredOnline: optional(flag),
  /** The student must sign in again; the device may check the password. */
  loginRequiredOffline: optional(flag),
});

export type ProductType = "online" | "hybrid" | "offline";

// Who imports these can read them, not set them: they change only through the functions below.
export let OBJECT_USER_DATA: UserRecord | undefined;
export let OBJECT_USER_ID = "";
export let OBJECT_USER_NAME = "";
export let OBJECT_USER_GROUPS: string[] = [];
/** How the content comes: streamed, also downloaded, or on memory cards. */
export let USER_PRODUCT_TYPE: ProductType = "hybrid";

/** Takes the record as the session's, on this page only. `undefined` means that nobody is signed in. */
export function setSessionUser(user: UserRecord | undefined): void {
  OBJECT_USER_DATA = user;
  OBJECT_USER_ID = user?.uid ?? "";
  OBJECT_USER_NAME = user?.username ?? "";
  OBJECT_USER_GROUPS = user?.groups ?? [];
}

/** Takes up the session that the device has kept. */
export function restoreSessionUser(): void {
  setSessionUser(readRecord("currentuser", 1, UserRecord));
}

/** Preferences that lead a student on after a new start, or note what they have done. */
const PERSONAL: PreferenceName[] = [
  "pendingNotification",
  "notifiation_tray",
  "notifiation_changed_group",
  "notifiation_id",
  "bookmark_changed_group",
  "zohocall",
  "required_mob_verification",
  "isEmailAttributeSet",
  "first_time_register",
];

/** Takes the record as the session's and keeps it for the next start. */
export function storeSessionUser(user: UserRecord): void {
  const last = readRecord("currentuser", 1, UserRecord);
  if (last && last.uid !== user.uid) for (const key of PERSONAL) platform.deletePreference(key);
  setSessionUser(user);
  keep(user);
}

/**
 * Changes fields of the signed-in user's record, and of the one that the device keeps. Of a sign-in that has only begun
 * it keeps nothing yet: the session is stored whole, once its content is there.
 */
export function updateSessionUser(changes: Partial<UserRecord>): void {
  if (!OBJECT_USER_DATA) return;
  setSessionUser({ ...OBJECT_USER_DATA, ...changes });
  const kept = readRecord("currentuser", 1, UserRecord);
  if (kept?.uid === OBJECT_USER_ID) keep({ ...kept, ...changes });
}

function keep(user: UserRecord): void {
  saveRecord("currentuser", 1, user);
  saveRecord("user", user.uid, user);
}

/** Whether the student signed in with a roll number. */
export function hasRollNumber(): boolean {
  return OBJECT_USER_DATA?.rollno_status === "1";
}

export function setProductType(type: ProductType): void {
  USER_PRODUCT_TYPE = type;
}
