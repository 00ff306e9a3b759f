import { PRACTICE } from "../../config/quiz";
import { getSyncedServerTime } from "../../core/clock";
import { OBJECT_USER_ID } from "../../session/session";
import type { Quiz } from "../catalogue/quiz";
import { type Attempt, isSubmitted } from "./attempt";

// Which attempts are results. Whatever shows a score, a report or a review asks here.

/** A device that a family shares holds the attempts of several students. */
export const isOwn = ({ uid }: Attempt) => !uid || uid === OBJECT_USER_ID;

/** A test may keep its results back until a date. An exercise shows its report at once. */
export const isHeldBack = ({ type, show_results }: Pick<Quiz, "type" | "show_results">) =>
  type !== PRACTICE && show_results > Math.round(getSyncedServerTime() / 1000);

/** What the student has handed in, whether or not its result is out. */
export const submissionsTo = (quiz: Quiz, attempts: readonly Attempt[]) =>
  attempts.filter((attempt) => attempt.nid === quiz.nid && isOwn(attempt) && isSubmitted(attempt));

export const resultsIn = (quiz: Quiz, attempts: readonly Attempt[]) =>
  isHeldBack(quiz) ? [] : submissionsTo(quiz, attempts);
