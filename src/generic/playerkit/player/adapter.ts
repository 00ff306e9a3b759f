import type { Adapter, AdapterEvent } from "../../../player/adapter";
import type { PlayerParams } from "./params";

/** What the kit asks of a player beyond what the app does. What a player can't do, it leaves out. */
export interface KitAdapter extends Adapter {
  readonly params: PlayerParams;
  readonly isPaused: boolean;
  stopVideo(): void;
  /** Seeks as soon as the video can; -1 is its end. */
  initialBreakSeek(position: number, pause?: boolean): void;
  requestFullScreen(): void;
  cancelFullScreen(): void;
  /** 0 to 100. */
  getVolume?(): number | undefined;
  setVolume?(volume: number): void;
  setMuted?(isMuted: boolean): void;
  speed?(rate: number, backward?: boolean): void;
  showSeekBar?(show: boolean): void;
  disablePlayerClick?(): void;
  bufferedPercent?(): number;
  /** Goes on from the same position at another address. Only with it is the page's list of resolutions shown. */
  onResolutionChange?(address: string): void;
}

/** A player that is someone else's and lies in an element of ours. */
export abstract class EmbeddedPlayer {
  readonly isMoving = false;
  readonly #events = new EventTarget();
  readonly #life = new AbortController();
  protected readonly signal = this.#life.signal;

  constructor(
    readonly container: Element,
    readonly params: PlayerParams,
  ) {}

  /** Its bar is not ours to draw on. */
  addMarkers(): void {}

  on(event: AdapterEvent, run: () => void): void {
    this.#events.addEventListener(event, run, { signal: this.signal });
  }

  dispose(): void {
    this.tell("dispose");
    this.#life.abort();
    this.container.replaceChildren();
  }

  protected tell(event: AdapterEvent): void {
    this.#events.dispatchEvent(new Event(event));
  }
}
