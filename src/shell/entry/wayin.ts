import { platform } from "../../native";

/**
 * Notes the site that vouches for the student who comes in; none for a password or a code. A student whom the portal
 * shuts out comes back by the same way, and the student before them may have had another.
 */
export function noteWayIn(site?: "socialLogin" | "ssoLogin"): void {
  const others = site ? ["socialLogin", "ssoLogin"] : ["socialLogin", "ssoLogin", "samlLogin", "loginsource"];
  for (const key of others) platform.setPreference(key, key === site ? "true" : "");
}
