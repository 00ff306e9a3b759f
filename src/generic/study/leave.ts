import { CONTROLLER } from "../controller";
import { chapterState } from "./state";

/** What back does on the chapter screen, whichever tab it shows. */
export function leaveChapter(): void {
  chapterState.SCROLL_POSITION = "";
  chapterState.TASK_MODE = false;
  const isFromSubscribed = CONTROLLER.getVariable("previousView") === "SubscribedCategories";
  CONTROLLER.loadView(
    isFromSubscribed ? "SubscribedCategories" : "Category",
    CONTROLLER.getVariable("activecatid") ?? "",
  );
  CONTROLLER.setVariable("activecourseid", "");
}
