import { chapterState } from "../../base/chapterstate";
import { taskState } from "../../base/taskstate";
import { CONTROLLER } from "../../controller";

/** What back does on the chapter screen, whichever tab it shows. */
export function leaveChapter(): void {
  chapterState.SCROLL_POSITION = "";
  taskState.TASK_MODE = "";
  const screen = chapterState.list === "SubscribedCategories" ? chapterState.list : "Category";
  CONTROLLER.loadView(screen, CONTROLLER.place.catid);
}
