import { PlayerManager } from "../../../player/manager";
import { type CueMarks, notePosition } from "../player/cues";

/** A video that plays twice as fast passes two seconds from one look to the next. A jump by a key passes five. */
const LONGEST_STEP = 3;

/** Finds the cues of a player that doesn't tell of them. It sees whole seconds only. */
export class CuePointDispatcher {
  readonly #cues = new Map<number, (time: number) => void>();
  #timer = 0;
  /** The last second that was looked at. */
  #second = -1;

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
    const now = Math.floor(this.position());
    notePosition(this.marks, 1000 * now);
    const step = now - this.#second;
    // What a jump has passed stays closed.
    if (step < 0 || step > LONGEST_STEP) this.#second = now - 1;
    // Where one break has opened, the next waits for its end.
    while (this.#second < now && !PlayerManager.activeBreak) {
      const time = 1000 * ++this.#second;
      this.#cues.get(time)?.(time);
    }
  }
}
