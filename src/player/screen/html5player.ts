/*
 * Plays a lecture in a video element that an engine for files or for streams feeds, and keeps the
 * controls in step with it. Opening takes time: `open` notes the place in `#opening`, and `play`,
 * `pause` and `seek` change that note until the engine has started; from then on they act on the
 * element. Media events redraw the controls and are passed on to whoever listens through `on`. A
 * failure, of the loading or of the running engine, goes through `#fail` and makes the next `open`
 * a retry.
 */
import { PLAYER_DEFAULT_RESOLUTION } from "../../config/constants";
import { platform } from "../../native";
import { logError } from "../../native/guard";
import { type Adapter, type AdapterEvent, type Marker, MEDIA_EVENTS } from "../adapter";
import { Controls } from "../controls/controls";
import type { Playback } from "../controls/controls.templates";
import { fileEngine, isStream } from "../engines/engine";
import { loadStreamEngine } from "../engines/loadstreamengine";
import { nearestRendition, type Rendition, renditionsOf } from "../engines/renditions";
import { renewTime } from "../engines/signing";
import { PlayerManager } from "../manager";

const RESOLUTION = "activeResolution";
/** Beside the media events, what changes the look of the controls. */
const CHANGES = ["waiting", "canplay", "seeked", "durationchange", "progress", "ratechange"];

export interface PlayerOptions {
  /** The id that the video element gets. */
  playerId: string;
  /** An address for each resolution, or the one of a file on the device. */
  playerUrl: Record<string, string>;
  poster: string;
}

interface Opening {
  position: number;
  plays: boolean;
  isRetry: boolean;
}

/** A lecture in a video element, from a file or a stream. */
export class Html5Player implements Adapter {
  readonly #video = document.createElement("video");
  readonly #events = new EventTarget();
  /**
   * Its abort takes away the listeners on the element and on `#events`, and tells a load still
   * under way to stop.
   */
  readonly #life = new AbortController();
  readonly #controls: Controls;
  readonly #renditions: Rendition[];
  protected rendition: Rendition | undefined;
  #endEngine: (() => void) | undefined;
  /** What is asked of a source while its engine comes. The element would forget it. */
  #opening: Opening | undefined;
  /** Outlives a change of the source. */
  #length = 0;
  /**
   * Set by `#fail` and cleared by the next `open` or as soon as the lecture plays. Until then the
   * controls show the lecture as waiting.
   */
  #hasFailed = false;

