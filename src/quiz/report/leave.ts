import { CONTROLLER } from "../../core/controller";
import { turnTo } from "../../core/dom/orientation";
import { replaceWrappers } from "../../core/dom/page";
import { goTo } from "../../quiz/screens/parts/wayout";
import { isQuizBreak } from "../questions/area";
import { placeOfQuiz } from "./context";
import { EndBreak } from "./endbreak";
import { TRACES, wayOut } from "./rules/wayout";
import { reportState } from "./state";

/** Leaves a report for the screen that its quiz came from: from a break, that is the lecture beneath. */
export function onClickOfQuizBackButton(): void {
  if (isQuizBreak()) return EndBreak();
  replaceWrappers();
  turnTo("portrait", gobackToPreviousView);
}

function gobackToPreviousView(): void {
  const destination = wayOut({
    ...Object.fromEntries(TRACES.map((name) => [name, CONTROLLER.getVariable(name)])),
    catid: CONTROLLER.getVariable("activecatid") ?? "",
    courseid: placeOfQuiz().courseid,
    hasSubscribedCategories: reportState.SUBSCRIBED_CATEGORIES_VIEW_USED,
  });
  CONTROLLER.setVariable("tab_view", "");
  CONTROLLER.setVariable("quizoftheday", "");
  goTo(destination);
}
