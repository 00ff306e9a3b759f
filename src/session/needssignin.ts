import { platform } from "../native";
import { OBJECT_USER_DATA } from "./session";

/** Whether somebody has to sign in, perhaps again, before there is any content to show. */
export function needsSignin(): boolean {
  if (!OBJECT_USER_DATA) return true;
  const { loginRequiredOnline, loginRequiredOffline } = OBJECT_USER_DATA;
  const status = platform.getBootstrapStatus();
  return status === "ready" || status === "failed" || Boolean(loginRequiredOnline || loginRequiredOffline);
}