  constructor(
    readonly container: Element,
    { playerId, playerUrl, poster }: PlayerOptions,
  ) {
    this.#renditions = renditionsOf(playerUrl);
    const wanted = platform.getPreference(RESOLUTION) || PLAYER_DEFAULT_RESOLUTION;
    // The resolution chosen last may be missing from this lecture, so the nearest one is taken.
    this.rendition = nearestRendition(this.#renditions, wanted);

    Object.assign(this.#video, { id: playerId, poster, preload: "auto" });
    const controlled = {
      playback: () => this.#playback(),
      changeSpeed: (speed: number) => this.#changeSpeed(speed),
      changeResolution: (resolution: string) => this.#changeResolution(resolution),
      onRest: () => this.#tell("rest"),
    };
    this.#controls = new Controls(container, controlled, this.#life.signal);
    const picture = Object.assign(document.createElement("div"), { className: "hesmoplayer" });
    picture.append(this.#video);
    container.append(picture, this.#controls.element);
    this.#followVideo();
  }

  get position(): number {
    return this.#opening?.position ?? this.#video.currentTime;
  }

  get length(): number {
    return this.#length;
  }

  /**
   * While this holds, the manager counts nothing as watched, since the position is only a place to
   * go to.
   */
  get isMoving(): boolean {
    return !!this.#opening || this.#video.readyState === this.#video.HAVE_NOTHING || this.#video.seeking;
  }

  get isPlaying(): boolean {
    return this.#opening?.plays ?? !this.#video.paused;
  }

  /** The app's pages come from the device's file server too. */
  get isLocal(): boolean {
    // A relative address is resolved against the page and so counts as local. A stream never does,
    // even from the same origin.
    const src = this.rendition?.src ?? "";
    return !isStream(src) && new URL(src, location.href).origin === location.origin;
  }

  open(position = this.position): void {
    // The failure is read here before the next line clears it; the other way round no opening
    // would be a retry. `plays` starts as false, so a lecture that was playing goes on only if
    // `play` is called again.
    this.#opening = { position, plays: false, isRetry: this.#hasFailed };
    this.#hasFailed = false;
    this.#load(this.#opening).catch((error) => {
      logError("The lecture could not be loaded: ", error);
      this.#fail();
    });
  }

  play(): void {
    if (this.#opening) this.#opening.plays = true;
    // Refused where the page may not begin by itself: the button stays.
    else this.#video.play().catch(() => {});
    this.#controls.draw();
  }

  pause(): void {
    if (this.#opening) this.#opening.plays = false;
    this.#video.pause();
    this.#controls.draw();
  }

  seek(position: number): void {
    // Skipping back ten seconds from 4 leads to 0, not to -6.
    if (this.#opening) this.#opening.position = Math.max(0, position);
    else this.#video.currentTime = Math.max(0, position);
  }

  showControls(show: boolean): void {
    this.#controls.element.hidden = !show;
  }

  addMarkers(markers: readonly Marker[]): void {
    this.#controls.addMarkers(markers);
  }

  on(event: AdapterEvent, run: () => void): void {
    this.#events.addEventListener(event, run, { signal: this.#life.signal });
  }

  dispose(): void {
    if (this.#life.signal.aborted) return;
    // Told before the abort, which takes the listeners away. A second call ends above, so they
    // hear of it once.
    this.#tell("dispose");
    this.#life.abort();
    this.#endEngine?.();
    this.container.replaceChildren();
  }

  async #load(opening: Opening): Promise<void> {
    const src = this.rendition?.src ?? "";
    // The old engine ends before the first wait, so that two never feed the element at once.
    this.#endEngine?.();
    this.#endEngine = undefined;
    if (isStream(src) && opening.isRetry) await renewTime();
    const engine = isStream(src) ? await loadStreamEngine() : fileEngine;
    // Something else may have been opened meanwhile.
    if (this.#life.signal.aborted || this.#opening !== opening) return;
    // The position is read only now, so a `seek` during the wait still counts.
    this.#endEngine = engine(this.#video, src, opening.position, () => this.#fail());
    // Cleared before `play`, which would else only set the note again and never start the element.
    this.#opening = undefined;
    if (opening.plays) this.play();
  }

  #followVideo(): void {
    const on = (event: string, run: () => void) =>
      this.#video.addEventListener(event, run, { signal: this.#life.signal });
    on("durationchange", () => {
      // Without a source the element's duration is NaN; the length known before is then kept.
      this.#length = this.#video.duration || this.#length;
    });
    on("playing", () => {
      this.#hasFailed = false;
    });
    for (const event of [...MEDIA_EVENTS, ...CHANGES]) on(event, () => this.#controls.draw());
    for (const event of MEDIA_EVENTS) on(event, () => this.#tell(event));
  }

  #fail(): void {
    // Set before the event goes out: listeners run at once, and one that calls `open` must find
    // the flag to get a retry.
    this.#hasFailed = true;
    this.#controls.draw();
    this.#tell("error");
  }

  #tell(event: AdapterEvent): void {
    this.#events.dispatchEvent(new Event(event));
  }

  #changeResolution(resolution: string): void {
    platform.setPreference(RESOLUTION, resolution);
    this.rendition = nearestRendition(this.#renditions, resolution);
    // Goes on at the present position but leaves the new opening paused. So the manager does not
    // take the lecture for playing already and asks it to play, unless a break holds it.
    this.open();
    PlayerManager.playVideo();
  }

  #changeSpeed(speed: number): void {
    // The default is what the next source starts with.
    this.#video.defaultPlaybackRate = this.#video.playbackRate = speed;
  }

  /**
   * A snapshot for the controls. After a failure the lecture counts as waiting even when paused;
   * otherwise only while it should play and its source is still opening or lacks data. `buffered`
   * is the end of the last range in seconds, or 0 when there is none.
   */
  #playback(): Playback {
    const { buffered, readyState, seeking, playbackRate, HAVE_FUTURE_DATA } = this.#video;
    const { isPlaying, position, length } = this;
    return {
      isPlaying,
      isWaiting: this.#hasFailed || (isPlaying && (!!this.#opening || readyState < HAVE_FUTURE_DATA)),
      isSeeking: seeking,
      position,
      length,
      buffered: buffered.length && buffered.end(buffered.length - 1),
      speed: playbackRate,
      resolution: this.rendition?.resolution ?? "",
      resolutions: this.#renditions.map(({ resolution }) => resolution),
    };
  }
}
