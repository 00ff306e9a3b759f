import { View } from "../../core/view";
import { hasChapterRegion, standAlone } from "../../generic/activities/chapterregion";
import { chapterState } from "../../generic/base/chapterstate";
import { CONTROLLER } from "../../generic/controller";

/** Base of the task screens. They have a header of their own, or live below the tabs of a subscribed chapter. */
export abstract class TaskView extends View {
  readonly #isInChapter = hasChapterRegion() && chapterState.list === "SubscribedCategories";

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
