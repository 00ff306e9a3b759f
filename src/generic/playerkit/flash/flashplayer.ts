/*
 * Plays an uploaded video by driving the Flash component and translating its events into those of
 * the kit. Opening embeds the component and hands it a table of handlers, which also keep the
 * shared current state and PlayerManager in step. A seek that has to wait for the video is stored
 * and carried out at the next start that isn't an advert's. Before opening and after disposal
 * there is no component: calls to it are skipped, and position and length read 0.
 */
import { PlayerManager } from "../../../player/manager";
import { EmbeddedPlayer, type KitAdapter } from "../player/adapter";
import { breakDurations, onCuePoint } from "../player/breaks";
import { current, raise, setAdvert } from "../player/current";
import { isPageFullScreen, setPageFullScreen, tellFullScreen } from "../player/fullscreen";
import { ERROR_PLAYER, hasControlBar } from "../player/params";
import { type FlashComponent, type FlashEvents, flashGlobals } from "./component";
import { clipOf, componentFile, configurationOf, hasAdverts, qualityTooltip } from "./configuration";

const ESCAPE = 27;

/** An uploaded video in the Flash component. */
export class VantoriaPlayer extends EmbeddedPlayer implements KitAdapter {
  #component: FlashComponent | undefined;
  /** What waits for the video's next start. */
  #atStart: (() => void) | undefined;

  get position(): number {
    return this.#component?.position() ?? 0;
  }

  get length(): number {
    return this.#component?.length() ?? 0;
  }

  /**
   * Buffering counts as playing. A component that throws when asked, or that isn't there, counts
   * as not playing.
   */
  get isPlaying(): boolean {
    try {
      return ["playing", "buffering"].includes(this.#component?.state() ?? "");
    } catch {
      return false;
    }
  }

  get isPaused(): boolean {
    return this.#component?.state() === "paused";
  }

  /**
   * The default position is read from the old component as the call begins, before that one is
   * unloaded, so opening again goes on from the same place. The error player embeds nothing and
   * tells nothing.
   */
  open(position = this.position): void {
    const { FlashHost } = flashGlobals;
    if (this.params.playerId === ERROR_PLAYER) return;
    if (!FlashHost) return this.tell("error");
    this.#component?.unload();
    const element = Object.assign(document.createElement("div"), { id: this.params.playerId });
    element.className = "hesmoplayer";
    this.container.replaceChildren(element);
    // Stored before embedding, so that it is in place for the new component's first start. At 0 a
    // seek stored earlier stays as it is.
    if (position > 0) this.initialBreakSeek(position);
    const movie = { src: componentFile("player"), wmode: "opaque" };
    const configuration = configurationOf(this.params, current.breakEnabled);
    this.#component = FlashHost.embed(element, movie, configuration, this.#events());
  }

  play(): void {
    this.#component?.play();
  }

  pause(): void {
    this.#component?.pause();
  }

  stopVideo(): void {
    this.#component?.stop();
  }

  seek(position: number): void {
    this.#component?.seek(position);
    // The component never tells that it has got there.
    raise("seekcomplete");
  }

  /**
   * Only the latest call counts, as each one replaces what was waiting. A negative position means
   * shortly before the end, worked out at the start when the length can be asked for: a length of
   * 90.4 gives 89.
   */
  initialBreakSeek(position: number, pause = false): void {
    this.#atStart = () => {
      PlayerManager.seekVideo(position < 0 ? Math.floor(this.length) - 1 : position);
      if (pause) PlayerManager.pauseVideo();
    };
  }

  onResolutionChange(address: string): void {
    // The position has to be taken before the new clip replaces the old one. The start of the new
    // clip then seeks back to it.
    this.initialBreakSeek(this.position);
    this.params.playerUrl = address;
    this.#component?.play(clipOf(this.params, current.breakEnabled));
  }

  requestFullScreen(): void {
    // Toggling makes the component ask beforeFullScreen, so with breaks enabled this ends in
    // filling the page instead.
    if (!isPageFullScreen() && !this.#component?.isFullScreen()) this.#component?.toggleFullScreen();
  }

  cancelFullScreen(): void {
    // While the page is filled the component itself refused full screen, so toggling it would not
    // lead back.
    if (isPageFullScreen()) this.#fillPage(false);
    else if (this.#component?.isFullScreen()) this.#component.toggleFullScreen();
  }

  showControls(show: boolean): void {
    this.#component?.enableControls({ all: show && hasControlBar(this.params) });
  }

  showSeekBar(scrubber: boolean): void {
    this.#component?.enableControls({ scrubber });
  }

  getVolume(): number | undefined {
    return this.#component?.volume();
  }

  setVolume(volume: number): void {
    this.#component?.setVolume(volume);
  }

  setMuted(isMuted: boolean): void {
    this.#component?.setMuted(isMuted);
  }

  speed(rate: number, backward = false): void {
    // The component gets whole rates, cut towards zero: 2.5 becomes 2. The direction travels
    // separately.
    this.#component?.setSpeed(Math.trunc(rate), backward);
  }

  override dispose(): void {
    this.#component?.unload();
    this.#component = undefined;
    super.dispose();
  }

  #events(): FlashEvents {
    return {
      start: () => this.#start(),
      finish: () => {
        // The end of an advert is not the end of the video, which is still to come.
        if (current.adClip) return;
        this.tell("ended");
        PlayerManager.videoStarted = false;
      },
      pause: () => this.tell("pause"),
      // A resume before the video has started, as during a first advert, is not told as play.
      resume: () => PlayerManager.videoStarted && this.tell("play"),
      stop: () => raise("stop"),
      error: () => this.tell("error"),
      beforeSeek(position) {
        current.lastStoppedDuration = current.lastShownOnVideoDuration = position;
      },
      cuePoint: onCuePoint,
      beforeFullScreen: () => {
        // With breaks the page is filled, or restored if it was filled already, and the answer
        // false keeps the component out of its own full screen.
        if (current.breakEnabled) this.#fillPage(!isPageFullScreen());
        return !current.breakEnabled;
      },
      key: (code) => code === ESCAPE && isPageFullScreen() && this.#fillPage(false),
      qualityChosen: (label) => this.#component?.setDynamicSwitching(label === "auto"),
      streamSwitched: (label) =>
        this.#component?.setMenuTooltip(qualityTooltip(label === "auto" ? this.params.defaultFormat : label)),
    };
  }

  /**
   * With adverts the first start is taken for the advert's: it sets the advert state and returns.
   * The next start finds current.adClip set, clears it and goes on to the cue points, play,
   * playing and the waiting seek. A later start, with videoStarted set, tells only playing.
   */
  #start(): void {
    const isFirst = !PlayerManager.videoStarted;
    if (isFirst && hasAdverts(this.params) && !current.adClip) return setAdvert(true);
    if (current.adClip) setAdvert(false);
    if (current.breakEnabled) this.#component?.setCuePoints(breakDurations());
    if (isFirst) this.tell("play");
    this.tell("playing");
    const waiting = this.#atStart;
    // Cleared before it runs, so that it runs once and anything the callback stores for a later
    // start is kept.
    this.#atStart = undefined;
    waiting?.();
  }

  #fillPage(isFull: boolean): void {
    setPageFullScreen(isFull);
    tellFullScreen(isFull);
  }
}
