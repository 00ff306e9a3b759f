import type { Clip, Configuration } from "./configuration";

/** A page that can play Flash defines this as `FlashHost`, around the component's own script. */
interface FlashHost {
  /** The plug-in's major version. */
  version: number;
  embed(
    element: Element,
    movie: { src: string; wmode: string },
    configuration: Configuration,
    events: FlashEvents,
  ): FlashComponent;
}

/** Read it where it is used: the page may set it late. */
export const flashGlobals = window as { FlashHost?: FlashHost };

/** Positions are seconds, cue points milliseconds. */
export interface FlashComponent {
  state(): "unloaded" | "playing" | "buffering" | "paused" | "ended";
  position(): number;
  length(): number;
  play(clip?: Clip): void;
  pause(): void;
  stop(): void;
  seek(position: number): void;
  volume(): number;
  setVolume(volume: number): void;
  setMuted(isMuted: boolean): void;
  setSpeed(rate: number, backward: boolean): void;
  isFullScreen(): boolean;
  toggleFullScreen(): void;
  enableControls(controls: { all?: boolean; scrubber?: boolean }): void;
  setMenuTooltip(text: string): void;
  setDynamicSwitching(isOn: boolean): void;
  setCuePoints(times: number[]): void;
  unload(): void;
}

export interface FlashEvents {
  /** An advert starts with it as well as the video. */
  start(): void;
  finish(): void;
  pause(): void;
  resume(): void;
  stop(): void;
  error(): void;
  beforeSeek(position: number): void;
  cuePoint(time: number): void;
  /** False refuses it. */
  beforeFullScreen(): boolean;
  key(code: number): void;
  qualityChosen(label: string): void;
  streamSwitched(label: string): void;
}
