import { PORTAL_IS_SKIPPED_STATES } from "../../config/quiz";
import { settings } from "../../config/settings";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { countsFor } from "../../core/origin";
import { failsWithin } from "../../native/guard";
import { mayGoOffline, type Quiz } from "../../services/catalogue/quiz";
import { type Attempt, isTemporary, type QuestionResult, withResult } from "../../services/quiz/attempt";
import {
  advanceIdleTime,
  asResult,
  type IdleTime,
  openIdleTime,
  readIdleTime,
  removeIdleTime,
  storeIdleTime,
} from "../../services/quiz/idletime";
import type { Question } from "../../services/quiz/question";
import { OBJECT_USER_ID } from "../../session/session";
import type { LogExtras } from "../attempt/logline";
import {
  evaluate,
  generate_results,
  type Results,
  replaceResultId,
  savedResults,
  updateResultId,
} from "../attempt/record";
import { catchUp, type Place, resultsByQuestion, resume, resumePlace } from "../attempt/resume";
import { isUnchanged } from "../attempt/states";
import { AttemptLog } from "./attemptlog";
import { quizService, settleIdleTime, sinceStored, storeAttempt } from "./store";

/**
 * One sitting of a student over an attempt. It draws nothing: it applies the attempt's rules, and has every
 * change in the store before the portal or the screen hears of it.
 */
export class Sitting {
  attempt: Attempt;
  place: Place = { index: 0 };
  /** The results, ahead of the attempt's own where one is held but not saved. */
  #results: (QuestionResult | undefined)[];
  #idle: IdleTime | undefined;
  /** Whether the store has all that was saved or noted. A full phone refuses it. */
  #isStored = false;
  readonly #log = new AttemptLog();

  constructor(
    readonly quiz: Quiz,
    readonly questions: readonly Question[],
  ) {
    this.attempt = generate_results(quiz, OBJECT_USER_ID, getSyncedServerTime());
    this.#results = [...this.saved];
  }

  get currentQuestionIndex(): number {
    return this.place.index;
  }

  get results(): Results {
    return this.#results;
  }

  get saved(): Results {
    return savedResults(this.attempt, this.questions);
  }

  get question(): Question {
    const question = this.questions[this.currentQuestionIndex];
    if (!question) throw new RangeError(`There is no question ${this.currentQuestionIndex + 1}`);
    return question;
  }

  get result(): QuestionResult | undefined {
    return this.#results[this.currentQuestionIndex];
  }

  get lastIndex(): number {
    return this.questions.length - 1;
  }

