/*
 * Lets an editor add, change, import and remove the items of a video's index or transcript.
 * Adding, editing and importing open a portal form in a framed dialog, while removal is a request
 * followed by a reload. One factory builds the manager for either kind of item and ties the page's
 * controls to its methods through their action attributes.
 */
import { dialogElement, openModal } from "../page/dialog";
import { attribute, onTaps, takeTap } from "../page/globals";
import { address, reloadPage, send_ajx } from "../page/requests";
import { KitManager } from "../player/manager";

/**
 * In pixels. The dialog is higher than its frame, by 60 or 80 in the uses below, which leaves room
 * around the form.
 */
interface Heights {
  dialog: number;
  frame: number;
}

/** The portal's form does the saving. */
function openForm(
  title: string,
  path: string,
  query: Record<string, string | number>,
  heights: Heights,
): void {
  const element = dialogElement("add_index_item_dialog");
  openModal(element, { title, width: 600, height: heights.dialog, className: "framed" });
  // The dialog flag comes last, so a query entry of the same name can't replace it.
  const src = address(path, { ...query, dialog: "true" });
  const frame = { id: "item_add", title, src, width: 580, height: heights.frame };
  element.replaceChildren(Object.assign(document.createElement("iframe"), frame));
}

/**
 * The methods call each other through the manager constant and not through this, so they also work
 * when spread into another object, as for transcripts below. Replacing a method on such a copy
 * doesn't change what the controls call.
 */
function itemManager(noun: string, controls: string, type: Record<string, string>, heights: Heights) {
  const manager = {
    addItem(indexid: string): void {
      KitManager.pauseVideo();
      // Whole seconds, so 12.9 becomes 12; with no time to be had the item starts at 0.
      const videoDuration = Math.floor(KitManager.getTime() ?? 0);
      openForm(
        `New ${noun} Item`,
        "/node/add/video-index-item",
        { ...type, indexid, videoDuration },
        heights,
      );
    },

    editItem(itemId: string): void {
      if (!itemId) return alert(`Please Select a ${noun} Item to Edit`);
      KitManager.pauseVideo();
      // Encoding keeps the id within one segment of the path: a/b becomes a%2Fb.
      openForm(`Edit ${noun} Item`, `/node/${encodeURIComponent(itemId)}/edit`, {}, heights);
    },

    async removeItem(itemId?: string): Promise<void> {
      if (!itemId) return alert(`Please Select a ${noun} Item to Remove`);
      if (!confirm("Are you sure to you want to delete this?")) return;
      // The page reloads only on a truthy reply; otherwise it stays as it is.
      if (await send_ajx(address("/vesk/content/delete", { nid: itemId }))) reloadPage();
    },

    initAdminActions(indexid: string): void {
      onTaps(controls, (tap) => {
        const control = takeTap(tap);
        const action = attribute(control, "action");
        if (action === "add") manager.addItem(indexid);
        // The id is read at the tap, so a control whose attribute has changed since the page
        // loaded acts on the new item.
        if (action === "edit") manager.editItem(attribute(control, "itemid"));
        if (action === "remove") manager.removeItem(attribute(control, "itemid"));
        // Only the transcript manager has a type, so an import control does nothing for an index.
        if (action === "import" && type.type) importItem(indexid);
      });
    },
  };
  return manager;
}

function importItem(indexid: string): void {
  openForm("Import Items", "/reviewer/transcriptitem/import", { id: indexid }, { dialog: 380, frame: 300 });
}

export const IndexItemManager = itemManager("Index", ".index-item-action", {}, { dialog: 600, frame: 540 });

export const TranscriptItemManager = {
  ...itemManager("Transcript", ".index-transcript-item", { type: "transcript" }, { dialog: 510, frame: 450 }),
  importItem,
};
