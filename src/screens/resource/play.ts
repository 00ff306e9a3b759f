import { settings } from "../../config/settings";
import { turnTo } from "../../core/orientation";
import { drawTemplate } from "../../core/templates";
import { platform } from "../../native";
import { PlayerManager } from "../../player/manager";
import type { ResourceParams } from "../../shell/links/resourceparams";
import type { Lecture } from "./lecture";
import { resource } from "./resource.templates";
import { closeViewing, noteViewing, openViewing, setAside } from "./viewing";

/** The player's code comes with the first lecture, while the device turns. */
const code = import("../../player/showplayer");

/** Milliseconds until the controls go: when a lecture begins, and after a tap. */
const AT_START = 5000;
const AFTER_TAP = 2000;

/**
 * Turns the device and plays a lecture in an element of the page, as long as its screen lives. The result stops it
 * earlier; there is none when the screen has gone meanwhile.
 */
export async function play(
  params: ResourceParams,
  lecture: Lecture,
  place: string,
  life: AbortSignal,
): Promise<(() => void) | undefined> {
  const { record, playerUrl, poster, time, isResumed, isStretched, viewmode } = lecture;
  await new Promise<void>((turned) => turnTo("landscape", turned, life));
  const { showPlayer } = await code;
  const stage = document.querySelector(place);
  if (life.aborted || !stage) return undefined;

  // A solution may play over a lecture.
  const giveBack = setAside();
  const container = document.createElement("div");
  container.className = "player";
  drawTemplate(resource(container), stage);
  const options = { playerId: "mavrinvideoplayer", playerUrl, poster };
  const { hPlayer } = showPlayer(container, record, options, time);
  if (isResumed) PlayerManager.addMarkers([{ time, class: "lastSeenDuration" }]);
  if (isStretched && settings.VIDEO_DEFAULT_FULLSCREEN) hPlayer.addClass("stretched");

  hPlayer.options({ inactivityTimeout: AT_START });
  hPlayer.on("userinactive", () => {
    hPlayer.options({ inactivityTimeout: AFTER_TAP });
    platform.setStatusAndNavigationBar(false);
  });
  let isOpen = false;
  hPlayer.on("timeupdate", () => {
    // From the first watched second, so that every entry can be closed.
    if (isOpen || !PlayerManager.tracker.getDuration()) return;
    isOpen = true;
    openViewing(params, viewmode);
  });
  const onVisibility = () => document.hidden && noteViewing();
  document.addEventListener("visibilitychange", onVisibility, { signal: life });

  const stop = () => {
    if (hPlayer.isDisposed()) return;
    closeViewing();
    hPlayer.dispose();
    giveBack();
  };
  life.addEventListener("abort", stop);
  return stop;
}