  /** Goes on with what was left unfinished. True when that holds a result. */
  QuizResume(unfinished: readonly Attempt[]): boolean {
    for (const earlier of unfinished)
      this.attempt = resume(this.attempt, settleIdleTime(earlier), this.questions);
    this.#results = [...this.saved];
    const latest = unfinished.at(-1);
    const last = latest && readIdleTime(latest);
    this.place = resumePlace(this.#results, this.questions, last);
    if (last?.nid === this.question.nid) this.#idle = this.#openIdleTime(getSyncedServerTime());
    return this.#results.some(Boolean);
  }

  /** Tells the portal of the attempt; without its answer the attempt goes on all the same. False when it refuses. */
  register({ withLog }: { withLog: boolean }): boolean {
    const lines = withLog && { attempt_log: this.#log.getAttemptLog() || undefined };
    const resultId = quizService().createResultId(this.quiz.nid, this.attempt.result_id, true, lines);
    if (!resultId) return false;
    const staysTemporary = mayGoOffline(this.quiz) || settings.SAVE_QUESTION_RESULT_OFFLINE;
    this.attempt = updateResultId(this.attempt, resultId, staysTemporary);
    if (!isTemporary(resultId)) storeAttempt(this.attempt);
    return true;
  }

  log(message: string, extras?: LogExtras): void {
    this.#log.logUserAction(this.attempt, message, extras);
  }

  logQuestion(event: string): void {
    const { question, result } = this;
    this.log(`Question ${this.currentQuestionIndex + 1} ${event}`, { question, answer: result?.user_answer });
  }

  flushLog(): void {
    this.#log.flush();
  }

  /** Keeps the result of the present question for this sitting only. */
  hold(result: QuestionResult): void {
    this.#results[this.currentQuestionIndex] = result;
  }

  questionResultSave(result: QuestionResult): void {
    this.hold(result);
    this.attempt = withResult(this.attempt, this.currentQuestionIndex, result);
    this.#idle = undefined;
    if (this.#store()) removeIdleTime(this.attempt);
    this.logQuestion(PORTAL_IS_SKIPPED_STATES[result.is_skipped as keyof typeof PORTAL_IS_SKIPPED_STATES]);
    const attempt_log = this.#log.saveAttemptLogsToDatabase(this.attempt);
    const { result_id, nid } = this.attempt;
    if (!isTemporary(result_id)) quizService().saveQuestionResult(result_id, nid, { ...result, attempt_log });
  }

  /** The result with the seconds of this visit added to those of the earlier ones. */
  withTime(result: QuestionResult, seconds: number): QuestionResult {
    const earlier = this.attempt[this.currentQuestionIndex]?.question_result.time_taken ?? 0;
    return { ...result, time_taken: earlier + seconds };
  }

  /** Stored at once: closing the app on the first question must neither give the time back nor lose the answer. */
  begin(seconds: Attempt["time_left"] = ""): void {
    this.attempt.time_left = seconds;
    this.#store();
  }

  /**
   * What a tick has taken goes to the present question, with the answer that it shows. This writes one small record,
   * however long the test.
   */
  saveQuestionIdleTime(timeLeft: number, now: number, onScreen?: QuestionResult): void {
    const seconds = Math.max(0, Number(this.attempt.time_left) - timeLeft);
    this.attempt.time_left = timeLeft;
    this.#keepIdleTime(advanceIdleTime(this.#openIdleTime(now), seconds, now, onScreen));
  }

  /** Takes the place of the ticks where there is no clock. Writes nothing while the student does nothing. */
  keepAnswer(onScreen?: QuestionResult): void {
    const isNoted = this.#idle && (!onScreen || isUnchanged(onScreen, this.#idle));
    if (!isNoted || !this.#isStored) this.keepPlace(onScreen);
  }

  /** Notes the place and the answer that it shows, without waiting for a tick: the student will go on from here. */
  keepPlace(onScreen?: QuestionResult): void {
    this.#keepIdleTime({ ...this.#openIdleTime(getSyncedServerTime()), ...onScreen });
  }

  /** Books the seconds that passed while no question was on screen. */
  updateQuestionIdleTime(): void {
    if (this.#idle) this.questionResultSave(asResult(this.#idle));
  }

  /** Scores the attempt and stores it for the uploader, in one write. False when the store has failed. */
  quizResultSave(): boolean {
    const final = {
      ...evaluate(this.attempt, this.questions, this.#results, getSyncedServerTime()),
      ...collection(),
    };
    this.#log.logUserAction(final, "Quiz Submit");
    this.#log.saveAttemptLogsToDatabase(final);
    this.flushLog();
    const submitted = replaceResultId(final);
    if (!storeAttempt(submitted)) return false;
    this.attempt = submitted;
    return true;
  }

  /** Adds what was answered on another device to what was handed in. `running` is the attempt as it was before. */
  catchUp({ result_id }: Attempt, elsewhere: Attempt): void {
    const own = { ...this.attempt, result_id };
    const results = resultsByQuestion(catchUp(own, elsewhere), this.questions);
    const whole = evaluate(this.attempt, this.questions, results, Number(own.time_end));
    if (storeAttempt(whole)) this.attempt = whole;
  }

  #openIdleTime(now: number): IdleTime {
    return this.#idle ?? openIdleTime(this.attempt, this.currentQuestionIndex, this.question, now);
  }

  #keepIdleTime(idle: IdleTime): void {
    this.#idle = { ...idle, isOnSummary: this.place.isOnSummary };
    const isStored = this.#isStored || this.#store();
    const record = isStored ? this.#idle : sinceStored(this.attempt, this.#idle);
    if (failsWithin(() => storeIdleTime(this.attempt, record))) this.#isStored = false;
  }

  /** What the small record counts is taken off the time left when the attempt is taken up again, so not here. */
  #store(): boolean {
    const { time_left } = this.attempt;
    const seconds = this.#idle?.idle_time ?? 0;
    this.#isStored = storeAttempt({
      ...this.attempt,
      time_left: time_left === "" ? "" : time_left + seconds,
    });
    return this.#isStored;
  }
}

/** An attempt within a test collection names it. */
function collection(): Partial<Attempt> {
  const { origin, place } = CONTROLLER;
  const { collection: testCollectionId, courseid } = countsFor(origin, place);
  return testCollectionId ? { testCollectionId, courseid, resourceid: origin.quiz?.resourceid } : {};
}
