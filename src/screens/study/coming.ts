import { html } from "lit-html";
import { CONTROLLER } from "../../core/controller";
import { icon } from "../../core/icons";
import { View } from "../../core/view";
import { platform } from "../../native";

// Stand for the parts of a chapter that are not built yet.

const TEXT = "This part is on its way.";

export const comingPart = (title: string) => html`
  <section class="notice">${icon("clock")}<h2>${title}</h2><p>${TEXT}</p></section>`;

export function sayComing(): void {
  platform.showMessage(TEXT);
}

/** A list in the place of the chapter's lectures. */
class ComingListView extends View {
  override get staysWithin(): boolean {
    return true;
  }

  override onBack(): void {
    CONTROLLER.loadView("Category", CONTROLLER.getVariable("activecatid") ?? "");
  }
}

export class ComingEbookListView extends ComingListView {
  override render(_courseid: string): void {
    this.renderTemplate(comingPart("Ebooks"), "chapter_content_wrapper");
  }
}

export class ComingSupportDocsListView extends ComingListView {
  override render(): void {
    this.renderTemplate(comingPart("Documents"), "chapter_content_wrapper");
  }
}
