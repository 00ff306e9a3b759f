import { disableZoom, enableZoom, replaceWrappers } from "../../core/dom/page";
import { platform } from "../../native";
import { Book } from "../../services/catalogue/records";
import { ebookitem, viewerQuery } from "../../shell/documents/frame";
import type { ResourceParams } from "../../shell/links/resourceparams";
import { CONTROLLER } from "../controller";
import { ContentView } from "./contentview";
import { document_filetype_notpdf } from "./resource/documents";
import { drawInto, offerViewing } from "./resource/stage";
import { updateTask } from "./task";

/** A document's record, with what its opener adds. */
interface BookParams
  extends Partial<Book>,
    Partial<Pick<ResourceParams, "courseid" | "chapterid" | "solution_embed" | "mode" | "task_status">> {
  topic?: string[];
  /** The place of a document that the resource screen hands on. */
  searchcid?: string;
  searchcatid?: string;
  searchchapterid?: string;
  page?: string | number;
  updateVideoViewHistory?: string;
  task_id?: string;
  /** The test whose question paper it is. */
  quizid?: string;
  /** A PDF that has no record, only its encoded address in `path`. */
  pdftype?: "link";
  path?: string;
}

/** A document, page by page. Whoever opens it has checked that it may open. */
export class BookItemView extends ContentView<[book: BookParams]> {
  #paperOf: string | undefined;

  protected override goBack(): void {
    if (!this.#paperOf) return super.goBack();
    CONTROLLER.loadView("QuestionPapers", this.#paperOf);
  }

  protected override renderContent(params: BookParams): void {
    this.#paperOf = params.quizid;
    const place = this.solution ? ".solution_embed_wrapper" : "#content_wrapper";
    // A web view shows no PDF by itself.
    if (params.pdftype === "link")
      return drawInto(place, document_filetype_notpdf({ link: decodeURI(params.path ?? "") }));
    const book = Book(params);
    if (!book) return this.showMissing();

    const courseid = params.courseid || params.searchcid || (CONTROLLER.getVariable("activecourseid") ?? "");
    const query = viewerQuery(book, courseid, params.page);
    CONTROLLER.setVariable("resourcevvhmode", query.nstatus === "online" ? 1 : 0);
    if (!this.solution) {
      replaceWrappers();
      // A video may have come before it.
      platform.keepScreenOff();
      platform.setStatusAndNavigationBar(true);
    }
    platform.setDeviceOrientation("remove");
    enableZoom();
    this.life.addEventListener("abort", disableZoom);
    drawInto(place, ebookitem(query));

    const viewed = {
      ...params,
      resourceid: book.nid,
      courseid,
      groupid: CONTROLLER.getVariable("activegroupid") ?? "",
      catid: CONTROLLER.getVariable("activecatid") || (params.searchcatid ?? ""),
      chapterid: params.chapterid || params.topic?.[0] || (params.searchchapterid ?? ""),
    };
    offerViewing({ params: viewed, life: this.life });
    updateTask(params.mode, params.task_id, params.task_status);
  }
}
