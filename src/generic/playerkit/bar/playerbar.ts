import { render, type TemplateResult } from "lit-html";
import { KitManager } from "../player/manager";
import type { ButtonModes, Titles } from "./config";
import type { Page } from "./pages";

/** Quick taps on previous and next add up for so many milliseconds. */
const TURN_DELAY = 500;

/** The controls of a video in pages. At the end of each it waits for the learner. */
export class PlayerBar {
  /** The page that plays, and the one that previous and next have counted to. */
  shownIndex = 0;
  #currentIndex = 0;
  hasEnded = false;
  showsPageList = false;
  /** Where a finger holds the slider. */
  #held: number | undefined;
  #turning = 0;
  #isSeeking = false;
  /** Where the bar itself has sent the video, until it is there. */
  #sought = Number.NaN;

  constructor(
    readonly container: HTMLElement,
    readonly modes: ButtonModes,
    readonly pages: readonly Page[],
    readonly pagecount: readonly number[],
    readonly titles: Titles,
    private readonly template: (bar: PlayerBar) => TemplateResult,
    readonly transcript?: HTMLElement,
  ) {
    if (transcript && modes.transcript !== "hide" && modes.transcript !== "disable") transcript.hidden = true;
    for (const { end } of pages) KitManager.onVideoDuration(end, () => this.#onPlayerBarEnd(), end + 0.5);
    for (const event of ["start", "pause", "resume", "fullscreen", "fullscreenexit"] as const) {
      KitManager.addEvent(event, () => this.#draw());
    }
    KitManager.addEvent("finish", () => this.#endPage());
    KitManager.addEvent("seekcomplete", () => {
      this.#isSeeking = false;
      this.#followJump();
      this.#sought = Number.NaN;
    });

    const life = new AbortController();
    const closeList = ({ target }: Event) => {
      if (!(target as Element).closest(".page-count-text")) this.showPageIndex(false);
    };
    document.addEventListener("click", closeList, life);
    const tick = setInterval(() => {
      if (container.isConnected) return this.#tick();
      clearInterval(tick);
      clearTimeout(this.#turning);
      life.abort();
    }, 200);
    this.#draw();
  }

  get page(): Page {
    return this.pages[this.shownIndex] ?? { start: 0, end: KitManager.getVideoDuration() };
  }

  get position(): number {
    return this.#held ?? (this.hasEnded ? this.page.end : (KitManager.getTime() ?? 0));
  }

  get isPlaying(): boolean {
    return KitManager.isPlaying();
  }

  playToggle(): void {
    if (this.isPlaying) KitManager.pauseVideo();
    else KitManager.playVideo();
    this.#draw();
  }

  hold(position: number): void {
    this.#held = position;
    this.#draw();
  }

  onPlayerbarSlideStop(): void {
    const position = this.#held;
    this.#held = undefined;
    if (position !== undefined) this.#goTo(position, this.hasEnded);
  }

  /** Previous or next. */
  turn(step: -1 | 1): void {
    if (this.#isSeeking || !this.pages[this.#currentIndex + step]) return;
    this.#currentIndex += step;
    clearTimeout(this.#turning);
    this.#turning = window.setTimeout(() => {
      this.#isSeeking = true;
      this.playIndex(this.#currentIndex);
    }, TURN_DELAY);
  }

  playIndex(index: number): void {
    clearTimeout(this.#turning);
    this.shownIndex = this.#currentIndex = index;
    this.#goTo(this.page.start, true);
  }

  showPageIndex(show: boolean): void {
    this.showsPageList = show;
    this.#draw();
  }

  muteToggle(): void {
    if (KitManager.volumeMuted) KitManager.unMute();
    else KitManager.mute();
    this.#draw();
  }

  onVolumeSlideStop(volume: number): void {
    KitManager.setVolume(volume);
    if (KitManager.volumeMuted !== (volume === 0)) this.muteToggle();
  }

  transcriptToggle(): void {
    this.transcript?.toggleAttribute("hidden");
    this.#draw();
  }

  fullScreenToggle(): void {
    if (KitManager.isFullscreen) KitManager.cancelFullScreen();
    else KitManager.requestFullScreen();
    this.#draw();
  }

  #goTo(position: number, plays: boolean): void {
    this.hasEnded = false;
    this.#sought = position;
    KitManager.lastShownOnVideoDuration = -1;
    KitManager.seekVideo(position);
    if (plays) KitManager.playVideo();
    this.#draw();
  }

  #tick(): void {
    if (this.isPlaying && Math.round(KitManager.getTime() ?? 0) > this.page.end) this.#onPlayerBarEnd();
    this.#draw();
  }

  /** The index of the video leads into any page. The bar's own seeks stay in theirs, up to its very end. */
  #followJump(): void {
    const position = KitManager.getTime() ?? 0;
    const index = this.pages.findIndex(({ start, end }) => start <= position && position < end);
    if (index < 0 || Math.abs(position - this.#sought) < 0.2) return;
    if (index !== this.shownIndex) this.shownIndex = this.#currentIndex = index;
    this.hasEnded = false;
  }

  /** The end of the page before calls this too, when this one has only just begun. */
  #onPlayerBarEnd(): void {
    const position = KitManager.getTime() ?? 0;
    if (KitManager.currPlayer?.isMoving || position < this.page.start + 1 || position < this.page.end) return;
    KitManager.pauseVideo();
    this.#endPage();
  }

  #endPage(): void {
    this.hasEnded = true;
    this.container.classList.remove("hidden");
    this.#draw();
  }

  #draw(): void {
    render(this.template(this), this.container);
  }
}
