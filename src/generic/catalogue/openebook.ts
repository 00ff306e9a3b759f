import { refuse } from "../../core/dialogs";
import { showProgress } from "../../core/life/progress";
import { readRecord } from "../../core/objectstore";
import { id, list, record } from "../../core/shape";
import { Book } from "../../services/catalogue/records";
import type { Hit } from "../../services/catalogue/search";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { askForCard, isOffInsertedCard } from "../access/card";
import { isResourcePlayable } from "../access/gate";
import { OBJECT_BOOK } from "../config/constants";
import { FILE_NOT_AVAILABLE, NO_RESOURCE_ERROR } from "../config/messages";
import { CONTROLLER } from "../controller";
import { openInChapter } from "../groups/product";

const Topics = record({ topic: list(id) });

type Place = Pick<Hit, "nid" | "catid" | "courseid">;

/** False once the learner has been told why it stays shut. */
export const openEbook = (book: Place) => openInChapter(book.courseid, () => open(book));

function open({ nid, catid, courseid }: Place): boolean {
  const book = readRecord(OBJECT_BOOK, nid, Book);
  if (!book) return refuse(NO_RESOURCE_ERROR);
  if (isOffInsertedCard(catid, courseid)) return askForCard(courseid);
  const { filestatus } = CONTROLLER.getService("ContentUtils").isFileAvailable(
    nid,
    book.youtube_id,
    courseid,
    "ebook",
  );
  if (USER_PRODUCT_TYPE === "offline" && filestatus !== "Available") return refuse(FILE_NOT_AVAILABLE);
  if (filestatus === "Not Available") {
    using _loading = showProgress();
    const answer = isResourcePlayable(nid, courseid, OBJECT_BOOK, catid);
    if (answer === false) return false;
  }
  // The view history is kept by topic.
  const history = Topics(book)?.topic.length ? {} : { updateVideoViewHistory: "false" };
  CONTROLLER.loadView("BookItem", { ...book, courseid, ...history });
  return true;
}
