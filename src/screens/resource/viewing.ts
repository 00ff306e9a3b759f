import { platform, stringify, type ViewHistoryEntry } from "../../native";
import { PlayerManager } from "../../player/manager";
import { playerState } from "../../player/state";
import { OBJECT_USER_ID } from "../../session/session";
import type { ResourceParams } from "../../shell/links/resourceparams";

/** Opens the history entry of a lecture that has begun to play. The player adds the watched time to it. */
export function openViewing(lecture: ResourceParams, viewmode: 0 | 1): void {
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

/** The device may end an app that is out of sight. The lecture then still goes on where it was left. */
export function noteViewing(): void {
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
  PlayerManager.currPlayer?.hPlayer.pause();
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
