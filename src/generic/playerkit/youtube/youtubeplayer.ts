/*
 * Fits the service's frame to the kit's player interface. `open` waits for a click on the cover
 * picture or plays at once, `recreateObject` builds the frame, and `#follow` turns its states into
 * player events. A seek that comes too early is kept in `#breakSeek` and carried out at the next
 * playing state. The frame knows nothing of breaks, so from the first start on the dispatcher
 * polls the position for them.
 */
import { html } from "lit-html";
import { icon } from "../../../core/markup/icons";
import { drawTemplate } from "../../../core/markup/templates";
import { logError } from "../../../native/guard";
import { PlayerManager } from "../../../player/manager";
import { settings } from "../../config/settings";
import { pageGlobals } from "../page/globals";
import { EmbeddedPlayer, type KitAdapter } from "../player/adapter";
import { breakDurations, onCuePoint } from "../player/breaks";
import { current, raise } from "../player/current";
import { setPageFullScreen } from "../player/fullscreen";
import { CuePointDispatcher } from "./dispatcher";
import { STATES, VideoFrame } from "./frame";

export const YoutubePlayerConfig = {
  settings: { enableYtAd: false },
  /** The places in the playlist that have had their advert. */
  addsShown: new Set<number>(),
  // New settings also forget which places have had their advert.
  initialize(settings: { enableYtAd: boolean }) {
    YoutubePlayerConfig.settings = settings;
    YoutubePlayerConfig.addsShown.clear();
  },
};

const cover = () => document.getElementById("yt_cover_image");

/** A YouTube video. Its frame is loaded only when the page's cover picture gives way. */
export class YoutubePlayer extends EmbeddedPlayer implements KitAdapter {
  /**
   * The position is read through the getter at each look, so it follows a frame that is replaced
   * later.
   */
  readonly #dispatcher = new CuePointDispatcher(current, () => this.position);
  #frame: VideoFrame | undefined;
  /** The second to go to when it next plays; -1 is the end. */
  #breakSeek: number | undefined;

  get position(): number {
    return this.#frame?.position ?? 0;
  }

  get length(): number {
    return this.#frame?.length ?? 0;
  }

