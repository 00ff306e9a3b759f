import { taskState } from "../../../legacy/tasks/state";
import { CONTROLLER } from "../../controller";
import { chapterState } from "../state";

/** What back does on the chapter screen, whichever tab it shows. */
export function leaveChapter(): void {
  chapterState.SCROLL_POSITION = "";
  taskState.TASK_MODE = "";
  const screen = chapterState.list === "SubscribedCategories" ? chapterState.list : "Category";
  CONTROLLER.loadView(screen, CONTROLLER.place.catid);
}
