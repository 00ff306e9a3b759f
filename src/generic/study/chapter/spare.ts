import { corvane_confirm_dialog_show } from "../../../core/dialogs";
import { readRecord } from "../../../core/objectstore";
import { platform } from "../../../native";
import { Book } from "../../../services/catalogue/records";
import { OBJECT_USER_ID, USER_PRODUCT_TYPE } from "../../../session/session";
import { redownloadOrDeleteDownloadedContent } from "../../../shell/downloads/taps";
import { showUserSubscriptionError } from "../../access/subscription";
import { OBJECT_BOOK } from "../../config/constants";
import { CONTROLLER } from "../../controller";
import type { ChapterPlace } from "./downloads";

/** For a list of e-books that offers to renew them. */
export function bindReDownloadEbookClick(nid: string, { catid, courseid }: ChapterPlace): void {
  const book = readRecord(OBJECT_BOOK, nid, Book);
  if (!book) return;
  const bought =
    CONTROLLER.getService("Settings").getUserSubscriptions(OBJECT_USER_ID, catid, courseid) ?? [];
  if (USER_PRODUCT_TYPE !== "offline" && !bought.some(({ collection_id }) => collection_id === courseid))
    return showUserSubscriptionError();
  if (platform.isFileAvailableInInternalMemory(nid))
    return redownloadOrDeleteDownloadedContent({ read: () => book, mayTap: () => true }, { nid, courseid });
  corvane_confirm_dialog_show("Are you sure, you want to re-download this file?", () =>
    CONTROLLER.getService("ContentUtils").fileDownload(book, courseid, catid),
  );
}
