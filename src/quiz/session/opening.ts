import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import type { Quiz } from "../../services/catalogue/quiz";
import { type Attempt, type AttemptsReply, isBeingEvaluated, isSubmitted } from "../../services/quiz/attempt";
import { readIdleTime } from "../../services/quiz/idletime";
import { packageOf } from "../../services/quiz/package";
import type { Question } from "../../services/quiz/question";
import { portalId } from "../attempt/record";
import { catchUp, isResumable } from "../attempt/resume";
import type { Sitting } from "./sitting";
import { quizService } from "./store";

// What a quiz must read and settle before its first question.

/** Thrown where a quiz can't begin. It has no message when the student was signed out and has been told so. */
export class CannotBegin extends Error {}

export function readQuiz(nid: string): Quiz {
  const quiz = quizService().getQuiz(nid);
  if (typeof quiz === "object") return quiz;
  throw new CannotBegin(quiz === INTERNET_ERROR ? quiz : ERROR_MESSAGE);
}

/** Marks in a series are compared, so its tests never begin with the questions of an older package. */
export function readQuestions({ nid, changed }: Quiz, isOfSeries = false): Question[] {
  const getLatest = isOfSeries && packageOf(nid, changed, true)?.version !== "new";
  const read = quizService().getQuestionsForQuiz(nid, changed, getLatest);
  if (typeof read === "object" && read.question.length) return read.question;
  throw new CannotBegin(read === INTERNET_ERROR ? read : ERROR_MESSAGE);
}

/** What the portal knows of the attempts; nothing when it doesn't tell. */
export function attemptsOnPortal(nid: string): AttemptsReply | undefined {
  const reply = quizService().getQuizAttempts(nid);
  return typeof reply === "object" ? reply.attempts : undefined;
}

/** A practice quiz opens also when the portal doesn't count, and the latest upload may still be on its way. */
export function countPracticeAttempts(nid: string, stored: readonly Attempt[]): number {
  const known = attemptsOnPortal(nid)?.total_attempts ?? 0;
  return Math.max(known, stored.filter(isSubmitted).length);
}

/** The portal has the last attempt, but no result of it yet. */
export function isInEvaluation(nid: string): boolean {
  const latest = attemptsOnPortal(nid)?.quiz_attempt_data.at(-1);
  return latest !== undefined && isBeingEvaluated(latest);
}

/**
 * The attempts to go on with. One that only the portal has is fetched from there. The device's own answers count
 * over it: where the reply to the registration got lost, the portal has heard of none of them.
 */
export function unfinishedAttempts(stored: readonly Attempt[], resultId?: string): Attempt[] {
  const unfinished = stored.filter((attempt) => isResumable(attempt, resultId));
  if (!resultId || unfinished.some((own) => portalId(own) === resultId)) return unfinished;
  const fetched = portalCopy(resultId);
  if (typeof fetched !== "object") throw new CannotBegin(ERROR_MESSAGE);
  return isResumable(fetched, resultId) ? [fetched, ...unfinished] : unfinished;
}

/**
 * A registered attempt may have gone on on another device. Handed in, it takes the place of what the portal has from
 * there. So then nothing is done without the portal's answer, and the student can try again.
 */
export function caughtUp(own: Attempt, isToBeHandedIn: boolean): Attempt {
  if (!own.gen_result_id) return own;
  const copy = portalCopy(own.gen_result_id);
  if (typeof copy === "object") return catchUp(own, copy, readIdleTime(own));
  if (isToBeHandedIn && copy !== "") throw new CannotBegin(copy ?? INTERNET_ERROR);
  return own;
}

function portalCopy(resultId: string) {
  const copy = quizService().getQuizResultFromResultId(resultId);
  if (copy === false) throw new CannotBegin();
  return copy;
}

export function registerAttempt(sitting: Sitting, options: { withLog: boolean }): void {
  if (!sitting.register(options)) throw new CannotBegin();
}
