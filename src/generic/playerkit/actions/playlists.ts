import { html, type TemplateResult } from "lit-html";
import { drawTemplate } from "../../../core/templates";
import { getCookie } from "../page/cookies";
import { closeModal, dialogElement, fetchForm, login_popup, openModal } from "../page/dialog";
import { attribute, pageGlobals, stopTap } from "../page/globals";
import { address, openPage, send_ajx, vesk_url } from "../page/requests";

const SIZE = { width: 230, height: 255 };

const playlists = () => pageGlobals.playlist_const ?? "playlist";
const video = () => pageGlobals.video ?? "video";
const path = (rest = "") => `/${encodeURIComponent(playlists())}${rest}`;
const uid = () => getCookie("lid") ?? "";
const named = (name: string) => html`<b><i>${name}</i></b>`;

export const fieldValue = (form: Element, selector: string) =>
  form.querySelector<HTMLInputElement>(selector)?.value ?? "";

export async function AddtoPlaylist(icon: Element): Promise<void> {
  if (!uid()) return login_popup();
  const form = await fetchForm(address(path("/dialog"), { song_id: attribute(icon, "songid"), uid: uid() }));
  const dialog = dialogElement(attribute(icon, "ref"));
  openModal(dialog, { title: "Add to Playlist", className: "playlist-container", ...SIZE });
  dialog.replaceChildren(form);
  dialog.addEventListener("click", OnClickPlaylistContainer);
}

export async function OnClickPlaylistContainer(tap: Event): Promise<void> {
  const dialog = tap.currentTarget as HTMLElement;
  const control = (tap.target as Element).closest(
    ".playlist-name, .create-new-playlist, .cancel-create-new-playlist, #addto-playlist-ok, #edit-submit",
  );
  if (!control) return;
  stopTap(tap);
  const songid = attribute(control, "song_id");
  if (control.matches(".playlist-name")) await addTo(dialog, songid, attribute(control, "playlist_name"));
  else if (control.matches(".create-new-playlist")) {
    dialog.replaceChildren(await fetchForm(address(path("/form"), { songid })));
  } else if (control.matches("#edit-submit")) await OnSaveNewPlaylist(dialog);
  else closeModal(dialog);
}

async function OnSaveNewPlaylist(dialog: Element): Promise<void> {
  const name = fieldValue(dialog, "#edit-name").trim();
  if (!name) return alert("Enter a name for the playlist!");
  const privacy = fieldValue(dialog, "[name=privacy]:checked");
  await addTo(dialog, fieldValue(dialog, "#edit-songid"), name, { privacy });
}

async function addTo(dialog: Element, songid: string, name: string, more = {}): Promise<void> {
  const query = { songid, [playlists()]: name, ...more, uid: uid() };
  if (!(await send_ajx(address(path("/videos/update"), query))) || !dialog.closest(".kit_dialog")) return;
  const confirmation = html`
    <p>The ${video()} has been added to the playlist ${named(name)}</p>
    <button type="button" id="addto-playlist-ok" class="hesmo_button">Ok</button>`;
  drawTemplate(confirmation, dialog);
}

export function OnDeletePlaylistSong(control: Element): void {
  const title = named(attribute(control, "song_title"));
  const query = {
    song_id: attribute(control, "nid"),
    uid: uid(),
    playlist_id: attribute(control, "playlist_id"),
  };
  askToDelete(
    `Delete Playlist ${video()}`,
    html`Are you sure you want to delete the ${video()} ${title} from this playlist?`,
    address(path("/video/delete"), query),
    attribute(control, "location"),
  );
}

export function OnDeletePlaylist(control: Element): void {
  askToDelete(
    "Delete Playlist",
    html`Are you sure you want to delete the playlist ${named(attribute(control, "node_title"))}?`,
    address(path("/delete"), { playlist_id: attribute(control, "nid") }),
    vesk_url(path()),
  );
}

function askToDelete(title: string, question: TemplateResult, request: string, pageAfter: string): void {
  const dialog = dialogElement("msg");
  const yes = async () => {
    closeModal(dialog);
    if (await send_ajx(request)) openPage(pageAfter);
  };
  const buttons = html`
    <button type="button" class="hesmo_button" @click=${yes}>Yes</button>
    <button type="button" class="hesmo_button" @click=${() => closeModal(dialog)}>No</button>`;
  openModal(dialog, { title, buttons, ...SIZE });
  drawTemplate(question, dialog);
}
