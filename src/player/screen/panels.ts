/*
 * Opens the menu, the notes form and the index over a lecture. Notes and index go through
 * openPanel, which pauses the lecture before the layer opens; playback resumes from a close
 * callback or from the panel's "dialogclose" event. The menu leaves the lecture as it is and is
 * redrawn while time advances.
 */
import { render } from "lit-html";
import { closeLayer, corvane_dialog_show, openLayer } from "../../core/dialogs";
import type { VideoIndex } from "../../services/content/resource";
import { openMenu } from "../../shell/frame/menus/rightmenu";
import { PlayerManager } from "../manager";
import { playerState } from "../state";
import { saveNotes } from "./savenote";
import { menu, notes, videoindex } from "./templates";

/** On a weak network the lecture may begin only while its menu is open. */
export function openLectureMenu(takeNotes: () => void, showIndex?: () => void): void {
  const entries = () => menu(hasBegun(), takeNotes, showIndex);
  const layer = openMenu(entries());
  // Entries drawn disabled become usable here once hasBegun turns true. After the layer has left
  // the page, isConnected keeps the handler from drawing.
  PlayerManager.currPlayer?.on("timeupdate", () => layer.isConnected && render(entries(), layer));
}

/** True as well for a lecture that was paused before its first second has entered the history. */
function hasBegun(): boolean {
  const { currPlayer } = PlayerManager;
  const showsPicture = !!currPlayer && !currPlayer.isMoving && currPlayer.position > 0;
  return showsPicture || playerState.OBJECT_VIDEO_DETAILS !== undefined;
}

// What opens over a lecture, which waits meanwhile. `life` is that of its screen.

export function openNotes(resourceid: string, life: AbortSignal, { playsAfterBack = true } = {}): void {
  const close = () => {
    closeLayer(panel);
    PlayerManager.playVideo();
  };
  const save = (event: Event) => {
    event.preventDefault();
    // Only an empty field is refused, with the panel left open; spaces alone count as text.
    if (!field?.value) {
      field?.focus();
      return corvane_dialog_show("Please enter some notes");
    }
    saveNotes(resourceid, PlayerManager.getTime() ?? 0, field.value);
    close();
  };
  const content = notes(save, close);
  const panel = openPanel({ id: "notes_text_wrapper", "aria-label": "Take Notes" }, content, life);
  // Without this listener only `close` resumes the lecture, so a panel dismissed in another way
  // leaves it paused.
  if (playsAfterBack) playAfter(panel);
  const field = panel.querySelector("textarea");
  field?.focus();
}

export function openIndex({ items }: VideoIndex, life: AbortSignal): void {
  const close = () => closeLayer(panel);
  const open = (start: number) => {
    close();
    PlayerManager.seekVideo(start);
  };
  const content = videoindex(items, open, close);
  const panel = openPanel({ id: "video_index_container", "aria-label": "Index" }, content, life);
  playAfter(panel);
}

function openPanel(...panel: Parameters<typeof openLayer>): HTMLElement {
  PlayerManager.pauseVideo();
  return openLayer(...panel);
}

function playAfter(panel: Element): void {
  panel.addEventListener("dialogclose", () => PlayerManager.playVideo());
}
