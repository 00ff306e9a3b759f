import { settings } from "../../config/settings";
import { turned } from "../../core/dom/orientation";
import { replaceWrappers } from "../../core/dom/page";
import { drawTemplate } from "../../core/markup/templates";
import { platform } from "../../native";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { PlayerManager } from "../manager";
import { closeViewing, followViewing, type Particulars, setAside } from "../watching/viewing";
import { type Lecture, openPlayer } from "./showplayer";
import { resource } from "./templates";

/** A lecture with what the player and the view history need. */
interface Playable extends Particulars {
  record: Lecture;
  playerUrl: Record<string, string>;
  poster: string;
  time: number;
  isResumed: boolean;
  isStretched: boolean;
}

/**
 * Loads a lecture while the device turns, then plays it in an element of the page, as long as its screen lives. The
 * result stops it earlier; there is none when the screen has gone meanwhile.
 */
export async function play(
  params: ResourceParams,
  lecture: Playable,
  place: string,
  life: AbortSignal,
): Promise<(() => void) | undefined> {
  const { record, playerUrl, poster, time, isResumed, isStretched, viewmode, totalduration } = lecture;
  // The screen before has to end first, with its lecture.
  await Promise.resolve();
  if (life.aborted) return undefined;
  // A solution may play over a lecture.
  const giveBack = setAside();
  const container = document.createElement("div");
  container.className = "player";
  container.classList.toggle("stretched", isStretched && settings.VIDEO_DEFAULT_FULLSCREEN);
  const player = openPlayer(container, record, { playerId: "mavrinvideoplayer", playerUrl, poster }, time);
  let isStopped = false;
  const stop = () => {
    if (isStopped) return;
    isStopped = true;
    closeViewing();
    player.dispose();
    giveBack();
  };
  life.addEventListener("abort", stop);

  await turned("landscape", life);
  if (life.aborted) return undefined;
  // Nothing of the screen before stays beneath a lecture, where keys would still reach it.
  if (!params.solution_embed) replaceWrappers();
  const stage = document.querySelector(place);
  if (!stage) {
    stop();
    return undefined;
  }
  drawTemplate(resource(container), stage);
  player.on("rest", () => platform.setStatusAndNavigationBar(false));
  followViewing(player, params, { viewmode, totalduration });
  PlayerManager.playVideo();
  if (isResumed) PlayerManager.addMarkers([{ time, class: "lastSeenDuration" }]);
  return stop;
}
