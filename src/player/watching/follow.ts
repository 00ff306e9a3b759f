import { hideMenuIcons, showMenuIcons } from "../../core/dom/page";
import { platform } from "../../native";
import type { Adapter, AdapterEvent } from "../adapter";
import { closePlayerError, showPlayerError } from "../controls/error";
import { BREAK_BUTTONS, dueCue } from "../cuepoints";
import { PlayerManager } from "../manager";
import { reportWatched } from "./report";

/** What has been watched is reported after so many seconds, and at each jump. */
const STRETCH = 30;

/** What happens while a lecture plays. A player that is set aside does nothing. */
export function followPlayer(player: Adapter): void {
  const ifShown = (act: () => void) => () => {
    if (PlayerManager.currPlayer === player) act();
  };
  const on = (event: AdapterEvent, act: () => void) => player.on(event, ifShown(act));

  on("play", () => {
    tellNotification(false);
    PlayerManager.dispatch(PlayerManager.videoStarted ? "resume" : "start");
    PlayerManager.videoStarted = true;
  });
  on("pause", () => {
    tellNotification(true);
    PlayerManager.dispatch("pause");
    // Some devices pause a lecture that has only just begun.
    if (PlayerManager.getTime() === 0) PlayerManager.playVideo();
  });
  on("ended", () => PlayerManager.onEnd());

  let last = -1;
  on("seeking", () => {
    PlayerManager.hasEnded = false;
    last = player.position;
    endStretch(last);
  });
  on("timeupdate", () => {
    if (player.isMoving) return;
    const { position } = player;
    PlayerManager.countWatched();
    if (PlayerManager.tracker.stretch >= STRETCH) endStretch(position);
    offerBreak(position);
    callDurations(last, position);
    last = position;
  });

  const retry = () => {
    player.open();
    PlayerManager.playVideo();
  };
  on("error", () => {
    if (!showPlayerError(player, retry)) return;
    platform.setStatusAndNavigationBar(true);
    PlayerManager.dispatch("error");
  });
  on("playing", () => {
    // The network has come back before the student asked again.
    if (closePlayerError(player.container)) PlayerManager.dispatch("resume");
  });
  on("dispose", () => {
    PlayerManager.currPlayer = undefined;
  });
}

/** The native part shows a notification with the lecture's title while the app is in the background. */
function tellNotification(isPaused: boolean): void {
  platform.setPreference("is_media_paused", String(isPaused));
  if (platform.getPreference("isAppMinimized") === "true") platform.BuildNotification();
}

function endStretch(position: number): void {
  PlayerManager.tracker.start(position);
  reportWatched(PlayerManager.tracker.getDuration());
}

/** A break is offered once while its time lasts: with a button, or by whoever follows "breakpoint". */
function offerBreak(position: number): void {
  const { breakdata, dueBreak, lastBreak, activeBreak } = PlayerManager;
  if (activeBreak) return;
  const cues = PlayerManager.cues();
  const due = dueCue(cues, 1000 * position, lastBreak);
  if (due?.breakId === dueBreak?.breakId) return;
  PlayerManager.dueBreak = due;
  // The breaks of one start open together.
  if (due?.start === dueBreak?.start && platform.getPreference("question_break_clicked") === "true") return;
  hideMenuIcons(BREAK_BUTTONS);
  platform.setPreference("question_break_clicked", "false");
  if (!due) return;
  PlayerManager.lastBreak = due;
  PlayerManager.prevBreakDuration =
    cues.filter(({ start }) => start > 0 && start < due.start).at(-1)?.start ?? -1;
  showMenuIcons([`.${breakdata[due.breakId]?.type}-break-button`]);
  PlayerManager.dispatch("breakpoint");
}

/** Where several callbacks fit, the one with the earliest start is called. */
function callDurations(from: number, to: number): void {
  const due = [...PlayerManager.durations.values()]
    .sort((a, b) => a.start - b.start)
    .find(({ start, end }) => start <= to && end > from);
  if (PlayerManager.isPlaying()) due?.callback();
}
