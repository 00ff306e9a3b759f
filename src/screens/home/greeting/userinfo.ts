import { CONTROLLER } from "../../../core/controller";
import type { UserInfo } from "../../../services/account/user";
import { OBJECT_USER_DATA, OBJECT_USER_ID, updateSessionUser } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { refreshedMembers } from "./rules";

/** What the portal knows of the signed-in student; nothing when it doesn't tell, or another has signed in since. */
export async function askUserInfo(): Promise<UserInfo | undefined> {
  if (!OBJECT_USER_DATA) return undefined;
  const { uid, username, email } = OBJECT_USER_DATA;
  let found: UserInfo | undefined;
  await CONTROLLER.getService("User").getUserInfo(username, email, (info) => {
    if (Array.isArray(info)) [found] = info;
  });
  return uid === OBJECT_USER_ID ? found : undefined;
}

/** Completes the session's record from the portal. False when that wasn't possible. */
export async function saveUserInfo(): Promise<boolean> {
  const info = requireInternet() && (await askUserInfo());
  if (!info || !OBJECT_USER_DATA) return false;
  updateSessionUser(refreshedMembers(OBJECT_USER_DATA, info));
  return true;
}
