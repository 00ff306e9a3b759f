import { render } from "lit-html";
import { settings } from "../../config/settings";
import type { Marker } from "../adapter";
import { PlayerManager } from "../manager";
import { Attention } from "./attention";
import { controls, type Playback } from "./controls.templates";

/** Milliseconds after which a student who still waits sees that the lecture loads. */
const BEGINNING = 300;

interface Controlled {
  playback: () => Playback;
  changeSpeed: (speed: number) => void;
  changeResolution: (resolution: string) => void;
  onRest: () => void;
}

/**
 * The buttons and the bar over a picture. Its container has the class "resting" while they are faded, so that what a
 * screen lays over the player can come and go with them.
 */
export class Controls {
  readonly element = document.createElement("div");
  readonly #container: Element;
  readonly #markers: Marker[] = [];
  readonly #controlled: Controlled;
  readonly #attention: Attention;
  /** Where a finger holds the knob of the bar. */
  #held: number | undefined;
  /** The first picture of a lecture on the device comes at once, and needn't wait for the buttons. */
  #isBeginning = true;

  constructor(container: Element, controlled: Controlled, signal: AbortSignal) {
    this.#container = container;
    this.#controlled = controlled;
    this.#attention = new Attention(container, () => this.draw(), signal);
    this.element.className = "player_controls";
    const onClick = ({ target, pointerType }: PointerEvent) => {
      if (target === container && pointerType !== "touch" && !settings.DISABLE_PLAYER_CLICK) this.#toggle();
    };
    document.addEventListener("click", onClick, { signal });
    const beginning = setTimeout(() => {
      this.#isBeginning = false;
      this.draw();
    }, BEGINNING);
    signal.addEventListener("abort", () => {
      clearTimeout(beginning);
      this.#rest(false);
    });
  }

  addMarkers(markers: readonly Marker[]): void {
    this.#markers.push(...markers);
    this.draw();
  }

  draw(): void {
    const { playback, changeSpeed, changeResolution } = this.#controlled;
    const now = playback();
    this.element.classList.toggle("waiting", now.isWaiting);
    this.element.classList.toggle("seeking", now.isSeeking);
    this.#rest(now.isPlaying && !now.isWaiting && !this.#attention.isAwake);
    if (this.#isBeginning && !now.length) return;
    const data = {
      ...now,
      position: this.#held ?? now.position,
      markers: this.#markers,
      toggle: () => this.#toggle(),
      skip: (seconds: number) => PlayerManager.seekVideo(playback().position + seconds),
      hold: (position: number) => this.#hold(position),
      release: () => this.#release(),
      changeSpeed,
      changeResolution,
    };
    render(controls(data), this.element);
  }

  #rest(isResting: boolean): void {
    const { classList } = this.#container;
    if (classList.contains("resting") === isResting) return;
    if (classList.toggle("resting")) this.#controlled.onRest();
  }

  #toggle(): void {
    if (this.#controlled.playback().isPlaying) PlayerManager.pauseVideo();
    else PlayerManager.playVideo();
  }

  #hold(position: number): void {
    this.#held = position;
    this.draw();
  }

  #release(): void {
    const position = this.#held;
    this.#held = undefined;
    if (position !== undefined) PlayerManager.seekVideo(position);
  }
}
