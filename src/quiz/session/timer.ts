import { TIME_REMAINS_MESSAGE } from "../../config/messages";
import { getSyncedServerTime } from "../../core/clock";
import { CONTROLLER } from "../../core/controller";
import { getLogTime } from "../../core/time/dates";
import { guard } from "../../native/guard";
import { hasClosed } from "../../services/catalogue/quiz";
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
    // The shell stops it when a link or a refused session takes the student away.
    testState.QUIZ_TIMER = this.#interval;
    sitting.begin(seconds);
  }

  get MAX_TIME(): number {
    return Math.max(0, this.#countdown.left);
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
    this.events.show(counted.left);
    if (counted.left === 0) this.#end("time up");
    else if (hasClosed(quiz, now / 1000)) this.#end("closed");
    else if (counted.left === quiz.time_reminder) {
      this.events.remind(`Alert : ${Math.floor(counted.left / 60)}${TIME_REMAINS_MESSAGE}`);
    }
  }

  /** Takes off a pause that the clock did not show. Nothing calls this at present. */
  setRemainingQuizTime(from: number, to: number): void {
    this.#countdown.left -= Math.round((to - from) / 1000);
    this.#logPause(from, to);
    this.sitting.saveQuestionIdleTime(this.MAX_TIME, to, this.events.answer());
  }

  #logPause(from: number, to: number): void {
    this.sitting.log(`Paused:${getLogTime(from)} Resumed:${getLogTime(to)}`);
  }

  #end(reason: Parameters<TimerEvents["end"]>[0]): void {
    this.stop();
    this.events.end(reason);
  }
}
