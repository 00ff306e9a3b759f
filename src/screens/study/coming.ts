import { CONTROLLER } from "../../core/controller";
import { View } from "../../core/view";
import { platform } from "../../native";
import { COMING, comingPart } from "../coming";

// Stand for the parts of a chapter that are not built yet.

export function sayComing(): void {
  platform.showMessage(COMING);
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
