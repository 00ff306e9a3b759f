import { mayGoOffline, type Quiz } from "../../services/catalogue/quiz";
import { type Attempt, type AttemptsReply, isSubmitted } from "../../services/quiz/attempt";

/**
 * How closely the portal follows a test: "online" needs the network for every step, "registered" only to begin,
 * and of a "free" one it hears when it is submitted.
 */
export type Supervision = "online" | "registered" | "free";

export function supervisionOf(quiz: Quiz, isOfSeries: boolean, seriesMayGoOffline: boolean): Supervision {
  if (!isOfSeries) return "free";
  if (!seriesMayGoOffline || !mayGoOffline(quiz)) return "online";
  return !quiz.quiz_always || quiz.allow_resume === "0" ? "registered" : "free";
}

export const isUsedUp = ({ takes }: Quiz, attempts: number) => takes > 0 && attempts >= takes;

export type PortalAttempt = AttemptsReply["quiz_attempt_data"][number];

export interface Device {
  macaddress: string;
  isAndroid: boolean;
  /** A build for the web can't tell devices apart. */
  standsForAny: boolean;
}

export interface Standing {
  /** The attempts that are used up; one that goes on isn't among them. */
  attempts: number;
  /** The portal's id of the attempt that goes on. */
  unfinished?: string;
  isOnOtherDevice?: boolean;
}

/** Where the student stands with a test, by the device's attempts and, when it is in reach, the portal's. */
export function standingOf(
  stored: readonly Attempt[],
  portal: AttemptsReply | undefined,
  supervision: Supervision,
  device: Device,
): Standing {
  const submitted = stored.filter(isSubmitted).length;
  if (!portal) return { attempts: submitted };
  const attempts = Math.max(portal.total_attempts, supervision === "registered" ? 0 : submitted);
  const latest = portal.quiz_attempt_data.at(-1);
  if (!latest || !isUnfinished(latest)) return { attempts };

  const unfinished = latest.result_id;
  const isOnOtherDevice = !isQuizAttemptOnSameDevice(latest, supervision, device);
  const own = stored.at(-1);
  const isOwn = own?.gen_result_id === unfinished;
  // The portal may not have the upload yet.
  if (isOwn && isSubmitted(own)) return { attempts };
  if (supervision === "online") return { attempts: attempts - 1, unfinished, isOnOtherDevice };
  return isOwn ? { attempts: attempts - 1, unfinished } : { attempts, isOnOtherDevice };
}

function isUnfinished({ is_evaluated, time_end, macaddress }: PortalAttempt): boolean {
  return is_evaluated !== 1 && time_end === 0 && macaddress !== undefined;
}

function isQuizAttemptOnSameDevice(
  attempt: PortalAttempt,
  supervision: Supervision,
  device: Device,
): boolean {
  if (device.standsForAny || (device.macaddress && attempt.macaddress === device.macaddress)) return true;
  return supervision === "online" && device.isAndroid && attempt.source.toLowerCase() === "android";
}
