import { platform } from "../../native";

const WAYS = ["socialLogin", "ssoLogin", "samlLogin", "loginsource"] as const;

/** A site that vouches for students, by the preference that notes it. */
export type Site = "socialLogin" | "ssoLogin";

let earlier: string[] = [];

/**
 * Notes the site that vouches for the student who comes in; none for a password or a code. A student whom the portal
 * shuts out comes back by the same way, and the student before them may have had another.
 */
export function noteWayIn(site?: Site): void {
  earlier = WAYS.map((key) => platform.getPreference(key));
  // The other two tell more of the site.
  const ways = site ? WAYS.slice(0, 2) : WAYS;
  for (const key of ways) platform.setPreference(key, key === site ? "true" : "");
}

/** Nobody has come in after all: the student before them comes back by their own way. */
export function restoreWayIn(): void {
  for (const [place, way] of earlier.entries()) platform.setPreference(WAYS[place], way);
}
