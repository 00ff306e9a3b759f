import { VIDEO_WATCH_CUTOFF } from "../../../config/constants";
import type { UserRecord } from "../../../session/session";

const NEEDED = [
  "mobile",
  "sso_username",
  "firstname",
  "created",
  "mobile_verified",
  "email_verified",
] as const;
const REFRESHED = [...NEEDED, "email", "lastname", "address", "user_preference", "user_status"] as const;

type Members = Partial<Record<(typeof REFRESHED)[number] | "rollno_status", string>>;

/** A student who came through another site has only part of a record. An empty member is there. */
export function isIncomplete(user: UserRecord | undefined): boolean {
  return user !== undefined && NEEDED.some((name) => user[name] === undefined);
}

/** What the portal leaves out doesn't wipe what the device knows. */
export function refreshedMembers(stored: Members, info: Members & { address_1?: string }): Members {
  const given = { ...info, address: info.address_1 };
  const members = Object.fromEntries(REFRESHED.map((name) => [name, given[name] || stored[name] || ""]));
  // An empty status asks the student for a roll number, a missing one doesn't.
  return { ...members, rollno_status: given.rollno_status || stored.rollno_status || given.rollno_status };
}

/** The time watched beside the hours that the course allows. */
export function watchedDuration(seconds: number, hours: string) {
  const minutes = Math.floor(seconds / 60);
  return {
    watched: `${Math.floor(minutes / 60)} hr ${minutes % 60} min`,
    quota: `/ ${hours} Hours`,
    isEnding: seconds / 60 >= Number(hours) * 60 * VIDEO_WATCH_CUTOFF,
  };
}

/** An update that isn't forced comes with the first start that sees it, and then with every so many. */
export function isUpdateOffered(starts: string, cycle: string): boolean {
  return Number.parseInt(starts, 10) % Number.parseInt(cycle, 10) === 0;
}
