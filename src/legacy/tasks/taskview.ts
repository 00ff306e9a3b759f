import { View } from "../../core/view";
import { hasChapterRegion, standAlone } from "../../generic/activities/chapterregion";
import { CONTROLLER } from "../../generic/controller";

/** Base of the task screens. They live below the chapter's tabs, or under a header of their own. */
export abstract class TaskView extends View {
  readonly #isInChapter = hasChapterRegion() && CONTROLLER.getVariable("previousView") !== "AllSubjects";

  override get staysWithin(): boolean {
    return this.#isInChapter;
  }

  override render(): void {
    if (!this.#isInChapter) standAlone(this.getTitle());
    this.renderContent();
  }

  getTitle(): string {
    return "Tasks";
  }

  protected abstract renderContent(): void;

  override onBack(): void {
    CONTROLLER.loadView("Category", CONTROLLER.getVariable("activecatid") ?? "");
  }
}
