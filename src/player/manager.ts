import type { BreakSchedule } from "../services/catalogue/records";
import type { BreakRecord } from "../services/content/resource";
import type { Adapter, Marker } from "./adapter";
import { type Cue, cuesOf } from "./cuepoints";
import { TimeTracker } from "./tracker";

type PlayerEvent = "start" | "pause" | "resume" | "end" | "finish" | "error" | "breakpoint" | "breakcomplete";

const newLecture = () => ({
  currPlayer: undefined as Adapter | undefined,
  tracker: new TimeTracker(),
  listeners: {} as Partial<Record<PlayerEvent, (() => void)[]>>,
  durations: new Map<number, { start: number; end: number; callback: () => void }>(),
  videoStarted: false,
  hasEnded: false,
  /** The student's pause, which outlives a break. */
  videoPaused: false,
  /** The pause of a break, which only `systemPlayVideo` ends. */
  systemPause: false,
  breaks: {} as BreakSchedule,
  breakdata: {} as Record<string, BreakRecord>,
  /** The break on offer, and the last one that was. */
  dueBreak: undefined as Cue | undefined,
  lastBreak: undefined as Cue | undefined,
  /** The start of the break before that one, in milliseconds; -1 for none. */
  prevBreakDuration: -1,
  /** The open break. */
  activeBreak: undefined as BreakRecord | undefined,
});

/** The lecture on the page. Whoever plays, pauses or follows it does so here. */
export const PlayerManager = {
  ...newLecture(),

  /** The next lecture starts without anything of the one before it. */
  load(player: Adapter): void {
    Object.assign(PlayerManager, newLecture(), { currPlayer: player });
  },

  /** Keeps the lecture as it is while a solution plays over it; the result gives it back. */
  setAside(): () => void {
    const lecture = { ...PlayerManager };
    return () => {
      Object.assign(PlayerManager, lecture);
    };
  },

  isPlaying(): boolean {
    return PlayerManager.currPlayer?.isPlaying ?? false;
  },

  playVideo(): void {
    if (PlayerManager.isPlaying() || PlayerManager.systemPause) return;
    PlayerManager.videoPaused = false;
    PlayerManager.currPlayer?.play();
  },

  pauseVideo(): void {
    PlayerManager.videoPaused = true;
    PlayerManager.currPlayer?.pause();
  },

  systemPauseVideo(): void {
    PlayerManager.systemPause = true;
    PlayerManager.currPlayer?.pause();
  },

  systemPlayVideo(): void {
    PlayerManager.systemPause = false;
    if (!PlayerManager.isPlaying() && !PlayerManager.videoPaused) PlayerManager.currPlayer?.play();
  },

  /** Pauses a lecture that something hides for a while; the result gives it back as it was, playing or paused. */
  hold(): () => void {
    if (!PlayerManager.isPlaying()) return () => {};
    PlayerManager.systemPauseVideo();
    return PlayerManager.systemPlayVideo;
  },

  seekVideo(seconds: number): void {
    PlayerManager.countWatched();
    PlayerManager.currPlayer?.seek(seconds);
  },

  /** Brings the tracker up to this moment. */
  countWatched(): void {
    const { currPlayer, tracker } = PlayerManager;
    if (currPlayer && !currPlayer.isMoving) tracker.end(currPlayer.position);
  },

  /** Seconds, to a tenth; nothing without a player. */
  getTime(): number | undefined {
    const { currPlayer } = PlayerManager;
    return currPlayer && Math.round(10 * currPlayer.position) / 10;
  },

  /** Whole seconds. */
  getVideoDuration(): number {
    return Math.floor(PlayerManager.currPlayer?.length ?? 0);
  },

  addMarkers(markers: readonly Marker[]): void {
    PlayerManager.currPlayer?.addMarkers(markers);
  },

  /** The breaks that have a record. */
  cues(): Cue[] {
    const { breaks, breakdata } = PlayerManager;
    return cuesOf(breaks, 1000 * PlayerManager.getVideoDuration()).filter(
      ({ breakId }) => breakId in breakdata,
    );
  },

  /** While a break covers the lecture, its controls are hidden. */
  disableControlBar(): void {
    PlayerManager.currPlayer?.showControls(false);
  },

  enableControlBar(): void {
    PlayerManager.currPlayer?.showControls(true);
  },

  addEvent(type: PlayerEvent, run: () => void): void {
    PlayerManager.listeners[type] = [...(PlayerManager.listeners[type] ?? []), run];
  },

  /** Calls back while the lecture plays from one second to another, several times a second; one callback for each start. */
  onVideoDuration(start: number, callback: () => void, end = start): void {
    PlayerManager.durations.set(start, { start, end, callback });
  },

  /** Goes on at that second, or else where it is. Played at its end, a lecture would begin anew. */
  breakComplete(position?: number): void {
    if (position !== undefined) PlayerManager.seekVideo(position);
    if (position !== undefined || !PlayerManager.hasEnded) PlayerManager.playVideo();
    PlayerManager.dispatch("breakcomplete");
  },

  /** The media has run out. What follows the lecture waits for a break that is open, or opens now. */
  onEnd(): void {
    PlayerManager.hasEnded = true;
    PlayerManager.dispatch("end");
    if (!PlayerManager.activeBreak) PlayerManager.onFinish();
  },

  /** The lecture is over: at its end, or when the break after it closes. */
  onFinish(): void {
    PlayerManager.lastBreak = undefined;
    PlayerManager.dispatch("finish");
  },

  dispatch(type: PlayerEvent): void {
    for (const run of PlayerManager.listeners[type] ?? []) run();
  },
};
