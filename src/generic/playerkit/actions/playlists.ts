/*
 * Adds videos to playlists and deletes videos or whole playlists. Adding runs through one dialog,
 * kept in referer: AddtoPlaylist fills it with a fetched form, and later taps in it are routed by
 * STEPS to choosing a playlist, creating one or closing. Both ways of adding end in addTo, which
 * shows the confirmation in the same dialog. Deleting asks first, in a separate dialog, and then
 * opens another page.
 */
import { html, type TemplateResult } from "lit-html";
import { drawTemplate } from "../../../core/markup/templates";
import { getCookie } from "../page/cookies";
import { closeModal, dialogElement, fetchForm, isModal, login_popup, openModal } from "../page/dialog";
import { attribute, pageGlobals, routeTap, takeTap } from "../page/globals";
import { address, openPage, send_ajx, vesk_url } from "../page/requests";

const SIZE = { width: 230, height: 255 };

/**
 * A function, so that the page's global is read at each use and not once at loading.
 */
const playlists = () => pageGlobals.playlist_const ?? "playlist";
const video = () => pageGlobals.video ?? "video";
/**
 * With the default name, path("/dialog") gives "/playlist/dialog" and path() gives "/playlist".
 */
const path = (rest = "") => `/${encodeURIComponent(playlists())}${rest}`;
const uid = () => getCookie("lid") ?? "";
/**
 * lit-html inserts the name as text, so markup characters in it are shown as they are.
 */
const named = (name: string) => html`<b><i>${name}</i></b>`;

export const fieldValue = (form: Element, selector: string) =>
  form.querySelector<HTMLInputElement>(selector)?.value ?? "";

/** The element that serves as the playlist dialog. */
let referer: HTMLElement | undefined;

export async function AddtoPlaylist(icon: Element): Promise<void> {
  if (!uid()) return login_popup();
  const form = await fetchForm(address(path("/dialog"), { song_id: attribute(icon, "songid"), uid: uid() }));
  referer = dialogElement(attribute(icon, "ref"));
  openModal(referer, { title: "Add to Playlist", className: "playlist-container", ...SIZE });
  referer.replaceChildren(form);
  // Adding the same function to the same element again has no effect, so reopening the dialog
  // doesn't make a tap count twice.
  referer.addEventListener("click", OnClickPlaylistContainer);
}

const close = () => referer && closeModal(referer);

/**
 * Besides the elements of the fetched forms, this names the Ok button that addto_playlist_popup
 * draws.
 */
const STEPS = {
  ".playlist-name": OnPlaylistSelection,
  ".create-new-playlist": OnCreatePlaylist,
  "#edit-submit": OnSaveNewPlaylist,
  ".cancel-create-new-playlist, #addto-playlist-ok": close,
};

export function OnClickPlaylistContainer(tap: Event): void {
  routeTap(tap, STEPS);
}

export function OnPlaylistSelection(control: Element): Promise<void> {
  return addTo(attribute(control, "song_id"), attribute(control, "playlist_name"));
}

export async function OnCreatePlaylist(control: Element): Promise<void> {
  const form = await fetchForm(address(path("/form"), { songid: attribute(control, "song_id") }));
  // The dialog may have been closed while the form was loading; the form is then dropped.
  if (referer && isModal(referer)) referer.replaceChildren(form);
}

export async function OnSaveNewPlaylist(): Promise<void> {
  if (!referer) return;
  // A name of blanks only becomes empty and is turned down below, before anything is sent.
  const name = fieldValue(referer, "#edit-name").trim();
  if (!name) return alert("Enter a name for the playlist!");
  const privacy = fieldValue(referer, "[name=privacy]:checked");
  await addTo(fieldValue(referer, "#edit-songid"), name, { privacy });
}

async function addTo(songid: string, name: string, more = {}): Promise<void> {
  // The playlist's name goes under a computed key, by default "playlist". As uid comes last,
  // nothing in more can replace it.
  const query = { songid, [playlists()]: name, ...more, uid: uid() };
  if (await send_ajx(address(path("/videos/update"), query))) addto_playlist_popup(name);
}

export function addto_playlist_popup(name: string): void {
  const confirmation = html`
    <p>The ${video()} has been added to the playlist ${named(name)}</p>
    <button type="button" id="addto-playlist-ok" class="hesmo_button">Ok</button>`;
  // As in OnCreatePlaylist, an answer that comes after closing draws nothing.
  if (referer && isModal(referer)) drawTemplate(confirmation, referer);
}

export function OnDeletePlaylistSong(tap: Event): void {
  const control = takeTap(tap);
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

export function OnDeletePlaylist(tap: Event): void {
  const control = takeTap(tap);
  askToDelete(
    "Delete Playlist",
    html`Are you sure you want to delete the playlist ${named(attribute(control, "node_title"))}?`,
    address(path("/delete"), { playlist_id: attribute(control, "nid") }),
    vesk_url(path()),
  );
}

/**
 * Both deletions come through here. The dialog closes at once on Yes, and pageAfter opens only if
 * the request succeeded; on No nothing is sent.
 */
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
