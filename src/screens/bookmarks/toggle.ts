/*
 * Adds and removes bookmarks on behalf of the lecture buttons and the bookmarks list. Adding first
 * looks for an existing bookmark and, if there is one, turns into an offer to remove it. Callers
 * learn of a change through a callback, which is told only what the portal has confirmed.
 */
import { ERROR_MESSAGE } from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { platform } from "../../native";
import { guard } from "../../native/guard";
import type { Bookmark, NewBookmark } from "../../services/bookmarks/bookmarks";
import { OBJECT_USER_ID } from "../../session/session";
import { requireInternet } from "../../shell/frame/online";
import { confirmRemoval, TRY_LATER } from "./mark";

const service = () => CONTROLLER.getService("Bookmarks");
const medium = () => (CONTROLLER.getVariable("audioPrep") ? "Audio" : "Video");

/** Bookmarks a lecture, or offers to remove the bookmark that it has. `show` is told what then holds. */
export const add_bookmark = guard(
  "add_bookmark",
  (lecture: NewBookmark, show: (isMarked: boolean) => void) => {
    if (!requireInternet()) return;
    // Asked afresh at each click, so the portal's list decides between adding and removing, not
    // the button's look.
    const marked = service().getAllBookmarks({ ...lecture, uid: OBJECT_USER_ID, filter: "get_bookmarks" });
    if (!Array.isArray(marked)) return corvane_dialog_show(ERROR_MESSAGE);
    const found = marked.find(({ nid }) => nid === lecture.nid);
    if (found) {
      // Corrects a button that was drawn without the mark, even if the student then cancels the
      // removal.
      show(true);
      return remove_bookmark(found, () => show(false));
    }

    using _bookmarking = showProgress("Bookmarking..");
    const result = service().updateBookmark({ ...lecture, action: "add" });
    if (result !== "success") return platform.showMessage("Error bookmarking video , Please try again later");
    show(true);
    platform.showMessage(`The ${medium().toLowerCase()} has been added in your bookmarks`);
  },
);

/** Asks first. */
export function remove_bookmark(bookmark: Bookmark, onRemoved: () => void, failure = TRY_LATER): void {
  const remove = () => {
    // Checked again, since the connection may have gone while the question stood open.
    if (!requireInternet()) return;
    using _removing = showProgress("Removing bookmark..");
    // The change names the group group_id, while the bookmark has it as group_nid.
    const result = service().updateBookmark({ ...bookmark, group_id: bookmark.group_nid, action: "delete" });
    if (result !== "success") return platform.showMessage(failure);
    platform.showMessage(`The ${medium()} has been removed from the bookmark section`);
    onRemoved();
  };
  confirmRemoval(guard("remove_bookmark", remove));
}
