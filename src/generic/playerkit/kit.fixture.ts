/*
 * Gives the kit's tests a Flash component that they control by hand. Loading installs a fake host,
 * runs the real manager against it and returns the component that was embedded; the test then
 * begins the stream, moves the clock or fires events through it. The manager and the host are
 * shared by all tests in a file, so the page hooks reset them after each one.
 */
import { afterEach, beforeEach, vi } from "vitest";
import { type FlashComponent, type FlashEvents, flashGlobals } from "./flash/component";
import type { Configuration } from "./flash/configuration";
import { KitManager } from "./player/manager";
import type { BreakParams, PlayerParams } from "./player/params";

/** Stands in for the Flash component. Its clock moves only when a test sets it. */
export class FakeComponent implements FlashComponent {
  time = 0;
  cuePoints: number[] = [];
  #state: ReturnType<FlashComponent["state"]> = "unloaded";
  #volume = 80;

  constructor(
    readonly configuration: Configuration,
    readonly events: FlashEvents,
  ) {}

  /** The stream has arrived. */
  begin() {
    // The state changes before the event is sent, so a handler that asks for it already sees
    // playing.
    this.#state = "playing";
    this.events.start();
  }

  /**
   * Resumes only from a pause. Given a new clip while playing it does nothing but record the call,
   * so the test has to call begin again for the clip's start.
   */
  play = vi.fn(() => {
    if (this.#state !== "paused") return;
    this.#state = "playing";
    this.events.resume();
  });
  pause() {
    this.#state = "paused";
    this.events.pause();
  }
  seek(position: number) {
    // Sent before the clock moves, so handlers still read the old position.
    this.events.beforeSeek(position);
    this.time = position;
  }
  setVolume(volume: number) {
    this.#volume = volume;
  }
  setCuePoints(times: number[]) {
    this.cuePoints = times;
  }
  state = () => this.#state;
  position = () => this.time;
  /**
   * The fraction makes rounding visible: a seek to shortly before the end goes to 89.
   */
  length = () => 90.4;
  volume = () => this.#volume;
  isFullScreen = () => false;
  /**
   * Only asks for permission and drops the answer; isFullScreen stays false.
   */
  toggleFullScreen = () => void this.events.beforeFullScreen();
  stop = vi.fn();
  unload = vi.fn();
  setMuted = vi.fn();
  setSpeed = vi.fn();
  enableControls = vi.fn();
  setMenuTooltip = vi.fn();
  setDynamicSwitching = vi.fn();
}

export const UPLOAD: PlayerParams = {
  source: "upload",
  playerId: "lecture",
  playerUrl: { 240: "", 480: "http://host/a b.mp4", 720: "http://host/c.mp4" },
  activePlayer: "http",
  defaultFormat: "720",
};

/**
 * The host and the active player have to be set before load, which embeds at once. Parameters are
 * merged one level deep, so a given playerUrl replaces the whole set of addresses. If load embeds
 * nothing, the result is undefined in spite of its type.
 */
export function loadFlash(params: Partial<PlayerParams> = {}, breaks?: BreakParams): FakeComponent {
  const embed = vi.fn((_element, _movie, configuration, events) => new FakeComponent(configuration, events));
  flashGlobals.FlashHost = { version: 11, embed };
  KitManager.activePlayer = "flash";
  KitManager.load({ ...UPLOAD, ...params }, breaks);
  return embed.mock.results[0]?.value;
}

/** The names of these events, as they come. */
export function heard(...events: Parameters<typeof KitManager.addEvent>[0][]): string[] {
  // The same array is returned and goes on filling, so a test can read it after each step.
  const names: string[] = [];
  for (const event of events) KitManager.addEvent(event, () => names.push(event));
  return names;
}

/**
 * Call it where hooks can be registered, outside a running test.
 */
export function usePortalPage(): void {
  beforeEach(() => {
    document.body.innerHTML = '<div class="player" style="height: 240px"></div>';
  });
  afterEach(() => {
    KitManager.init();
    Object.assign(KitManager, { skipPreBreak: false, activePlayer: undefined, breakdata: {} });
    flashGlobals.FlashHost = undefined;
    vi.useRealTimers();
    vi.restoreAllMocks();
  });
}
