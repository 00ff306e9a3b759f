/*
 * Runs one video at a time for a portal page, whatever adapter plays it. A load tears down the old
 * player, resets the marks in `current`, creates the adapter, hooks up its events and breaks, and
 * only then opens it. Events of the app's manager are raised again for the page's own listeners,
 * which `current` holds. The exported manager is the `current` object itself with methods added,
 * so the state that other modules write there shows on it at once.
 */
import { guard } from "../../../native/guard";
import { PlayerManager } from "../../../player/manager";
import { followPlayer } from "../../../player/watching/follow";
import { loadBreaks } from "./breaks";
import "../../../player/screen/player.css";
import { attribute, pageGlobals } from "../page/globals";
import { address, getAjxResponse } from "../page/requests";
import type { KitAdapter } from "./adapter";
import { current, freshMarks, type KitEvent, raise, setAdvert } from "./current";
import { createAdapter, embedVideo, setPlayerSize } from "./embed";
import { setPageFullScreen } from "./fullscreen";
import { type BreakParams, cleaned, constants, hasControlBar, isOn, type PlayerParams } from "./params";
import { startDurationTimer } from "./timer";

/**
 * `follow` passes these on under the same names. "load" is not among them, because `load` raises
 * it itself once the player is open.
 */
const APP_EVENTS = ["start", "pause", "resume", "finish", "error", "breakpoint"] as const;

function load(attrs: PlayerParams, breakAttrs?: BreakParams): void {
  const params = cleaned(attrs);
  const { videoAdDefaultSettings } = pageGlobals;
  // The tag is written into the page-wide settings, so it stays there after this load.
  if (params.adTag && videoAdDefaultSettings) videoAdDefaultSettings.adTag = params.adTag;
  // Goes before the marks are reset, while `current` still describes the old player.
  destroyPlayer();
  // An empty string or null from the page counts as no breaks, just as the `noBreaks` switch does.
  const breaks = (!constants.noBreaks && breakAttrs?.breaks) || undefined;
  Object.assign(current, freshMarks(), { breakEnabled: !!breaks });

  const player = createAdapter(params);
  current.currPlayer = player;
  setPlayerSize(params);
  // Without an adapter the load ends here: the size is set, but nothing is hooked up and "load" is
  // not raised.
  if (!player) return;
  // Comes before `open`, so that events of the opening find their listeners.
  follow(player);
  if (breaks) guard("loadBreaks", loadBreaks)(player, breaks, KitManager.breakdata);
  document.getElementById("default-video-image")?.remove();
  showResolution(!!player.onResolutionChange);
  player.open(0);
  raise("load");

  // A missing time becomes NaN, which fails both comparisons below. A time of "90" becomes 90 and
  // starts the video even where `playVideo` is off.
  const time = params.source === "upload" ? Number(params.time) : 0;
  if (isOn(params.playVideo) || time > 0) PlayerManager.playVideo();
  if (time > 0) player.initialBreakSeek(time, true);
  if (!hasControlBar(params)) player.showControls(false);
  if (isOn(params.fs)) player.requestFullScreen();
}

/** The app's manager forgets its listeners with each video; a page's stay until `init`. */
function follow(player: KitAdapter): void {
  PlayerManager.load(player);
  followPlayer(player);
  for (const event of APP_EVENTS) PlayerManager.addEvent(event, () => raise(event));
  // A repeated start does no harm to the timer, which clears its former interval first.
  PlayerManager.addEvent("start", () => {
    startDurationTimer();
    if (current.breakEnabled) player.disablePlayerClick?.();
  });
  player.on("playing", () => {
    PlayerManager.hasEnded = false;
  });
  // -1 is no second of a video, so a replay begins with no break marked as the last one.
  player.on("ended", () => {
    current.lastStoppedDuration = -1;
  });
}

/**
 * Returns at once without a player, so `init` and `load` can both call it. Playback and full
 * screen are ended while the adapter still works, before `dispose`.
 */
function destroyPlayer(): void {
  const player = current.currPlayer;
  if (!player) return;
  if (current.adClip) setAdvert(false);
  if (player.isPlaying) player.stopVideo();
  player.cancelFullScreen();
  setPageFullScreen(false);
  showResolution(false);
  player.dispose();
  player.container.remove();
  current.currPlayer = undefined;
}

