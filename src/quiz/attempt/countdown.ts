import type { Quiz } from "../../services/catalogue/quiz";

/** A test's time. It follows the clock, not the number of ticks: late and missing ones cost nothing. */
export interface Countdown {
  /** Seconds. */
  left: number;
  /** The moment of the last tick that counted, or of the start. */
  lastRun: number;
}

/** Milliseconds: a tick that comes sooner is a doubled one. */
const SHORTEST_TICK = 900;
/** Milliseconds that the clock may go back, as when it is synced anew. */
const TOLERATED_SETBACK = 60_000;

export function tick({ left, lastRun }: Countdown, now: number): Countdown | "early" | "set back" {
  const passed = now - lastRun;
  if (passed < -TOLERATED_SETBACK) return "set back";
  if (passed !== 0 && passed < SHORTEST_TICK) return "early";
  return { left: Math.max(0, left - Math.round(passed / 1000)), lastRun: now };
}

/** Seconds in which a large exam may still be taken. */
function windowLeft({ valid_till, attempt_expired_quiz }: Quiz, now: number): number {
  return attempt_expired_quiz || !valid_till ? Infinity : valid_till - Math.floor(now / 1000);
}

export const isWindowOver = (quiz: Quiz, now: number) => windowLeft(quiz, now) <= 0;

/** Seconds for a large exam that begins now, or has so many left: it ends with its window. */
export const timeInWindow = (quiz: Quiz, now: number, seconds = quiz.time_limit) =>
  Math.min(seconds, windowLeft(quiz, now));
