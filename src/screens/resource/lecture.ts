/*
 * Gathers what is needed to play a lecture, or tells the student why it can't be played. The
 * record comes from the params or the object store, then the memory card check and the Resource
 * service decide on a path. The result joins the record, its source, the starting point and the
 * display choices into one object for the player.
 */
import { OBJECT_SUPPORT_DOCS, OBJECT_VIDEO } from "../../config/constants";
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { readRecord } from "../../core/objectstore";
import { sourceOf } from "../../player/screen/source";
import { startPoint } from "../../player/watching/startpoint";
import { Resource } from "../../services/catalogue/records";
import { lastViewing } from "../../services/catalogue/viewings";
import { isLink } from "../../services/content/contentfiles";
import { OBJECT_USER_ID } from "../../session/session";
import { checkSdCardCompatibility } from "../../shell/access/memorycard";
import type { ResourceParams } from "../../shell/links/resourceparams";

/** The record of a lecture and what the player needs. Nothing when it can't play; the student has then been told why. */
export function findLecture(params: ResourceParams) {
  const { resourceid, courseid, catid } = params;
  const type = params.supportdoc ? OBJECT_SUPPORT_DOCS : OBJECT_VIDEO;
  const record = params.resourceData ?? readRecord(type, resourceid, Resource);
  if (!record) return refuse(ERROR_MESSAGE);
  if (!checkSdCardCompatibility(courseid, catid, resourceid, type)) return undefined;
  const resources = CONTROLLER.getService("Resource");
  // The second value has two meanings: the address to play, or with the mode "error" the text for
  // the student.
  const [mode, address] = resources.getResourcePath(resourceid, courseid, catid, type, record);
  if (mode === "error") return refuse(address);

  const isLesson = CONTROLLER.getVariable("audioPrep") === true;
  // A link always starts at 0 and isn't resumed, so its earlier viewings aren't looked up.
  return {
    record,
    ...sourceOf(
      mode,
      address,
      CONTROLLER.getVariable("activeresourcepath"),
      isLesson ? record["format-type"] : "",
    ),
    ...(isLink(record) ? { time: 0, isResumed: false } : startOf(params, record)),
    poster: CONTROLLER.getService("ContentUtils").getResourcePosterPath(resourceid),
    isStretched: !record.tags?.some((tag) => tag.includes("disable_video_stretch")),
  };
}

/**
 * Returns undefined by type, so findLecture can show the reason and leave in one statement.
 */
function refuse(reason: string): undefined {
  corvane_dialog_show(reason);
}

/** Where a note, a bookmark or a solution begins, or where the student left the lecture. */
function startOf(
  { resourceid, courseid, chapterid, groupid, catid, ...params }: ResourceParams,
  record: Resource,
) {
  const query = { uid: OBJECT_USER_ID, resourceid, categoryid: catid, courseid, chapterid, groupid };
  const last = lastViewing(query);
  // Only null or undefined falls through to the next value: a solutionDuration of 0 wins over a
  // duration of 30 and means the very beginning.
  return startPoint(record.duration, params.solutionDuration ?? params.duration, last);
}
