import { TIME_REMAINS_MESSAGE } from "../../config/messages";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { getLogTime } from "../../core/time/dates";
import { guard } from "../../native/guard";
import { hasClosed, timeToClose } from "../../services/catalogue/quiz";
import type { QuestionResult } from "../../services/quiz/attempt";
import { testState } from "../../shell/student/teststate";
import { type Countdown, tick } from "../attempt/countdown";
import type { Sitting } from "./sitting";

export interface TimerEvents {
  /** The answer as it would be saved now; nothing when no question is on screen. */
  answer(): QuestionResult | undefined;
  show(secondsLeft: number): void;
  remind(text: string): void;
  /** The timer has stopped by then. */
  end(reason: "time up" | "closed" | "set back"): void;
}

/** Counts a test's time down, and keeps the store up to date with it. */
export class TestTimer {
  /** Seconds that the student really has: a test may close before its time is up. */
  MAX_TIME: number;
  #countdown: Countdown;
  readonly #interval = setInterval(
    guard("countDown", () => this.countDown()),
    1000,
  );

  constructor(
    readonly sitting: Sitting,
    seconds: number,
    readonly events: TimerEvents,
  ) {
    this.#countdown = { left: seconds, lastRun: Date.now() };
    this.MAX_TIME = this.#timeToEnd();
    // The shell stops it when a link or a refused session takes the student away.
    testState.QUIZ_TIMER = this.#interval;
    sitting.begin(seconds);
  }

  stop(): void {
    clearInterval(this.#interval);
    if (testState.QUIZ_TIMER === this.#interval) testState.QUIZ_TIMER = undefined;
  }

  /** Goes by the device's clock: the portal's may be set right during a test, which is no time that has passed. */
  countDown(): void {
    const counted = tick(this.#countdown, Date.now());
    if (counted === "early") return;
    if (counted === "set back") return this.#end(counted);
    const now = getSyncedServerTime();
    if (CONTROLLER.getVariable("onAppResume") === "true") {
      CONTROLLER.setVariable("onAppResume", "false");
      this.#logPause(now - (counted.lastRun - this.#countdown.lastRun), now);
    }
    this.#countdown = counted;
    this.sitting.saveQuestionIdleTime(counted.left, now, this.events.answer());

    const { quiz } = this.sitting;
    const before = this.MAX_TIME;
    this.MAX_TIME = this.#timeToEnd();
    this.events.show(this.MAX_TIME);
    if (counted.left === 0) this.#end("time up");
    else if (hasClosed(quiz, now / 1000)) this.#end("closed");
    else if (before > quiz.time_reminder) this.#remind(quiz.time_reminder);
  }

  /** Takes off a pause that the clock did not show. Nothing calls this at present. */
  setRemainingQuizTime(from: number, to: number): void {
    this.#countdown.left -= Math.round((to - from) / 1000);
    this.#logPause(from, to);
    this.sitting.saveQuestionIdleTime(Math.max(0, this.#countdown.left), to, this.events.answer());
  }

  #timeToEnd(): number {
    const open = Math.ceil(timeToClose(this.sitting.quiz, getSyncedServerTime() / 1000));
    return Math.max(0, Math.min(this.#countdown.left, open));
  }

  /** A tick may come late, and then less is left. */
  #remind(from: number): void {
    if (!from || this.MAX_TIME > from) return;
    const minutes = Math.min(Math.floor(from / 60), Math.ceil(this.MAX_TIME / 60));
    this.events.remind(`Alert : ${minutes}${TIME_REMAINS_MESSAGE}`);
  }

  #logPause(from: number, to: number): void {
    this.sitting.log(`Paused:${getLogTime(from)} Resumed:${getLogTime(to)}`);
  }

  #end(reason: Parameters<TimerEvents["end"]>[0]): void {
    this.stop();
    this.events.end(reason);
  }
}
