import { platform, stringify, type ViewHistoryEntry } from "../../native";
import { newViewing, now, type ViewedPlace } from "../../services/content/newviewing";
import type { ResourceParams } from "../../shell/links/resourceparams";
import type { Adapter } from "../adapter";
import { PlayerManager } from "../manager";
import { playerState } from "../state";

/** The entry is never further from the position than so many seconds. */
const NOTE_EVERY = 5;

type Place = Pick<ResourceParams, "resourceid" | "courseid" | "groupid" | "catid" | "chapterid">;

/** What an entry holds beside its place. */
export type Particulars = Partial<Omit<ViewHistoryEntry, keyof ViewedPlace>>;

/**
 * Keeps the history entry of a lecture up to date. The device may end the app at any moment, and the lecture then
 * still goes on where it was left.
 */
export function followViewing(player: Adapter, lecture: Place, particulars: Particulars): void {
  let noted: number | undefined;
  player.on("timeupdate", () => {
    // An entry begins with the first watched second, so that every one can be closed.
    if (PlayerManager.currPlayer !== player || !PlayerManager.tracker.getDuration()) return;
    const isReplayed = player.isPlaying && !playerState.OBJECT_VIDEO_DETAILS;
    if (noted === undefined || isReplayed) {
      openViewing(lecture, { ...particulars, lastseentime: PlayerManager.getTime() });
    } else if (Math.abs(player.position - noted) >= NOTE_EVERY) noteViewing();
    else return;
    noted = player.position;
  });
  const following = new AbortController();
  const { signal } = following;
  player.on("dispose", () => following.abort());
  document.addEventListener("visibilitychange", () => document.hidden && noteViewing(), { signal });
  // Another class comes with a page of its own.
  addEventListener("pagehide", () => closeViewing(), { signal });
}

export function openViewing(place: Place, particulars: Particulars): void {
  const { resourceid, courseid, groupid, catid, chapterid } = place;
  const viewing = {
    ...newViewing({ resourceid, courseid, groupid, categoryid: catid, chapterid }, particulars.starttime),
    ...particulars,
  };
  playerState.OBJECT_VIDEO_DETAILS = viewing;
  platform.addOrUpdateVideoViewHistory(stringify(viewing));
}

/** Closes the entry, if there is one. */
export function closeViewing(outcome?: Particulars): void {
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  playerState.OBJECT_VIDEO_DETAILS = undefined;
  if (viewing) update({ ...viewing, endtime: now(), ...outcome });
}

function noteViewing(): void {
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  if (viewing) update(viewing);
}

function update(viewing: ViewHistoryEntry): void {
  const progress = viewing.lastseentime === undefined ? {} : progressOf(viewing);
  platform.addOrUpdateVideoViewHistory(stringify({ ...viewing, ...progress }));
}

/** An entry that names the lecture's length tells how far of it the student is; any other, the seconds watched. */
function progressOf({ totalduration }: ViewHistoryEntry): Particulars {
  PlayerManager.countWatched();
  const lastseentime = PlayerManager.getTime();
  const duration = totalduration === undefined ? PlayerManager.tracker.getDuration() : lastseentime;
  return { lastseentime, duration: String(duration) };
}

/** Keeps the lecture on the page and its entry while a solution plays over it; the result gives them back. */
export function setAside(): () => void {
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  PlayerManager.currPlayer?.pause();
  const giveBack = PlayerManager.setAside();
  playerState.OBJECT_VIDEO_DETAILS = undefined;
  return () => {
    giveBack();
    playerState.OBJECT_VIDEO_DETAILS = viewing;
  };
}
