import { CONTROLLER } from "../../core/controller";
import type { UserInfo } from "../../services/account/user";
import { OBJECT_USER_DATA, OBJECT_USER_ID } from "../../session/session";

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
