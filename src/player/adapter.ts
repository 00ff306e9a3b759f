/** A point on the bar, in seconds. */
export interface Marker {
  time: number;
  text?: string;
  class?: string;
}

/** These mean what they mean for a video element. */
export const MEDIA_EVENTS = ["play", "playing", "pause", "seeking", "timeupdate", "ended"] as const;

/** "error": it can't go on. "rest": its controls have faded. "dispose": the last thing that it says. */
export type AdapterEvent = (typeof MEDIA_EVENTS)[number] | "error" | "rest" | "dispose";

/** Whatever plays one lecture, as the rest of the app knows it. Positions and lengths are seconds. */
export interface Adapter {
  /** The element that it fills. */
  readonly container: Element;
  readonly position: number;
  /** 0 until it is known. */
  readonly length: number;
  /** True while `position` is a place to go to, from which nothing has played yet. */
  readonly isMoving: boolean;
  readonly isPlaying: boolean;
  /** True for a file of the device, which plays without network. */
  readonly isLocal?: boolean;

  /** Loads the lecture, or loads it anew, to go on at that second, or else where it is. */
  open(position?: number): void;
  play(): void;
  pause(): void;
  seek(position: number): void;
  showControls(show: boolean): void;
  addMarkers(markers: readonly Marker[]): void;
  on(event: AdapterEvent, run: () => void): void;
  /** Leaves its container empty. A second call does nothing. */
  dispose(): void;
}
