/** Milliseconds until the controls may go. Who has just come, or finds their way by keys, needs longer. */
const AT_START = 5000;
const AFTER_KEY = 5000;
const AFTER_TOUCH = 2000;

/** Whether the student has lately done something that asks for the controls. */
export class Attention {
  #isAwake = true;
  #timer: ReturnType<typeof setTimeout> | undefined;
  readonly #onChange: () => void;

  constructor(container: Element, onChange: () => void, signal: AbortSignal) {
    this.#onChange = onChange;
    const listen = <K extends keyof DocumentEventMap>(type: K, run: (event: DocumentEventMap[K]) => void) =>
      document.addEventListener(type, run, { signal, capture: true });
    const isOnPicture = ({ target, pointerType }: PointerEvent) =>
      target === container && pointerType === "touch";

    listen("keydown", () => this.#wake(AFTER_KEY));
    listen(
      "pointermove",
      (event) => event.pointerType === "mouse" && !event.buttons && this.#wake(AFTER_TOUCH),
    );
    listen("pointerdown", (event) => isOnPicture(event) || this.#wake());
    for (const lifted of ["pointerup", "pointercancel"] as const) {
      listen(lifted, (event) => isOnPicture(event) || this.#wake(AFTER_TOUCH));
    }
    // Any sooner, the tap would land on a button that it has only just brought back.
    listen(
      "click",
      (event) => isOnPicture(event) && (this.#isAwake ? this.#set(false) : this.#wake(AFTER_TOUCH)),
    );

    signal.addEventListener("abort", () => clearTimeout(this.#timer));
    this.#timer = setTimeout(() => this.#set(false), AT_START);
  }

  get isAwake(): boolean {
    return this.#isAwake;
  }

  /** Shows the controls for that long or, without a time, for as long as the finger stays. */
  #wake(milliseconds?: number): void {
    this.#set(true);
    if (milliseconds) this.#timer = setTimeout(() => this.#set(false), milliseconds);
  }

  #set(isAwake: boolean): void {
    clearTimeout(this.#timer);
    if (isAwake === this.#isAwake) return;
    this.#isAwake = isAwake;
    this.#onChange();
  }
}
