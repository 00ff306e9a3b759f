import {
  ERROR_MESSAGE,
  FORCE_ONLINE_QUIZ_MESSAGE,
  QUIZ_ALREADY_STARTED_MSG,
  QUIZ_END_DATE_ERROR_MESSAGE,
} from "../../config/messages";
import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { platform } from "../../native";
import { hasClosed, isLargeExam, type Quiz } from "../../services/catalogue/quiz";
import {
  type Attempt,
  type AttemptsReply,
  isAnswered,
  isRunning,
  isSubmitted,
  isTemporary,
} from "../../services/quiz/attempt";
import { isUsedUp, type Standing, type Supervision, standingOf, supervisionOf } from "../attempt/admission";
import { isWindowOver, timeInWindow } from "../attempt/countdown";
import { portalId } from "../attempt/record";
import { isResumable, timeLeftOf } from "../attempt/resume";
import { isAndroid } from "./attemptlog";
import { attemptsOnPortal, CannotBegin, caughtUp, registerAttempt, unfinishedAttempts } from "./opening";
import type { Sitting } from "./sitting";
import { quizService } from "./store";

/** Admits a student to a test: whether they may sit it, which attempt goes on, and how much time it has. */
export class Exam {
  readonly isOfSeries: boolean;
  readonly supervision: Supervision;
  /** The student goes on without the instructions. */
  isResumed = false;
  hasUnfinished = false;
  /** Read only once: where the device has none, the page waits for the portal, which may be silent. */
  readonly stored: readonly Attempt[];
  readonly #needsNetwork: boolean;
  #portal: AttemptsReply | undefined;
  #standing: Standing = { attempts: 0 };
  #lastAttempt: Attempt | undefined;

  constructor(
    readonly quiz: Quiz,
    isOfSeries: boolean,
  ) {
    this.stored = quizService().getLatestAttempts(quiz.nid);
    // What has begun as a test of a series goes on as one, also when a notification opens it.
    this.isOfSeries = isOfSeries || this.stored.some(isRegistered);
    const supervision = supervisionOf(quiz, this.isOfSeries, settings.OFFLINE_TEST_SERIES);
    this.#needsNetwork = supervision === "online";
    this.supervision = settings.QUIZ_MODE_ONLINE ? "online" : supervision;
    if (this.isCutOff) throw new CannotBegin(FORCE_ONLINE_QUIZ_MESSAGE);
    if (settings.CHECK_QUIZ_ATTEMPTS) this.#checkOnAttempts();
    // Nobody asks the portal which attempt goes on, so it is the device's own.
    else if (this.supervision === "online")
      this.#standing.unfinished = this.stored.filter(isRegistered).map(portalId).at(-1);
  }

  get attempts(): number {
    return this.#standing.attempts;
  }

