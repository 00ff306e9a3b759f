import { CONTROLLER } from "../../core/controller";
import { extractQueryParam } from "../../core/markup/text";
import { View } from "../../core/view";

/** Reads the books of the chapter that the page's address names. It draws nothing. */
export class BooksView extends View {
  override render(): void {
    CONTROLLER.getService("Books").getBooksForCourse(extractQueryParam().courseid ?? "");
  }

  override onBack(): void {
    CONTROLLER.loadView("Category", CONTROLLER.place.catid);
  }
}
