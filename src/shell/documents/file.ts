/*
 * Tells a caller whether to open a document, and speaks to the student when it can't. File state,
 * product and network go to decideByFile, and the step it names becomes a plain true, a message or
 * the download dialog.
 */
import {
  FILE_DOWNLOAD_IN_PROGRESS,
  FILE_NOT_AVAILABLE_AND_DOWNLOAD,
  INTERNET_ERROR,
} from "../../config/messages";
import { CONTROLLER } from "../../core/controller";
import { corvane_dialog_show } from "../../core/dialogs";
import { platform } from "../../native";
import type { Book } from "../../services/catalogue/records";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { showDownloadDialog } from "../access/downloaddialogs";
import { decideByFile } from "./filerule";

/** Whether a document's pages can be had now; if not, the student has been told, or offered the download. */
export function hasPages(book: Book, courseid: string, { offersOffline = false } = {}): boolean {
  const file = CONTROLLER.getService("ContentUtils").isFileAvailable(
    book.nid,
    book.youtube_id,
    courseid,
    "ebook",
  );
  const step = decideByFile(file, USER_PRODUCT_TYPE, platform.getNetworkState());
  if (step === "open") return true;
  // With offersOffline set, "offline" passes the second branch and ends in the download dialog, as
  // "download" does.
  if (step === "wait") corvane_dialog_show(FILE_DOWNLOAD_IN_PROGRESS);
  else if (step === "offline" && !offersOffline) corvane_dialog_show(INTERNET_ERROR);
  else showDownloadDialog(FILE_NOT_AVAILABLE_AND_DOWNLOAD, book, courseid);
  // Also false when a download was just offered: the caller has to ask again later.
  return false;
}