  get isPlaying(): boolean {
    const { unstarted, paused, ended } = STATES;
    // No frame, or one without a state yet, counts as unstarted. States other than these three
    // count as playing, but only from second 1 on.
    return ![unstarted, paused, ended].includes(this.#frame?.state ?? unstarted) && this.position >= 1;
  }

  get isPaused(): boolean {
    return this.#frame?.state === STATES.paused;
  }

  open(position = this.position): void {
    if (this.#frame) {
      // Kept before the frame is replaced, because a new one begins at position 0.
      this.#breakSeek = position;
      return this.recreateObject();
    }
    const picture = cover();
    picture?.addEventListener("click", () => this.play(), { signal: this.signal });
    if (current.breakEnabled) this.#offerFullScreen();
    // The advert is tried first, since it changes the address that `play` then loads.
    if (this.#putAdvertFirst() || !picture || picture.hidden) this.play();
  }

  recreateObject(): void {
    const { playerId, playerUrl, nid = "" } = this.params;
    const listener = {
      onStateChange: (state: number) => this.#follow(state),
      onError: (code: unknown) => {
        logError("The video service has failed with the code ", code);
        this.tell("error");
      },
    };
    // The old element leaves first, as the new one takes over its id.
    this.#frame?.element.remove();
    this.#frame = new VideoFrame(String(playerUrl), listener, this.signal);
    Object.assign(this.#frame.element, { id: playerId, className: "hesmoplayer hesmoplayer_youtube" });
    this.#frame.element.setAttribute("nid", nid);
    this.container.prepend(this.#frame.element);
    cover()?.setAttribute("hidden", "");
  }

  play(): void {
    // A new frame starts by itself, because its address asks for autoplay. One that has no state
    // yet has not answered, so it is sent no command.
    if (!this.#frame) this.recreateObject();
    else if (this.#frame.state !== undefined) this.#frame.command("playVideo");
  }

  pause(): void {
    if (this.#frame?.state === STATES.playing) this.#frame.command("pauseVideo");
  }

  stopVideo(): void {
    this.#frame?.command("stopVideo");
  }

  seek(position: number): void {
    if (!this.#frame || !PlayerManager.videoStarted) this.#breakSeek = position;
    else {
      // Set ahead of the frame's next report, so that `position` gives the target at once.
      this.#frame.position = position;
      this.#frame.command("seekTo", position, true);
    }
    // The frame never tells that it has got there.
    raise("seekcomplete");
  }

  initialBreakSeek(position: number): void {
    // Stored before playing, for `#follow` to pick up.
    this.#breakSeek = position;
    this.play();
  }

  /** The controls are the service's own. */
  showControls(): void {}

  requestFullScreen(): void {
    setPageFullScreen(true);
  }

  cancelFullScreen(): void {
    setPageFullScreen(false);
  }

  override dispose(): void {
    // The dispatcher's interval isn't tied to `signal` and has to be stopped here.
    this.#dispatcher.stop();
    cover()?.setAttribute("hidden", "");
    super.dispose();
  }

  #follow(state: number): void {
    if (state === STATES.unstarted) PlayerManager.playVideo();
    if (state === STATES.paused) this.tell("pause");
    if (state === STATES.ended) this.tell("ended");
    if (state !== STATES.playing) return;
    // Comes before the stored seek, because `seek` would only store the position again while
    // `videoStarted` is unset.
    if (!PlayerManager.videoStarted) this.#start();
    this.tell("playing");
    const position = this.#breakSeek;
    // Cleared before seeking, so that the next playing state doesn't repeat the jump. A stored -1
    // becomes the length, which is known by now from the frame's reports.
    this.#breakSeek = undefined;
    if (position !== undefined) PlayerManager.seekVideo(position < 0 ? this.length : position);
  }

  #start(): void {
    this.tell("play");
    if (!current.breakEnabled) return;
    // The dispatcher keeps one callback for each time, so a second start doesn't double the
    // breaks.
    for (const time of breakDurations()) this.#dispatcher.addCuePoint(time, onCuePoint);
    this.#dispatcher.listen();
  }

  /** The frame's own full screen would hide the breaks. */
  #offerFullScreen(): void {
    const toggle = () => setPageFullScreen(!current.isFullscreen);
    const button = html`<button
      type="button" id="yt-fullscreen" aria-label="Full screen" @click=${toggle}>${icon("fullscreen")}</button>`;
    drawTemplate(button, this.container, false);
    // The window outlives the player, so the signal has to take this listener away.
    addEventListener("keydown", ({ key }) => key === "Escape" && this.cancelFullScreen(), {
      signal: this.signal,
    });
  }

  /** Plays an advert before every other video of a playlist. The list steps back, so that the video comes next. */
  #putAdvertFirst(): boolean {
    const { index = 0 } = this.params;
    const { settings: own, addsShown } = YoutubePlayerConfig;
    // Places 1, 3 and 5 can have an advert, while 0, 2 and a missing place can't. A place in
    // `addsShown` plays its own video when it is opened again.
    if (index % 2 === 0 || addsShown.has(index) || !own.enableYtAd || !settings.YOUTUBE_AD_ID) return false;
    addsShown.add(index);
    this.params.playerUrl = settings.YOUTUBE_AD_ID;
    const { curr_carousel = "", curr_nid } = pageGlobals;
    const item = document
      .getElementById(curr_carousel)
      ?.querySelector(`#${CSS.escape(`playlist_video_${curr_nid}`)}`);
    // The item before becomes the current one. Where there is none, the current one stays.
    pageGlobals.curr_nid = item?.previousElementSibling?.getAttribute("nid") ?? curr_nid;
    return true;
  }
}
