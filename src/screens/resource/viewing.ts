import { platform, stringify, type ViewHistoryEntry } from "../../native";
import type { Adapter } from "../../player/adapter";
import { PlayerManager } from "../../player/manager";
import { playerState } from "../../player/state";
import { OBJECT_USER_ID } from "../../session/session";
import type { ResourceParams } from "../../shell/links/resourceparams";

/** The entry is never further from the position than so many seconds. */
const NOTE_EVERY = 5;

/**
 * Keeps the history entry of a lecture up to date. The device may end the app at any moment, and the lecture then
 * still goes on where it was left.
 */
export function followViewing(player: Adapter, lecture: ResourceParams, viewmode: 0 | 1): void {
  let noted: number | undefined;
  player.on("timeupdate", () => {
    // From the first watched second, so that every entry can be closed.
    if (PlayerManager.currPlayer !== player || !PlayerManager.tracker.getDuration()) return;
    if (noted === undefined) openViewing(lecture, viewmode);
    else if (Math.abs(player.position - noted) >= NOTE_EVERY) noteViewing();
    else return;
    noted = player.position;
  });
  const onVisibility = () => document.hidden && noteViewing();
  document.addEventListener("visibilitychange", onVisibility);
  player.on("dispose", () => document.removeEventListener("visibilitychange", onVisibility));
}

function openViewing(lecture: ResourceParams, viewmode: 0 | 1): void {
  const { resourceid, courseid, groupid, catid, chapterid } = lecture;
  const starttime = now();
  const viewing = {
    duration: 0,
    count: "1",
    timestamp: "",
    updatedtime: "",
    createdtime: "",
    uid: OBJECT_USER_ID,
    resourceid,
    starttime,
    endtime: "0",
    agent: "mobile",
    courseid,
    groupid,
    categoryid: catid,
    chapterid,
    session: `${OBJECT_USER_ID}-${starttime}`,
    viewmode,
    lastseentime: PlayerManager.getTime(),
  };
  playerState.OBJECT_VIDEO_DETAILS = viewing;
  platform.addOrUpdateVideoViewHistory(stringify(viewing));
}

/** Closes the entry, if there is one. */
export function closeViewing(): void {
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  playerState.OBJECT_VIDEO_DETAILS = "";
  if (viewing) update({ ...viewing, endtime: now() });
}

function noteViewing(): void {
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  if (viewing) update(viewing);
}

/** With the seconds that were watched and the position. */
function update(viewing: ViewHistoryEntry): void {
  PlayerManager.countWatched();
  const duration = String(PlayerManager.tracker.getDuration());
  const lastseentime = PlayerManager.getTime();
  platform.addOrUpdateVideoViewHistory(stringify({ ...viewing, lastseentime, duration }));
}

/** Keeps the lecture on the page and its entry while a solution plays over it; the result gives them back. */
export function setAside(): () => void {
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  PlayerManager.currPlayer?.pause();
  const giveBack = PlayerManager.setAside();
  playerState.OBJECT_VIDEO_DETAILS = "";
  return () => {
    giveBack();
    playerState.OBJECT_VIDEO_DETAILS = viewing;
  };
}

/** Unix seconds. */
function now(): string {
  return String(Math.floor(Date.now() / 1000));
}
