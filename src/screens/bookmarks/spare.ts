import { html } from "lit-html";
import { OBJECT_VIDEO } from "../../config/constants";
import { ERROR_MESSAGE, INTERNET_ERROR } from "../../config/messages";
import { button, closeOpenDialog, corvane_dialog_show, openDialog } from "../../core/dialogs";
import { input } from "../../core/dom/page";
import { readRecord } from "../../core/objectstore";
import { platform } from "../../native";
import {
  type Bookmark,
  BookmarksService,
  type Change,
  type NewBookmark,
} from "../../services/bookmarks/bookmarks";
import { Resource } from "../../services/catalogue/records";
import { field } from "../../widgets/form/fields";
import { confirmRemoval, markIcon, setMark, TRY_LATER } from "./mark";

// For a view of a document's pages. `query` is that view's query text, which names the student and the document.

// The view may be a page of its own, without the controller.
const service = new BookmarksService();

export const pageBookmarkButton = (page: () => number, query: string) => html`
  <button type="button" id="pdf_bookmark" class="icon_button bookmark_wrapper" aria-label="Bookmark this page"
    aria-pressed="false" @click=${() => bookmark_page(page(), query)}>${markIcon(false)}</button>`;

/** Decodes as `unescape` does: each escape is one character. "null" for a key that isn't there. */
export function getQueryParameterPdf(name: string, query: string): string {
  const start = query.indexOf(`${name}=`);
  if (start < 0) return "null";
  const [value = ""] = query.slice(start + name.length + 1).split("&");
  return value.replace(/%u([\da-fA-F]{4})|%([\da-fA-F]{2})/g, (_, long, short) =>
    String.fromCharCode(Number.parseInt(long ?? short, 16)),
  );
}

/** Shows whether the page is bookmarked, if the portal tells. */
export function gettingBookmarkedStatus(page: number, query: string): void {
  const found = bookmarksOf(page, query);
  if (found) setMark("#pdf_bookmark", found.length > 0);
}

/** Offers to bookmark the page, or to remove the bookmark that it has. */
function bookmark_page(page: number, query: string): void {
  if (!platform.getNetworkState()) return corvane_dialog_show(INTERNET_ERROR);
  if (!page) return corvane_dialog_show("page is empty");
  const found = bookmarksOf(page, query);
  if (!found) return corvane_dialog_show(ERROR_MESSAGE);
  const last = found.at(-1);
  if (last) return delete_bookmark({ ...last, group_id: last.group_nid });
  const place = placeIn(query);
  const title = readRecord(OBJECT_VIDEO, place.nid, Resource)?.title ?? "";
  save_bookmark_pdf({ ...place, duration: String(page), title });
}

function save_bookmark_pdf(page: Omit<NewBookmark, "global_pin">): void {
  const save = () => {
    const title = input("bookmark_title").value.trim();
    if (!title) return corvane_dialog_show("Title is empty. Please enter the title.");
    const global_pin = input("global_pin").checked ? 1 : 0;
    send({ ...page, title, global_pin, action: "add" }, "Bookmark has been added");
  };
  openDialog(
    html`<h2>Add Bookmark</h2>`,
    html`
      <div class="new_bookmark">
        ${field({ id: "bookmark_title", label: "Enter the title", value: page.title })}
        <label class="choice"><input id="global_pin" type="checkbox" />Do you wish to make it a global bookmark?</label>
      </div>
      ${button("Save", save)} ${button("Cancel", closeOpenDialog)}`,
  );
}

function delete_bookmark(bookmark: { nid: string; bookmark_id: string; group_id?: string }): void {
  confirmRemoval(() => send({ ...bookmark, action: "delete" }, "Bookmark has been deleted"));
}

function send(change: Change, success: string): void {
  const result = service.updateBookmark(change);
  // A notice in passing leaves the typed title where it is.
  if (result === INTERNET_ERROR) return platform.showMessage(INTERNET_ERROR);
  if (result === "success") setMark("#pdf_bookmark", change.action === "add");
  corvane_dialog_show(result === "success" ? success : TRY_LATER);
}

function placeIn(query: string) {
  const read = (key: string) => getQueryParameterPdf(key, query);
  return {
    nid: read("nid"),
    course_id: read("course_id"),
    category_id: read("cat_id"),
    chapter_id: read("chapter_id"),
  };
}

/** Nothing when the portal doesn't tell. A view that was opened from a bookmark may not know the document's place. */
function bookmarksOf(page: number, query: string): Bookmark[] | undefined {
  const user_id = getQueryParameterPdf("uid", query);
  const all = service.getAllBookmarks({ uid: user_id });
  if (!Array.isArray(all)) return undefined;
  const place = placeIn(query);
  const isFromBookmark = getQueryParameterPdf("prev_view", query) === "bookmark";
  const wanted = { ...(isFromBookmark ? { nid: place.nid } : { ...place, user_id }), duration: String(page) };
  return all.filter((bookmark) =>
    Object.entries(wanted).every(([name, value]) => bookmark[name as keyof Bookmark] === value),
  );
}
