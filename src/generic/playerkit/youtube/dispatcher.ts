import { type CueMarks, notePosition } from "../player/cues";

/** Finds the cues of a player that doesn't tell of them. It sees whole seconds only. */
export class CuePointDispatcher {
  readonly #cues = new Map<number, (time: number) => void>();
  #timer = 0;

  constructor(
    private readonly marks: CueMarks,
    private readonly position: () => number,
  ) {}

  /** The time is in milliseconds. */
  addCuePoint(time: number, callback: (time: number) => void): void {
    this.#cues.set(time, callback);
  }

  listen(interval = 1000): void {
    this.stop();
    this.#timer = window.setInterval(() => this.dispatch(), interval);
  }

  stop(): void {
    clearInterval(this.#timer);
  }

  dispatch(): void {
    const time = 1000 * Math.floor(this.position());
    notePosition(this.marks, time);
    this.#cues.get(time)?.(time);
  }
}
