import { chapterState } from "../../base/chapterstate";
import { CONTROLLER } from "../../controller";

/** What back does on the chapter screen, whichever tab it shows. */
export function leaveChapter(): void {
  chapterState.SCROLL_POSITION = undefined;
  const screen = chapterState.list === "SubscribedCategories" ? chapterState.list : "Category";
  CONTROLLER.loadView(screen, CONTROLLER.place.catid);
}
