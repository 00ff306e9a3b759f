import { html } from "lit-html";
import type { ResourceParams } from "../../config/variables";
import { CONTROLLER } from "../../core/controller";
import { icon } from "../../core/icons";
import { View } from "../../core/view";
import { platform } from "../../native";
import { loadCourseView } from "../../shell/afterlecture";
import { MavrinView } from "../../shell/mavrinview";

// Stand for the parts of a chapter that are not built yet.

const TEXT = "This part is on its way.";

export const comingPart = (title: string) => html`
  <section class="notice">${icon("clock")}<h2>${title}</h2><p>${TEXT}</p></section>`;

export function sayComing(): void {
  platform.showMessage(TEXT);
}

export class ComingResourceView extends MavrinView<[params: ResourceParams]> {
  override getTitle(): string {
    return "Lecture";
  }

  protected override renderContent(): void {
    this.renderTemplate(comingPart("Lecture"), "content_wrapper");
  }

  override onBack(): void {
    loadCourseView();
  }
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
