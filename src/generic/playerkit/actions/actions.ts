/*
 * Connects the taps on a video's action icons and sends what they ask for. Taps in the action
 * areas are routed by the ACTIONS table, while the two delete controls for playlists have handlers
 * of their own. Categorizing needs the lid cookie; a report doesn't, and goes through a fetched
 * form in a dialog whose submit button sends it.
 */
import { getCookie } from "../page/cookies";
import { closeModal, dialogElement, fetchForm, login_popup, openModal } from "../page/dialog";
import { attribute, onTaps, routeTap, takeTap } from "../page/globals";
import { address, send_ajx } from "../page/requests";
import { constants } from "../player/params";
import {
  AddtoPlaylist,
  fieldValue,
  OnClickPlaylistContainer,
  OnDeletePlaylist,
  OnDeletePlaylistSong,
} from "./playlists";

const REPORT_DIALOG = "report-video-dialog";

/**
 * The keys are CSS selectors, matched by routeTap to find the handler.
 */
const ACTIONS = {
  ".playlist-icon": AddtoPlaylist,
  ".category-button": OnClickClippingCategory,
  ".report-video": ReportVideo,
};

export const VideoActionsManager = {
  initialize(): void {
    onTaps("#video-actions, .h-carousel", VideoActionsManager.OnClickVideoPallet);
    onTaps(".playlist-song-delete", OnDeletePlaylistSong);
    onTaps(".playlist-delete", OnDeletePlaylist);
  },
  OnClickVideoPallet: (tap: Event) => routeTap(tap, ACTIONS),
  OnClickPlaylistContainer,
  OnClickReportVideoSumbit,
  OnDeletePlaylistSong,
  OnDeletePlaylist,
};

export async function OnClickClippingCategory(button: Element): Promise<void> {
  const uid = getCookie("lid");
  if (!uid) return login_popup();
  const query = { songid: attribute(button, "songid"), catid: attribute(button, "catid"), uid };
  // The button is marked only after the request succeeded, so a failed one leaves the page as it
  // was.
  if (!(await send_ajx(address(`/update/${constants.video_menu_url}/category`, query)))) return;
  button.classList.add("category-active");
  document.querySelector(".categorize-text label")?.replaceChildren("Thank you for categorizing");
}

export async function ReportVideo(control: Element): Promise<void> {
  const query = { url: attribute(control, "youtube_id"), nid: attribute(control, "nid") };
  const form = await fetchForm(address("/report/video/form", query));
  const dialog = dialogElement(REPORT_DIALOG);
  openModal(dialog, { title: "Report a Problem", width: 275, height: 275 });
  // Replaces the form of an earlier report. The submit button looked up next belongs to the new
  // form, so the listener has to be added after this.
  dialog.replaceChildren(form);
  dialog.querySelector("#edit-submit")?.addEventListener("click", OnClickReportVideoSumbit);
}

/** A report that isn't sent stays open, with what was typed. */
async function OnClickReportVideoSumbit(tap: Event): Promise<void> {
  takeTap(tap);
  const dialog = dialogElement(REPORT_DIALOG);
  const typed = fieldValue(dialog, "#edit-desc");
  // With "no sound" typed, desc is the user agent followed by ";;no sound"; with nothing typed it
  // is the user agent alone. A missing cookie gives uid 0.
  const query = {
    youtube_id: fieldValue(dialog, "#edit-url"),
    desc: navigator.userAgent + (typed && `;;${typed}`),
    uid: getCookie("lid") || 0,
    nid: Number.parseInt(fieldValue(dialog, "#edit-nid"), 10),
  };
  if (await send_ajx(address("/report/video", query))) closeModal(dialog);
}
