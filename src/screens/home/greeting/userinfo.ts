import { OBJECT_USER_DATA, updateSessionUser } from "../../../session/session";
import { requireInternet } from "../../../shell/frame/online";
import { askUserInfo } from "../../../shell/student/userinfo";
import { refreshedMembers } from "./rules";

/** Completes the session's record from the portal. False when that wasn't possible. */
export async function saveUserInfo(): Promise<boolean> {
  const info = requireInternet() && (await askUserInfo());
  if (!info || !OBJECT_USER_DATA) return false;
  updateSessionUser(refreshedMembers(OBJECT_USER_DATA, info));
  return true;
}
