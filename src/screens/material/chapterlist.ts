/*
 * Gives lists such as the e-books their common frame. A subclass draws its list and hands it to
 * renderList with the kind and the items; that puts it into the content wrapper and then sees to
 * the downloads. Back leads to the category of the chapter.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import type { Item } from "../../services/content/contentfiles";
import { USER_PRODUCT_TYPE } from "../../session/session";
import { checkWatchedHours } from "../../shell/access/watchhours";
import { bindRedownloadResourceClick } from "../../shell/downloads/control";
import type { DownloadKind } from "../../shell/downloads/kinds";
import { closeOpen } from "../../shell/frame/back/back";
import { MavrinView } from "../../shell/frame/mavrinview";
import { studyState } from "../study/state";

/** A list in the place of a chapter's lectures, under the chapter screen's header and tabs. */
export abstract class ChapterListView<P extends unknown[] = []> extends MavrinView<P> {
  override get staysWithin(): boolean {
    return true;
  }

  /**
   * Stays empty, because the header of the chapter screen remains in place.
   */
  protected override renderHeader(): void {}

  protected renderList(list: unknown, kind: DownloadKind, items: Item[]): void {
    closeOpen("tour");
    this.renderTemplate(
      html`<div id="chapters_list_wrapper"><div id="chapter_content_wrapper" class="page lists">${list}</div></div>`,
      "content_wrapper",
    );
    checkWatchedHours();
    // Students with the "online" product get neither the download check nor the redownload taps.
    if (USER_PRODUCT_TYPE === "online") return;
    CONTROLLER.getService("ContentUtils").checkDownloadStatus(items);
    // The rows are looked up in the page, so this has to follow the rendering.
    for (const rows of document.querySelectorAll("#chapter_content_wrapper .list")) {
      bindRedownloadResourceClick(rows, kind);
    }
  }

  override onBack(): void {
    // The lectures should not open at the old place after the chapter has been left.
    studyState.SCROLL_POSITION = undefined;
    CONTROLLER.loadView("Category", CONTROLLER.place.catid);
  }
}
