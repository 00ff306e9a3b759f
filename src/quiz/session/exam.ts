import { ERROR_MESSAGE, FORCE_ONLINE_QUIZ_MESSAGE, QUIZ_ALREADY_STARTED_MSG } from "../../config/messages";
import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import { isLargeExam, type Quiz } from "../../services/catalogue/quiz";
import { type Attempt, type AttemptsReply, isSubmitted } from "../../services/quiz/attempt";
import { isUsedUp, type Standing, type Supervision, standingOf, supervisionOf } from "../attempt/admission";
import { timeInWindow } from "../attempt/countdown";
import { isResumable, timeLeftOf } from "../attempt/resume";
import { isAndroid } from "./attemptlog";
import { CannotBegin, registerAttempt, unfinishedAttempts } from "./opening";
import type { Sitting } from "./sitting";
import { quizService } from "./store";

/** Admits a student to a test: whether they may sit it, which attempt goes on, and how much time it has. */
export class Exam {
  readonly supervision: Supervision;
  /** The newest on the device. */
  lastAttempt: Attempt | undefined;
  /** The student goes on without the instructions. */
  isResumed = false;
  readonly #needsNetwork: boolean;
  #portal: AttemptsReply | undefined;
  #standing: Standing = { attempts: 0 };
  #hasUnfinished = false;

  constructor(
    readonly quiz: Quiz,
    isOfSeries: boolean,
  ) {
    const supervision = supervisionOf(quiz, isOfSeries, settings.OFFLINE_TEST_SERIES);
    this.#needsNetwork = supervision === "online";
    this.supervision = settings.QUIZ_MODE_ONLINE ? "online" : supervision;
    if (this.isCutOff) throw new CannotBegin(FORCE_ONLINE_QUIZ_MESSAGE);
    if (settings.CHECK_QUIZ_ATTEMPTS) this.#checkOnAttempts();
  }

  get attempts(): number {
    return this.#standing.attempts;
  }

  /** No attempt is left, and none is unfinished. */
  get isOver(): boolean {
    const goesOn = this.lastAttempt && isResumable(this.lastAttempt, this.#standing.unfinished);
    return isUsedUp(this.quiz, this.attempts) && !goesOn;
  }

  get isCutOff(): boolean {
    return this.#needsNetwork && !platform.getNetworkState();
  }

  /** Takes up what was left unfinished, and answers `isResumed`. */
  prepare(sitting: Sitting): boolean {
    const { unfinished: resultId } = this.#standing;
    const isOnline = this.supervision === "online";
    const unfinished = unfinishedAttempts(this.quiz.nid, isOnline ? resultId : undefined);
    this.#hasUnfinished = unfinished.length > 0;
    const hasResults = sitting.QuizResume(unfinished);
    if (isOnline) registerAttempt(sitting, { withLog: true });
    // Only the portal's word resumes a registered test: without network its clock would have stood still.
    this.isResumed = isOnline || (this.supervision === "registered" ? resultId !== undefined : hasResults);
    return this.isResumed;
  }

  /** Registers a test that needs the network only to begin. Gives the seconds that it has; nothing without a limit. */
  start(sitting: Sitting): number | undefined {
    const seconds = this.quiz.time_limit ? this.#timeBudget(sitting.attempt) : undefined;
    if (this.supervision === "registered") registerAttempt(sitting, { withLog: false });
    return seconds;
  }

  #checkOnAttempts(): void {
    const stored = quizService().getLatestAttempts(this.quiz.nid);
    this.lastAttempt = stored.at(-1);
    if (platform.getNetworkState()) this.#portal = portalAttempts(this.quiz.nid);
    this.#standing = standingOf(stored, this.#portal, this.supervision, {
      macaddress: platform.getDeviceMacAddress(),
      isAndroid: isAndroid(),
      standsForAny: settings.ALLOW_ONLINE_RESUME,
    });
    if (this.#standing.isOnOtherDevice) throw new CannotBegin(QUIZ_ALREADY_STARTED_MSG);
  }

  #timeBudget(attempt: Attempt): number {
    const { quiz } = this;
    const isOnPortalClock = isLargeExam(quiz) && platform.getNetworkState();
    const latest = this.#portal?.quiz_attempt_data.at(-1);
    if (isOnPortalClock && latest && !latest.time_end && !isSubmitted(latest)) {
      const left = quizService().getTestRemainingDuration(latest.result_id);
      if (typeof left === "number") return left;
      if (left === false) throw new CannotBegin();
      if (!this.#hasUnfinished) throw new CannotBegin(ERROR_MESSAGE);
    }
    if (this.#hasUnfinished) return timeLeftOf(attempt, quiz.time_limit);
    return isOnPortalClock ? timeInWindow(quiz, getSyncedServerTime()) : quiz.time_limit;
  }
}

function portalAttempts(nid: string): AttemptsReply {
  const reply = CONTROLLER.getVariable("currentQuizAttempt") || quizService().getQuizAttempts(nid);
  CONTROLLER.setVariable("currentQuizAttempt", "");
  if (typeof reply !== "object") throw new CannotBegin(ERROR_MESSAGE);
  return reply.attempts;
}
