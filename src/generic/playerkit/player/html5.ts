/*
 * Fits the app's HTML5 player to a portal page and passes the events of the video and the document
 * on to the kit's listeners. Full screen takes two forms, the browser's own and a filled page, and
 * leaving has to deal with both. The listener on the document would outlive the player, so
 * "dispose" aborts it.
 */
import { Html5Player } from "../../../player/screen/html5player";
import type { KitAdapter } from "./adapter";
import { current, raise } from "./current";
import { isPageFullScreen, setPageFullScreen, tellFullScreen } from "./fullscreen";
import { addressesOf, hasControlBar, isOn, type PlayerParams } from "./params";

/** The app's player, with what only a portal page asks of it. */
export class KitHtml5Player extends Html5Player implements KitAdapter {
  /**
   * This runs as soon as `super` returns, so the base constructor must have put the video into the
   * container by then.
   */
  readonly #video = this.container.querySelector("video") as HTMLVideoElement;

  constructor(
    container: Element,
    readonly params: PlayerParams,
    poster: string,
  ) {
    super(container, { playerId: params.playerId, playerUrl: addressesOf(params), poster });
    const life = new AbortController();
    this.on("dispose", () => life.abort());
    this.on("ended", () => this.cancelFullScreen());
    this.#video.addEventListener("seeked", () => raise("seekcomplete"), life);
    document.addEventListener("fullscreenchange", () => tellFullScreen(!!document.fullscreenElement), life);
  }

  /** What lies beside a portal's page comes over the network. */
  override get isLocal(): boolean {
    return false;
  }

  get isPaused(): boolean {
    return !this.isPlaying;
  }

  override showControls(show: boolean): void {
    super.showControls(show && hasControlBar(this.params));
  }

  stopVideo(): void {
    this.pause();
  }

  initialBreakSeek(position: number): void {
    // A negative position means the end. While the length is still unknown, that seek waits for
    // the metadata.
    if (position >= 0 || this.length) this.seek(position < 0 ? this.length : position);
    else this.#video.addEventListener("loadedmetadata", () => this.seek(this.length), { once: true });
  }

  requestFullScreen(): void {
    const fillPage = () => {
      setPageFullScreen(true);
      tellFullScreen(true);
    };
    // With breaks enabled the page is filled at once, because the browser's full screen would hide
    // the breaks.
    if (current.breakEnabled) fillPage();
    // The browser refuses its own unless a tap asks for it.
    else this.container.closest(".player")?.requestFullscreen().catch(fillPage);
  }

  cancelFullScreen(): void {
    if (document.fullscreenElement) document.exitFullscreen().catch(() => {});
    // Leaving the browser's form is reported by "fullscreenchange", so only the filled page is
    // told of below.
    if (!isPageFullScreen()) return;
    setPageFullScreen(false);
    tellFullScreen(false);
  }

  getVolume(): number {
    return Math.round(100 * this.#video.volume);
  }

  setVolume(volume: number): void {
    this.#video.volume = volume / 100;
  }

  setMuted(isMuted: boolean): void {
    this.#video.muted = isMuted;
    // Unmuted at volume 0 the video would stay silent, so it goes to 0.5; a volume of 0.3 is kept.
    if (!isMuted) this.#video.volume ||= 0.5;
  }

  speed(rate: number): void {
    this.#video.playbackRate = rate;
  }

  showSeekBar(show: boolean): void {
    this.container.classList.toggle("without_seekbar", !show);
  }

  disablePlayerClick(): void {
    this.container.classList.toggle("without_click", isOn(this.params.disableplayerclick));
  }

  bufferedPercent(): number {
    const { buffered } = this.#video;
    // A fraction, and 0 while nothing is loaded: 30 of 120 seconds give 0.25. Only the end of the
    // last range counts, so gaps before it are not noticed.
    return buffered.length && buffered.end(buffered.length - 1) / this.length;
  }

  onResolutionChange(src: string): void {
    this.rendition = { resolution: this.rendition?.resolution ?? "", src };
    this.open();
    this.play();
  }
}
