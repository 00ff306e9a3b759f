import { mayGoOffline, type Quiz } from "../../services/catalogue/quiz";
import { type Attempt, type AttemptsReply, isRunning, isSubmitted } from "../../services/quiz/attempt";
import { portalId } from "./record";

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

type PortalAttempt = AttemptsReply["quiz_attempt_data"][number];

interface Device {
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
  /** Submitted on this device, but still open on the portal, which would take the next attempt for the same. */
  awaited?: Attempt;
  /** Unfinished on this device, but ended by the portal. */
  ended?: Attempt;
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
  const known = portal.quiz_attempt_data;
  const ofOpen = (isWanted: boolean) => (attempt: Attempt) =>
    known.some((entry) => entry.result_id === portalId(attempt) && isOpen(entry) === isWanted);
  const awaited = stored.filter(isSubmitted).find(ofOpen(true));
  const ended = stored.filter(isRunning).find(ofOpen(false));
  if (awaited || ended) return { attempts, awaited, ended };

  const latest = known.at(-1);
  if (!latest || !isOpen(latest) || latest.macaddress === undefined) return { attempts };
  const unfinished = latest.result_id;
  const isOwn = stored.at(-1)?.gen_result_id === unfinished;
  const goesOn = isOwn || isQuizAttemptOnSameDevice(latest, supervision, device);
  return goesOn ? { attempts: attempts - 1, unfinished } : { attempts, isOnOtherDevice: true };
}

const isOpen = ({ is_evaluated, time_end }: PortalAttempt) => is_evaluated !== 1 && time_end === 0;

function isQuizAttemptOnSameDevice(
  attempt: PortalAttempt,
  supervision: Supervision,
  device: Device,
): boolean {
  if (device.standsForAny || (device.macaddress && attempt.macaddress === device.macaddress)) return true;
  return supervision === "online" && device.isAndroid && attempt.source.toLowerCase() === "android";
}
