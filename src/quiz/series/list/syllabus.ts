/*
 * Shows the syllabus handed to it in a sandboxed frame if it is a web page and as plain text
 * otherwise, and returns to the collection it came from.
 */
import { html } from "lit-html";
import { CONTROLLER } from "../../../core/controller";
import { sandboxFor } from "../../../core/markup/sandbox";
import type { CollectionParams } from "../../../core/origin";
import { hideFooter } from "../../../shell/places/footer";
import { TestsView } from "../testsview";
import { isWebPage } from "./schedule";

/** A collection's schedule: a web page, or any other text as it stands. */
export class SyllabusView extends TestsView<[syllabus: string, collection?: CollectionParams]> {
  /**
   * Kept from renderContent for onBack, which receives no arguments.
   */
  #collection?: CollectionParams;

  override getTitle(): string {
    return "Syllabus";
  }

  protected override renderContent(syllabus: string, collection?: CollectionParams): void {
    this.#collection = collection;
    // lit-html inserts the text as text, so any markup in it appears as characters.
    const content = isWebPage(syllabus)
      ? html`<iframe class="syllabus_frame" title="Syllabus" sandbox=${sandboxFor(syllabus)} src=${syllabus}></iframe>`
      : html`<main class="page narrow"><p class="card syllabus_text">${syllabus}</p></main>`;
    this.renderTemplate(content, "content_wrapper");
    hideFooter();
  }

  override onBack(): void {
    CONTROLLER.loadView("TestSeries", this.#collection);
  }
}
