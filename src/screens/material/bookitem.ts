/*
 * Shows a document in the viewer, either as a screen of its own or as a solution inside the layer
 * of a quiz. render stores the book and picks the way by staysWithin; both ways end in
 * renderContent, which draws the viewer and notes the viewing. What must be undone hangs on the
 * abort of the view's life. Going back ends the view first, then turns the device, and then
 * onClickBack chooses the next screen.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { disableZoom, enableZoom, replaceWrappers } from "../../core/dom/page";
import { hasId } from "../../core/lists";
import { platform } from "../../native";
import type { Book } from "../../services/catalogue/records";
import { ebookitem, viewerQuery } from "../../shell/documents/frame";
import { openDocumentViewing } from "../../shell/documents/viewing";
import { drawSolution } from "../../shell/frame/back/solution";
import { currentWayBack, openWayBack } from "../../shell/frame/back/wayback";
import { drawContent, MavrinView } from "../../shell/frame/mavrinview";

/** A document's record, with what its opener adds. */
interface BookParams extends Book {
  /** The chapter, while none is open. */
  courseid?: string;
  /** The topic, for a document among its lectures. */
  chapterid?: string;
  /**
   * The page at which the viewer opens.
   */
  page?: string | number;
  /** The test whose question paper this is. */
  quizid?: string;
  /**
   * Only the string "false" keeps the viewing out of the history; without a value it is noted.
   */
  updateVideoViewHistory?: "false";
  /** Explains an answer, in the layer that the quiz has opened. */
  solution_embed?: boolean;
}

const DISCLAIMER_TIME = 5000;

const disclaimer = html`<img id="ebook-disclaimer" src="../images/disclaimer.jpg"
  alt="For your own study only. Do not copy, share or sell this material." />`;

/** A document, page by page, over the whole window. Whoever opens it has checked that it may open. */
export class BookItemView extends MavrinView<[book: BookParams]> {
  /**
   * Undefined until render has run; staysWithin is false until then.
   */
  #book?: BookParams;

  override get staysWithin(): boolean {
    return this.#book?.solution_embed === true;
  }

  /**
   * The book must be stored before staysWithin is asked, since that reads it. A solution without a
   * layer in the page draws nothing.
   */
  override render(book: BookParams): void | Promise<void> {
    this.#book = book;
    if (!this.staysWithin) {
      replaceWrappers();
      return drawContent(this.life, () => this.renderContent(book));
    }
    const layer = this.enterSolution();
    return layer ? drawSolution(layer, () => this.renderContent(book, layer)) : undefined;
  }

  protected override renderContent(
    book: BookParams,
    place = document.querySelector("#content_wrapper"),
  ): void {
    if (!place) return;
    // The open chapter wins over the one in the record. An empty string counts as none, so it
    // falls through as well.
    const courseid = CONTROLLER.place.courseid || book.courseid || "";
    const query = viewerQuery(book, courseid, book.page);
    // 1 for a streamed document, 0 for a copy on the device; the variable and the history get the
    // same number.
    const viewmode = query.nstatus === "online" ? 1 : 0;
    CONTROLLER.setVariable("resourcevvhmode", viewmode);
    platform.setDeviceOrientation("remove");
    enableZoom();
    // Zooming lasts as long as this view, whichever way it ends.
    this.life.addEventListener("abort", disableZoom);
    this.renderTemplate(html`${ebookitem(query)}${disclaimer}`, place);
    this.after(DISCLAIMER_TIME, () => place.querySelector("#ebook-disclaimer")?.remove());
    if (book.updateVideoViewHistory !== "false") this.noteViewing(book, courseid, viewmode);
  }

  override onBack(): void {
    // The device may be turning already.
    if (this.life.aborted) return;
    // Ending first aborts the life, so a second press during the turn stops at the check above.
    this.end();
    turnTo("portrait", () => this.onClickBack());
  }

  override end(): void {
    // A notification may lead away while the device lies on its side.
    const { targetViewname } = CONTROLLER;
    // When the next screen is another document or a video, the orientation is left to it. A
    // solution leaves it alone too, as the quiz is still beneath.
    const isTakenOver = targetViewname === "BookItem" || targetViewname === "Resource";
    if (!this.life.aborted && !isTakenOver && !this.staysWithin) platform.setDeviceOrientation("portrait");
    super.end();
  }

  /** The quiz stays the active screen. */
  private enterSolution(): Element | null {
    CONTROLLER.keepActiveView();
    const layer = document.querySelector(".solution_embed_wrapper");
    // Closing the dialog ends this view, as no other screen is loaded that would do it.
    if (layer) this.listen(layer, "dialogclose", () => this.end());
    return layer;
  }

  /**
   * Opens the history entry now and, for a screen of its own, completes it through the returned
   * function when the life ends.
   */
  private noteViewing(book: BookParams, courseid: string, viewmode: 0 | 1): void {
    const [first] = courseid ? CONTROLLER.getService("Course").getChaptersForCourse(courseid).topic : [];
    // The topic given by the opener comes first, then that of the chapter's first topic, then an
    // empty string.
    const place = {
      resourceid: book.nid,
      courseid,
      groupid: CONTROLLER.place.groupid,
      categoryid: CONTROLLER.place.catid,
      chapterid: book.chapterid ?? first?.chapter ?? "",
    };
    const updateVideoViewHistory = openDocumentViewing(place, book.duration ?? "", viewmode);
    if (!this.staysWithin) this.life.addEventListener("abort", updateVideoViewHistory);
  }

  /**
   * A question paper returns to its test. A book that is listed in the chapter returns to the
   * books tab if the way back is the chapter. Anything else, such as a document among the
   * lectures, takes the ordinary way back.
   */
  private onClickBack(): void {
    const { nid = "", quizid = "" } = this.#book ?? {};
    replaceWrappers();
    if (quizid) return CONTROLLER.loadView("QuestionPapers", quizid);
    const { courseid } = CONTROLLER.place;
    // A function, so that the books are looked up only when the way back is a chapter.
    const isListed = () => hasId(CONTROLLER.getService("Course").getEbooksForCourse(courseid).book, nid);
    if (currentWayBack()[0] === "Course" && isListed()) CONTROLLER.loadView("Course", courseid, "ebooks");
    else openWayBack();
  }
}
