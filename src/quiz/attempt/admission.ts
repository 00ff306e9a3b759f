import { mayGoOffline, type Quiz } from "../../services/catalogue/quiz";
import {
  type Attempt,
  type AttemptsReply,
  inMilliseconds,
  isRunning,
  isSubmitted,
  isTemporary,
} from "../../services/quiz/attempt";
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
  /** Milliseconds of the synced clock. */
  now: number;
}

export interface Standing {
  /** The attempts that are used up; one that goes on isn't among them. */
  attempts: number;
  /** The portal's id of the attempt that goes on. */
  unfinished?: string;
  isOnOtherDevice?: boolean;
  /** An attempt that was submitted on this device hasn't reached the portal yet. */
  isUploading?: boolean;
  /** It is still open there, and the portal would take the next attempt for the same. */
  isInTheWay?: boolean;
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
  const submitted = stored.filter(isSubmitted);
  if (!portal) return { attempts: submitted.length };
  const known = portal.quiz_attempt_data;
  const idsOf = (entries: PortalAttempt[]) => entries.map(({ result_id }) => result_id);
  const open = idsOf(known.filter(isOpen));
  const closed = idsOf(known.filter((entry) => !isOpen(entry)));

  const nameless = submitted.filter((attempt) => isNameless(attempt, known, device.now));
  // The portal has registered one of them, and its answer got lost. That one is among its attempts already.
  const isRegistered = nameless.length > 0 && !open.every((id) => stored.map(portalId).includes(id));
  const total = portal.total_attempts + nameless.length - Number(isRegistered);
  const attempts = Math.max(total, supervision === "registered" ? 0 : submitted.length);
  const isInTheWay = isRegistered || submitted.some((attempt) => open.includes(portalId(attempt)));
  const isUploading = isInTheWay || nameless.length > 0;
  const ended = stored.filter(isRunning).find((attempt) => closed.includes(portalId(attempt)));
  if (isInTheWay || ended) return { attempts, isUploading, isInTheWay, ended };

  // An earlier attempt that arrives late is listed behind the one that has begun since.
  const own = stored.filter(isRunning).find(({ gen_result_id = "" }) => open.includes(gen_result_id));
  const latest = known.find(({ result_id }) => result_id === own?.gen_result_id) ?? known.at(-1);
  if (!latest || !isOpen(latest) || latest.macaddress === undefined) return { attempts, isUploading };
  const goesOn = own || isQuizAttemptOnSameDevice(latest, supervision, device);
  return goesOn
    ? { attempts: attempts - 1, isUploading, unfinished: latest.result_id }
    : { attempts, isOnOtherDevice: true };
}

/** Milliseconds. After that the portal's count holds, whatever has become of an upload. */
const LONGEST_UPLOAD = 86_400_000;

/** Whether the portal still lacks what was submitted without an id from it. */
function isNameless(attempt: Attempt, known: readonly PortalAttempt[], now: number): boolean {
  const hasArrived = known.some(({ time_end }) => inMilliseconds(time_end) > attempt.time_start);
  const isRecent = Math.abs(now - Number(attempt.time_end)) < LONGEST_UPLOAD;
  return isTemporary(portalId(attempt)) && isRecent && !hasArrived;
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