function showResolution(show: boolean): void {
  for (const list of document.querySelectorAll<HTMLElement>(".player_resolution")) list.hidden = !show;
}

function setMuted(isMuted: boolean): void {
  // An adapter that can't mute leaves `volumeMuted` as it was.
  if (!current.currPlayer?.setMuted) return;
  current.currPlayer.setMuted(isMuted);
  current.volumeMuted = isMuted;
}

/** The player manager of a portal page: the app's, with the other players, events and controls. */
export const KitManager = Object.assign(current, {
  /** The records of the breaks by their ids, which the page gives before a load. */
  breakdata: {} as typeof PlayerManager.breakdata,

  // Call it before adding events, since it drops the listeners and windows registered so far.
  init(): void {
    destroyPlayer();
    current.listeners.clear();
    current.windows.clear();
  },
  embedVideo,
  load,
  destroyPlayer,

  addEvent(type: KitEvent, run: () => void): void {
    // A new array replaces the old one, so a list that is being walked doesn't grow under its
    // reader.
    current.listeners.set(type, [...(current.listeners.get(type) ?? []), run]);
  },

  /** Calls back while the video plays from one second to another; one callback for each start. */
  onVideoDuration(start: number | string, callback: () => void, end?: number | string): void {
    // A missing end, or one of 0, makes the window a single moment: a start of "20" alone gives 20
    // to 20.
    current.windows.set(Number(start), { start: Number(start), end: Number(end || start), callback });
  },

  playVideo: PlayerManager.playVideo,
  pauseVideo: PlayerManager.pauseVideo,
  seekVideo: (seconds: number | string) => PlayerManager.seekVideo(Number(seconds)),
  isPlaying: PlayerManager.isPlaying,
  getTime: PlayerManager.getTime,
  getVideoDuration: PlayerManager.getVideoDuration,
  stopVideo: () => current.currPlayer?.stopVideo(),
  requestFullScreen: () => current.currPlayer?.requestFullScreen(),
  cancelFullScreen: () => current.currPlayer?.cancelFullScreen(),
  // Adapters may lack volume, speed, seek bar or buffering; the call then gives undefined.
  getVolume: () => current.currPlayer?.getVolume?.(),
  setVolume: (volume: number) => current.currPlayer?.setVolume?.(volume),
  mute: () => setMuted(true),
  unMute: () => setMuted(false),
  speed: (rate: number, backward?: boolean) => current.currPlayer?.speed?.(rate, backward),
  hideSeekBar: () => current.currPlayer?.showSeekBar?.(false),
  showSeekBar: () => current.currPlayer?.showSeekBar?.(true),
  bufferedPercent: () => current.currPlayer?.bufferedPercent?.(),
  disableControlBar: PlayerManager.disableControlBar,
  enableControlBar: PlayerManager.enableControlBar,

  /** Previews the break at that second; -1 is the one after the video. */
  seekBreak(position: number, pause?: boolean): void {
    current.skipPreBreak = position !== 0;
    // The break at 0 would otherwise open before the one to be previewed.
    if (current.skipPreBreak) delete PlayerManager.breaks[0];
    PlayerManager.playVideo();
    // At second 0 there is nothing to seek in yet, so the adapter gets the position for its start.
    // Later, 30 is sought as 30 and -1 as the full length.
    if (!PlayerManager.getTime()) current.currPlayer?.initialBreakSeek(position, pause);
    else PlayerManager.seekVideo(position < 0 ? PlayerManager.getVideoDuration() : position);
  },

  async onResolutionChange({ selectedOptions: [option] }: HTMLSelectElement): Promise<void> {
    const player = current.currPlayer;
    if (!option) return;
    const told = ["regions", "access", "wurl", "source"].map((key) => [key, attribute(option, key)]);
    const query = { nid: attribute(option, "nid"), format: option.value, ...Object.fromEntries(told) };
    const stream = (await getAjxResponse(address("/get/stream/url", query)))?.trim();
    // The player may have been replaced during the request, and the answer then belongs to the
    // former video. An empty answer leaves the stream as it is.
    if (stream && player === current.currPlayer) player?.onResolutionChange?.(stream);
  },
});
