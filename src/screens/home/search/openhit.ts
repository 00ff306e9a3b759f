/*
 * Opens the lecture, document or e-book behind a search hit. Both functions are a chain of checks,
 * each of which can end the call, and CONTROLLER.loadView comes last. The user's product type
 * decides how strictly a missing e-book file is taken.
 */
import { OBJECT_BOOK, OBJECT_VIDEO } from "../../../config/constants";
import { FILE_NOT_AVAILABLE } from "../../../config/messages";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show } from "../../../core/dialogs";
import { readRecord } from "../../../core/objectstore";
import { guard } from "../../../native/guard";
import { Book, Resource } from "../../../services/catalogue/records";
import type { Hit } from "../../../services/catalogue/search";
import { USER_PRODUCT_TYPE } from "../../../session/session";
import { passesGate } from "../../../shell/access/mayopen";
import { checkSdCardCompatibility } from "../../../shell/access/memorycard";
import { requireInternet } from "../../../shell/frame/online";

/** Documents stand among the lectures, and are found with them. */
export const openVideo = guard("openVideo", ({ nid, catid, groupid, courseid, chapterid }: Hit) => {
  const params = { catid, groupid, courseid, chapterid, resourceid: nid };
  if (!checkSdCardCompatibility(courseid, catid, nid, OBJECT_VIDEO)) return;
  if (!passesGate(nid, courseid, OBJECT_VIDEO, catid, { isPlaying: true })) return;
  // Read only to tell a document from a lecture. A missing record isn't an error here: the hit
  // then goes to "Resource", which is given nothing but ids.
  const record = readRecord(OBJECT_VIDEO, nid, Resource);
  const [mode, message] = CONTROLLER.getService("Resource").getResourcePath(nid, courseid, catid);
  if (mode === "error") corvane_dialog_show(message);
  else if (record?.type === "Document") CONTROLLER.loadView("BookItem", { ...record, courseid, chapterid });
  else CONTROLLER.loadView("Resource", params);
});

export const openEbook = guard("openEbook", ({ nid, catid, courseid }: Hit) => {
  const book = readRecord(OBJECT_BOOK, nid, Book);
  // Without a record there is neither a youtube_id to ask about nor a book to hand to the view, so
  // the tap ends without a message.
  if (!book || !checkSdCardCompatibility(courseid, catid, nid, OBJECT_BOOK)) return;
  if (USER_PRODUCT_TYPE === "online" && !requireInternet()) return;
  if (!passesGate(nid, courseid, OBJECT_BOOK)) return;
  const { filestatus } = CONTROLLER.getService("ContentUtils").isFileAvailable(
    nid,
    book.youtube_id,
    courseid,
    "ebook",
  );
  if (USER_PRODUCT_TYPE === "offline" && filestatus !== "Available")
    return corvane_dialog_show(FILE_NOT_AVAILABLE);
  // Offline, anything but "Available" is refused. A hybrid product can fall back on the network,
  // so only "Not Available" asks for it.
  if (USER_PRODUCT_TYPE === "hybrid" && filestatus === "Not Available" && !requireInternet()) return;
  CONTROLLER.loadView("BookItem", { ...book, courseid });
});
