import { platform } from "../../native";

/**
 * Notes the site that vouches for the student who comes in; none for a password or a code. A student whom the portal
 * shuts out comes back by the same way, and the student before them may have had another.
 */
export function noteWayIn(site?: "socialLogin" | "ssoLogin"): void {
  const ways = ["socialLogin", "ssoLogin"] as const;
  const others = site ? ways : ([...ways, "samlLogin", "loginsource"] as const);
  for (const key of others) platform.setPreference(key, key === site ? "true" : "");
}
