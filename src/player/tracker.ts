/** Adds up the seconds of a lecture that a student really watches: what is watched twice counts twice. */
export class TimeTracker {
  /** The seconds of the stretches before the one that runs. */
  #watched = 0;
  #startTime = 0;
  #endTime = 0;

  /** A new stretch begins there; the one before it ends where it was last seen. */
  start(position: number): void {
    this.#watched += this.stretch;
    this.#startTime = this.#endTime = position;
  }

  /** The running stretch has come that far. */
  end(position: number): void {
    this.#endTime = Math.max(this.#endTime, position);
  }

  /** Seconds of the running stretch. */
  get stretch(): number {
    return this.#endTime - this.#startTime;
  }

  getDuration(): number {
    return Math.round(this.#watched + this.stretch);
  }
}
