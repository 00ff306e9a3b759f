import { render } from "lit-html";
import videojs from "video.js";
import type Player from "video.js/dist/types/player";
import { PLAYER_DEFAULT_RESOLUTION } from "../config/constants";
import { settings } from "../config/settings";
import { platform } from "../native";
import { controls, type Marker } from "./controls.templates";
import { PlayerManager } from "./manager";
import { nearestRendition, type Rendition, renditionsOf } from "./renditions";
import { type StreamRequest, signed } from "./signing";

/** The engine for streams, which the library's types leave out. */
interface Engine {
  xhr: { onRequest(hook: (request: StreamRequest) => StreamRequest): void };
}
const { Vhs } = videojs as unknown as { Vhs: Engine };
Vhs.xhr.onRequest(signed);

const RESOLUTION = "activeResolution";

/**
 * The engine sends a failed request again by itself; after so many milliseconds the student hears of it. Only the
 * list of the segments, with the length of the lecture, it does not ask for again.
 */
const PATIENCE = 3000;

export interface PlayerOptions {
  /** The id that the video element gets. */
  playerId: string;
  /** An address for each resolution, or the one of a file on the device. */
  playerUrl: Record<string, string>;
  poster: string;
}

/** The video element of one lecture and its controls, until `hPlayer.dispose`. */
export class Html5Player {
  readonly hPlayer: Player;
  readonly #renditions: Rendition[];
  readonly #markers: Marker[] = [];
  readonly #controls = document.createElement("div");
  #rendition: Rendition | undefined;
  /** Where a source goes on that has not begun to load. */
  #start: number | undefined;
  #complaint = 0;
  /** Where a finger holds the knob of the bar. */
  #held: number | undefined;

  constructor(container: Element, { playerId, playerUrl, poster }: PlayerOptions) {
    const video = document.createElement("video");
    video.id = playerId;
    video.className = "hesmoplayer";
    container.append(video);
    this.hPlayer = videojs(video, {
      children: ["mediaLoader"],
      controls: true,
      fill: true,
      userActions: { click: !settings.DISABLE_PLAYER_CLICK, doubleClick: false },
      html5: { vhs: { overrideNative: true } },
    });
    this.hPlayer.poster(poster);
    this.#controls.className = "player_controls";
    // As a component, they stay as long as a finger is on them.
    this.hPlayer.addChild("component", { el: this.#controls });

    this.#renditions = renditionsOf(playerUrl);
    const wanted = platform.getPreference(RESOLUTION) || PLAYER_DEFAULT_RESOLUTION;
    this.#rendition = nearestRendition(this.#renditions, wanted);

    // Set this early, the position keeps the engine from loading the beginning first.
    this.hPlayer.on("loadstart", () => {
      this.hPlayer.currentTime(this.position);
      this.#start = undefined;
    });
    this.hPlayer.tech(true).on("retryplaylist", () => this.#complainLater());
    const changes = ["play", "pause", "seeking", "timeupdate", "durationchange", "progress", "ratechange"];
    this.hPlayer.on(changes, () => this.#draw());
    this.#draw();
  }

  /** In seconds. */
  get position(): number {
    return this.#start ?? this.hPlayer.currentTime() ?? 0;
  }

  /** True while `position` is a place to go to, from which nothing has played yet. */
  get isMoving(): boolean {
    return this.#start !== undefined || this.hPlayer.readyState() === 0 || this.hPlayer.seeking();
  }

  get length(): number {
    return this.hPlayer.duration() || 0;
  }

  get isPlaying(): boolean {
    return this.#start === undefined && !this.hPlayer.paused();
  }

  play(): void {
    // Refused where the page may not begin by itself: the button stays.
    this.hPlayer.play()?.catch(() => {});
  }

  seek(seconds: number): void {
    if (this.#start === undefined) this.hPlayer.currentTime(seconds);
    else this.#start = Math.max(0, seconds);
  }

  showControls(show: boolean): void {
    this.#controls.hidden = !show;
  }

  /** Loads the lecture, or loads it anew, to go on at that second. */
  open(position = this.position): void {
    const { src = "" } = this.#rendition ?? {};
    this.#start = position;
    this.hPlayer.clearTimeout(this.#complaint);
    this.#complaint = 0;
    this.hPlayer.src({ src, type: src.includes("m3u8") ? "application/x-mpegURL" : "video/mp4" });
  }

  addMarkers(markers: readonly Marker[]): void {
    this.#markers.push(...markers);
    this.#draw();
  }

  #changeResolution(resolution: string): void {
    platform.setPreference(RESOLUTION, resolution);
    this.#rendition = nearestRendition(this.#renditions, resolution);
    this.open();
    PlayerManager.playVideo();
  }

  #changeSpeed(speed: number): void {
    // The default is what the next source starts with.
    this.hPlayer.defaultPlaybackRate(speed);
    this.hPlayer.playbackRate(speed);
  }

  #complainLater(): void {
    this.#complaint ||= this.hPlayer.setTimeout(
      () => {
        this.#complaint = 0;
        if (this.hPlayer.readyState() < HTMLMediaElement.HAVE_FUTURE_DATA) this.hPlayer.trigger("error");
      },
      this.length ? PATIENCE : 0,
    );
  }

  #draw(): void {
    const { hPlayer } = this;
    const data = {
      isPlaying: !hPlayer.paused(),
      position: this.#held ?? this.position,
      length: this.length,
      buffered: hPlayer.bufferedEnd() / this.length || 0,
      markers: this.#markers,
      speed: hPlayer.playbackRate() ?? 1,
      resolution: this.#rendition?.resolution ?? "",
      resolutions: this.#renditions.map(({ resolution }) => resolution),
      toggle: () => (hPlayer.paused() ? PlayerManager.playVideo() : PlayerManager.pauseVideo()),
      skip: (seconds: number) => PlayerManager.seekVideo(this.position + seconds),
      hold: (position: number) => {
        this.#held = position;
        this.#draw();
      },
      seek: (position: number) => {
        this.#held = undefined;
        PlayerManager.seekVideo(position);
      },
      changeSpeed: (speed: number) => this.#changeSpeed(speed),
      changeResolution: (resolution: string) => this.#changeResolution(resolution),
    };
    render(controls(data), this.#controls);
  }
}
