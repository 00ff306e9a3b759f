import {
  TEST_COLLECTION_ATTEMPTS_CROSSED,
  TEST_COLLECTION_ATTEMPTS_EXCEEDED,
  TEST_COLLECTION_CERTIFIED,
  TEST_COLLECTION_EMPTY,
} from "../config/messages";
import type { NextTest } from "../services/resource";

interface Standing {
  allowed: number;
  /** The attempts that the device holds; the portal may not have them all yet. */
  onDevice: number;
  isCompleted: boolean;
}

/** Why the next test of a collection may not be taken; nothing when it may. */
export function collectionRefusal(
  { attempts, quiznid }: NextTest,
  { allowed, onDevice, isCompleted }: Standing,
): string | undefined {
  if (quiznid) return attempts < allowed && onDevice < allowed ? undefined : TEST_COLLECTION_ATTEMPTS_CROSSED;
  if (attempts === 0) return TEST_COLLECTION_EMPTY;
  if (attempts <= allowed && isCompleted) return TEST_COLLECTION_CERTIFIED;
  return attempts > allowed ? TEST_COLLECTION_ATTEMPTS_EXCEEDED : TEST_COLLECTION_ATTEMPTS_CROSSED;
}
