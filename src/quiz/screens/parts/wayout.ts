import { settings } from "../../../config/settings";
import { CONTROLLER } from "../../../core/controller";
import { corvane_dialog_show, showAndLeave, type Text } from "../../../core/dialogs";
import { turnTo } from "../../../core/dom/orientation";
import { replaceWrappers } from "../../../core/dom/page";
import { platform } from "../../../native";
import { openWayBack } from "../../../shell/frame/back/wayback";
import { isQuizBreak } from "../../place/area";
import { isScheduled } from "../../place/context";
import { quizState } from "../../place/state";
import { EndBreak } from "../../report/endbreak";
import { showEndMessage } from "./webend";

export function leavePractice(life: AbortSignal): void {
  if (isQuizBreak()) EndBreak();
  else if (quizState.QUIZ_EMBED && innerWidth > innerHeight)
    turnTo("portrait", () => openWayBack("exercise"), life);
  else openWayBack("exercise");
}

/** Back to where a test was opened from. */
export function callCourseView(life: AbortSignal): void {
  if (isQuizBreak()) EndBreak();
  else turnTo("portrait", () => openWayBack("test"), life);
}

/** Leaves a quiz that can't go on, and says why. The lecture beneath a break is not lost over it. */
export function exitFromQuiz(message: Text, life = CONTROLLER.activeView?.life): void {
  if (settings.QUIZ_MODULE) return showEndMessage(message);
  if (isQuizBreak()) {
    EndBreak();
    return corvane_dialog_show(message);
  }
  replaceWrappers();
  // Without network only the subjects are sure to open.
  const leave = () =>
    platform.getNetworkState() && isScheduled() ? openWayBack("test") : CONTROLLER.loadView("AllSubjects");
  showAndLeave(message, leave, life);
}

/** The day's quiz, opened from the subjects, is left without a question. */
export const isQuizOfTheDay = () =>
  CONTROLLER.getVariable("quizoftheday") === "true" &&
  CONTROLLER.origin.from === "AllSubjects" &&
  !isQuizBreak();