  /** No attempt may begin, and none is unfinished. */
  get isOver(): boolean {
    const { isInTheWay = false, ended, unfinished } = this.#standing;
    const goesOn = ended ?? (this.#lastAttempt && isResumable(this.#lastAttempt, unfinished));
    return isInTheWay || (isUsedUp(this.quiz, this.attempts) && !goesOn);
  }

  get isCutOff(): boolean {
    return this.#needsNetwork && !platform.getNetworkState();
  }

  /** Takes up what was left unfinished. */
  prepare(sitting: Sitting): void {
    const { unfinished: resultId, ended } = this.#standing;
    const isOnline = this.supervision === "online";
    const hasEnded = this.#hasEnded;
    const unfinished = ended ? [ended] : unfinishedAttempts(this.stored, isOnline ? resultId : undefined);
    this.hasUnfinished = unfinished.length > 0;
    const isFollowed = isOnline || hasEnded;
    const hasResults = sitting.QuizResume(
      isFollowed ? unfinished.map((own) => caughtUp(own, hasEnded)) : unfinished,
    );
    this.#refuseLateStart(sitting);
    if (isOnline && !hasEnded) this.#register(sitting);
    // Only the portal's word resumes a registered test: without network its clock would have stood still.
    const goesOn =
      this.supervision === "registered" ? this.hasUnfinished && resultId !== undefined : hasResults;
    this.isResumed = isOnline || hasEnded || goesOn;
  }

  /** Registers a test that needs the network only to begin. Gives the seconds that it has; nothing without a limit. */
  start(sitting: Sitting): number | undefined {
    this.#refuseLateStart(sitting);
    if (this.#hasEnded) return 0;
    const seconds = this.quiz.time_limit ? this.#timeBudget(sitting.attempt) : undefined;
    if (this.supervision === "registered") this.#register(sitting);
    return seconds;
  }

  /** Once is enough: when an earlier attempt has arrived since, the portal would begin a further one. */
  #register(sitting: Sitting): void {
    const { gen_result_id } = sitting.attempt;
    if (gen_result_id && gen_result_id === this.#standing.unfinished) return;
    registerAttempt(sitting, { withLog: this.supervision === "online" });
  }

  /** All that is left is to hand in what was answered in time. */
  get #hasEnded(): boolean {
    return this.#standing.ended !== undefined || this.#isClosed;
  }

  /** A large exam also ends with its window, unless the portal still counts its time. */
  get #isClosed(): boolean {
    const isOnPortalClock = this.#standing.unfinished !== undefined;
    return hasClosed(this.quiz, getSyncedServerTime() / 1000) || (this.#isWindowOver && !isOnPortalClock);
  }

  get #isWindowOver(): boolean {
    return isLargeExam(this.quiz) && isWindowOver(this.quiz, getSyncedServerTime());
  }

  /** The end may come while the student reads the instructions. An attempt would be handed in at once, and empty. */
  #refuseLateStart({ results }: Sitting): void {
    const isLate =
      (this.#isClosed && !results.some(isAnswered)) || (this.#isWindowOver && !this.hasUnfinished);
    if (isLate) throw new CannotBegin(QUIZ_END_DATE_ERROR_MESSAGE);
  }

  #checkOnAttempts(): void {
    if (platform.getNetworkState()) {
      this.#portal = portalAttempts(this.quiz.nid);
      if (!this.#portal && this.supervision !== "free") throw new CannotBegin(ERROR_MESSAGE);
    }
    this.#standing = standingOf(this.stored, this.#portal, this.supervision, {
      macaddress: platform.getDeviceMacAddress(),
      isAndroid: isAndroid(),
      standsForAny: settings.ALLOW_ONLINE_RESUME,
      now: getSyncedServerTime(),
    });
    if (this.#standing.isOnOtherDevice) throw new CannotBegin(QUIZ_ALREADY_STARTED_MSG);
    this.#lastAttempt = this.stored.at(-1);
    if (this.#standing.isUploading) quizService().askForUpload(this.quiz.nid);
  }

  #timeBudget(attempt: Attempt): number {
    const { quiz } = this;
    const own = this.hasUnfinished ? timeLeftOf(attempt, quiz.time_limit) : quiz.time_limit;
    if (!isLargeExam(quiz)) return own;
    const known = this.#portal?.quiz_attempt_data ?? [];
    const latest = known.find(({ result_id }) => result_id === this.#standing.unfinished) ?? known.at(-1);
    if (platform.getNetworkState() && latest && !latest.time_end && !isSubmitted(latest)) {
      const left = quizService().getTestRemainingDuration(latest.result_id);
      // The portal counts from the registration, which may have come late, and not by the exam's window.
      if (typeof left === "number") return Math.min(left, own);
      if (left === false) throw new CannotBegin();
      if (!this.hasUnfinished) throw new CannotBegin(ERROR_MESSAGE);
    }
    return timeInWindow(quiz, getSyncedServerTime(), own);
  }
}

const isRegistered = (attempt: Attempt) => isRunning(attempt) && !isTemporary(portalId(attempt));

function portalAttempts(nid: string): AttemptsReply | undefined {
  const given = CONTROLLER.getVariable("currentQuizAttempt");
  CONTROLLER.setVariable("currentQuizAttempt", undefined);
  return given ? given.attempts : attemptsOnPortal(nid);
}
