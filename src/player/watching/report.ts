/*
 * Passes one count of watched seconds to at most two receivers. Both get their ids from the
 * viewing entry that the player state holds at that moment, so a call after the entry was closed
 * reports nothing.
 */
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { makeAsyncTaskCall } from "../../core/portal";
import { platform, stringify } from "../../native";
import { OBJECT_USER_ID } from "../../session/session";
import { playerState } from "../state";

/** Tells how many seconds of the running viewing have been watched; the portal hears only of a stream. */
export function reportWatched(seconds: number): void {
  const viewing = playerState.OBJECT_VIDEO_DETAILS;
  // A count of 0 stops here, before either receiver is reached.
  if (!seconds || !viewing) return;
  const watched = {
    uid: OBJECT_USER_ID,
    group_id: viewing.groupid,
    resource_id: viewing.resourceid,
    course_id: viewing.courseid,
    chapter_id: viewing.chapterid,
    subject_id: viewing.categoryid,
    duration: String(seconds),
  };
  if (settings.EXEC_MODE !== "online") platform.updateVVHDuration(stringify(watched));
  if (CONTROLLER.getVariable("resourcemode") !== "online" || !platform.getNetworkState()) return;
  // The request names the lecture alone, without the seconds.
  makeAsyncTaskCall("get", "/getvideoseek.ts", { seek: true, nid: viewing.resourceid });
}
