import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { button, closeOpenDialog, openDialog } from "../../core/dialogs";
import { platform } from "../../native";
import { PlayerManager } from "../../player/manager";
import type { Resource } from "../../services/catalogue/records";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { openResource, setMediaTitles } from "./openresource";
import { endMessage, playlist } from "./playlist";

/** Opens the next lecture (1) or the previous one (-1). */
export type Move = (step: 1 | -1, isNotification?: boolean) => void;

/**
 * The ways on from a lecture, which the media notification names. None from one that its topic doesn't list; from a
 * bookmark all lead back to the others.
 */
export function movesFrom(params: ResourceParams, record: Resource, life: AbortSignal): Move | undefined {
  if (params.mode === "bookmark") {
    setMediaTitles([record], record);
    return () => CONTROLLER.onBack();
  }
  const { catid, groupid, courseid, chapterid, resourceid } = params;
  const { topic } = CONTROLLER.getService("Course").getChaptersForCourse(courseid);
  const contentOf = (nid: string) => CONTROLLER.getService("Chapter").getResourcesForChapter(nid).content;
  const list = playlist(topic, chapterid, contentOf);
  const place = list.findIndex((item) => item.nid === resourceid && item.chapterid === chapterid);
  const listed = list[place];
  if (!listed) {
    setMediaTitles([record], record);
    return undefined;
  }
  setMediaTitles(list, listed);
  return (step, isNotification = false) => {
    const next = list[place + step];
    if (!next) return reportEnd(step, isNotification, life);
    const lecture = { catid, groupid, courseid, chapterid: next.chapterid, resourceid: next.nid };
    if (!openResource(lecture)) PlayerManager.pauseVideo();
  };
}

/** Audio lessons follow each other by themselves, also while the app is in the background. */
export function playNextLesson(move: Move): void {
  CONTROLLER.setVariable("audioprep_next", true);
  move(1, platform.getPreference("isAppMinimized") === "true");
  // After the last one nobody has asked for it.
  CONTROLLER.setVariable("audioprep_next", false);
}

function reportEnd(step: 1 | -1, isNotification: boolean, life: AbortSignal): void {
  const isAudio = CONTROLLER.getVariable("audioPrep") === true;
  const text = endMessage(step, isAudio, isNotification);
  PlayerManager.pauseVideo();
  if (isAudio || isNotification) {
    platform.showMessage(text);
    if (!isNotification) CONTROLLER.onBack();
    return;
  }
  const dialog = openDialog(text, html`${button("Ok", closeOpenDialog)}`);
  dialog.addEventListener("dialogclose", () => PlayerManager.playVideo(), { signal: life });
}
