/*
 * Lists the books of a chapter and opens the one that is tapped. Drawing and download checks are
 * left to the base class, which gets the books as its items. A tap passes through openBook, whose
 * checks decide whether the document screen loads.
 */
import { OBJECT_BOOK } from "../../config/constants";
import { CONTROLLER } from "../../core/controller";
import type { Book } from "../../services/catalogue/records";
import { passesGate } from "../../shell/access/mayopen";
import { checkSdCardCompatibility } from "../../shell/access/memorycard";
import { hasPages } from "../../shell/documents/file";
import { downloadControl } from "../../shell/downloads/control";
import { trackClick } from "../../shell/frame/analytics";
import { listebooks } from "../../widgets/lists/documentlists";
import { markTab } from "../study/chapter/course.templates";
import { ChapterListView } from "./chapterlist";

export class EbookListView extends ChapterListView<[courseid: string]> {
  protected override renderContent(courseid: string): void {
    const books = CONTROLLER.getService("Course").getEbooksForCourse(courseid).book;
    const list = listebooks(
      books,
      (book) => this.openBook(book, courseid),
      (nid) => downloadControl("book", nid, courseid),
    );
    this.renderList(list, "book", books);
    markTab("ebooks");
    // Prepares the document screen before a book is tapped.
    CONTROLLER.prepareView("BookItem");
  }

  /**
   * The tap is recorded even if the book is then refused. A refusal at one of the checks leaves
   * the list as it is.
   */
  private openBook(book: Book, courseid: string): void {
    trackClick("Learn_Screen_Ebook", "Learn Screen", "Learn_Ebook");
    if (!checkSdCardCompatibility(courseid, CONTROLLER.place.catid, "", "")) return;
    // The order matters: whether there are pages to show is asked only after the gate has let the
    // student through.
    if (passesGate(book.nid, courseid, OBJECT_BOOK) && hasPages(book, courseid)) {
      CONTROLLER.loadView("BookItem", book);
    }
  }
}
