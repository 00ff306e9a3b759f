import { getCookie } from "../page/cookies";
import { closeModal, dialogElement, fetchForm, login_popup, openModal } from "../page/dialog";
import { attribute, stopTap, takeTaps } from "../page/globals";
import { address, send_ajx } from "../page/requests";
import { constants } from "../player/params";
import { AddtoPlaylist, fieldValue, OnDeletePlaylist, OnDeletePlaylistSong } from "./playlists";

const ACTIONS = {
  ".playlist-icon": AddtoPlaylist,
  ".category-button": OnClickClippingCategory,
  ".report-video": ReportVideo,
};

export const VideoActionsManager = {
  initialize(): void {
    for (const area of document.querySelectorAll("#video-actions, .h-carousel")) {
      area.addEventListener("click", VideoActionsManager.OnClickVideoPallet);
    }
    takeTaps(".playlist-song-delete", OnDeletePlaylistSong);
    takeTaps(".playlist-delete", OnDeletePlaylist);
  },

  OnClickVideoPallet(tap: Event): void {
    for (const [selector, act] of Object.entries(ACTIONS)) {
      const control = (tap.target as Element).closest(selector);
      if (!control) continue;
      stopTap(tap);
      act(control);
    }
  },
};

async function OnClickClippingCategory(button: Element): Promise<void> {
  const uid = getCookie("lid");
  if (!uid) return login_popup();
  const query = { songid: attribute(button, "songid"), catid: attribute(button, "catid"), uid };
  if (!(await send_ajx(address(`/update/${constants.video_menu_url}/category`, query)))) return;
  button.classList.add("category-active");
  document.querySelector(".categorize-text label")?.replaceChildren("Thank you for categorizing");
}

async function ReportVideo(control: Element): Promise<void> {
  const query = { url: attribute(control, "youtube_id"), nid: attribute(control, "nid") };
  const form = await fetchForm(address("/report/video/form", query));
  const dialog = dialogElement("report-video-dialog");
  openModal(dialog, { title: "Report a Problem", width: 275, height: 275 });
  dialog.replaceChildren(form);
  dialog.querySelector("#edit-submit")?.addEventListener("click", (tap) => {
    stopTap(tap);
    OnClickReportVideoSumbit(dialog);
  });
}

/** A report that isn't sent stays open, with what was typed. */
async function OnClickReportVideoSumbit(dialog: Element): Promise<void> {
  const typed = fieldValue(dialog, "#edit-desc");
  const query = {
    youtube_id: fieldValue(dialog, "#edit-url"),
    desc: navigator.userAgent + (typed && `;;${typed}`),
    uid: getCookie("lid") || 0,
    nid: Number.parseInt(fieldValue(dialog, "#edit-nid"), 10),
  };
  if (await send_ajx(address("/report/video", query))) closeModal(dialog);
}
